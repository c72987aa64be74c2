using System.Runtime.InteropServices;

namespace Skirmora.Game;

/// <summary>
/// One line of a noise as zombies see it. It runs out over the floor from where the noise was made, and each part of it stays
/// where it meets a wall.
/// </summary>
public sealed class Renderer_LineEcho : AbstractEchoRenderer
{
    private static readonly Vector3 middle = new(0, .03f, 0); // just above the floor

    private readonly EffectRenderer soft = new() { isBackground = true, blend = Blend.Cover }, core = new() { blend = Blend.Cover };
    private readonly Echo_LineData line = new();
    private readonly List<Vector3> places = [];
    private readonly List<LinePoint> points = [];

    /// <summary>When each point of the line goes out, because a later noise has come there.</summary>
    private readonly List<double> ends = [];
    private EchoData echo = null!;
    private float radius, farthest;

    /// <summary>Seconds until nothing is left of it. It thins out in the last one.</summary>
    public float Lifetime { get; private set; }

    public override bool IsStaying => IsActive && Lifetime > 1;

    private bool IsOnWall => line[0].hit is not null;

    private static LineEchoLook Look => EchoSettings.I.lineEchoLook;

    /// <param name="time">Seconds for which it has been on its way already.</param>
    public void StartLine(Vector3 position, EchoData data, Echo_LineData lineData, float time = 0)
    {
        (echo, radius) = (data, time * data.expandSpeed);
        transform.Position = position;
        line.PointDataList.Clear();
        line.Add(lineData.PointDataList);
        farthest = 0;
        ends.Clear();
        foreach (Echo_PointData it in line.PointDataList)
        {
            farthest = MathF.Max(farthest, it.distance);
            ends.Add(double.MaxValue);
        }
        Lifetime = (IsOnWall ? data.lifetimeAtMax : data.lifetimeAtVoid) - time;
        soft.sortingOrder = core.sortingOrder = data.depth;
        Activate();
    }

    public void StopLine() => Lifetime = MathF.Min(Lifetime, 1);

    /// <summary>
    /// A wall shows the latest noise only: added up, they would turn white and lose the colour that tells humans from zombies. One that
    /// is over sooner just lies on top for as long as it lasts.
    /// </summary>
    public void GiveWayTo(Renderer_LineEcho later)
    {
        if (later == this || !IsActive || !IsOnWall || !later.IsOnWall || later.Lifetime < Lifetime) return;
        Collider? wall = null;
        bool isShared = false;
        for (int i = 0; i < line.Count; i++)
        {
            if (line[i].hit != wall) isShared = later.Touches(wall = line[i].hit!);
            if (!isShared) continue;
            Vector3 place = PointPos(i, transform.Position, float.MaxValue, line);
            if (later.Touches(wall!, place)) ends[i] = Math.Min(ends[i], later.ArrivalAt(place));
        }
    }

    /// <summary>Where a point of the line is when the sound has come so far.</summary>
    public static Vector3 PointPos(int index, Vector3 position, float radius, Echo_LineData lineData) =>
        position + lineData[index].direction * MathF.Min(radius, lineData[index].distance);

    /// <summary>All of them. They are good until the next call.</summary>
    public ReadOnlySpan<Vector3> PointPosArray(Vector3 position, float radius, Echo_LineData lineData)
    {
        places.Clear();
        for (int i = 0; i < lineData.Count; i++) places.Add(PointPos(i, position, radius, lineData));
        return CollectionsMarshal.AsSpan(places);
    }

    protected override void OnCreate()
    {
        gameObject.Add(soft);
        gameObject.Add(core);
    }

    protected override void OnLateFrame()
    {
        radius += echo.expandSpeed * Time.Delta;
        Lifetime = MathF.Max(Lifetime - Time.Delta, 0);
        soft.Brush.Clear();
        core.Brush.Clear();
        if (Lifetime == 0)
        {
            Deactivate();
            return;
        }
        LetGoOfNeighbour();
        DrawFront(radius, 1);
        if (echo.Reach > Look.loudReach) DrawFront(radius - Look.secondFrontDistance, Look.secondFrontStrength);
        DrawWall();
    }

