namespace Quillmark.GameEventSystem;

/// <summary>Takes an event and says whether it concerned the handler.</summary>
public delegate bool GameEventAction<TEvent>(TEvent data);

/// <summary>Takes a request and answers it; the answer counts only with a yes.</summary>
public delegate bool GameEventAction<TEvent, TResponse>(TEvent data, out TResponse response);

/// <summary>Whoever listens to the bus.</summary>
public interface IGameEventSubscriber;

/// <summary>Whoever speaks on the bus.</summary>
public interface IGameEventBroadcaster;

/// <summary>What a message is answered with: nothing.</summary>
public readonly record struct GameEventVoidResponse;

public readonly record struct GameEventValidResponse<TResponse>(IGameEventSubscriber subscriber, TResponse response);

/// <summary>One handler's place on the bus. Changes wait while its event is being broadcast.</summary>
public interface IGameEventSubscription
{
    long? Group { get; set; }

    /// <summary>Lower runs earlier.</summary>
    long Order { get; set; }

    void Unsubscribe();
}

public abstract class AbstractGameEventSubscription : IGameEventSubscription
{
    private readonly GameEventChannels channels;
    private GameEventChannel? channel;
    private bool hasLeft;

    private protected AbstractGameEventSubscription(
        GameEventChannels channels, IGameEventSubscriber subscriber, long? group, long order)
    {
        (this.channels, Subscriber, Group, Order) = (channels, subscriber, group, order);
        File();
    }

    public IGameEventSubscriber Subscriber { get; }

    public long? Group
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (channel is { IsRunning: true }) GameEventChannel.Regroup(this);
            else Move();
        }
    }

    public long Order
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (channel is { IsRunning: true }) GameEventChannel.Reorder(this);
            else Move();
        }
    }

    internal abstract Delegate Handler { get; }

    /// <summary>Asked to go during a broadcast.</summary>
    internal bool IsLeaving { get; private set; }

    public void Unsubscribe() => Remove();

    /// <summary>True when it was removed at once.</summary>
    internal bool Remove()
    {
        if (channel is { IsRunning: true })
        {
            IsLeaving = true;
            GameEventChannel.Leave(this);
            return false;
        }
        channel?.Remove(this);
        channel = null;
        hasLeft = true;
        return true;
    }

    internal void Refile()
    {
        if (channel is not null && channel.Remove(this)) File();
    }

    /// <summary>Who has left, or was forgotten, comes back with a new order or group.</summary>
    private void Move()
    {
        if (channel is null && !hasLeft) return; // still being made
        channel?.Remove(this);
        File();
        hasLeft = IsLeaving = false;
    }

    private void File()
    {
        channel = channels.Get(Group);
        channel.Insert(this);
    }
}

public sealed class GameEventSubscription<TEvent> : AbstractGameEventSubscription
{
    internal GameEventSubscription(IGameEventSubscriber subscriber, GameEventAction<TEvent> action, long? group, long order)
        : base(GameEventChannels<TEvent, GameEventVoidResponse>.All, subscriber, group, order) => Action = action;

    public GameEventAction<TEvent> Action { get; set; }

    internal override Delegate Handler => Action;
}

public sealed class GameEventSubscription<TEvent, TResponse> : AbstractGameEventSubscription
{
    internal GameEventSubscription(
        IGameEventSubscriber subscriber, GameEventAction<TEvent, TResponse> action, long? group, long order)
        : base(GameEventChannels<TEvent, TResponse>.All, subscriber, group, order) => Action = action;

    public GameEventAction<TEvent, TResponse> Action { get; set; }

    internal override Delegate Handler => Action;
}
