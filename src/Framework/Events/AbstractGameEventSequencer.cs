using Quillmark.DebugUtility;

namespace Quillmark.GameEventSystem;

/// <summary>A service outside the scene. It listens from <see cref="Initialize"/> to <see cref="Dispose"/>.</summary>
public abstract class AbstractGameEventSequencer<TSequence> : IGameEventSubscriber, IGameEventBroadcaster, IDisposable, IDebugSettings
    where TSequence : AbstractGameEventSequencer<TSequence>
{
    private readonly GameEventSubscriptions subscriptions;

    protected AbstractGameEventSequencer() => subscriptions = new(this);

    /// <summary>A service is silent until somebody opens its gate.</summary>
    public LogTypeMask LogTypeMask { get; set; }

    /// <summary>What log lines call it.</summary>
    public string DebuggableNamespace => field ??= typeof(TSequence).Name.ToWords();

    public virtual void Initialize() => SubscribeGameEvents();

    public virtual void Dispose()
    {
        UnsubscribeGameEvents();
        GC.SuppressFinalize(this);
    }

    /// <summary>The place for all calls of <c>SubscribeGameEvent</c>.</summary>
    protected virtual void SubscribeGameEvents() { }

    protected virtual void UnsubscribeGameEvents() => subscriptions.Drop();

    protected void SubscribeGameEvent<TEvent>(GameEventAction<TEvent> action, long? group = null, long order = 0) =>
        subscriptions.Add(action, group, order);

    protected void SubscribeGameEvent<TEvent, TResponse>(
        GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) =>
        subscriptions.Add(action, group, order);

    /// <summary>For a handler that every such event concerns.</summary>
    protected void SubscribeGameEvent<TEvent>(Action<TEvent> act, long? group = null, long order = 0) =>
        subscriptions.Add(act, group, order);

    /// <summary>For a handler that only some of these events concern.</summary>
    protected void SubscribeGameEvent<TEvent>(
        Predicate<TEvent> concernsMe, Action<TEvent> act, long? group = null, long order = 0) =>
        subscriptions.Add(concernsMe, act, group, order);

    protected int BroadcastGameEvent<TEvent>(TEvent data = default!, long? group = null) =>
        GameEvent.Broadcast(this, data, group);

    protected int BroadcastGameEvent<TEvent, TResponse>(
        out List<GameEventValidResponse<TResponse>>? responses, TEvent data = default!, long? group = null) =>
        GameEvent.Broadcast(this, out responses, data, group);
}
