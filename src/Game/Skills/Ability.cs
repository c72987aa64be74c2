namespace Skirmora.Game;

/// <summary>What a character can do, and what is on it. Whatever it hears of, it hears of while it is active.</summary>
public abstract class Ability : IGameEventSubscriber, IGameEventBroadcaster
{
    private readonly GameEventSubscriptions subscriptions;
    private Action? leave;

    protected Ability() => subscriptions = new(this);

    /// <summary>Stays known when a skill or a charm ends, as it may do in the middle of its own blow.</summary>
    public CharacterControl Owner { get; private protected set; } = null!;

    public bool IsActive { get; private protected set; }

    /// <summary>Acts at a moment of a skill from now on, after whoever has joined before.</summary>
    public void Join(ActionChain<Action> chain, Action act) => Link(chain, () => { if (IsActive) act(); });

    /// <inheritdoc cref="Join(ActionChain{Action}, Action)"/>
    public void Join<T>(ActionChain<Action<T>> chain, Action<T> act) => Link(chain, it => { if (IsActive) act(it); });

    /// <summary>Puts right what nothing else does when this ends.</summary>
    public void AtEnd(Action act) => leave += act;

    private protected void Begin(CharacterControl owner) => (Owner, IsActive) = (owner, true);

    private protected void End()
    {
        IsActive = false;
        subscriptions.Drop();
        leave.RunEach();
        leave = null;
    }

    /// <summary>Just before a hit of the owner goes out: <c>requestedDamageAmount</c> can still be changed.</summary>
    protected void BeforeHit(Predicate<Damage> isMeant, Action<IngameCharacterDamageRequestUpdate> act) =>
        Hear(it => isMeant(it.type) && Owner.Is(it.casterViewID), act);

    /// <summary>A hit of the owner goes out, with all that has been added to it.</summary>
    protected void WithHit(Predicate<Damage> isMeant, Action<IngameCharacterDamageRequestSend> act) =>
        Hear(it => isMeant(it.type) && Owner.Is(it.casterViewID), act);

    protected void Hear<TEvent>(Predicate<TEvent> concernsMe, Action<TEvent> act, long order = 0) =>
        subscriptions.Add(it => IsActive && concernsMe(it), act, order: order);

    private void Link<TAction>(ActionChain<TAction> chain, TAction act) where TAction : Delegate
    {
        chain.Add(act);
        AtEnd(() => chain.Remove(act));
    }
}
