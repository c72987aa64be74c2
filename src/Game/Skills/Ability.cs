namespace Skirmora.Game;

/// <summary>What a character can do, and what is on it. It hears the game's events while it is active.</summary>
public abstract class Ability : IGameEventSubscriber, IGameEventBroadcaster
{
    private readonly GameEventSubscriptions subscriptions;

    protected Ability() => subscriptions = new(this);

    /// <summary>Stays known when the ability ends, as it may do in the middle of its own blow.</summary>
    public CharacterControl Owner { get; private set; } = null!;

    public bool IsActive { get; private set; }

    private protected void Begin(CharacterControl owner) => (Owner, IsActive) = (owner, true);

    private protected void End()
    {
        IsActive = false;
        subscriptions.Drop();
    }

    /// <summary>Just before a hit of the owner goes out: <c>requestedDamageAmount</c> can still be changed.</summary>
    protected void BeforeHit(Predicate<Damage> isMeant, Action<IngameCharacterDamageRequestUpdate> act) =>
        Hear(it => isMeant(it.type) && Owner.Is(it.casterViewID), act);

    protected void Hear<TEvent>(Predicate<TEvent> concernsMe, Action<TEvent> act, long order = 0) =>
        subscriptions.Add(it => IsActive && concernsMe(it), act, order: order);
}
