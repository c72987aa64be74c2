namespace Skirmora.Game;

/// <summary>The player's wallet for one currency. It pays when a purchase is confirmed.</summary>
public sealed class CurrencyInstance(CurrencyData data) : AbstractDataHubInstance<CurrencyData>(data)
{
    private int amount;

    /// <summary>What the last change added.</summary>
    public int LastChange { get; private set; }

    public int Amount
    {
        get => amount;
        set
        {
            int from = amount, to = Math.Clamp(value, 0, AmountLimit);
            if (to != from)
            {
                LastChange = to - from;
                SetUserData(ref amount, ID, to);
                BroadcastGameEvent(new CurrencyAmountChanged(this, from, to));
            }
            Debug.LogFormat("[{0}] Currency Amount Changed: {1} => {2} = {3}", ID, from, to, amount);
        }
    }

    public int AmountLimit => Data.amountLimit;
    public bool IsExceeded => Amount >= AmountLimit;

    /// <summary>Says that there is too little in here.</summary>
    public string MessageNotEnough => Data.decoration.messageKey_NotEnough;

    /// <summary>What this wallet pays for going on in the running match. Null: another one pays, or nobody.</summary>
    private int? PrepaidCharge =>
        GameSession.Instance?.GameMode is { PrepaidContinueEnabled: true } it && it.PrepaidContinueChargeCurrency == this
            ? it.PrepaidContinueChargeAmount : null;

    private int? PurchasedCharge =>
        GameSession.Instance?.GameMode is { PurchasedContinueEnabled: true } it && it.PurchasedContinueChargeCurrency == this
            ? it.PurchasedContinueChargeAmount : null;

    public bool CanPay(int price) => Amount >= price;

    /// <summary>Adds, or takes when it is below 0, without running over.</summary>
    public void Add(int amount) => Amount = (int)Math.Clamp((long)Amount + amount, 0, AmountLimit);

    public override void InitializeReadWriteProperties() => Amount = GetUserData(ID, Data.initialDeposit);

    public override void SubscribeGameEvents()
    {
        SubscribeGameEvent<RewardData>(it => it.rewardCurrencyID == ID, it => Add(it.rewardAmount));
        SubscribeGameEvent<CurrencyInjectionData>(OnInjection, order: Turn.Records);
        SubscribeGameEvent<RequestShopItemPurchase, bool>(OnRequestShopItemPurchase);

        // Everybody else hears of a purchase after it was paid.
        SubscribeGameEvent<ConfirmShopItemPurchase>(it => it.shopItem.Data.priceCurrency == Data
            && PayIfPossible(it.shopItem.PriceValue), order: Turn.Payment);
        SubscribeGameEvent<ConfirmCharacterLevelUp>(OnConfirmCharacterLevelUp, order: Turn.Payment);
        SubscribeGameEvent<ConfirmTalentUnlock>(
            it => TalentSettings.I.currencyForUnlock == Data && Pay(it.talent.Data.unlockChargeAmount), order: Turn.Payment);
        SubscribeGameEvent<ConfirmTalentLevelUp>(it => TalentSettings.I.currencyForPromotion == Data
            && Pay(it.talent.Data.promotionTable[it.fromLevel]), order: Turn.Payment);

        SubscribeGameEvent<ConfirmActiveGameSessionPaidContinue>(it => it.chargeCurrency == this && it.chargeAmount != 0
            && CanPay(it.chargeAmount) && Pay(it.chargeAmount), order: Turn.Payment);
        SubscribeGameEvent((RequestGameSessionPrepaidContinue _, out string answer) =>
            Answer(PrepaidCharge, out answer), order: Turn.Last);
        SubscribeGameEvent((RequestGameSessionPurchasedContinue _, out string answer) =>
            Answer(PurchasedCharge, out answer), order: Turn.Last);
        SubscribeGameEvent<ConfirmGameSessionPrepaidContinue>(_ => PrepaidCharge is { } it && PayIfPossible(it));
        SubscribeGameEvent<ConfirmGameSessionPurchasedContinue>(_ => PurchasedCharge is { } it && PayIfPossible(it));
    }

    /// <summary>Whatever is loaded next counts as new.</summary>
    public override void Dispose() => (amount, LastChange) = (0, 0);

    private bool Pay(int price)
    {
        Add(-price);
        return true;
    }

    private bool PayIfPossible(int price) => !CanPay(price) || Pay(price);

    private bool Answer(int? price, out string answer)
    {
        answer = price is null || CanPay(price.Value) ? "" : MessageNotEnough;
        return price is not null;
    }

    /// <summary>Testers read in the log which of the wallets pays.</summary>
    private bool OnConfirmCharacterLevelUp(ConfirmCharacterLevelUp it)
    {
        int price = CharacterOutgamePromotionTable.I[it.fromLevel].CurrencyAmount;
        Debug.LogFormat("Confirming Character Level Up... {0} => from {1} to {2}, consuming {3}/{4}",
            ID, it.fromLevel, it.toLevel, price, Amount);
        bool isPaying = CharacterOutgamePromotionTable.I.promotionCurrency == Data;
        Debug.Log(isPaying ? "DONE!" : "EXCEPTION!");
        return isPaying && Pay(price);
    }

    private bool OnInjection(CurrencyInjectionData injection)
    {
        if (injection.currency != this) return false;
        if (IsExceeded) return true;

        int from = Amount;
        Add(injection.amount);
        if (injection.verbose) ShowMessage(Data.decoration.updateFormatKey, Amount - from);
        return true;
    }

    private bool OnRequestShopItemPurchase(RequestShopItemPurchase request, out bool answer)
    {
        answer = CanPay(request.shopItem.Data.priceValue);
        if (request.shopItem.Data.priceCurrency != Data) return false;
        if (!answer) ShowMessage(MessageNotEnough);
        return true;
    }
}
