namespace Quillmark.GameEventSystem;

/// <summary>The handlers of one kind of event: those without a group, and those of each group.</summary>
internal sealed class GameEventChannels
{
    private readonly GameEventChannel ungrouped = new();
    private readonly Dictionary<long, GameEventChannel> groups = [];

    public GameEventChannel? Find(long? group) =>
        group is { } number ? groups.GetValueOrDefault(number) : ungrouped;

    public GameEventChannel Get(long? group)
    {
        if (Find(group) is { } known) return known;
        return groups[group!.Value] = new();
    }

    public bool Remove(IGameEventSubscriber subscriber, Delegate action, long? group) =>
        Find(group)?.Find(subscriber, action) is { } found && found.Remove();
}

/// <summary>Finds the channels by their types, without a look-up.</summary>
internal static class GameEventChannels<TEvent, TResponse>
{
    public static readonly GameEventChannels All = new();
}

/// <summary>Handlers in the order in which they run, and how far the running broadcast has come.</summary>
internal sealed class GameEventChannel
{
    /// <summary>What handlers asked for while their event was being broadcast. It happens when all is quiet.</summary>
    public static readonly List<AbstractGameEventSubscription> Leaving = [], Regrouped = [], Reordered = [];

    private static readonly List<GameEventChannel> all = [];
    private static int running;

    private readonly List<AbstractGameEventSubscription> entries = [];

    /// <summary>The place of the running handler, counted from 1.</summary>
    public int Turn { get; private set; }

    public int Count => entries.Count;

    public bool IsRunning { get; private set; }

    /// <summary>Somebody has subscribed at some time.</summary>
    public bool IsKnown { get; private set; }

    public static void ClearAll()
    {
        foreach (GameEventChannel channel in all)
        {
            channel.entries.Clear();
            channel.IsKnown = false;
        }
        all.Clear();
    }

    public void Begin()
    {
        IsRunning = true;
        Turn = 0;
        running++;
    }

    public AbstractGameEventSubscription? Next() => Turn < entries.Count ? entries[Turn++] : null;

    public void End()
    {
        IsRunning = false;
        if (--running == 0 && Leaving.Count + Regrouped.Count + Reordered.Count > 0) ApplyChanges();
    }

    /// <summary>The first subscription of that subscriber and action that isn't on its way out.</summary>
    public AbstractGameEventSubscription? Find(IGameEventSubscriber subscriber, Delegate action) =>
        entries.Find(it => it.Subscriber == subscriber && it.Handler == action && !it.IsLeaving);

    /// <summary>
    /// Sorts it in by order. Among equal orders it goes ahead of the first one that the search meets. Many a handler
    /// has its turn from that, so the search has to stay as it is.
    /// </summary>
    public void Insert(AbstractGameEventSubscription it)
    {
        int low = 0, high = entries.Count - 1;
        while (low <= high)
        {
            int middle = low + (high - low) / 2;
            int comparison = it.Order.CompareTo(entries[middle].Order);
            if (comparison == 0) low = middle;
            if (comparison <= 0) high = middle - 1;
            else low = middle + 1;
        }
        entries.Insert(low, it);

        // The running handler moves on by one place. Without this it would have a second turn.
        if (low < Turn) Turn++;

        if (IsKnown) return;
        IsKnown = true;
        all.Add(this);
    }

    public bool Remove(AbstractGameEventSubscription it) => entries.Remove(it);

    private static void ApplyChanges()
    {
        foreach (AbstractGameEventSubscription it in Leaving) it.Remove();
        foreach (AbstractGameEventSubscription it in Regrouped) it.Refile();
        foreach (AbstractGameEventSubscription it in Reordered) it.Refile();
        Leaving.Clear();
        Regrouped.Clear();
        Reordered.Clear();
    }
}
