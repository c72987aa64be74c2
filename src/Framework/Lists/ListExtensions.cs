using System.Runtime.InteropServices;

namespace Quillmark;

/// <summary>A list that others only read: an authored table, or the player's records of one kind.</summary>
public interface IReadOnlyListExtra<T> : IReadOnlyList<T>;

/// <summary>
/// What <see cref="List{T}"/> can do without changing, for arrays, tables and all other lists. Searches allocate nothing.
/// </summary>
public static class ListExtensions
{
    public static T? ElementAtOrDefault<T>(this IReadOnlyList<T> list, int index) =>
        index >= 0 && index < list.Count ? list[index] : default;

    public static T? Find<T>(this IReadOnlyList<T> list, Predicate<T> match) => list.Find(match, default!);

    public static T Find<T>(this IReadOnlyList<T> list, Predicate<T> match, T defaultValue) =>
        list.FindIndex(match) is >= 0 and var index ? list[index] : defaultValue;

    public static T? FindLast<T>(this IReadOnlyList<T> list, Predicate<T> match) =>
        list.FindLastIndex(match) is >= 0 and var index ? list[index] : default;

    public static List<T> FindAll<T>(this IReadOnlyList<T> list, Predicate<T> match) => [.. list.Where(it => match(it))];

    public static int FindIndex<T>(this IReadOnlyList<T> list, Predicate<T> match) => list.FindIndex(0, match);

    public static int FindIndex<T>(this IReadOnlyList<T> list, int start, Predicate<T> match) =>
        list.FindIndex(start, list.Count - start, match);

    public static int FindIndex<T>(this IReadOnlyList<T> list, int start, int count, Predicate<T> match)
    {
        list.CheckRange(start, count);
        for (int i = start; i < start + count; i++)
            if (match(list[i])) return i;
        return -1;
    }

    public static int FindLastIndex<T>(this IReadOnlyList<T> list, Predicate<T> match) =>
        list.FindLastIndex(list.Count - 1, match);

    public static int FindLastIndex<T>(this IReadOnlyList<T> list, int start, Predicate<T> match) =>
        list.FindLastIndex(start, start + 1, match);

    /// <summary>Searches backwards.</summary>
    public static int FindLastIndex<T>(this IReadOnlyList<T> list, int start, int count, Predicate<T> match)
    {
        list.CheckBackwards(start, count);
        for (int i = start; i > start - count; i--)
            if (match(list[i])) return i;
        return -1;
    }

    public static int IndexOf<T>(this IReadOnlyList<T> list, T item) => list.IndexOf(item, 0);

    public static int IndexOf<T>(this IReadOnlyList<T> list, T item, int index) =>
        list.IndexOf(item, index, list.Count - index);

    public static int IndexOf<T>(this IReadOnlyList<T> list, T item, int index, int count)
    {
        list.CheckRange(index, count);
        for (int i = index; i < index + count; i++)
            if (EqualityComparer<T>.Default.Equals(list[i], item)) return i;
        return -1;
    }

    public static int LastIndexOf<T>(this IReadOnlyList<T> list, T item) =>
        list.Count == 0 ? -1 : list.LastIndexOf(item, list.Count - 1);

    public static int LastIndexOf<T>(this IReadOnlyList<T> list, T item, int index)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, list.Count);
        return list.LastIndexOf(item, index, index + 1);
    }

    /// <summary>Searches backwards.</summary>
    public static int LastIndexOf<T>(this IReadOnlyList<T> list, T item, int index, int count)
    {
        if (list.Count == 0) return -1;
        list.CheckBackwards(index, count);
        for (int i = index; i > index - count; i--)
            if (EqualityComparer<T>.Default.Equals(list[i], item)) return i;
        return -1;
    }

    public static int BinarySearch<T>(this IReadOnlyList<T> list, T item, IComparer<T>? comparer = null) =>
        list.BinarySearch(0, list.Count, item, comparer);

    /// <summary>In a sorted list: the item's place, or the complement of the place where it would stand.</summary>
    public static int BinarySearch<T>(this IReadOnlyList<T> list, int index, int count, T item, IComparer<T>? comparer)
    {
        list.CheckRange(index, count);
        comparer ??= Comparer<T>.Default;
        int low = index, high = index + count - 1;
        while (low <= high)
        {
            int middle = low + (high - low) / 2, comparison = comparer.Compare(list[middle], item);
            if (comparison == 0) return middle;
            if (comparison < 0) low = middle + 1;
            else high = middle - 1;
        }
        return ~low;
    }

    public static List<T> GetRange<T>(this IReadOnlyList<T> list, int index, int count)
    {
        list.CheckRange(index, count);
        return [.. list.Skip(index).Take(count)];
    }

    public static void CopyTo<T>(this IReadOnlyList<T> list, T[] array, int arrayIndex = 0) =>
        list.CopyTo(0, array, arrayIndex, list.Count);

    public static void CopyTo<T>(this IReadOnlyList<T> list, int index, T[] array, int arrayIndex, int count)
    {
        list.CheckRange(index, count);
        array.CheckRange(arrayIndex, count);
        for (int i = 0; i < count; i++) array[arrayIndex + i] = list[index + i];
    }

    public static bool Exists<T>(this IReadOnlyList<T> list, Predicate<T> match) => list.FindIndex(match) >= 0;

    public static bool TrueForAll<T>(this IReadOnlyList<T> list, Predicate<T> match)
    {
        for (int i = 0; i < list.Count; i++)
            if (!match(list[i])) return false;
        return true;
    }

    public static void ForEach<T>(this IReadOnlyList<T> list, Action<T> action)
    {
        for (int i = 0; i < list.Count; i++) action(list[i]);
    }

    public static List<TConversion> ConvertAll<T, TConversion>(
        this IReadOnlyList<T> list, Func<T, TConversion> converter) => [.. list.Select(converter)];

    /// <summary>Adds up whatever the function makes of an item and the total so far.</summary>
    public static TSum Sum<T, TSum>(this IReadOnlyList<T> list, Func<T, TSum, TSum> sumFunction)
    {
        TSum total = default!;
        for (int i = 0; i < list.Count; i++) total = sumFunction(list[i], total);
        return total;
    }

    /// <summary>The same items in a new list, in an order of chance.</summary>
    public static List<T> Shuffle<T>(this IReadOnlyList<T> list)
    {
        List<T> shuffled = [.. list];
        Luck.Random.Shuffle(CollectionsMarshal.AsSpan(shuffled));
        return shuffled;
    }

    private static void CheckBackwards<T>(this IReadOnlyList<T> list, int start, int count)
    {
        if (list.Count > 0) ArgumentOutOfRangeException.ThrowIfNegative(start);
        list.CheckRange(start - count + 1, count);
    }

    private static void CheckRange<T>(this IReadOnlyList<T> list, int start, int count)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(start);
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(count, list.Count - start);
    }
}
