namespace Skirmora.Game;

/// <summary>A place where something happens when the right one steps into it. Its object needs a trigger volume.</summary>
public sealed class EventZone : Component
{
    private static readonly List<EventZone> all = [];

    /// <summary>For whoever looks for certain zones.</summary>
    public int group;

    /// <summary>Whoever comes in has to pass all of them.</summary>
    public AbstractGameObjectValidator[] validators = [];

    public required Action onTriggerEvent;

    /// <summary>Switches itself off after the first time.</summary>
    public bool isOneshot = true;

    /// <summary>All that are switched on. The others ask about them.</summary>
    public static IReadOnlyList<EventZone> All => all;

    public static int Count(Predicate<EventZone> condition) => FindAll(condition).Count;

    public static bool Exists(Predicate<EventZone> condition) => all.Exists(condition);

    public static EventZone? Find(Predicate<EventZone> condition) => all.Find(condition);

    public static List<EventZone> FindAll(Predicate<EventZone> condition) => all.FindAll(condition);

    protected override void OnEnable() => all.Add(this);

    protected override void OnDisable() => all.Remove(this);

    protected override void OnTriggerEnter(Collider other)
    {
        foreach (AbstractGameObjectValidator it in validators)
            if (!it.Validate(other.gameObject)) return;
        onTriggerEvent.RunEach();
        if (isOneshot) Enabled = false;
    }
}
