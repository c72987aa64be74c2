namespace Quillmark.GameEventSystem;

/// <summary>
/// A component that listens to the bus while it is enabled. It refreshes its view when it starts, and again each time
/// it is switched back on.
/// </summary>
public abstract class AbstractGameEventBaseComponent : Component, IGameEventSubscriber, IGameEventBroadcaster
{
    private readonly GameEventSubscriptions subscriptions;

    protected AbstractGameEventBaseComponent() => subscriptions = new(this);

    /// <summary>Brings the view up to date with the current state.</summary>
    public virtual void ForceRefresh() { }

    /// <summary>For others who listen on behalf of this component, and only as long as it does.</summary>
    public void InjectGameEventSubscription<TEvent>(
        GameEventAction<TEvent> action, long? group = null, long order = 0) => subscriptions.Add(action, group, order);

    public void InjectGameEventSubscription<TEvent, TResponse>(
        GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) =>
        subscriptions.Add(action, group, order);

    protected override void OnEnable()
    {
        SubscribeGameEvents();
        if (IsStarted) ForceRefresh();
    }

    protected override void OnStart() => ForceRefresh();

    protected override void OnDisable() => UnsubscribeGameEvents();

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
