using System.Runtime.InteropServices;

namespace Skirmora.Game;

/// <summary>Keeps an eye on the bodies around its character.</summary>
public sealed class CharacterScopeHelper : CharacterComponentAgent
{
    private readonly List<Collider> near = [];

    static CharacterScopeHelper() => Contacts.Limit((int)Layer.HumanoidScope, Layer.Humanoid.ToLayerMask());

    /// <summary>Whoever needs to look further raises it. It never shrinks.</summary>
    public float Radius
    {
        get;
        set
        {
            if (value > field) Trigger.radius = field = value;
        }
    }

    /// <summary>Friends and enemies alike: a character may change sides. Who came first stands first.</summary>
    public ReadOnlySpan<Collider> Near => CollectionsMarshal.AsSpan(near);

    private SphereCollider Trigger => field ??= gameObject.Need<SphereCollider>();

    public void Register(Collider other)
    {
        if (other != Components.Rigidbody.Collider && !near.Contains(other)) near.Add(other);
    }

    public void Unregister(Collider other) => near.Remove(other);

    protected override void OnCreate() => gameObject.Layer = (int)Layer.HumanoidScope;

    protected override void OnEnable() => Trigger.Enabled = true;

    protected override void OnDisable()
    {
        Trigger.Enabled = false;
        near.Clear(); // nobody tells it any more who leaves
    }

    protected override void OnTriggerEnter(Collider other) => Register(other);

    protected override void OnTriggerStay(Collider other) => Register(other);

    protected override void OnTriggerExit(Collider other) => Unregister(other);
}
