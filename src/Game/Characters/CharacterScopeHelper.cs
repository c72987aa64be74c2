namespace Skirmora.Game;

/// <summary>Keeps an eye on the bodies around its character: those that it targets, and all others.</summary>
public sealed class CharacterScopeHelper : CharacterComponentAgent
{
    private const int Room = 10;

    private readonly Collider?[] validBuffer = new Collider?[Room], invalidBuffer = new Collider?[Room];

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

    /// <summary>In no order, with gaps.</summary>
    public ReadOnlySpan<Collider?> Targets => validBuffer;

    private SphereCollider Trigger => field ??= gameObject.Need<SphereCollider>();

    /// <summary>The body is of a race that the character targets.</summary>
    public bool ValidateTarget(Collider collider)
    {
        foreach (CharacterRaceData it in Control.TargetingData.targetRaces)
            if (it.enumFlag.Is(collider.gameObject.Tag)) return true;
        return false;
    }

    /// <summary>Whoever finds no room is looked at again as long as he stays.</summary>
    public void Register(Collider other)
    {
        if (other == Components.Rigidbody.Collider || validBuffer.Contains(other) || invalidBuffer.Contains(other)) return;
        Collider?[] buffer = ValidateTarget(other) ? validBuffer : invalidBuffer;
        int free = Array.FindIndex(buffer, static it => it is not { IsActiveAndEnabled: true });
        if (free >= 0) buffer[free] = other;
    }

    public void Unregister(Collider other)
    {
        foreach (Collider?[] buffer in (ReadOnlySpan<Collider?[]>)[validBuffer, invalidBuffer])
        {
            int place = Array.IndexOf(buffer, other);
            if (place < 0) continue;
            buffer[place] = null;
            return;
        }
    }

    protected override void OnCreate() => gameObject.Layer = (int)Layer.HumanoidScope;

    protected override void OnEnable() => Trigger.Enabled = true;

    protected override void OnDisable() => Trigger.Enabled = false;

    protected override void OnTriggerEnter(Collider other) => Register(other);

    protected override void OnTriggerStay(Collider other) => Register(other);

    protected override void OnTriggerExit(Collider other) => Unregister(other);
}
