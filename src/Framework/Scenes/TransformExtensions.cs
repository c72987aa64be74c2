namespace Quillmark;

public static class TransformExtensions
{
    /// <summary>Degrees between the object's look and the way to the point, from 0 to 180.</summary>
    public static float RelevantForwardAngle(this Transform from, Vector3 position)
    {
        Vector3 way = position - from.Position;
        if (way == default) return 0;
        return MathF.Acos(Math.Clamp(Vector3.Dot(from.Forward, Vector3.Normalize(way)), -1, 1)) / Space.Radians;
    }

    public static float RelevantForwardAngle(this Transform from, Transform to) => from.RelevantForwardAngle(to.Position);

    /// <summary>The axis of the object on whose side the point lies: ahead, behind, or to either side.</summary>
    public static Vector3 RelevantDirection(this Transform from, Vector3 position) => from.RelevantForwardAngle(position) switch
    {
        < 45 => Vector3.UnitZ,
        > 135 => -Vector3.UnitZ,
        _ => from.ToLocal(position).X < 0 ? -Vector3.UnitX : Vector3.UnitX,
    };
}
