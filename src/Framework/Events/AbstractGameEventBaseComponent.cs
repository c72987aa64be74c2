namespace Quillmark.GameEventSystem;

/// <summary>
/// A component that listens to the bus while it is enabled. It refreshes its view when it starts, and again each time
/// it is switched back on.
/// </summary>
public abstract class AbstractGameEventBaseComponent : Component
{
    private readonly GameEventSubscriptions subscriptions = new();

    /// <summary>Brings the view up to date with the current state.</summary>
    public virtual void ForceRefresh() { }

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
        subscriptions.Add(GameEvent.Subscribe(this, action, group, order));

    protected void SubscribeGameEvent<TEvent, TResponse>(
        GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) =>
        subscriptions.Add(GameEvent.Subscribe(this, action, group, order));

    protected static int BroadcastGameEvent<TEvent>(TEvent data = default!, long? group = null) =>
        GameEvent.Broadcast(data, group);

    protected static int BroadcastGameEvent<TEvent, TResponse>(
        out List<GameEventValidResponse<TResponse>>? responses, TEvent data = default!, long? group = null) =>
        GameEvent.Broadcast(out responses, data, group);
}
