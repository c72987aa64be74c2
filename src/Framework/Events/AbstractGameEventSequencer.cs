using Quillmark.DebugUtility;

namespace Quillmark.GameEventSystem;

/// <summary>A service outside the scene. It listens from <see cref="Initialize"/> to <see cref="Dispose"/>.</summary>
public abstract class AbstractGameEventSequencer<TSequence> : IDisposable, IDebugSettings
    where TSequence : AbstractGameEventSequencer<TSequence>
{
    private readonly GameEventSubscriptions subscriptions = new();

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
