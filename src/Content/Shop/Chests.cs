namespace Skirmora.Content;

/// <summary>
/// Surprises. Each row is one way in which a chest can turn out, with its weight. Whoever has all that already gets the
/// next simpler chest, and at the end of every chain there is money.
/// </summary>
public static class Chests
{
    /// <summary>Whom a chest can bring.</summary>
    private static readonly Dictionary<CharacterData, ContentWeightPair> newcomers = Cast.Playable.ToDictionary(who => who, who =>
        new ContentWeightPair(1, Define<ChestContentData_CharacterUnlock>(who.Name, it =>
            (it.character, it.previewPrefab, it.unpackSound) = (who, ChestWindow.Newcomer, Sounds.Unlock))));

    private static readonly ChestContentGroupData anybodysPoints = new([.. Cast.Playable.Select(who =>
        new ContentWeightPair(1, Define<ChestContentData_CharacterPointAdd>($"{who.Name}Points", it =>
            {
                (it.character, it.contentValueMin, it.contentValueMax) = (who, 25, 45);
                (it.previewPrefab, it.unpackSound) = (ChestWindow.Points, Sounds.ChestReveal);
            })))]);

    private static readonly ChestContentGroupData
        someCoins = Some("SomeCoins", Money.Coins, 80, 140), manyCoins = Some("ManyCoins", Money.Coins, 350, 600),
        someBrains = Some("SomeBrains", Money.Brains, 4, 8), manyBrains = Some("ManyBrains", Money.Brains, 15, 25),
        vial = Some("OneVial", Money.Vials, 1, 1), manyVials = Some("ManyVials", Money.Vials, 2, 4),
        ticket = Some("OneTicket", Money.Tickets, 1, 1), diamonds = Some("SomeDiamonds", Money.Diamonds, 10, 20);

    public static readonly ChestData LunchBox = Chest("LunchBox", "cardboard-box", Refund("LunchBox", someCoins, someBrains),
        new(4, someCoins, someBrains), new(3, anybodysPoints, someBrains), new(2, diamonds, someBrains), new(1, someCoins, vial));

    public static readonly ChestData Suitcase = Chest("Suitcase", "suitcase", LunchBox,
        new(5, manyCoins, anybodysPoints, manyBrains), new(3, manyCoins, manyVials, ticket),
        new(1, diamonds, manyBrains, manyVials));

    /// <summary>Somebody new is in it.</summary>
    public static readonly ChestData Coffin = Chest("Coffin", "coffin", Suitcase,
        new ChestGroupWeightPair(1, new ChestContentGroupData([.. newcomers.Values])));

    public static readonly ChestSettings All =
        Define<ChestSettings>(it => it.Database = [.. Assets.All.OfType<ChestData>()]);

    public static readonly ChestContentSettings AllContents =
        Define<ChestContentSettings>(it => it.Database = [.. Assets.All.OfType<ChestContentData>()]);

    /// <summary>Brings one certain character, or the price back to whoever has that one already.</summary>
    internal static ChestData CrateOf(CharacterData who, int price)
    {
        ChestData refund = Refund(who.Name, Some($"{who.Name}Refund", Money.Coins, price, price));
        return Define<ChestData>($"{who.Name}Crate", it =>
        {
            (it.contentTable, it.fallback) = ([new(1, new ChestContentGroupData(newcomers[who]))], refund);
            (it.nameKey, it.tooltipKey) = (who.decoration.nameKey, who.decoration.tooltipKey);
            it.iconSprite = who.decoration.headSprite;
            Show(it, "Coffin");
        });
    }

    /// <summary>What is left to give to who has everybody, or everybody at the highest level.</summary>
    private static ChestData Refund(string name, params ChestContentGroupData[] money) => Define<ChestData>($"{name}Refund", it =>
    {
        it.contentTable = [new(1, money)];
        (it.nameKey, it.tooltipKey, it.iconSprite) = ("Chest.Refund.Name", "Chest.Refund.Tooltip", "two-coins");
        Show(it, "LunchBox");
    });

    private static ChestContentGroupData Some(string name, CurrencyData currency, int from, int to) =>
        new(new ContentWeightPair(1, Define<ChestContentData_CurrencyAdd>(name, it =>
            {
                (it.currency, it.contentValueMin, it.contentValueMax) = (currency, from, to);
                (it.previewPrefab, it.unpackSound) = (ChestWindow.Money, Sounds.ChestReveal);
            })));

    private static ChestData Chest(string name, string icon, ChestData? fallback, params ChestGroupWeightPair[] rows) =>
        Define<ChestData>(name, it =>
        {
            (it.contentTable, it.fallback) = ([.. rows], fallback);
            (it.nameKey, it.tooltipKey, it.iconSprite) = ($"Chest.{name}.Name", $"Chest.{name}.Tooltip", icon);
            Show(it, name);
        });

    /// <param name="model">Which box it comes in.</param>
    private static void Show(ChestData it, string model) =>
        (it.previewSprite, it.unpackWindowPrefab, it.unpackSound) = (model, ChestWindow.Window, Sounds.ChestOpen);
}
