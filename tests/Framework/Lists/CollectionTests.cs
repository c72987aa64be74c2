using Quillmark;

namespace Skirmora.Tests.Framework;

public sealed class CollectionTests
{
    [Test]
    public void A_list_that_announces_its_changes_is_searched_by_identity_and_from_the_lower_end()
    {
        string twice = new('a', 1), equal = new('a', 1);
        ObservableList<string> list = [twice, "b", twice, equal, "c"];
        List<string> seen = [];

        Assert.That((list.IndexOf(equal), list.IndexOf(twice, 1), list.IndexOf(twice, 1, 1)), Is.EqualTo((3, 2, -1)));
        Assert.That((list.LastIndexOf(twice), list.LastIndexOf(twice, 2), list.LastIndexOf(twice, 0)), Is.EqualTo((2, 0, -1)));
        Assert.That(list.FindLastIndex(2, it => { seen.Add(it); return false; }), Is.EqualTo(-1));
        Assert.That(seen, Is.EqualTo(new[] { "c", "a", "a" }));
        Assert.That(list.GetRange(1, 2), Is.EqualTo(new[] { "b", "a" }));
        Assert.That(list.GetRange(1, -1), Is.Empty);
    }
}
