namespace Skirmora.Engine;

/// <summary>All around something: whoever misses this misses that.</summary>
public readonly record struct Ball(Vector3 Middle, float Radius)
{
    public static Ball Around(ReadOnlySpan<Vertex> vertices, Matrix4x4 place)
    {
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (ref readonly Vertex it in vertices)
        {
            Vector3 at = Vector3.Transform(it.Position, place);
            (least, most) = (Vector3.Min(least, at), Vector3.Max(most, at));
        }
        return new((least + most) / 2, Vector3.Distance(least, most) / 2);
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
