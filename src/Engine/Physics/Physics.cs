using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Skirmora.Engine;

/// <param name="Normal">Away from the surface; on a flat face the same everywhere, to the last bit.</param>
public readonly record struct RaycastHit(Collider Collider, float Distance, Vector3 Point, Vector3 Normal);

/// <summary>
/// Questions about the colliders as they stand at this moment. A layer mask has bit n set to ask about layer n.
/// </summary>
public static class Physics
{
    /// <summary>All but layer 2, which is for what nobody looks for.</summary>
    public const int UsualLayers = ~(1 << 2);

    private static readonly SphereShape sphere = new();
    private static readonly BoxShape box = new(1);
    private static readonly List<IDynamicTreeProxy> near = [];

    /// <summary>What pulls at bodies that ask for it, in metres per second squared.</summary>
    public static Vector3 Gravity { get; set; } = new(0, -9.81f, 0);

    internal static DynamicTree Tree { get; } = new(static (_, _) => false);

    internal static List<Collider> Colliders { get; } = [];

    /// <summary>Moved or changed since the last question.</summary>
    internal static List<Collider> Stale { get; } = [];

    internal static int RayLayers { get; private set; }

    /// <summary>The first collider on a straight way. One that the ray starts in doesn't count.</summary>
    /// <param name="length">May be infinite.</param>
    public static bool Raycast(Vector3 origin, Vector3 direction, float length, int layerMask, out RaycastHit hit)
    {
        hit = default;
        float scale = direction.Length();
        if (scale == 0) return false;

        Settle();
        RayLayers = layerMask;
        direction /= scale;
        if (!Tree.RayCast(origin.ToJitter(), direction.ToJitter(), length, null, null,
            out IDynamicTreeProxy? found, out JVector normal, out float distance)) return false;

        hit = new(((Hull)found!).Collider, distance, origin + direction * distance, normal.FromJitter());
        return true;
    }

    public static bool Raycast(Vector3 origin, Vector3 direction, float length, int layerMask = UsualLayers) =>
        Raycast(origin, direction, length, layerMask, out _);

    /// <summary>Fills the buffer from its start and returns how many it found; the rest is dropped.</summary>
    public static int OverlapSphere(
        Vector3 center, float radius, Span<Collider?> buffer, int layerMask = UsualLayers)
    {
        if (radius <= 0) return 0;
        sphere.Radius = radius;
        return Overlap(sphere, center, Quaternion.Identity, buffer, layerMask);
    }

    /// <inheritdoc cref="OverlapSphere"/>
    public static int OverlapBox(
        Vector3 center, Vector3 size, Quaternion rotation, Span<Collider?> buffer, int layerMask = UsualLayers)
    {
        box.Size = size.ToJitter();
        return Overlap(box, center, rotation, buffer, layerMask);
    }

    private static int Overlap(
        RigidBodyShape shape, Vector3 center, Quaternion rotation, Span<Collider?> buffer, int layerMask)
    {
        JVector position = center.ToJitter();
        JQuaternion orientation = rotation.ToJitter();
        shape.CalculateBoundingBox(orientation, position, out JBoundingBox bounds);

        int count = 0;
        foreach (IDynamicTreeProxy proxy in Near(bounds))
        {
            if (count == buffer.Length) break;
            var it = (Hull)proxy;
            if (it.Collider.gameObject.IsOn(layerMask) && it.Overlaps(shape, position, orientation))
                buffer[count++] = it.Collider;
        }
        return count;
    }

    /// <summary>Whose bounds touch these. The list is good until the next question.</summary>
    internal static List<IDynamicTreeProxy> Near(in JBoundingBox bounds)
    {
        Settle();
        near.Clear();
        Tree.Query(near, bounds);
        return near;
    }

    internal static void Settle()
    {
        while (Stale.Count > 0)
        {
            Collider it = Stale[^1];
            Stale.RemoveAt(Stale.Count - 1); // first, so that a senseless size fails once and not for good
            it.Settle();
        }
    }
}
