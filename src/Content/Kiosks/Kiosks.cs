namespace Skirmora.Content;

/// <summary>
/// Where coins go. A life earns thirty to a hundred of them: enough for something to eat and, now and then, for something
/// that changes the fight.
/// </summary>
public static class Kiosks
{
    private static readonly KioskItemDataCategory Food = Category("Food"), Gear = Category("Gear"), Tricks = Category("Tricks");

    public static readonly KioskItemData
        HotSoup = Offer("HotSoup", Food, 40, "health-potion", new KioskItemActionHealData { value = 400 }, Races.Human),
        Leftovers = Offer("Leftovers", Food, 40, "meat", new KioskItemActionHealData { value = 400 }, Races.Zombie),
        Whetstone = Offer("Whetstone", Gear, 90, "fist", Stat(StatType.POW, .1f)),
        StrongCoffee = Offer("StrongCoffee", Gear, 80, "coffee-cup", Stat(StatType.DEX, .08f)),
        GoodShoes = Offer("GoodShoes", Gear, 70, "running-shoe", Stat(StatType.SPD, .06f)),
        WarmVest = Offer("WarmVest", Gear, 90, "hearts", Stat(StatType.HP, .1f)),
        QuickFeet = Offer("QuickFeet", Tricks, 50, "wingfoot", Skill(Skills.QuickFeet)),
        Antidote = Offer("Antidote", Tricks, 50, "syringe", Skill(Skills.Antidote)),
        BadIdea = Offer("BadIdea", Tricks, 120, "invisible", Skill(Skills.BadIdea)),
        NightBus = Offer("NightBus", Tricks, 60, "street-light", Skill(Skills.NightBus)),
        SideDoor = Offer("SideDoor", Tricks, 50, "steel-door", Skill(Skills.SideDoor)),
        StreetMap = Offer("StreetMap", Tricks, 100, "radar-sweep", Skill(Skills.StreetMap), Races.Human); // zombies have no map

    public static readonly KioskItemSettings AllItems =
        Define<KioskItemSettings>(it => it.Database = [.. Assets.All.OfType<KioskItemData>()]);

    /// <summary>Something to eat, and three surprises.</summary>
    public static readonly SelectableKioskData NightKiosk = Define<SelectableKioskData>("NightKiosk", it =>
    {
        (it.capacity, it.cooltime, it.windowPrefab) = (4, 20, KioskWindow.Template);
        it.playModel = new("NightKioskModel", () => KioskObject.Counter(it));
        it.availableItemList = [.. AllItems];
        it.itemCategoryWhiteList = it.itemCategoryBlackList = [Food];
    });

    /// <summary>Whoever comes first has soup.</summary>
    public static readonly AutomaticKioskData VendingMachine = Define<AutomaticKioskData>("VendingMachine", it =>
    {
        (it.capacity, it.cooltime, it.bundle) = (1, 30, Items.Thermos);
        it.playModel = new("VendingMachineModel", () => KioskObject.Machine(it));
    });

    public static readonly KioskSettings All = Define<KioskSettings>(it => it.Database = [NightKiosk, VendingMachine]);

    /// <summary>Of its card in the window.</summary>
    internal static Color ColorOf(KioskItemDataCategory? kind) =>
        kind == Food ? Color.Hex("#FF8A7A") : kind == Gear ? Color.Hex("#9BE0A8") : Palette.EchoOfZombie;

    private static KioskItemData Offer(
        string name, KioskItemDataCategory category, int price, string icon, KioskItemActionData action,
        params CharacterRaceData[] races) =>
        Define<KioskItemData>(name, it =>
        {
            (it.category, it.action, it.itemData, it.price) = (category, action, Items.Change, price);
            it.races = [.. races];
            it.isConsumeExclusive = category == Gear;
            (it.buttonIconImage, it.sfxOnAccept) = (icon, Sounds.Buy);
        });

    private static KioskItemActionStatData Stat(StatType stat, float more) => new() { type = stat, value = more };

    private static KioskItemActionSkillData Skill(SkillData skill) => new() { skillData = skill };

    private static KioskItemDataCategory Category(string name) => Define<KioskItemDataCategory>(name, _ => { });
}
