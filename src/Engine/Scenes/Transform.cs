namespace Skirmora.Engine;

/// <summary>
/// Where an object stands. Units are metres; y is up, and an unturned object looks along +z with its right hand at -x.
/// </summary>
public sealed class Transform
{
    private readonly GameObject owner;
    private Vector3 localPosition, position;
    private Quaternion localRotation = Quaternion.Identity, rotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One, scale = Vector3.One;
    private bool isStale = true;

    internal Transform(GameObject owner) => this.owner = owner;

    public GameObject gameObject => owner;

    /// <summary>Once, until somebody has read the new place.</summary>
    internal event Action? WhenMoved;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set { localPosition = value; Moved(); }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set { localRotation = value; Moved(); }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; Moved(); }
    }

    public Vector3 Position
    {
        get { Update(); return position; }
        set => LocalPosition = owner.Parent is { } parent ? parent.transform.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get { Update(); return rotation; }
        set => LocalRotation = owner.Parent is { } parent ? Quaternion.Inverse(parent.transform.Rotation) * value : value;
    }

    /// <summary>The size in the world; a turned child of an unevenly scaled parent isn't sheared.</summary>
    public Vector3 Scale { get { Update(); return scale; } }

    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Degrees around the vertical axis: 0 looks along +z, 90 along +x.</summary>
    public float Yaw
    {
        get { Vector3 forward = Forward; return MathF.Atan2(forward.X, forward.Z) * (180 / MathF.PI); }
        set => Rotation = Turned(value);
    }

    public static Quaternion Turned(float yaw) => Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * (MathF.PI / 180));

    public Matrix4x4 Matrix =>
        Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(position);

    public Vector3 ToWorld(Vector3 local) => Position + Vector3.Transform(local * scale, rotation);

    public Vector3 ToLocal(Vector3 world) =>
        Vector3.Transform(world - Position, Quaternion.Inverse(rotation)) / scale;

    /// <summary>Turns the object around the vertical axis.</summary>
    public void Turn(float degrees) => LocalRotation = Turned(degrees) * localRotation;

    public void LookAt(Vector3 point)
    {
        Vector3 way = point - Position;
        if (way.X != 0 || way.Z != 0) Yaw = MathF.Atan2(way.X, way.Z) * (180 / MathF.PI);
    }

    /// <summary>Sets the place in the world.</summary>
    public void Place(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
    }

    internal void Place(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Place(position, rotation);
        LocalScale = owner.Parent is { } parent ? scale / parent.transform.Scale : scale;
    }

    internal void Moved()
    {
        if (isStale) return;
        isStale = true;
        WhenMoved?.Invoke();
        for (int i = 0; i < owner.Children.Count; i++) owner.Children[i].transform.Moved();
    }

    private void Update()
    {
        if (!isStale) return;
        isStale = false;
        if (owner.Parent is { } parent)
        {
            Transform above = parent.transform;
            position = above.ToWorld(localPosition);
            rotation = above.rotation * localRotation;
            scale = above.scale * localScale;
        }
        else (position, rotation, scale) = (localPosition, localRotation, localScale);
    }
}
