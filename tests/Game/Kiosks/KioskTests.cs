namespace Skirmora.Tests.Game;

public sealed class KioskTests
{
    private readonly KioskItemDataCategory food = new() { Name = "Food" }, arms = new() { Name = "Arms" };

    [Test]
    public void The_first_places_are_kept_for_some_categories()
    {
        for (int i = 0; i < 50; i++)
        {
            KioskItemData?[] items = Offer(Kiosk(3, [food, food, arms, arms], white: [food], black: []));

            Assert.That(items[0]?.category, Is.SameAs(food));
            Assert.That(items, Is.Unique.And.None.Null);
        }
    }

    [Test]
    public void A_black_list_does_not_bar_what_a_place_is_kept_for() =>
        Assert.That(Offer(Kiosk(1, [food], white: [food], black: [food]))[0], Is.Not.Null);

    [Test]
    public void A_place_for_which_nothing_is_left_stays_empty_and_the_others_are_filled()
    {
        KioskItemData?[] items = Offer(Kiosk(3, [food, food, food], white: [arms, food], black: [food]));
        Assert.That(items.Select(it => it?.category), Is.EqualTo([null, food, null]));
    }

    [Test]
    public void Too_few_items_for_a_race_are_an_error()
    {
        SelectableKioskData kiosk = Kiosk(1, [food], white: [], black: []);
        kiosk.availableItemList[0].races = [TestRaces.Human];

        Assert.That(() => kiosk.PickItems(TestRaces.Zombie, new KioskItemData?[1]), Throws.InvalidOperationException
            .With.Message.EqualTo("Kiosk Items Not Enough => Zombie (KioskData:Corner)"));
    }

    private static KioskItemData?[] Offer(SelectableKioskData kiosk)
    {
        var places = new KioskItemData?[kiosk.capacity];
        kiosk.PickItems(TestRaces.Human, places);
        return places;
    }

    private static SelectableKioskData Kiosk(
        int capacity, KioskItemDataCategory[] items, List<KioskItemDataCategory> white, List<KioskItemDataCategory> black) => new()
        {
            Name = "Corner",
            capacity = capacity,
            availableItemList = [.. items.Select(category => new KioskItemData { category = category })],
            itemCategoryWhiteList = white,
            itemCategoryBlackList = black,
        };
}
