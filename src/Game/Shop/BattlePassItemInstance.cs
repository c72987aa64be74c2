namespace Skirmora.Game;

public sealed class BattlePassItemInstance(BattlePassItemData data) : AbstractDataHubInstance<BattlePassItemData>(data)
{
    /// <summary>Only the last season runs.</summary>
    public bool IsActive => BattlePassSettings.I[^1] == Data;

    /// <summary>The step that the player is on.</summary>
    public int CurrentRewardIndex { get; private set => SetUserData(ref field, Key("CurrentRewardIndex"), value); }
    public BattlePassRewardData CurrentReward => Data.rewards[CurrentRewardIndex];

    public CurrencyInstance UnlockPriceCurrency => DataHub.Currencies.Get(Data.unlockPriceCurrency);
    public int UnlockPriceAmount => Data.unlockPriceAmount;
    public float UnlockPricePercent => (float)UnlockPriceCurrency.Amount / UnlockPriceAmount;
    public bool IsUnlockable => UnlockPriceCurrency.CanPay(UnlockPriceAmount);

    public CurrencyInstance PurchasePriceCurrency => DataHub.Currencies.Get(Data.purchasePriceCurrency);
    public int PurchasePriceAmount => Data.purchasePriceAmount;
    public float PurchasePricePercent => (float)PurchasePriceCurrency.Amount / PurchasePriceAmount;
    public bool IsPurchasable => PurchasePriceCurrency.CanPay(PurchasePriceAmount);

    public void RequestUnlock()
    {
        if (IsUnlockable) BroadcastGameEvent(new ConfirmBattlePassRewardUnlock(this));
        else ShowMessage(UnlockPriceCurrency.MessageNotEnough);
    }

    public void RequestPurchase()
    {
        if (IsPurchasable) BroadcastGameEvent(new ConfirmBattlePassRewardPurchase(this));
        else ShowMessage(PurchasePriceCurrency.MessageNotEnough);
    }

    public override void InitializeReadWriteProperties()
    {
        int saved = GetUserData(Key("CurrentRewardIndex"), 0);
        bool isKnown = saved >= 0 && saved < Data.rewards.Count;
        if (!isKnown) Debug.LogWarning($"{ID}: there is no step {saved}.");
        CurrentRewardIndex = isKnown ? saved : 0;
    }

    public override void SubscribeGameEvents() => SubscribeGameEvent<CurrencyAmountChanged>(OnCurrencyAmountChanged);

    private bool OnCurrencyAmountChanged(CurrencyAmountChanged change) =>
        IsActive && (change.currency == UnlockPriceCurrency || change.currency == PurchasePriceCurrency) && Refresh();
}
