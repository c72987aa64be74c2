namespace Skirmora.Content.Arenas;

public static class Cameras
{
    private const float Pitch = 54, Distance = 25.5f;

    /// <summary>
    /// Looks down on a point from far away through a long lens, which makes the arena a miniature. It never turns, so
    /// everybody sees the same side of things.
    /// </summary>
    public static GameObject Above(Vector3 point)
    {
        Vector3 towardsCamera = Vector3.Transform(Vector3.UnitZ, Matrix4x4.CreateRotationX(-Pitch * Space.Radians));
        return new GameObject("Camera", new Camera())
        {
            transform =
            {
                Position = point + towardsCamera * Distance,
                Rotation = Quaternion.CreateFromYawPitchRoll(MathF.PI, Pitch * Space.Radians, 0),
            },
        };
    }
}
