namespace Skirmora.Game;

public sealed class BattlePassItemInstance(BattlePassItemData data) : AbstractDataHubInstance<BattlePassItemData>(data)
{
    public int Index => DataHub.BattlePasses.IndexOf(this);

    /// <summary>Only the last season runs.</summary>
    public bool IsActive => BattlePassSettings.I[^1] == Data;

    /// <summary>The step that the player is on.</summary>
    public int CurrentRewardIndex { get; private set => SetUserData(ref field, Key("CurrentRewardIndex"), value); }
    public BattlePassRewardInstance CurrentReward => Rewards[CurrentRewardIndex];
    public IReadOnlyList<BattlePassRewardInstance> Rewards =>
        field ??= [.. Data.rewards.Select((_, i) => new BattlePassRewardInstance(this, i))];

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

    // Not there yet, and they say so.
    public void RequestOpenBasicChest(BattlePassRewardInstance step) => ShowUnderConstruction();
    public void RequestOpenAdvancedChest(BattlePassRewardInstance step) => ShowUnderConstruction();

    public override void InitializeReadWriteProperties()
    {
        int saved = GetUserData(Key("CurrentRewardIndex"), 0);
        bool isKnown = saved >= 0 && saved < Data.rewards.Count;
        if (!isKnown) Debug.LogWarning($"{ID}: there is no step {saved}.");
        CurrentRewardIndex = isKnown ? saved : 0;
    }

    public override void SubscribeGameEvents() => SubscribeGameEvent<CurrencyAmountChanged>(
        it => IsActive && (it.currency == UnlockPriceCurrency || it.currency == PurchasePriceCurrency), _ => AnnounceAll());
}

/// <summary>One step of a season, with a chest for everybody and one for who has paid.</summary>
public sealed class BattlePassRewardInstance(BattlePassItemInstance season, int index) : Observable
{
    public BattlePassItemInstance Season => season;
    public int Index => index;
    public int IndexPlusOne => index + 1;

    /// <summary>Whoever has come to the end can go on taking the last step.</summary>
    public bool IsRepeatable => index == season.Data.rewards.Count - 1;

    public ChestContext BasicChest { get; } = new(season.Data.rewards[index].basicChest);
    public ChestContext AdvancedChest { get; } = new(season.Data.rewards[index].advancedChest);

    public bool BasicChestIsAvailable { get; set => Set(ref field, value); }
    public bool BasicChestIsConsumed { get; set => Set(ref field, value); }
    public double BasicChestConsumeTimestamp { get; set => Set(ref field, value); }
    public bool AdvancedChestIsAvailable { get; set => Set(ref field, value); }
    public bool AdvancedChestIsConsumed { get; set => Set(ref field, value); }
    public double AdvancedChestConsumeTimestamp { get; set => Set(ref field, value); }

    // For the times at which the chests will have been taken.
    public string UserDataKey_BasicChestConsumeTimestamp => $"{season.ID}.{index:000}.BasicChestConsumeTimestamp";
    public string UserDataKey_AdvancedChestConsumeTimestamp => $"{season.ID}.{index:000}.AdvancedChestConsumeTimestamp";

    public void RequestOpenBasicChest() => season.RequestOpenBasicChest(this);
    public void RequestOpenAdvancedChest() => season.RequestOpenAdvancedChest(this);
}
