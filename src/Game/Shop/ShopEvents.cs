namespace Skirmora.Game;

/// <summary>Gifts from chests and testers. The amounts may be negative.</summary>
/// <param name="verbose">Tell the player about it.</param>
public readonly record struct CharacterPointInjectionData(CharacterInstance character, int amount, bool verbose = true);
public readonly record struct CharacterScoreInjectionData(CharacterInstance character, int amount, bool verbose = true);

/// <summary>A purchase needs a yes from the wallet that pays.</summary>
public readonly record struct RequestShopItemPurchase(ShopItemInstance shopItem);
public readonly record struct ConfirmShopItemPurchase(ShopItemInstance shopItem);

/// <summary>A milestone is achieved by the best score, and consumed by the player who claims its chest.</summary>
public readonly record struct MilestoneItemAchieved(MilestoneItemInstance instance);
public readonly record struct MilestoneItemConsumeRequest(MilestoneItemInstance instance);
public readonly record struct MilestoneItemConsumeConfirm(MilestoneItemInstance instance);

public readonly record struct ConfirmBattlePassRewardUnlock(BattlePassItemInstance battlePass);
public readonly record struct ConfirmBattlePassRewardPurchase(BattlePassItemInstance battlePass);

/// <summary>A chest is open, and this is what was in it.</summary>
public readonly record struct ChestUnpackContents(string chestID, ChestUnpackContent[] chestUnpackData);
public readonly record struct ChestUnpackContent(string assetName, string contentTypeID, string contentID, int contentValue);

/// <summary>Good news at the edge of the screen, in the player's language already.</summary>
public readonly record struct NotificationData(string? icon, string title, string description, SoundManner? sound);
