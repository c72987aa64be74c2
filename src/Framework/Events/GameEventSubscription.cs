namespace Quillmark.GameEventSystem;

/// <summary>Takes an event and says whether it concerned the handler.</summary>
public delegate bool GameEventAction<TEvent>(TEvent data);

/// <summary>Takes a request and answers it; the answer counts only with a yes.</summary>
public delegate bool GameEventAction<TEvent, TResponse>(TEvent data, out TResponse response);

public readonly record struct GameEventValidResponse<TResponse>(object subscriber, TResponse response);

/// <summary>One handler's place on the bus. Changes wait while its event is being broadcast.</summary>
public sealed class GameEventSubscription
{
    private readonly GameEventChannels channels;
    private GameEventChannel? channel;
    private long? group;
    private long order;

    internal GameEventSubscription(
        GameEventChannels channels, object subscriber, Delegate action, long? group, long order)
    {
        (this.channels, Subscriber, Action, this.group, this.order) = (channels, subscriber, action, group, order);
        File();
    }

    public object Subscriber { get; }

    internal Delegate Action { get; }

    /// <summary>Asked to go during a broadcast.</summary>
    internal bool IsLeaving { get; private set; }

    public long? Group
    {
        get => group;
        set
        {
            if (group == value) return;
            group = value;
            if (channel is { IsRunning: true }) GameEventChannel.Regrouped.Add(this);
            else Refile();
        }
    }

    public long Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            if (channel is { IsRunning: true }) GameEventChannel.Reordered.Add(this);
            else Refile();
        }
    }

    public void Unsubscribe() => Remove();

    /// <summary>True when it was removed at once.</summary>
    internal bool Remove()
    {
        if (channel is { IsRunning: true })
        {
            IsLeaving = true;
            GameEventChannel.Leaving.Add(this);
            return false;
        }
        channel?.Remove(this);
        channel = null;
        return true;
    }

    internal void Refile()
    {
        if (channel is not null && channel.Remove(this)) File();
    }

    private void File()
    {
        channel = channels.Get(group);
        channel.Insert(this);
    }
}

/// <summary>What one participant has subscribed, to be dropped together, oldest first.</summary>
public sealed class GameEventSubscriptions
{
    private readonly Queue<GameEventSubscription> all = new();

    public void Add(GameEventSubscription it) => all.Enqueue(it);

    public void Drop()
    {
        while (all.TryDequeue(out GameEventSubscription? it)) it.Unsubscribe();
    }
}
