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

    [TestCase("", "", "Zombie", 0)] // all is for humans
    [TestCase("arms", "", "Human", 0)] // there is only food
    [TestCase("food", "food", "Human", 1)] // and no more than one place is kept for it
    public void Too_few_items_are_an_error_and_leave_what_was_found(string white, string black, string race, int found)
    {
        SelectableKioskData kiosk = Kiosk(2, [food, food], Categories(white), Categories(black));
        foreach (KioskItemData it in kiosk.availableItemList) it.races = [TestRaces.Human];
        var places = new KioskItemData?[2];

        Assert.That(() => kiosk.PickItems(Assets.Load<CharacterRaceData>(race)!, places), Throws.InvalidOperationException
            .With.Message.EqualTo($"Kiosk Items Not Enough => {race} (KioskData:Corner)"));
        Assert.That(places.Count(it => it is not null), Is.EqualTo(found));
    }

    private List<KioskItemDataCategory> Categories(string name) => name switch { "food" => [food], "arms" => [arms], _ => [] };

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
