namespace Skirmora.Content;

/// <summary>Chests for money, and everybody who doesn't come by himself.</summary>
public static class Shop
{
    public static readonly ShopItemData
        LunchBox = Offer("LunchBoxOffer", Chests.LunchBox, Money.Coins, 250),
        Suitcase = Offer("SuitcaseOffer", Chests.Suitcase, Money.Diamonds, 60),
        Coffin = Offer("CoffinOffer", Chests.Coffin, Money.Diamonds, 80);

    public static readonly ShopItemData[] Surprises = [LunchBox, Suitcase, Coffin];

    /// <summary>Brings one certain character.</summary>
    public static readonly IReadOnlyDictionary<CharacterData, ShopItemData> Invitations = Cast.Invited.ToDictionary(
        it => it.who, it => Offer($"{it.who.Name}Offer", Chests.CrateOf(it.who, it.price), Money.Coins, it.price));

    public static readonly ShopSettings All = Define<ShopSettings>(it =>
    {
        it.Database = [.. Surprises, .. Invitations.Values];
        it.instantPurchaseData = LunchBox;
        it.shopWindowPrefab = ShopWindow.Window;
    });

    private static ShopItemData Offer(string name, ChestData chest, CurrencyData currency, int price) =>
        Define<ShopItemData>(name, it =>
        {
            (it.chest, it.priceCurrency, it.priceValue) = (chest, currency, price);
            (it.nameKey, it.descriptionKey, it.iconSprite) = (chest.nameKey, chest.tooltipKey, chest.iconSprite);
        });
}
