namespace Skirmora.Game;

/// <summary>
/// One hit on the client of the attacker. Its handlers scale the amount on the character, between the request and the
/// sending; everybody in the room then receives it.
/// </summary>
public readonly record struct IngameCharacterDamageRequest(
    string casterViewID, string targetViewID, string skillID, Damage type, int amount);
public readonly record struct IngameCharacterDamageRequestUpdate(
    string casterViewID, string targetViewID, string skillID, Damage type, int amount);
public readonly record struct IngameCharacterDamageRequestSend(
    string casterViewID, string targetViewID, string skillID, Damage type, int amount);

/// <summary>The same hit on every client. Now the victim's handlers scale it.</summary>
public readonly record struct IngameCharacterDamageReceive(string casterViewID, string targetViewID, string skillID, int amount);
public readonly record struct IngameCharacterDamageReceiveUpdate(string casterViewID, string targetViewID, string skillID, int amount);
public readonly record struct IngameCharacterDamageReceiveComplete(string casterViewID, string targetViewID, string skillID, int amount);
