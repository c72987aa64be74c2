namespace Quillmark;

/// <summary>
/// A list for what comes and goes all the time: it keeps its storage, and whatever doesn't care for order can be taken out
/// without moving the rest (<c>ignoreSort</c>).
/// </summary>
public sealed class LiteList<TItem> : IList, IEnumerable<TItem>
{
    private const int FirstCapacity = 64;

    private TItem[] data = [];

    public int Count { get; private set; }

    public int Capacity => data.Length;

    public bool IsFixedSize => false;
    public bool IsReadOnly => false;
    public bool IsSynchronized => false;
    public object SyncRoot => this;

    object? IList.this[int index] { get => this[index]; set => this[index] = (TItem)value!; }

    /// <summary>Looks at the storage only: behind the last item stands what was left there.</summary>
    public TItem this[int index] { get => data[index]; set => data[index] = value; }

    public TItem? First() => Count > 0 ? data[0] : default;

    public TItem? Last() => Count > 0 ? data[Count - 1] : default;

    public List<TItem> ToList() => [.. data.AsSpan(0, Count)];

    /// <summary>The storage keeps its contents until they are overwritten.</summary>
    public void Clear() => Count = 0;

    /// <returns>The item's place.</returns>
    public int Add(TItem item)
    {
        if (Count == data.Length) Grow();
        data[Count] = item;
        return Count++;
    }

    public void AddStart(TItem item) => Insert(0, item);

    /// <returns>How many were added.</returns>
    public int AddRange(IEnumerable<TItem> collection) => InsertRange(Count, collection);

    public void Insert(int index, TItem item)
    {
        if (Count == data.Length) Grow();
        Array.Copy(data, index, data, index + 1, Count - index);
        data[index] = item;
        Count++;
    }

    /// <returns>How many were inserted.</returns>
    public int InsertRange(int index, IEnumerable<TItem> collection)
    {
        int next = index;
        foreach (TItem item in collection) Insert(next++, item);
        return next - index;
    }

    public TItem? RemoveStart(bool ignoreSort = false) => RemoveAt(0, ignoreSort);

    public TItem? RemoveEnd() => RemoveAt(Count - 1);

    /// <summary>Gives back what it takes out, or nothing when there is nothing.</summary>
    public TItem? RemoveAt(int index, bool ignoreSort = false)
    {
        if (Count == 0) return default;

        TItem item = data[index];
        if (ignoreSort) data[index] = data[Count - 1];
        else Array.Copy(data, index + 1, data, index, Count - index - 1);
        data[--Count] = default!;
        return item;
    }

    public TItem? Remove(TItem item, bool ignoreSort = false) =>
        IndexOf(item) is >= 0 and var index ? RemoveAt(index, ignoreSort) : default;

    /// <summary>Takes out the first item that the comparer accepts.</summary>
    public TItem? Remove<TValue>(TValue compareValue, Func<TItem, TValue, bool> comparer, bool ignoreSort = false)
    {
        for (int i = 0; i < Count; i++)
            if (comparer(data[i], compareValue))
                return RemoveAt(i, ignoreSort);
        return default;
    }

    public IEnumerable<TItem> RemoveRange(int startIndex, int count, bool ignoreSort = false)
    {
        if (startIndex < 0 || startIndex > Count - 1)
            throw new ArgumentException($"StartIndex must be within the bounds of the LiteList [0..{Count}]");
        if (count < 1) throw new ArgumentException("Count must be greater than zero");
        if (count > Count - startIndex)
            throw new ArgumentException($"StartIndex + count must be within the bounds of the LiteList [0..{Count}]");

        List<TItem> removed = [.. data.AsSpan(startIndex, count)];
        int end = startIndex + count, moved = ignoreSort ? Math.Min(count, Count - end) : Count - end;
        Array.Copy(data, Count - moved, data, startIndex, moved);
        Array.Clear(data, Count - count, count);
        Count -= count;
        return removed;
    }

    public bool Contains(TItem item) => IndexOf(item) >= 0;

    public int IndexOf(TItem item) => Array.IndexOf(data, item, 0, Count);

    public void CopyTo(Array array, int index) => Array.Copy(data, 0, array, index, Count);

    public LiteListEnum<TItem> GetEnumerator() => new(this);

    IEnumerator<TItem> IEnumerable<TItem>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
    int IList.Add(object? value) => Add((TItem)value!);
    bool IList.Contains(object? value) => Contains((TItem)value!);
    int IList.IndexOf(object? value) => IndexOf((TItem)value!);
    void IList.Insert(int index, object? value) => Insert(index, (TItem)value!);
    void IList.Remove(object? value) => Remove((TItem)value!);
    void IList.RemoveAt(int index) => RemoveAt(index);

    private void Grow() => Array.Resize(ref data, Math.Max(FirstCapacity, data.Length * 2));
}

/// <summary>Reaches also what joins while it is on its way.</summary>
public sealed class LiteListEnum<TItem>(LiteList<TItem> list) : IEnumerator<TItem>
{
    private int position = -1;

    public TItem Current => position >= 0 && position < list.Capacity
        ? list[position] : throw new InvalidOperationException("There is no item here.");

    object? IEnumerator.Current => Current;

    public bool MoveNext() => ++position < list.Count;

    public void Reset() => position = -1;

    public void Dispose() { }
}
