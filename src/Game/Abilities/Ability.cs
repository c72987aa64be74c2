namespace Skirmora.Game.Abilities;

/// <summary>Something that a character can do, or that is on it. It hears the game's events for as long as it is active.</summary>
public abstract class Ability
{
    private readonly GameEventSubscriptions subscriptions = new();

    /// <summary>Stays known when the ability ends, as it may do in the middle of its own blow.</summary>
    public CharacterControl Owner { get; private set; } = null!;

    public bool IsActive { get; private set; }

    private protected void Begin(CharacterControl owner) => (Owner, IsActive) = (owner, true);

    private protected void End()
    {
        IsActive = false;
        subscriptions.Drop();
    }

    protected void Hear<TEvent>(Predicate<TEvent> concernsMe, Action<TEvent> act, long order = 0) =>
        subscriptions.Add(GameEvent.Subscribe<TEvent>(Owner, it =>
        {
            if (!IsActive || !concernsMe(it)) return false;
            act(it);
            return true;
        }, order: order));
}
