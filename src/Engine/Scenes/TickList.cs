namespace Skirmora.Engine;

/// <summary>
/// Components that wait for the same hook, in the order in which they came. A pass visits who was there when it began
/// and is still there; who joins during the pass waits for the next one.
/// </summary>
internal sealed class TickList(Action<Component> hook)
{
    private readonly List<Component?> entries = [];
    private readonly HashSet<Component> members = [];
    private int gaps;

    public void Add(Component it)
    {
        if (members.Add(it)) entries.Add(it);
    }

    public void Remove(Component it)
    {
        if (members.Contains(it)) RemoveAt(entries.LastIndexOf(it)); // many go right after they came
    }

    public void Run()
    {
        int count = entries.Count;
        for (int i = 0; i < count; i++)
            if (entries[i] is { } it) Call(it);
        CloseGaps();
    }

    /// <summary>Runs each entry once and forgets it, those included that come up meanwhile.</summary>
    public void Drain()
    {
        for (int i = 0; i < entries.Count; i++)
            if (entries[i] is { } it)
            {
                RemoveAt(i);
                Call(it);
            }
        CloseGaps();
    }

    private void RemoveAt(int index)
    {
        members.Remove(entries[index]!);
        entries[index] = null;
        gaps++;
    }

    private void Call(Component it)
    {
        var start = Meter.Start();
        try { hook(it); }
        catch (Exception error) { Log.Exception(error, it); }
        Meter.Stop(it, start);
    }

    private void CloseGaps()
    {
        if (gaps == 0) return;
        entries.RemoveAll(static it => it is null);
        gaps = 0;
    }
}
