namespace Skirmora.Engine;

/// <summary>
/// A lamp. It throws a pool of light below itself, or with a beam angle a cone along its forward axis. Static things keep
/// its light and shadows; figures nearby take it as they pass.
/// </summary>
public sealed class Light : Component
{
    /// <summary>May be brighter than white.</summary>
    public required Color color;

    public float radius = 7;

    /// <summary>Degrees from the middle of the beam to its edge; 0 shines all around.</summary>
    public float beamAngle;

    /// <summary>Too short-lived for walls and floor to take note: the flash of a shot.</summary>
    public bool isPassing;

    private static readonly List<Light> all = [];

    /// <summary>All that are switched on.</summary>
    public static IReadOnlyList<Light> All => all;

    protected internal override void OnEnable() => all.Add(this);

    protected internal override void OnDisable() => all.Remove(this);
}

/// <summary>Keeps baked light from what lies behind it: a box, or a mound of leaves, around its object's place.</summary>
public sealed class LightBlocker : Component
{
    public Vector3 center;
    public required Vector3 size;

    /// <summary>Leaves shade the floor, but not the bush that they belong to.</summary>
    public bool isLeafy;

    private static readonly List<LightBlocker> all = [];

    /// <summary>All that are switched on.</summary>
    public static IReadOnlyList<LightBlocker> All => all;

    protected internal override void OnEnable() => all.Add(this);

    protected internal override void OnDisable() => all.Remove(this);
}
