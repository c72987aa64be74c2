using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>A camera as it is in this frame, with all that drawing asks of it.</summary>
internal readonly struct Lens
{
    private readonly Vector4 left, right, lower, upper;
    private readonly bool hasPerspective;

    public Lens(Camera camera)
    {
        Camera = camera;
        Quaternion rotation = camera.transform.Rotation;
        Eye = camera.transform.Position;
        Up = Vector3.Transform(Vector3.UnitY, rotation);
        Back = -camera.transform.Forward;
        Right = Vector3.Cross(Up, Back);
        hasPerspective = camera.visibleHeight <= 0;

        Matrix4x4 all = ViewProjection = camera.View * camera.Projection;
        Vector4 x = new(all.M11, all.M21, all.M31, all.M41), y = new(all.M12, all.M22, all.M32, all.M42);
        Vector4 w = new(all.M14, all.M24, all.M34, all.M44);
        (left, right, lower, upper) = (Plane(w + x), Plane(w - x), Plane(w + y), Plane(w - y));
    }

    public Camera Camera { get; }

    public Matrix4x4 ViewProjection { get; }

    public Vector3 Eye { get; }

    public Vector3 Right { get; }

    public Vector3 Up { get; }

    /// <summary>From what it looks at towards the camera.</summary>
    public Vector3 Back { get; }

    public Vector3 TowardsEye(Vector3 from) => hasPerspective ? Vector3.Normalize(Eye - from) : Back;

    /// <summary>Many noises lie beside the window, and a large one reaches into it from far away.</summary>
    public bool Sees(Brush picture, in Matrix4x4 place)
    {
        var ball = Ball.Around(picture.Corners, place);
        return Sees(ball.Middle, ball.Radius);
    }

    public bool Sees(Vector3 middle, float radius)
    {
        var at = new Vector4(middle, 1);
        return Vector4.Dot(left, at) > -radius && Vector4.Dot(right, at) > -radius
            && Vector4.Dot(lower, at) > -radius && Vector4.Dot(upper, at) > -radius;
    }

    private static Vector4 Plane(Vector4 it) => it / new Vector3(it.X, it.Y, it.Z).Length();
}
