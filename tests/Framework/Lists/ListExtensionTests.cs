using Quillmark;

namespace Skirmora.Tests.Framework;

/// <summary>Tables, arrays and records can do what lists can, with the same answers and the same errors.</summary>
public class ListExtensionTests
{
    private sealed class Table : AbstractReadOnlyListAsset<Table, int>;

    private static readonly (string name, Func<IReadOnlyList<int>, object> ours, Func<List<int>, object> theirs)[] calls =
    [
        ("IndexOf", it => it.IndexOf(3), it => it.IndexOf(3)),
        ("IndexOf from", it => it.IndexOf(3, 3), it => it.IndexOf(3, 3)),
        ("IndexOf within", it => it.IndexOf(3, 1, 1), it => it.IndexOf(3, 1, 1)),
        ("LastIndexOf", it => it.LastIndexOf(3), it => it.LastIndexOf(3)),
        ("LastIndexOf from", it => it.LastIndexOf(3, 2), it => it.LastIndexOf(3, 2)),
        ("LastIndexOf within", it => it.LastIndexOf(3, 4, 2), it => it.LastIndexOf(3, 4, 2)),
        ("LastIndexOf from 0", it => it.LastIndexOf(3, 0), it => it.LastIndexOf(3, 0)),
        ("FindIndex", it => it.FindIndex(x => x > 2), it => it.FindIndex(x => x > 2)),
        ("FindIndex from the end", it => it.FindIndex(5, x => x > 2), it => it.FindIndex(5, x => x > 2)),
        ("FindIndex behind the end", it => it.FindIndex(6, x => x > 2), it => it.FindIndex(6, x => x > 2)),
        ("FindLastIndex", it => it.FindLastIndex(x => x < 3), it => it.FindLastIndex(x => x < 3)),
        ("FindLastIndex within", it => it.FindLastIndex(3, 2, x => x < 3), it => it.FindLastIndex(3, 2, x => x < 3)),
        ("FindLastIndex from nowhere", it => it.FindLastIndex(-1, x => x < 3), it => it.FindLastIndex(-1, x => x < 3)),
        ("FindLastIndex too far", it => it.FindLastIndex(3, 5, x => x < 0), it => it.FindLastIndex(3, 5, x => x < 0)),
        ("FindLast", it => it.FindLast(x => x < 3), it => it.FindLast(x => x < 3)),
        ("FindAll", it => it.FindAll(x => x == 3), it => it.FindAll(x => x == 3)),
        ("GetRange", it => it.GetRange(1, 3), it => it.GetRange(1, 3)),
        ("GetRange too long", it => it.GetRange(1, 5), it => it.GetRange(1, 5)),
        ("BinarySearch", it => it.BinarySearch(4), it => it.BinarySearch(4)),
        ("BinarySearch behind", it => it.BinarySearch(9), it => it.BinarySearch(9)),
        ("BinarySearch between", it => it.BinarySearch(0, 3, 2, null), it => it.BinarySearch(0, 3, 2, null)),
        ("CopyTo", it => Copied(array => it.CopyTo(1, array, 4, 2)), it => Copied(array => it.CopyTo(1, array, 4, 2))),
        ("CopyTo too short", it => Copied(array => it.CopyTo(array, 2)), it => Copied(array => it.CopyTo(array, 2))),
        ("TrueForAll", it => it.TrueForAll(x => x < 4), it => it.TrueForAll(x => x < 4)),
        ("ConvertAll", it => it.ConvertAll(x => -x), it => it.ConvertAll(x => -x)),
    ];

    private static int[] Copied(Action<int[]> copy)
    {
        var array = new int[6];
        copy(array);
        return array;
    }

    [Test]
    public void Every_search_answers_as_a_list_does()
    {
        foreach (int[] items in new int[][] { [1, 3, 3, 4, 5], [] })
            foreach ((string name, Func<IReadOnlyList<int>, object> ours, Func<List<int>, object> theirs) in calls)
                Assert.That(
                    Answer(() => ours(new Table { Database = [.. items] })), Is.EqualTo(Answer(() => theirs([.. items]))),
                    $"{name} of {items.Length}");
    }

    private static object Answer(Func<object> ask)
    {
        try { return ask(); }
        catch (ArgumentException) { return "an argument error"; }
    }

    [Test]
    public void Totals_and_pairs_fold_from_nothing()
    {
        int[] numbers = [1, 2, 3];
        Assert.That(numbers.Sum<int, string?>((it, total) => total + it), Is.EqualTo("123"));
        Assert.That(numbers.Shuffle(), Is.EquivalentTo(numbers));

        Dictionary<string, int> ages = new() { ["Ada"] = 36, ["Bo"] = 7 };
        Assert.That(ages.Sum<string, int, int>((_, age, total) => total + age), Is.EqualTo(43));
        Assert.That(ages.FindKey(it => it.Value < 18, "nobody"), Is.EqualTo("Bo"));
        Assert.That(ages.FindValue(it => it.Key == "Cy", -1), Is.EqualTo(-1));
        Assert.That(ages.ConvertAll(name => name.Length, age => age / 2), Is.EqualTo(new Dictionary<int, int> { [3] = 18, [2] = 3 }));
        Assert.That(() => ages.ConvertAll(_ => 0, age => age), Throws.ArgumentException);
    }
}
