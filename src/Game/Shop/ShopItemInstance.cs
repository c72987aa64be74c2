namespace Skirmora.Game;

public sealed class ShopItemInstance(ShopItemData data) : AbstractDataHubInstance<ShopItemData>(data)
{
    /// <summary>What the running purchase will give.</summary>
    private ChestUnpackContent[]? drawn;

    /// <summary>What it gives, before anybody has opened it.</summary>
    public ChestContext Chest { get; } = new(data.chest);

    public string? IconSprite => Data.iconSprite;
    public CurrencyInstance? PriceCurrency => DataHub.Currencies.Find(Data.priceCurrency);
    public int PriceValue => Data.priceValue;

    /// <summary>How much of the price the wallet holds; 1 is enough.</summary>
    public float PricePercent => Data.priceCurrency is null ? 1 : (float)(PriceCurrency?.Amount ?? 0) / PriceValue;
    public bool IsPurchasable => PricePercent >= 1;

    /// <summary>The chest is drawn before it is paid, so nobody pays for an empty one.</summary>
    public void RequestPurchase()
    {
        if (drawn is not null) return;

        if (IsAccepted()) drawn = Data.chest.CreateUnpackContents();
        if (drawn is null)
        {
            ShopSettings.I.LogWarning("Invalid Purchase");
            return;
        }

        ShopSettings.I.Log("Valid Purchase");
        BroadcastGameEvent(new ConfirmShopItemPurchase(this));
        drawn = null;
    }

    public override void SubscribeGameEvents()
    {
        SubscribeGameEvent<CurrencyAmountChanged>(it => it.currency == PriceCurrency, _ => AnnounceAll());
        SubscribeGameEvent<ConfirmShopItemPurchase>(it => it.shopItem == this, _ => Deliver(), order: Turn.Delivery);
    }

    /// <summary>What has a price needs a wallet that says yes.</summary>
    private bool IsAccepted()
    {
        GameEvent.Broadcast(out List<GameEventValidResponse<bool>>? answers, new RequestShopItemPurchase(this));
        return Data.priceCurrency is null || answers is { Count: > 0 } && answers.TrueForAll(it => it.response);
    }

    /// <summary>Whoever confirmed it: it has been paid.</summary>
    private void Deliver() => GoOnAfter(() => Data.chest.Unpack(drawn));
}
