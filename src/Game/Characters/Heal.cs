namespace Skirmora.Game;

/// <summary>Healing takes the road of a hit.</summary>
public readonly record struct IngameCharacterHealRequest(string casterViewID, string targetViewID, Heal type, int amount);
public readonly record struct IngameCharacterHealRequestUpdate(string casterViewID, string targetViewID, int amount, Heal type);
public readonly record struct IngameCharacterHealRequestSend(string casterViewID, string targetViewID, int amount, Heal type);
public readonly record struct IngameCharacterHealReceive(string casterViewID, string targetViewID, int amount, Heal type);
public readonly record struct IngameCharacterHealReceiveUpdate(string casterViewID, string targetViewID, int amount, Heal type);
public readonly record struct IngameCharacterHealReceiveComplete(string casterViewID, string targetViewID, int amount, Heal type);
