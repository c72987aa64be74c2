using System.Runtime.InteropServices;

namespace Skirmora.Game;

/// <summary>
/// One noise as zombies see it: a front that runs out over the floor, and the light that it leaves on whatever it meets.
/// </summary>
public sealed class Renderer_LineEcho : Component
{
    private const float Height = .03f, GlowOfWall = .5f;

    /// <summary>Noises that reach further have a second, weaker front behind the first.</summary>
    private const float Loud = 5, SecondFront = .6f, SecondStrength = .22f;

    private readonly EffectRenderer soft = new() { isBackground = true }, core = new();
    private readonly List<Echo_LineData> outline = [];
    private readonly List<LinePoint> line = [];
    private readonly Renderer_Memory? memory;
    private EchoData echo = null!;
    private float age, radius, strength, frontStrength;
    private bool isOnWall, isKept;

    private Renderer_LineEcho(Renderer_Memory? memory)
    {
        this.memory = memory;
        IsActive = false;
    }

    /// <summary>Stands ready for any number of noises, one after the other.</summary>
    /// <param name="memory">Keeps the walls that it has met.</param>
    public static Renderer_LineEcho Create(string name, GameObject parent, Renderer_Memory? memory = null)
    {
        var it = new Renderer_LineEcho(memory);
        new GameObject(name, it, it.soft, it.core).Enter(parent);
        return it;
    }

    public bool IsActive
    {
        get => Enabled;
        private set => Enabled = soft.Enabled = core.Enabled = value;
    }

    /// <summary>Seconds until nothing is left of it.</summary>
    public float Lifetime => IsActive ? echo.Lifetime - age : 0;

    /// <param name="time">Seconds for which it has been on its way already.</param>
    public void StartLine(Vector3 position, EchoData data, float time = 0)
    {
        (echo, age) = (data, time);
        transform.Position = position;
        soft.sortingOrder = core.sortingOrder = data.depth;
        bool tracesWalls = EchoSettings.I.echoMode == EchoMode.Line;
        CharacterEcho.FindLines(position, data.Reach, tracesWalls ? Layer.Obstacle.ToLayerMask() : 0, outline);
        (IsActive, isKept) = (true, false);
    }

    protected override void OnLateFrame()
    {
        soft.Brush.Clear();
        core.Brush.Clear();
        age += Time.Delta;
        if (Lifetime <= 0)
        {
            IsActive = false;
            return;
        }
        if (!isKept && age >= echo.lifetimeAtVoid)
        {
            isKept = true;
            memory?.Keep(transform.Position, outline);
        }
        float front = MathF.Min(age * echo.expandSpeed, echo.Reach);
        DrawFront(front, 1);
        if (echo.Reach > Loud && front > SecondFront && front < echo.Reach) DrawFront(front - SecondFront, SecondStrength);
    }

    private void DrawFront(float radius, float strength)
    {
        (this.radius, this.strength) = (radius, strength);
        frontStrength = 1 - MathF.Pow(radius / echo.Reach, 3);
        foreach (Echo_LineData it in outline)
        {
            Echo_LineData lit = it.Within(radius);
            AddArc(it.From, lit.From);
            AddWall(lit);
            AddArc(lit.To, it.To);
        }
        EndLine();
    }

    private void AddArc(float from, float to)
    {
        const float Flatness = .004f;
        if (to <= from) return;
        GoOn(CharacterEcho.Direction(from) * radius, onWall: false);
        int steps = (int)MathF.Ceiling((to - from) / MathF.Sqrt(8 * Flatness / radius));
        for (int i = 1; i <= steps; i++)
            Add(CharacterEcho.Direction(float.Lerp(from, to, i / (float)steps)) * radius);
    }

    private void AddWall(Echo_LineData lit)
    {
        const float StepLength = GlowOfWall + .05f; // shorter ones would shine twice in a corner
        if (lit.To <= lit.From) return;
        Vector2 from = lit.PointAt(lit.From), to = lit.PointAt(lit.To);
        GoOn(from, onWall: true);
        int steps = Math.Max((int)(Vector2.Distance(from, to) / StepLength), 1);
        for (int i = 1; i <= steps; i++) Add(Vector2.Lerp(from, to, i / (float)steps));
    }

    /// <summary>Faces that touch share a line, so that its light runs around the corner.</summary>
    private void GoOn(Vector2 place, bool onWall)
    {
        const float Joint = .02f;
        bool isJoined = onWall == isOnWall && line.Count > 0
            && Vector2.DistanceSquared(place, new(line[^1].Place.X, line[^1].Place.Z)) < Joint * Joint;
        if (isJoined) return;
        EndLine();
        isOnWall = onWall;
        Add(place);
    }

    private void Add(Vector2 place) =>
        line.Add(new(new(place.X, Height, place.Y), isOnWall ? AfterglowAt(place) : frontStrength));

    /// <summary>Each part of a wall shines from the moment in which the sound has come there.</summary>
    private float AfterglowAt(Vector2 place)
    {
        float rest = 1 - (age - place.Length() / echo.expandSpeed) / echo.lifetimeAtMax;
        return Math.Clamp(rest * rest, 0, 1);
    }

    private void EndLine()
    {
        Span<LinePoint> points = CollectionsMarshal.AsSpan(line);
        if (strength == 1) soft.Brush.Fan(default, points, Light(.15f), radius);
        float thickness = .5f + .5f * (1 - age / echo.Lifetime);
        if (isOnWall)
        {
            soft.Brush.Band(points, GlowOfWall, Light(.42f), Light(0), taper: .55f);
            soft.Brush.Curtain(points, .8f, Light(.34f), taper: .35f);
            core.Brush.Band(points, .070f * thickness, Color.Lerp(Light(1), Color.White.WithAlpha(strength), .55f), Light(.9f));
        }
        else if (frontStrength > 0)
        {
            soft.Brush.Band(points, .30f, Light(.24f), Light(0));
            core.Brush.Band(points, .036f * thickness, Light(.85f), Light(.3f));
        }
        line.Clear();
    }

    private Color Light(float alpha) => echo.color.WithAlpha(echo.color.A * strength * alpha);
}
