namespace Skirmora.Engine;

/// <param name="Strength">How much of the colour shows here, from 0 to 1.</param>
public readonly record struct LinePoint(Vector3 Place, float Strength = 1);

/// <summary>Surfaces along a line of points. Sound is drawn with them: what it meets is the line.</summary>
public sealed partial class Brush
{
    /// <summary>Lies flat on both sides of the line. With a taper, it fades in and out over so many metres.</summary>
    public void Band(ReadOnlySpan<LinePoint> line, float halfWidth, Color middle, Color edge, float taper = 0)
    {
        if (line.Length < 2) return;
        float length = taper > 0 ? LengthOf(line) : 0, passed = 0;
        Vector3 before = SideOf(line[0], line[1]);
        for (int i = 0; i < line.Length; i++)
        {
            Vector3 after = i + 1 < line.Length ? SideOf(line[i], line[i + 1]) : before;
            Vector3 side = Join(before, after, halfWidth);
            before = after;
            if (i > 0) passed += Vector3.Distance(line[i - 1].Place, line[i].Place);
            float strength = line[i].Strength * Fade(passed, length, taper);

            uint outside = edge.WithAlpha(edge.A * strength).Pack();
            int corner = Corner(line[i].Place - side, outside);
            Corner(line[i].Place, middle.WithAlpha(middle.A * strength).Pack());
            Corner(line[i].Place + side, outside);
            if (i == 0) continue;
            Join(corner - 3, corner - 2, corner, corner + 1);
            Join(corner - 2, corner - 1, corner + 1, corner + 2);
        }
    }

    /// <summary>Stands on the line and fades upwards.</summary>
    public void Curtain(ReadOnlySpan<LinePoint> line, float height, Color color, float taper = 0)
    {
        if (line.Length < 2) return;
        float length = taper > 0 ? LengthOf(line) : 0, passed = 0;
        uint top = color.WithAlpha(0).Pack();
        for (int i = 0; i < line.Length; i++)
        {
            if (i > 0) passed += Vector3.Distance(line[i - 1].Place, line[i].Place);
            int corner = Corner(
                line[i].Place, color.WithAlpha(color.A * line[i].Strength * Fade(passed, length, taper)).Pack());
            Corner(line[i].Place + new Vector3(0, height, 0), top);
            if (i > 0) Join(corner - 2, corner - 1, corner, corner + 1);
        }
    }

    /// <summary>
    /// The light that spreads from a source to the line. Whatever lies behind a corner stays dark, and this is what makes a
    /// room readable.
    /// </summary>
    /// <param name="start">The part of the way after which it begins to show.</param>
    /// <param name="radius">Where it has the full colour; nearer parts of the line have less.</param>
    public void Fan(Vector3 source, ReadOnlySpan<LinePoint> line, Color color, float radius, float start = .35f)
    {
        uint nothing = color.WithAlpha(0).Pack();
        for (int i = 0; i < line.Length; i++)
        {
            float way = Vector3.Distance(source, line[i].Place) / radius;
            int corner = Corner(Vector3.Lerp(source, line[i].Place, start), nothing);
            Corner(line[i].Place, color.WithAlpha(color.A * line[i].Strength * way * way).Pack());
            if (i > 0) Join(corner - 2, corner - 1, corner, corner + 1);
        }
    }

    private void Join(int a, int b, int nextA, int nextB)
    {
        Connect(a, b, nextB);
        Connect(a, nextB, nextA);
    }

    /// <summary>A metre to the right of the way from one point to the next.</summary>
    private static Vector3 SideOf(LinePoint from, LinePoint to)
    {
        Vector3 way = to.Place - from.Place;
        var side = new Vector3(way.Z, 0, -way.X);
        return side / MathF.Max(side.Length(), 1e-6f);
    }

    /// <summary>Thin lines keep their width around a corner. Wide ones would run into themselves.</summary>
    private static Vector3 Join(Vector3 before, Vector3 after, float halfWidth)
    {
        const float Overhang = .05f;
        Vector3 middle = before + after;
        float length = MathF.Max(middle.Length(), 1e-6f);
        return middle / length * MathF.Min(2 * halfWidth / length, halfWidth + Overhang);
    }

    private static float LengthOf(ReadOnlySpan<LinePoint> line)
    {
        float length = 0;
        for (int i = 1; i < line.Length; i++) length += Vector3.Distance(line[i - 1].Place, line[i].Place);
        return length;
    }

    private static float Fade(float passed, float length, float taper) =>
        taper > 0 ? Space.SmoothStep(0, taper, MathF.Min(passed, length - passed)) : 1;
}
