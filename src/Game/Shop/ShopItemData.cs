namespace Skirmora.Game;

/// <summary>A chest for money.</summary>
public sealed class ShopItemData : AbstractDataHubAsset
{
    public ChestData chest = null!;

    /// <summary>Without a currency it is free.</summary>
    public CurrencyData? priceCurrency;
    public int priceValue;

    public string? iconSprite;
    public string nameKey = "", descriptionKey = "";

    public string? Preview => iconSprite;
}

public sealed class ShopSettings : AbstractDataHubAssetSettings<ShopSettings, ShopItemData>
{
    /// <summary>What can be bought without going to the shop.</summary>
    public ShopItemData instantPurchaseData = null!;
    public Template shopWindowPrefab = null!;
}
