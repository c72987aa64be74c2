using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skirmora.Engine;

/// <summary>A collider as Jitter knows it: a shape at a place, and a leaf in the tree of all shapes.</summary>
internal sealed class Hull(Collider collider) : IDynamicTreeProxy, IRayCastable
{
    /// <summary>What moves gets some air around it in the tree, so that most steps leave the tree as it is.</summary>
    private const float Air = 0.25f;

    /// <summary>What lies so near counts as touching.</summary>
    private const float Skin = 0.005f;

    private static readonly SphereShape speck = new(1e-4f);

    private RigidBodyShape shape = null!;
    private JVector position;
    private JQuaternion rotation;
    private JBoundingBox bounds, roomyBounds;

    public Collider Collider => collider;

    public JBoundingBox Bounds => bounds;

    JBoundingBox IDynamicTreeProxy.WorldBoundingBox => roomyBounds;

    JVector IDynamicTreeProxy.Velocity => default;

    int IDynamicTreeProxy.NodePtr { get; set; } = -1;

    int Jitter2.DataStructures.IPartitionedSetIndex.SetIndex { get; set; } = -1;

    private bool IsInTree => ((IDynamicTreeProxy)this).NodePtr >= 0;

    public void Place(RigidBodyShape shape, Vector3 position, Quaternion rotation)
    {
        this.shape = shape;
        this.position = position.ToJitter();
        this.rotation = rotation.ToJitter();
        shape.CalculateBoundingBox(this.rotation, this.position, out bounds);

        if (!IsInTree)
        {
            roomyBounds = bounds;
            Physics.Tree.AddProxy(this, active: false);
        }
        else if (roomyBounds.Contains(bounds) != JBoundingBox.ContainmentType.Contains)
        {
            roomyBounds = new(bounds.Min - new JVector(Air), bounds.Max + new JVector(Air));
            Physics.Tree.Update(this);
        }
    }

    public void Leave()
    {
        if (IsInTree) Physics.Tree.RemoveProxy(this);
    }

    /// <summary>A ray that starts inside goes out unhindered: a character's own body never blocks its view.</summary>
    bool IRayCastable.RayCast(in JVector origin, in JVector direction, out JVector normal, out float length)
    {
        normal = default;
        length = 0;
        if (!collider.gameObject.IsOn(Physics.RayLayers)) return false;

        JVector.ConjugatedTransform(origin - position, rotation, out JVector localOrigin);
        JVector.ConjugatedTransform(direction, rotation, out JVector localDirection);
        if (!shape.LocalRayCast(localOrigin, localDirection, out JVector localNormal, out length)) return false;

        JVector.Transform(localNormal, rotation, out normal);
        return localNormal != JVector.Zero;
    }

    public bool Overlaps(Hull other) => Overlaps(other.shape, other.position, other.rotation);

    /// <summary>Most of what is in a wide sphere has its middle there, which is quickly seen.</summary>
    public bool Overlaps(RigidBodyShape other, in JVector otherPosition, in JQuaternion otherRotation) =>
        shape is SphereShape sphere && (otherPosition - position).LengthSquared() < sphere.Radius * sphere.Radius
        || NarrowPhase.Overlap(shape, other, rotation, otherRotation, position, otherPosition);

    public bool Touches(Hull other) =>
        !NarrowPhase.Distance(shape, other.shape, rotation, other.rotation, position, other.position,
            out _, out _, out _, out float distance) || distance < Skin;

    /// <summary>From a point to the surface; 0 inside.</summary>
    public float Distance(Vector3 point)
    {
        if (shape is not BoxShape box) return DistanceToRound(point);
        JVector.ConjugatedTransform(point.ToJitter() - position, rotation, out JVector local);
        return JVector.Max(JVector.Abs(local) - box.Size * 0.5f, JVector.Zero).Length();
    }

    private float DistanceToRound(Vector3 point) =>
        NarrowPhase.Distance(shape, speck, rotation, JQuaternion.Identity, position, point.ToJitter(),
            out _, out _, out _, out float distance) ? distance : 0;

    /// <summary>The part of the way, from 0 to 1, after which this shape would touch the other one.</summary>
    public bool Meets(Hull other, in JVector way, out float part) =>
        NarrowPhase.Sweep(shape, other.shape, rotation, other.rotation, position, other.position, way, JVector.Zero,
            out _, out _, out _, out part) && part <= 1;
}

internal static class JitterExtensions
{
    public static JVector ToJitter(this Vector3 it) => Unsafe.BitCast<Vector3, JVector>(it);

    public static Vector3 FromJitter(this JVector it) => Unsafe.BitCast<JVector, Vector3>(it);

    public static JQuaternion ToJitter(this Quaternion it) => Unsafe.BitCast<Quaternion, JQuaternion>(it);

    public static bool IsOn(this GameObject it, int layerMask) => (layerMask & 1 << it.Layer) != 0;
}
