namespace Skirmora.Game;

/// <summary>Stands on the session's object, and hears the bus until the session ends.</summary>
public abstract class AbstractGameSessionComponent : Component
{
    private readonly Queue<GameEventSubscription> subscriptions = new();

    /// <summary>Also for the rules of a match, which are assets and would hear for ever.</summary>
    public void SubscribeGameEvent<TEvent>(GameEventAction<TEvent> action, long order = 0) =>
        subscriptions.Enqueue(GameEvent.Subscribe(this, action, order: order));

    public void SubscribeGameEvent<TEvent, TResponse>(GameEventAction<TEvent, TResponse> action, long order = 0) =>
        subscriptions.Enqueue(GameEvent.Subscribe(this, action, order: order));

    protected static int BroadcastGameEvent<TEvent>(TEvent data) => GameEvent.Broadcast(data);

    /// <summary>The place for all calls of <c>SubscribeGameEvent</c>.</summary>
    protected virtual void SubscribeGameEvents() { }

    protected void UnsubscribeGameEvents()
    {
        while (subscriptions.TryDequeue(out GameEventSubscription? it)) it.Unsubscribe();
    }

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
