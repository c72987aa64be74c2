namespace Quillmark.GameEventSystem;

/// <summary>
/// What one participant listens to, to be dropped together, oldest first. Static classes and tests leave out the
/// subscriber; then it stands for them.
/// </summary>
public sealed class GameEventSubscriptions(IGameEventSubscriber? subscriber = null) : IGameEventSubscriber
{
    private readonly Queue<IGameEventSubscription> all = new();

    public void Add<TEvent>(GameEventAction<TEvent> action, long? group = null, long order = 0) =>
        all.Enqueue(GameEvent.Subscribe(subscriber ?? this, action, group, order));

    public void Add<TEvent, TResponse>(
        GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) =>
        all.Enqueue(GameEvent.Subscribe(subscriber ?? this, action, group, order));

    /// <summary>For a handler that every such event concerns.</summary>
    public void Add<TEvent>(Action<TEvent> act, long? group = null, long order = 0) => Add<TEvent>(it =>
    {
        act(it);
        return true;
    }, group, order);

    /// <summary>For a handler that only some of these events concern.</summary>
    public void Add<TEvent>(Predicate<TEvent> concernsMe, Action<TEvent> act, long? group = null, long order = 0) =>
        Add<TEvent>(it =>
        {
            if (!concernsMe(it)) return false;
            act(it);
            return true;
        }, group, order);

    public void Drop()
    {
        while (all.TryDequeue(out IGameEventSubscription? it)) it.Unsubscribe();
    }
}
