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
    private static readonly List<AbstractGameEventSubscription> leaving = [], regrouped = [], reordered = [];

    private static readonly List<GameEventChannel> all = [];
    private static int running;
    private static bool hasChanges;

    public readonly LiteList<AbstractGameEventSubscription> Entries = new();

    /// <summary>The place of the running handler, counted from 1.</summary>
    public int Turn;

    public bool IsRunning;

    /// <summary>Somebody has subscribed at some time.</summary>
    public bool IsKnown { get; private set; }

    public static void ClearAll()
    {
        foreach (GameEventChannel channel in all)
        {
            channel.Entries.Clear();
            channel.IsKnown = false;
        }
        all.Clear();
    }

    public static void Leave(AbstractGameEventSubscription it) => Queue(it, leaving);

    public static void Regroup(AbstractGameEventSubscription it) => Queue(it, regrouped);

    public static void Reorder(AbstractGameEventSubscription it) => Queue(it, reordered);

    public void Begin()
    {
        IsRunning = true;
        Turn = 0;
        running++;
    }

    public void End()
    {
        IsRunning = false;
        if (--running == 0 && hasChanges) ApplyChanges();
    }

    /// <summary>The first subscription of that subscriber and action that isn't on its way out.</summary>
    public AbstractGameEventSubscription? Find(IGameEventSubscriber subscriber, Delegate action) =>
        Entries.FirstOrDefault(it => it.Subscriber == subscriber && it.Handler == action && !it.IsLeaving);

    /// <summary>
    /// Sorts it in by order. Among equal orders it goes ahead of the first one that the search meets. Many a handler
    /// has its turn from that, so the search has to stay as it is.
    /// </summary>
    public void Insert(AbstractGameEventSubscription it)
    {
        int low = 0, high = Entries.Count - 1;
        while (low <= high)
        {
            int middle = low + (high - low) / 2;
            int comparison = it.Order.CompareTo(Entries[middle].Order);
            if (comparison == 0) low = middle;
            if (comparison <= 0) high = middle - 1;
            else low = middle + 1;
        }
        Entries.Insert(low, it);

        // The running handler moves on by one place. Without this it would have a second turn.
        if (low < Turn) Turn++;

        if (IsKnown) return;
        IsKnown = true;
        all.Add(this);
    }

    public bool Remove(AbstractGameEventSubscription it) => Entries.Remove(it) is not null;

    private static void Queue(AbstractGameEventSubscription it, List<AbstractGameEventSubscription> to)
    {
        to.Add(it);
        hasChanges = true;
    }

    private static void ApplyChanges()
    {
        foreach (AbstractGameEventSubscription it in leaving) it.Remove();
        leaving.Clear();
        foreach (AbstractGameEventSubscription it in regrouped) it.Refile();
        regrouped.Clear();
        foreach (AbstractGameEventSubscription it in reordered) it.Refile();
        reordered.Clear();
        hasChanges = false;
    }
}
