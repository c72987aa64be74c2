namespace Quillmark;

/// <summary>Searches for arrays, tables and all other lists that allocate nothing. LINQ has the rest.</summary>
public static class ListExtensions
{
    public static T? Find<T>(this IReadOnlyList<T> list, Predicate<T> match) => list.Find(match, default!);

    public static T Find<T>(this IReadOnlyList<T> list, Predicate<T> match, T otherwise)
    {
        int index = list.FindIndex(match);
        return index < 0 ? otherwise : list[index];
    }

    public static int FindIndex<T>(this IReadOnlyList<T> list, Predicate<T> match)
    {
        for (int i = 0; i < list.Count; i++)
            if (match(list[i])) return i;
        return -1;
    }

    public static int FindLastIndex<T>(this IReadOnlyList<T> list, Predicate<T> match)
    {
        for (int i = list.Count - 1; i >= 0; i--)
            if (match(list[i])) return i;
        return -1;
    }
}
