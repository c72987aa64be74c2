namespace Skirmora.Game;

/// <summary>Stands on the session's object, and hears the bus until the session ends.</summary>
public abstract class AbstractGameSessionComponent : Component, IGameEventSubscriber, IGameEventBroadcaster
{
    private readonly GameEventSubscriptions subscriptions;

    protected AbstractGameSessionComponent() => subscriptions = new(this);

    /// <summary>Also for the rules of a match, which are assets and would hear for ever.</summary>
    public void SubscribeGameEvent<TEvent>(GameEventAction<TEvent> action, long? group = null, long order = 0) =>
        subscriptions.Add(action, group, order);

    public void SubscribeGameEvent<TEvent, TResponse>(
        GameEventAction<TEvent, TResponse> action, long? group = null, long order = 0) => subscriptions.Add(action, group, order);

    public void SubscribeGameEvent<TEvent>(Action<TEvent> act, long? group = null, long order = 0) =>
        subscriptions.Add(act, group, order);

    public void SubscribeGameEvent<TEvent>(
        Predicate<TEvent> concernsMe, Action<TEvent> act, long? group = null, long order = 0) =>
        subscriptions.Add(concernsMe, act, group, order);

    public int BroadcastGameEvent<TEvent>(TEvent data = default!, long? group = null) => GameEvent.Broadcast(this, data, group);

    /// <summary>Asks everybody. There are no answers where nobody hears the question.</summary>
    public int BroadcastGameEvent<TEvent, TResponse>(
        out List<GameEventValidResponse<TResponse>>? responses, TEvent data = default!, long? group = null) =>
        GameEvent.Broadcast(this, out responses, data, group);

    /// <summary>The place for all calls of <c>SubscribeGameEvent</c>.</summary>
    protected virtual void SubscribeGameEvents() { }

    protected void UnsubscribeGameEvents() => subscriptions.Drop();

    protected override void OnDestroy() => UnsubscribeGameEvents();
}

/// <summary>Does one thing for its session. It also hears the realtime client, if it has anything to say to it.</summary>
public abstract class AbstractGameSessionChildComponent : AbstractGameSessionComponent
{
    protected GameSession Session => field ??= gameObject.Need<GameSession>();

    protected override void OnCreate()
    {
        SubscribeGameEvents();
        OnlineService.Realtime.AddCallbackTarget(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        OnlineService.Realtime.RemoveCallbackTarget(this);
    }
}
