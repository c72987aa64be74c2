using Quillmark;

namespace Skirmora.Tests.Framework;

public class LiteListTests
{
    private static LiteList<char> List(string items)
    {
        var list = new LiteList<char>();
        list.AddRange(items);
        return list;
    }

    [TestCase("RemoveAt(1)", "abcd", 'b', "acd")]
    [TestCase("RemoveAt(1, ignoreSort)", "abcd", 'b', "adc")]
    [TestCase("RemoveStart", "abcd", 'a', "bcd")]
    [TestCase("RemoveEnd", "abcd", 'd', "abc")]
    [TestCase("RemoveEnd", "", '\0', "")]
    [TestCase("Remove b", "abcb", 'b', "acb")]
    [TestCase("Remove b", "acd", '\0', "acd")]
    [TestCase("Remove above b", "abcd", 'c', "abd")]
    public void Whatever_is_removed_comes_back(string how, string before, char removed, string after)
    {
        LiteList<char> list = List(before);
        char taken = how switch
        {
            "RemoveAt(1)" => list.RemoveAt(1),
            "RemoveAt(1, ignoreSort)" => list.RemoveAt(1, ignoreSort: true),
            "RemoveStart" => list.RemoveStart(),
            "RemoveEnd" => list.RemoveEnd(),
            "Remove b" => list.Remove('b'),
            _ => list.Remove('b', (it, bound) => it > bound),
        };
        Assert.That((taken, string.Concat(list)), Is.EqualTo((removed, after)));
        if (before != after) Assert.That(list[after.Length], Is.EqualTo('\0'), "the free slot holds nothing");
    }

    [TestCase(1, 2, false, "bc", "ade")]
    [TestCase(3, 2, false, "de", "abc")]
    [TestCase(0, 1, true, "a", "ebcd")]
    [TestCase(1, 2, true, "bc", "ade")]
    public void A_range_is_taken_out_in_one_piece(int start, int count, bool ignoreSort, string taken, string rest)
    {
        LiteList<char> list = List("abcde");
        Assert.That(string.Concat(list.RemoveRange(start, count, ignoreSort)), Is.EqualTo(taken));
        Assert.That(string.Concat(list), Is.EqualTo(rest));
    }

    [TestCase(5, 1, "StartIndex must be within the bounds of the LiteList [0..5]")]
    [TestCase(0, 0, "Count must be greater than zero")]
    [TestCase(4, 2, "StartIndex + count must be within the bounds of the LiteList [0..5]")]
    public void A_range_has_to_lie_inside(int start, int count, string message) =>
        Assert.That(() => List("abcde").RemoveRange(start, count), Throws.ArgumentException.With.Message.EqualTo(message));

    [Test]
    public void The_storage_grows_by_doubling_and_stays()
    {
        var list = new LiteList<int>();
        Assert.That((list.Capacity, list.First(), list.IndexOf(0)), Is.EqualTo((0, 0, -1)));

        for (int i = 0; i < 65; i++) Assert.That(list.Add(i), Is.EqualTo(i));
        Assert.That((list.Capacity, list[63], list.Last()), Is.EqualTo((128, 63, 64)));

        list.Clear();
        Assert.That((list.Count, list.Capacity, list[7], list.Add(5)), Is.EqualTo((0, 128, 7, 0)));
    }

    [Test]
    public void Items_go_in_anywhere()
    {
        LiteList<char> list = List("ab");
        list.AddStart('x');
        list.Insert(3, 'y');
        Assert.That(list.InsertRange(1, "12"), Is.EqualTo(2));
        Assert.That(string.Concat(list.ToList()), Is.EqualTo("x12aby"));
    }
}
