namespace Skirmora.Content;

/// <summary>Chests for money, and everybody who doesn't come by himself.</summary>
public static class Shop
{
    public static readonly ShopItemData
        LunchBox = Offer("LunchBoxOffer", Chests.LunchBox, Money.Coins, 250),
        Suitcase = Offer("SuitcaseOffer", Chests.Suitcase, Money.Diamonds, 60),
        Coffin = Offer("CoffinOffer", Chests.Coffin, Money.Diamonds, 150);

    public static readonly ShopItemData[] Characters =
    [
        Invitation(Cast.Medic, 1200), Invitation(Cast.Ranger, 1500),
        Invitation(Cast.Chief, 2500), Invitation(Cast.Cook, 4000),
        Invitation(Cast.Spitter, 1200), Invitation(Cast.Brute, 2500),
        Invitation(Cast.Stalker, 3000), Invitation(Cast.Wailer, 4000),
    ];

    public static readonly ShopSettings All = Define<ShopSettings>(it =>
    {
        it.Database = [LunchBox, Suitcase, Coffin, .. Characters];
        it.instantPurchaseData = LunchBox;
    });

    private static ShopItemData Invitation(CharacterData who, int price) =>
        Offer($"{who.Name}Offer", Chests.CrateOf(who, price), Money.Coins, price);

    private static ShopItemData Offer(string name, ChestData chest, CurrencyData currency, int price) =>
        Define<ShopItemData>(name, it =>
        {
            (it.chest, it.priceCurrency, it.priceValue) = (chest, currency, price);
            (it.nameKey, it.descriptionKey, it.iconSprite) = (chest.nameKey, chest.tooltipKey, chest.iconSprite);
        });
}
