using System.Runtime.InteropServices;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Turns flat things towards the camera.</summary>
internal static class Billboards
{
    public static void Glow(Brush brush, in Lens lens, Vector3 middle, float radius, Color color)
    {
        const int Sides = 14;
        if (!lens.Sees(middle, radius)) return;
        uint edge = color.WithAlpha(0).Pack();
        int first = brush.Corner(middle, color.Pack());
        for (int i = 0; i < Sides; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / Sides);
            brush.Corner(middle + radius * (lens.Right * cos + lens.Up * sin), edge);
            brush.Connect(first, first + 1 + i, first + 1 + (i + 1) % Sides);
        }
    }

    public static void Sprite(Brush brush, in Lens lens, SpriteRenderer it)
    {
        Matrix4x4 place = it.facesCamera
            ? Matrix4x4.CreateScale(it.transform.Scale) * Facing(lens, it.transform.Position)
            : it.transform.Matrix;
        if (it.isFlipped) place = Matrix4x4.CreateScale(-1, 1, 1) * place;
        Picture(brush, lens, it.picture, place, it.color);
    }

    /// <summary>Three corners at each point: the middle has the colour, the edges fade, so thin lines stay smooth.</summary>
    public static void Line(Brush brush, in Lens lens, LineRenderer it)
    {
        ReadOnlySpan<Vector3> points = CollectionsMarshal.AsSpan(it.Points);
        if (points.Length < 2 || it.width <= 0) return;
        int count = it.isClosed ? points.Length + 1 : points.Length;
        float length = 0, passed = 0;
        for (int i = 1; i < count; i++) length += Vector3.Distance(points[i - 1], points[i % points.Length]);

        for (int i = 0; i < count; i++)
        {
            Vector3 at = points[i % points.Length];
            Vector3 before = i > 0 ? points[i - 1] : it.isClosed ? points[^1] : at;
            Vector3 after = i + 1 < count || it.isClosed ? points[(i + 1) % points.Length] : at;
            if (i > 0) passed += Vector3.Distance(before, at);
            Vector3 side = Vector3.Cross(after - before, lens.Back);
            side *= it.width / 2 / MathF.Max(side.Length(), 1e-6f);

            Color color = Color.Lerp(it.startColor, it.endColor, length > 0 ? passed / length : 0);
            if (it.fade > 0) color = color.WithAlpha(color.A * Math.Clamp(MathF.Min(passed, length - passed) / it.fade, 0, 1));
            uint packed = color.Pack();
            int corner = brush.Corner(at - side, packed);
            brush.Corner(at + side, packed);
            if (i == 0) continue;
            brush.Connect(corner - 2, corner - 1, corner + 1);
            brush.Connect(corner - 2, corner + 1, corner);
        }
    }

    public static void Line(Brush brush, in Lens lens, in DrawnLine it)
    {
        const float HalfWidth = .02f;
        Vector3 side = Vector3.Cross(it.End - it.Start, lens.Back);
        side *= HalfWidth / MathF.Max(side.Length(), 1e-6f);
        brush.Quad(it.Start - side, it.Start + side, it.End + side, it.End - side, it.Color, it.Color, it.Color, it.Color);
    }

    public static void Particles(Brush brush, in Lens lens, ParticleSystem it)
    {
        Matrix4x4 above = it.isAttached ? it.transform.Matrix : Matrix4x4.Identity;
        Matrix4x4 lying = Matrix4x4.CreateFromQuaternion(it.transform.Rotation);
        float scale = it.transform.Scale.X;
        foreach (ref readonly Particle particle in it.Particles)
        {
            Vector3 middle = Vector3.Transform(particle.Position, above);
            middle += lens.TowardsEye(middle) * it.lift;
            float size = scale * particle.Size * float.Lerp(1, it.growth, particle.Age), turn = particle.Turn * Space.Radians;
            Color color = Color.Lerp(it.startColor, it.endColor, particle.Age * particle.Age);
            if (it.picture is { } picture)
            {
                Matrix4x4 place = it.facesCamera
                    ? Matrix4x4.CreateRotationZ(turn) * Facing(lens, middle)
                    : Matrix4x4.CreateRotationY(turn) * lying * Space.Move(middle);
                Picture(brush, lens, picture, Matrix4x4.CreateScale(size) * place, color);
            }
            else if (it.shape == ParticleShape.Glow) Glow(brush, lens, middle, size / 2, color);
            else Polygon(brush, lens, middle, size / 2, turn, color.Pack(), it.shape);
        }
    }

    private static Matrix4x4 Facing(in Lens lens, Vector3 at) => Matrix4x4.Create(
        new(lens.Right, 0), new(lens.Up, 0), new(lens.Back, 0), new(at, 1));

    public static void Picture(Brush brush, in Lens lens, Brush picture, in Matrix4x4 place, Color tint)
    {
        if (tint.A > 0 && lens.Sees(picture, place)) brush.Add(picture, place, tint);
    }

    private static void Polygon(
        Brush brush, in Lens lens, Vector3 middle, float radius, float turn, uint color, ParticleShape shape)
    {
        if (!lens.Sees(middle, radius)) return;
        (int sides, float inner) = shape switch
        {
            ParticleShape.Star => (16, .45f),
            ParticleShape.Shard => (3, 1f),
            _ => (10, 1f),
        };
        int first = brush.Corner(middle, color);
        for (int i = 0; i < sides; i++)
        {
            (float sin, float cos) = MathF.SinCos(i * MathF.Tau / sides + turn);
            float distance = i % 2 == 0 ? radius : radius * inner;
            brush.Corner(middle + distance * (lens.Right * cos + lens.Up * sin), color);
            brush.Connect(first, first + 1 + i, first + 1 + (i + 1) % sides);
        }
    }
}
