namespace Skirmora.Engine;

/// <summary>
/// Short names for transforms, for models and poses written by hand. Angles are degrees; a product applies its left
/// factor first.
/// </summary>
public static class Space
{
    public const float Radians = MathF.PI / 180;

    public static Matrix4x4 Move(float x, float y, float z) => Matrix4x4.CreateTranslation(x, y, z);

    public static Matrix4x4 Move(Vector3 by) => Matrix4x4.CreateTranslation(by);

    public static Matrix4x4 Stretch(float x, float y, float z) => Matrix4x4.CreateScale(x, y, z);

    public static Matrix4x4 Yaw(float degrees) => Matrix4x4.CreateRotationY(degrees * Radians);

    /// <summary>Forward around x, then sideways around z, then around the vertical.</summary>
    public static Matrix4x4 Turn(float x, float y, float z) =>
        Matrix4x4.CreateRotationX(x * Radians) * Matrix4x4.CreateRotationZ(z * Radians) * Yaw(y);

    /// <summary>Turns the vertical into the given direction.</summary>
    public static Matrix4x4 Along(Vector3 up)
    {
        Vector3 helper = MathF.Abs(up.Z) < .9f ? Vector3.UnitZ : Vector3.UnitX;
        Vector3 side = Vector3.Normalize(Vector3.Cross(up, helper));
        Vector3 front = Vector3.Cross(side, up);
        return new(
            side.X, side.Y, side.Z, 0,
            up.X, up.Y, up.Z, 0,
            front.X, front.Y, front.Z, 0,
            0, 0, 0, 1);
    }

    /// <summary>The direction of a yaw on the floor; 0 looks along +z.</summary>
    public static Vector3 Heading(float yaw) => new(MathF.Sin(yaw * Radians), 0, MathF.Cos(yaw * Radians));

    /// <summary>From 0 to 1 while the value goes from one end to the other, slow at both.</summary>
    public static float SmoothStep(float from, float to, float value)
    {
        float part = Math.Clamp((value - from) / (to - from), 0, 1);
        return part * part * (3 - 2 * part);
    }
}
