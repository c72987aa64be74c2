using System.Runtime.InteropServices;

namespace Skirmora.Engine;

/// <summary>A corner of a see-through surface. Red, green, blue and opacity take a byte each.</summary>
public readonly record struct BrushCorner(Vector3 Position, uint Color) : ICorner;

/// <summary>
/// Collects coloured triangles that may fade: whatever isn't solid. It keeps its memory, so drawing anew each frame
/// costs no more than the corners.
/// </summary>
public sealed partial class Brush
{
    private readonly List<BrushCorner> corners = [];
    private readonly List<ushort> triangles = [];

    public ReadOnlySpan<BrushCorner> Corners => CollectionsMarshal.AsSpan(corners);

    /// <summary>Three indexes each, seen from both sides.</summary>
    public ReadOnlySpan<ushort> Triangles => CollectionsMarshal.AsSpan(triangles);

    public bool IsEmpty => triangles.Count == 0;

    public void Clear()
    {
        corners.Clear();
        triangles.Clear();
    }

    public void Triangle(Vector3 a, Vector3 b, Vector3 c, Color atA, Color atB, Color atC)
    {
        int first = corners.Count;
        corners.Add(new(a, atA.Pack()));
        corners.Add(new(b, atB.Pack()));
        corners.Add(new(c, atC.Pack()));
        Connect(first, first + 1, first + 2);
    }

    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Color atA, Color atB, Color atC, Color atD)
    {
        int first = corners.Count;
        corners.Add(new(a, atA.Pack()));
        corners.Add(new(b, atB.Pack()));
        corners.Add(new(c, atC.Pack()));
        corners.Add(new(d, atD.Pack()));
        Connect(first, first + 1, first + 2);
        Connect(first, first + 2, first + 3);
    }

    /// <summary>A flat ring or a part of it, between two angles in degrees.</summary>
    public void Ring(Vector3 centre, float innerRadius, float outerRadius, Color inner, Color outer,
        float from = 0, float to = 360, int steps = 40)
    {
        uint innerColor = inner.Pack(), outerColor = outer.Pack();
        int first = corners.Count;
        for (int i = 0; i <= steps; i++)
        {
            (float sin, float cos) = MathF.SinCos(float.Lerp(from, to, i / (float)steps) * (MathF.PI / 180));
            var direction = new Vector3(sin, 0, cos);
            corners.Add(new(centre + direction * innerRadius, innerColor));
            corners.Add(new(centre + direction * outerRadius, outerColor));
        }
        for (int i = first; i < first + 2 * steps; i += 2)
        {
            Connect(i, i + 1, i + 3);
            if (innerRadius > 0) Connect(i, i + 3, i + 2);
        }
    }

    public void Ring(Vector3 centre, float innerRadius, float outerRadius, Color color) =>
        Ring(centre, innerRadius, outerRadius, color, color);

    /// <summary>A disc of light on the floor that fades to nothing at its edge.</summary>
    public void Pool(Vector3 centre, float radius, Color color) =>
        Ring(centre + new Vector3(0, .035f, 0), 0, radius, color, color.WithAlpha(0), steps: 32);

    /// <summary>An upright star that looks along z. Every second ray is shorter.</summary>
    public void Star(float radius, int rays, Color color, float turn = 0)
    {
        uint packed = color.Pack();
        int middle = Corner(default, packed);
        for (int i = 0; i < 2 * rays; i++)
        {
            float distance = radius * (i % 2 == 1 ? .38f : i % 4 == 0 ? 1 : .74f);
            (float sin, float cos) = MathF.SinCos(i * MathF.PI / rays + turn * Space.Radians);
            Corner(new(sin * distance, cos * distance, 0), packed);
            Connect(middle, middle + 1 + i, middle + 1 + (i + 1) % (2 * rays));
        }
    }

    /// <summary>A copy of what another brush holds, placed and tinted.</summary>
    public void Add(Brush picture, in Matrix4x4 place, Color tint)
    {
        int first = corners.Count;
        foreach (BrushCorner it in picture.Corners)
            corners.Add(new(Vector3.Transform(it.Position, place), tint == Color.White ? it.Color : Tint(it.Color, tint)));
        foreach (ushort index in picture.Triangles) triangles.Add(checked((ushort)(first + index)));
    }

    /// <summary>Corners that belong together, for shapes that this class doesn't know. Gives the first one's number.</summary>
    public int Corner(Vector3 at, uint color)
    {
        corners.Add(new(at, color));
        return corners.Count - 1;
    }

    public void Connect(int a, int b, int c)
    {
        triangles.Add(checked((ushort)a));
        triangles.Add(checked((ushort)b));
        triangles.Add(checked((ushort)c));
    }

    private static uint Tint(uint packed, Color tint)
    {
        Color color = Color.Unpack(packed);
        return (color * tint).WithAlpha(color.A * tint.A).Pack();
    }
}
