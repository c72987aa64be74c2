namespace Skirmora.Engine;

/// <summary>
/// Looks along its object's forward axis and draws the layers of its mask, on the window or into a texture. Several may
/// be on at once; those with a higher order draw later.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Draws over what the cameras before it have left.</summary>
    public bool isOverlay;

    /// <summary>Degrees from the lower to the upper edge. A narrow window sees more above and below, instead of less beside.</summary>
    public float fieldOfView = 23.6f;

    /// <summary>Above 0 there is no perspective, and so many metres fit between the lower and the upper edge.</summary>
    public float visibleHeight;

    public float nearPlane = 8, farPlane = 60;

    /// <summary>One bit for each layer that it sees.</summary>
    public int cullingMask = -1;

    public int order;
    public Ambience ambience = Ambience.Night;

    /// <summary>Where it draws, if not on the window.</summary>
    public RenderTexture? targetTexture;

    /// <summary>In a texture, a picture may stay for several frames where the processor has to draw.</summary>
    public int framesPerPicture = 1;

    private static readonly List<Camera> all = [];

    /// <summary>All that are switched on, in the order in which they draw.</summary>
    public static IReadOnlyList<Camera> All => all;

    /// <summary>The first one that draws on the window.</summary>
    public static Camera? Main
    {
        get
        {
            foreach (Camera camera in all)
                if (camera.targetTexture is null) return camera;
            return null;
        }
    }

    public float Aspect => targetTexture is { } texture
        ? (float)texture.Width / texture.Height
        : (float)Screen.Width / Screen.Height;

    /// <summary>The place on the floor in the middle of its picture.</summary>
    public Vector3 Focus
    {
        get
        {
            Vector3 eye = transform.Position, way = transform.Forward;
            return way.Y < -.1f ? eye - way * (eye.Y / way.Y) : eye;
        }
    }

    public Matrix4x4 View =>
        Matrix4x4.CreateLookTo(transform.Position, transform.Forward, Vector3.Transform(Vector3.UnitY, transform.Rotation));

    public Matrix4x4 Projection => visibleHeight > 0
        ? Matrix4x4.CreateOrthographic(visibleHeight * Aspect, visibleHeight, nearPlane, farPlane)
        : Matrix4x4.CreatePerspectiveFieldOfView(Angle, Aspect, nearPlane, farPlane);

    private float Angle
    {
        get
        {
            float angle = fieldOfView * Space.Radians;
            return targetTexture is null ? 2 * MathF.Atan(MathF.Tan(angle / 2) * Screen.Canvas.Y / Screen.CanvasHeight) : angle;
        }
    }

    public bool Sees(GameObject it) => (cullingMask >> it.Layer & 1) != 0;

    /// <summary>
    /// Where a point appears: (0, 0) is the lower left corner of the picture, (1, 1) the upper right one, and z is its
    /// distance in metres, which is negative behind the camera.
    /// </summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        Matrix4x4 view = View;
        Vector4 seen = Vector4.Transform(Vector4.Transform(new Vector4(point, 1), view), Projection);
        float distance = -Vector3.Transform(point, view).Z;
        return new(seen.X / seen.W / 2 + .5f, seen.Y / seen.W / 2 + .5f, distance);
    }

    /// <summary>What a point of the picture shows at a certain height.</summary>
    public Vector3 ViewportToWorld(Vector2 point, float height = 0)
    {
        Matrix4x4.Invert(View * Projection, out Matrix4x4 back);
        Vector3 near = Unproject(0), way = Unproject(1) - near;
        return near + way * ((height - near.Y) / way.Y);

        Vector3 Unproject(float depth)
        {
            Vector4 it = Vector4.Transform(new Vector4(point.X * 2 - 1, point.Y * 2 - 1, depth, 1), back);
            return new Vector3(it.X, it.Y, it.Z) / it.W;
        }
    }

    protected internal override void OnEnable()
    {
        int place = all.Count;
        while (place > 0 && all[place - 1].order > order) place--;
        all.Insert(place, this);
    }

    protected internal override void OnDisable() => all.Remove(this);
}