    /// <summary>The last point may lie on what stands beside. Once the sound has passed this one, nothing leads there.</summary>
    private void LetGoOfNeighbour()
    {
        if (line is { Count: > 1 } && line[^1].isCut && radius > MathF.Min(line[^1].distance, line[^2].distance)) line[^1] = line[^2];
    }

    private double ArrivalAt(Vector3 place) => Time.Now + (Vector3.Distance(place, transform.Position) - radius) / echo.expandSpeed;

    private bool Touches(Collider wall)
    {
        for (int i = 1; i < line.Count; i++)
            if (line[i].hit == wall) return true;
        return false;
    }

    private bool Touches(Collider wall, Vector3 place)
    {
        const float Slack = .03f;
        place -= transform.Position;
        for (int i = 1; i < line.Count; i++)
        {
            if (line[i].hit != wall) continue;
            Vector3 from = PointPos(i - 1, default, float.MaxValue, line), way = PointPos(i, default, float.MaxValue, line) - from;
            float along = Math.Clamp(Vector3.Dot(place - from, way) / way.LengthSquared(), 0, 1);
            if (Vector3.DistanceSquared(place, from + way * along) < Slack * Slack) return true;
        }
        return false;
    }

    private void DrawFront(float radius, float strength)
    {
        if (radius <= 0 || radius >= farthest) return;
        strength *= 1 - MathF.Pow(radius / echo.Reach, 3);
        points.Clear();
        for (int i = 0; i < line.Count; i++) points.Add(new(PointPos(i, middle, radius, line), line[i].distance > radius ? strength : 0));
        ReadOnlySpan<LinePoint> front = CollectionsMarshal.AsSpan(points);

        soft.Brush.Fan(middle, front, Light(Look.fanStrength), radius);
        Draw(soft, front, Look.frontGlow);
        Draw(core, front, Look.frontCore);
    }

    private void DrawWall()
    {
        if (!IsOnWall) return;
        float rest = MathF.Min(Lifetime, 1);
        soft.Brush.Fan(middle, WallAt(0, rest), Light(Look.fanStrength), MathF.Min(radius, echo.Reach));

        ReadOnlySpan<LinePoint> wall = WallAt(Look.wallRest, rest);
        Draw(soft, wall, Look.wallGlow, taper: Look.wallTaper);
        soft.Brush.Curtain(wall, Look.curtainHeight, Light(Look.curtainStrength), Look.wallTaper);
        Draw(core, wall, Look.wallCore with { halfWidth = Look.wallCore.halfWidth * rest }, Look.wallWhiteness);
    }

    /// <summary>Each part of it flares up when the sound comes there, and calms down.</summary>
    private ReadOnlySpan<LinePoint> WallAt(float calm, float strength)
    {
        points.Clear();
        for (int i = 0; i < line.Count; i++)
        {
            float since = (radius - line[i].distance) / echo.expandSpeed;
            float flare = since < 0 || Time.Now > ends[i] ? 0 : float.Lerp(calm, 1, MathF.Exp(-since / Look.wallFlare));
            points.Add(new(PointPos(i, middle, radius, line), flare * strength));
        }
        return CollectionsMarshal.AsSpan(points);
    }

    private void Draw(EffectRenderer on, ReadOnlySpan<LinePoint> line, EchoBand band, float whiteness = 0, float taper = 0)
    {
        Color middle = Light(band.strength);
        on.Brush.Band(
            line, band.halfWidth, Color.Lerp(middle, Color.White.WithAlpha(middle.A), whiteness), Light(band.edgeStrength), taper);
    }

    private Color Light(float strength) => echo.color.WithAlpha(echo.color.A * strength);
}
