namespace Skirmora.Desktop;

/// <summary>
/// What was made on the graphics card for things of the game. It makes them on first use and drops those that nobody has
/// asked for in a while, so the game never has to say that it is done with a mesh.
/// </summary>
internal sealed class Shelf<TKey, TValue>(Func<TKey, TValue> make) : IDisposable
    where TKey : class
    where TValue : class, IDisposable
{
    private const int FramesKept = 600;

    private readonly Dictionary<TKey, Entry> entries = [];
    private readonly List<TKey> unused = [];
    private long frame;

    /// <summary>So many of those that were asked for last stay, however long ago that was.</summary>
    public int Spared { get; init; }

    public int Count => entries.Count;

    public TValue this[TKey key]
    {
        get
        {
            if (!entries.TryGetValue(key, out Entry? entry)) entries.Add(key, entry = new(make(key)));
            entry.LastUse = frame;
            return entry.Value;
        }
    }

    /// <summary>Once a frame.</summary>
    public void Tidy()
    {
        if (++frame % 60 != 0) return;
        foreach ((TKey key, Entry entry) in entries)
            if (frame - entry.LastUse > FramesKept && !IsSpared(entry)) unused.Add(key);
        foreach (TKey key in unused) Drop(key);
        unused.Clear();
    }

    /// <summary>For large things that are known to be done with.</summary>
    public void Drop(TKey key)
    {
        if (entries.Remove(key, out Entry? entry)) entry.Value.Dispose();
    }

    private bool IsSpared(Entry entry) => Spared > 0 && entries.Values.Count(it => it.LastUse > entry.LastUse) < Spared;

    public void Dispose()
    {
        foreach (Entry entry in entries.Values) entry.Value.Dispose();
        entries.Clear();
    }

    private sealed class Entry(TValue value)
    {
        public readonly TValue Value = value;
        public long LastUse;
    }
}
