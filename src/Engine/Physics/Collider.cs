using Jitter2.Collision.Shapes;

namespace Skirmora.Engine;

/// <summary>A shape that rays, overlaps and trigger volumes can find. It moves and scales with its object.</summary>
public abstract class Collider : Component
{
    private protected const float Thinnest = 1e-4f;

    private bool isStale;

    private protected Collider() => Hull = new Hull(this);

    /// <summary>Something to enter rather than to run into. Rays hit it all the same.</summary>
    public bool isTrigger { get; set; }

    /// <summary>In the object's own space.</summary>
    public Vector3 center { get; set => Change(ref field, value); }

    internal Hull Hull { get; }

    internal abstract RigidBodyShape Fit(Vector3 scale);

    protected internal sealed override void OnEnable()
    {
        Physics.Colliders.Add(this);
        transform.WhenMoved += MarkStale;
        MarkStale();
    }

    protected internal sealed override void OnDisable()
    {
        Physics.Colliders.Remove(this);
        transform.WhenMoved -= MarkStale;
        Hull.Leave();
    }

    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        MarkStale();
    }

    private void MarkStale()
    {
        if (isStale || !IsLive) return;
        isStale = true;
        Physics.Stale.Add(this);
    }

    internal void Settle()
    {
        isStale = false;
        if (IsLive) Hull.Place(Fit(transform.Scale), transform.ToWorld(center), transform.Rotation);
    }
}

public sealed class BoxCollider : Collider
{
    private readonly BoxShape shape = new(1);

    public Vector3 size { get; set => Change(ref field, value); } = Vector3.One;

    internal override RigidBodyShape Fit(Vector3 scale)
    {
        shape.Size = Vector3.Max(Vector3.Abs(size * scale), new(Thinnest)).ToJitter();
        return shape;
    }
}

public sealed class SphereCollider : Collider
{
    private readonly SphereShape shape = new();

    public float radius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>A stretched sphere stays round and takes its longest side.</summary>
    internal override RigidBodyShape Fit(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        shape.Radius = MathF.Max(radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)), Thinnest);
        return shape;
    }
}

/// <summary>An upright pill.</summary>
public sealed class CapsuleCollider : Collider
{
    private readonly CapsuleShape shape = new();

    public float radius { get; set => Change(ref field, value); } = 0.5f;

    /// <summary>From end to end, both round caps included.</summary>
    public float height { get; set => Change(ref field, value); } = 2;

    internal override RigidBodyShape Fit(Vector3 scale)
    {
        scale = Vector3.Abs(scale);
        shape.Radius = MathF.Max(radius * MathF.Max(scale.X, scale.Z), Thinnest);
        shape.Length = MathF.Max(height * scale.Y - 2 * shape.Radius, 0);
        return shape;
    }
}
