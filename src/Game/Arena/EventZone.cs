namespace Skirmora.Game;

/// <summary>A place where something happens when the right one steps into it. Its object needs a trigger volume.</summary>
public sealed class EventZone : Component
{
    public const string Namespace = "Event Zone";

    private static readonly List<EventZone> all = [];

    /// <summary>For whoever looks for certain zones.</summary>
    public int group;

    /// <summary>Whoever comes in has to pass all of them.</summary>
    public AbstractGameObjectValidator[] validators = [];

    public required Action onTriggerEvent;

    /// <summary>Switches itself off after the first time.</summary>
    public bool isOneshot = true;

    /// <summary>From their creation to their destruction, because a story also switches on those that are off.</summary>
    public static IReadOnlyList<EventZone> All => all;

    // These know only zones that are on.
    public static int Count(Predicate<EventZone> condition) => FindAll(condition).Count;
    public static bool Exists(Predicate<EventZone> condition) => Find(condition) is not null;
    public static EventZone? Find(Predicate<EventZone> condition) => all.Find(it => it.IsActiveAndEnabled && condition(it));
    public static List<EventZone> FindAll(Predicate<EventZone> condition) => all.FindAll(it => it.IsActiveAndEnabled && condition(it));

    protected override void OnCreate() => all.Add(this);

    protected override void OnDestroy() => all.Remove(this);

    protected override void OnTriggerEnter(Collider other)
    {
        foreach (AbstractGameObjectValidator it in validators)
            if (!it.Validate(other.gameObject)) return;
        onTriggerEvent.RunEach();
        if (isOneshot) Enabled = false;
    }
}

/// <summary>Says who may set off a trap, a door or a scene.</summary>
public abstract class AbstractGameObjectValidator : Asset
{
    public abstract bool Validate(GameObject it);
}

/// <summary>The local player's character, or every other one.</summary>
public sealed class LocalPlayerValidator : AbstractGameObjectValidator
{
    public bool isLocalPlayer = true;

    public override bool Validate(GameObject it) =>
        it.GetAbove<CharacterComponentHub>()?.Control.IsMyPlayer == isLocalPlayer;
}
