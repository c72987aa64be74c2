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
}

/// <summary>Finds the channels by the type of their handlers, without a look-up.</summary>
internal static class GameEventChannels<TAction> where TAction : Delegate
{
    public static readonly GameEventChannels All = new();
}

/// <summary>Handlers in the order in which they run, and how far the running broadcast has come.</summary>
internal sealed class GameEventChannel
{
    /// <summary>What handlers asked for while their event was being broadcast. It happens when all is quiet.</summary>
    public static readonly List<GameEventSubscription> Leaving = [], Regrouped = [], Reordered = [];

    private static readonly List<GameEventChannel> all = [];
    private static int running;

    private readonly List<GameEventSubscription> entries = [];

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

    public GameEventSubscription? Next() => Turn < entries.Count ? entries[Turn++] : null;

    public void End()
    {
        IsRunning = false;
        if (--running == 0 && Leaving.Count + Regrouped.Count + Reordered.Count > 0) ApplyChanges();
    }

    /// <summary>The first subscription of that subscriber and action that isn't on its way out.</summary>
    public GameEventSubscription? Find(object subscriber, Delegate action) =>
        entries.Find(it => it.Subscriber == subscriber && it.Action == action && !it.IsLeaving);

    /// <summary>
    /// Sorts it in by order. Among equal orders it goes ahead of the first one that the search meets. Many a handler
    /// has its turn from that, so the search has to stay as it is.
    /// </summary>
    public void Insert(GameEventSubscription it)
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

    public bool Remove(GameEventSubscription it) => entries.Remove(it);

    private static void ApplyChanges()
    {
        foreach (GameEventSubscription it in Leaving) it.Remove();
        foreach (GameEventSubscription it in Regrouped) it.Refile();
        foreach (GameEventSubscription it in Reordered) it.Refile();
        Leaving.Clear();
        Regrouped.Clear();
        Reordered.Clear();
    }
}
