namespace Skirmora.Game.Events;

public readonly record struct CurrencyAmountChanged(CurrencyInstance currency, int fromAmount, int toAmount);

/// <summary>A milestone is achieved by the best score, and consumed by the player who claims its chest.</summary>
public readonly record struct MilestoneItemAchieved(MilestoneItemInstance instance);
public readonly record struct MilestoneItemConsumeRequest(MilestoneItemInstance instance);
public readonly record struct MilestoneItemConsumeConfirm(MilestoneItemInstance instance);

public readonly record struct ConfirmBattlePassRewardUnlock(BattlePassItemInstance battlePass);
public readonly record struct ConfirmBattlePassRewardPurchase(BattlePassItemInstance battlePass);
