using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>Something whose properties announce their own changes: <c>set => Set(ref field, value)</c>.</summary>
public abstract class Observable
{
    /// <summary>The name of the property that was set, also when its value is what it was; empty for all of them.</summary>
    public event Action<string>? Changed;

    protected void Set<T>(ref T field, T value, [CallerMemberName] string name = "")
    {
        field = value;
        Announce(name);
    }

    /// <summary>For a property that is worked out from others.</summary>
    protected void Announce(string name) => Changed.RunEach(name);

    /// <summary>For an object of which much is worked out from the rest: all of it may have changed.</summary>
    protected void AnnounceAll() => Announce("");
}

/// <summary>One observable value on its own.</summary>
public sealed class Cell<T>(T value) : Observable
{
    public T Value { get; set => Set(ref field, value); } = value;
}

/// <summary>A list that tells who comes and who goes.</summary>
public sealed class ObservableList<T> : Observable, IReadOnlyList<T>
{
    private readonly List<T> items = [];

    public event Action<T>? Added, Removed;

    public int Count => items.Count;

    public T this[int index] => items[index];

    public void Add(T item) => Insert(items.Count, item);

    public void Insert(int index, T item)
    {
        items.Insert(index, item);
        Added.RunEach(item);
        Announce(nameof(Count));
    }

    public bool Remove(T item)
    {
        int index = items.IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }

    public void RemoveAt(int index)
    {
        T item = items[index];
        items.RemoveAt(index);
        Removed.RunEach(item);
        Announce(nameof(Count));
    }

    public void Clear()
    {
        while (items.Count > 0) RemoveAt(items.Count - 1);
    }

    public void Sort(Comparison<T> order)
    {
        items.Sort(order);
        Announce(nameof(Count));
    }

    public List<T>.Enumerator GetEnumerator() => items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
