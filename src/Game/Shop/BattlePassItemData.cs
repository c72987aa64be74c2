namespace Skirmora.Game;

/// <summary>A season: a ladder with two chests on each step.</summary>
public sealed class BattlePassItemData : AbstractDataHubAsset
{
    public List<BattlePassRewardData> rewards = [];

    public CurrencyData unlockPriceCurrency = null!, purchasePriceCurrency = null!;
    public int unlockPriceAmount, purchasePriceAmount;

    public int Index => BattlePassSettings.I.IndexOf(this);
}

public readonly record struct BattlePassRewardData(ChestData basicChest, ChestData advancedChest);

/// <summary>The last season is the one that runs.</summary>
public sealed class BattlePassSettings : AbstractDataHubAssetSettings<BattlePassSettings, BattlePassItemData>
{
    public Template battlePassWindowPrefab = null!;
}
