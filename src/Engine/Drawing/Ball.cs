namespace Skirmora.Engine;

/// <summary>All around something: whoever misses this misses that.</summary>
public readonly record struct Ball(Vector3 Middle, float Radius)
{
    public static Ball Around<T>(ReadOnlySpan<T> corners, Matrix4x4 place) where T : struct, ICorner
    {
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (ref readonly T it in corners) (least, most) = (Vector3.Min(least, it.Position), Vector3.Max(most, it.Position));
        float scale = MathF.Max(Stretch(Vector3.UnitX), MathF.Max(Stretch(Vector3.UnitY), Stretch(Vector3.UnitZ)));
        return new(Vector3.Transform((least + most) / 2, place), Vector3.Distance(least, most) / 2 * scale);

        float Stretch(Vector3 way) => Vector3.TransformNormal(way, place).Length();
    }

    public bool IsNear(Vector3 point, float distance) =>
        (Middle - point).LengthSquared() <= (Radius + distance) * (Radius + distance);

    public bool IsMet(Vector3 from, Vector3 direction, float slack = 0)
    {
        Vector3 way = Middle - from;
        float along = Vector3.Dot(way, direction);
        return way.LengthSquared() - along * along <= (Radius + slack) * (Radius + slack);
    }
}

/// <summary>What triangles hang from.</summary>
public interface ICorner
{
    Vector3 Position { get; }
}
