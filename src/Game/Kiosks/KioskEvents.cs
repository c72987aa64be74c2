namespace Skirmora.Game;

public readonly record struct IngameKioskEnableBegin(KioskControl kiosk);
public readonly record struct IngameKioskEnableComplete(KioskControl kiosk);
public readonly record struct IngameKioskDisableBegin(KioskControl kiosk);
public readonly record struct IngameKioskDisableComplete(KioskControl kiosk);
public readonly record struct IngameKioskInitializationBegin(KioskControl kiosk);
public readonly record struct IngameKioskInitializationComplete(KioskControl kiosk);
public readonly record struct IngameKioskDeinitializationBegin(KioskControl kiosk);
public readonly record struct IngameKioskDeinitializationComplete(KioskControl kiosk);

public readonly record struct IngameKioskOpen(KioskControl kiosk);
public readonly record struct IngameKioskClose(KioskControl kiosk);
public readonly record struct IngameKioskCharacterEnter(CharacterControl control, KioskControl kiosk);
public readonly record struct IngameKioskCharacterExit(CharacterControl control, KioskControl kiosk);

/// <summary>One client asks to open or close a kiosk, and every client hears of it.</summary>
public readonly record struct IngameKioskActivationRequest(string kioskViewID);
public readonly record struct IngameKioskActivationReceive(string kioskViewID);
public readonly record struct IngameKioskDeactivationRequest(string kioskViewID);
public readonly record struct IngameKioskDeactivationReceive(string kioskViewID);

/// <summary>
/// A purchase: the player picks an item, the kiosk asks the character for money, the character pays and takes the item,
/// and the kiosk tells the result.
/// </summary>
public readonly record struct IngameKioskItemSelectionRequest(CharacterControl character, KioskControl kiosk, KioskItemData kioskItem);
public readonly record struct IngameKioskItemSelectionResult(KioskControl kiosk, KioskItemData kioskItem, CharacterControl character);

/// <param name="kiosk">Testers buy without one.</param>
public readonly record struct IngameCharacterKioskItemPurchaseRequest(
    CharacterControl control, KioskControl? kiosk, KioskItemData kioskItem);
public readonly record struct IngameCharacterKioskItemPurchaseConfirm(
    CharacterControl control, KioskControl? kiosk, KioskItemData kioskItem);
public readonly record struct IngameCharacterKioskItemPurchaseAbort(CharacterControl control, KioskControl? kiosk, KioskItemData kioskItem);
