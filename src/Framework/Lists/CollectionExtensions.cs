namespace Quillmark;

/// <summary>
/// Where lists that announce their changes differ from <see cref="ListExtensions"/>: items are told apart by identity, every
/// range begins at its lower end, and one that reaches too far matters only if the search gets there.
/// </summary>
public static class CollectionExtensions
{
    public static int FindIndex<T>(this ObservableList<T> list, int startIndex, Predicate<T> match) where T : class =>
        list.FindIndex(startIndex, list.Count - startIndex, match);

    public static int FindIndex<T>(this ObservableList<T> list, int startIndex, int count, Predicate<T> match) where T : class
    {
        for (int i = startIndex; i < startIndex + count; i++)
            if (match(list[i])) return i;
        return -1;
    }

    /// <summary>From the end of the list down to the index.</summary>
    public static int FindLastIndex<T>(this ObservableList<T> list, int startIndex, Predicate<T> match) where T : class =>
        list.FindLastIndex(startIndex, list.Count - startIndex, match);

    /// <summary>From the end of the range down to the index.</summary>
    public static int FindLastIndex<T>(this ObservableList<T> list, int startIndex, int count, Predicate<T> match) where T : class
    {
        for (int i = startIndex + count - 1; i >= startIndex; i--)
            if (match(list[i])) return i;
        return -1;
    }

    public static int IndexOf<T>(this ObservableList<T> list, T item, int index = 0) where T : class =>
        list.FindIndex(index, it => ReferenceEquals(it, item));

    public static int IndexOf<T>(this ObservableList<T> list, T item, int index, int count) where T : class =>
        list.FindIndex(index, count, it => ReferenceEquals(it, item));

    public static int LastIndexOf<T>(this ObservableList<T> list, T item) where T : class => list.LastIndexOf(item, list.Count);

    /// <summary>Among those before the index.</summary>
    public static int LastIndexOf<T>(this ObservableList<T> list, T item, int index) where T : class => list.LastIndexOf(item, 0, index);

    public static int LastIndexOf<T>(this ObservableList<T> list, T item, int index, int count) where T : class =>
        list.FindLastIndex(index, count, it => ReferenceEquals(it, item));

    public static List<T> GetRange<T>(this ObservableList<T> list, int index, int count) where T : class =>
        [.. Enumerable.Range(index, Math.Max(0, count)).Select(i => list[i])];
}
