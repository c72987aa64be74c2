/*
 * Builds round solids by turning a profile of radii and heights around the y axis. Ball, Limb, Rod
 * and Hoop prepare a profile and a transform, and Lathe makes a band of triangles between each two
 * neighbouring points. Outwards gives the band its normal, and AddRing adds the vertices at its
 * ends. The order of the points decides which side is outside: a path that climbs faces away from
 * the axis.
 */
namespace Skirmora.Engine;

/// <summary>Solids that are turned around an axis.</summary>
public partial class Shape
{
    /// <summary>
    /// The cosine of about 53 degrees; bands that bend less share a smooth ring.
    /// </summary>
    private const float HardEdgeCosine = .6f;
    private const float Tiny = 1e-4f;

    /// <summary>Turns a profile, given from bottom to top, around the vertical.</summary>
    public Shape Lathe(Matrix4x4 at, int sides, params ReadOnlySpan<(float radius, float height)> profile)
    {
        Place(at);
        sides = Math.Max(4, (int)MathF.Round(sides * Roundness));
        (float low, float high) = (float.MaxValue, float.MinValue);
        foreach ((_, float height) in profile) (low, high) = (MathF.Min(low, height), MathF.Max(high, height));

        int? sharedRing = null;
        for (int i = 0; i + 1 < profile.Length; i++)
        {
            Vector2 normal = Outwards(profile[i], profile[i + 1]);
            // The last band has no successor: its own normal reversed gives a cosine of -1, so it
            // never counts as smooth.
            Vector2 next = i + 2 < profile.Length ? Outwards(profile[i + 1], profile[i + 2]) : -normal;
            bool isSmooth = Vector2.Dot(normal, next) > HardEdgeCosine;

            // After a hard edge the band needs a second ring at the same place, with its own
            // normal. A Rod with equal radii has two such edges, so its 3 bands use 6 rings.
            int lower = sharedRing ?? AddRing(profile[i], normal, sides, low, high);
            int upper = AddRing(profile[i + 1], isSmooth ? Vector2.Normalize(normal + next) : normal, sides, low, high);
            for (int side = 0; side < sides; side++)
            {
                // At a tip, the triangle with two corners on the ring of no radius would have no
                // area, so only the other one is added.
                if (profile[i].radius > Tiny) AddTriangle(lower + side, lower + side + 1, upper + side + 1);
                if (profile[i + 1].radius > Tiny) AddTriangle(lower + side, upper + side + 1, upper + side);
            }
            sharedRing = isSmooth ? upper : null;
        }
        return this;
    }

    /// <summary>An ellipsoid, or the slice of it between two heights from -1 to 1.</summary>
    public Shape Ball(Vector3 center, Vector3 radii, int sides = 10, int rings = 7, float from = -1, float to = 1,
        Matrix4x4? turn = null)
    {
        rings = Math.Max(4, (int)MathF.Round(rings * Roundness));
        Span<(float, float)> profile = stackalloc (float, float)[rings];
        // The steps are even in angle, and both limits must lie within -1 to 1 or the result is
        // NaN. Over a whole ball 7 rings lie 30 degrees apart and look smooth; 4 lie 60 apart, and
        // their cosine of .5 makes hard edges.
        float start = MathF.Asin(from), end = MathF.Asin(to);
        for (int i = 0; i < rings; i++)
        {
            (float height, float radius) = MathF.SinCos(float.Lerp(start, end, i / (rings - 1f)));
            profile[i] = (radius, height);
        }
        Matrix4x4 at = Matrix4x4.CreateScale(radii) * (turn ?? Matrix4x4.Identity) * Space.Move(center);
        return Lathe(at, sides, profile);
    }

    /// <summary>A rod with rounded ends.</summary>
    public Shape Limb(Vector3 top, Vector3 bottom, float topRadius, float bottomRadius, int sides = 8)
    {
        // The caps reach .9 of a radius past both points: length 1 with radii of .1 runs from -.09
        // to 1.09.
        float length = Vector3.Distance(top, bottom);
        return Lathe(Upright(bottom, top), sides,
            (0, -.9f * bottomRadius),
            (.75f * bottomRadius, -.6f * bottomRadius),
            (bottomRadius, 0),
            (topRadius, length),
            (.75f * topRadius, length + .6f * topRadius),
            (0, length + .9f * topRadius));
    }

    /// <summary>A rod with flat ends.</summary>
    public Shape Rod(Vector3 top, Vector3 bottom, float topRadius, float bottomRadius, int sides = 8)
    {
        float length = Vector3.Distance(top, bottom);
        return Lathe(Upright(bottom, top), sides, (0, 0), (bottomRadius, 0), (topRadius, length), (0, length));
    }

    /// <summary>A ring as thick as a rope, lying flat.</summary>
    public Shape Hoop(Matrix4x4 at, float radius, float thickness)
    {
        Span<(float, float)> rope = stackalloc (float, float)[9];
        // The rope starts at its inner side and runs down, out, up and back, which turns its
        // normals away from its core.
        for (int i = 0; i < rope.Length; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / (rope.Length - 1));
            rope[i] = (radius - thickness * cos, -thickness * sin);
        }
        return Lathe(at, 14, rope);
    }

    /// <summary>
    /// The points must differ, or the direction is NaN. The bottom one becomes height 0, the end
    /// that BottomShade affects, however the rod lies.
    /// </summary>
    private static Matrix4x4 Upright(Vector3 bottom, Vector3 top) =>
        Space.Along(Vector3.Normalize(top - bottom)) * Space.Move(bottom);

    private static Vector2 Outwards((float radius, float height) from, (float radius, float height) to)
    {
        var normal = new Vector2(to.height - from.height, from.radius - to.radius);
        // Points that coincide have no direction and count as an upright wall.
        return normal.LengthSquared() < 1e-12f ? Vector2.UnitX : Vector2.Normalize(normal);
    }

    private int AddRing((float radius, float height) point, Vector2 normal, int sides, float low, float high)
    {
        // The tip of a dome looks straight up; the tip of a spike keeps the normals of its sides.
        bool isPole = point.radius <= Tiny && MathF.Abs(normal.Y) > .55f;
        if (isPole) normal = new(0, MathF.Sign(normal.Y));

        // A profile without height has no range to divide by and gets full brightness.
        float height = high > low ? (point.height - low) / (high - low) : 1;
        int first = vertices.Count;
        // The last vertex repeats the place of the first, so Lathe can use side + 1 without
        // wrapping around.
        for (int side = 0; side <= sides; side++)
        {
            (float sin, float cos) = MathF.SinCos(side * MathF.Tau / sides);
            AddVertex(
                new(sin * point.radius, point.height, cos * point.radius),
                new(sin * normal.X, normal.Y, cos * normal.X),
                float.Lerp(BottomShade, 1, height));
        }
        return first;
    }
}
