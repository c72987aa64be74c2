namespace Skirmora.Game;

/// <param name="bundle">What lay in the arena; testers get an item without one.</param>
public readonly record struct IngameCharacterItemGet(CharacterControl control, ItemBundleControl? bundle, ItemBundleData bundleData)
{
    public IngameCharacterItemGet(CharacterControl control, ItemBundleControl bundle) : this(control, bundle, bundle.data) { }
    public IngameCharacterItemGet(CharacterControl control, ItemBundleData bundleData) : this(control, null, bundleData) { }
}

public readonly record struct IngameCharacterCurrencyChange(CharacterControl control, int fromAmount, int toAmount);

/// <param name="stateIndex">0: in the open, 1: in a bush, 2: in the local player's bush.</param>
public readonly record struct IngameCharacterBushSet(CharacterControl control, int stateIndex);

/// <summary>A short jump by a skill. The camera glides after it.</summary>
public readonly record struct IngameCharacterTeleport(CharacterControl control, Vector3 position);

/// <summary>To anywhere in the arena. The camera jumps too.</summary>
public readonly record struct IngameCharacterWarp(CharacterControl control, Vector3 position);

/// <summary>Shows a character to the local player for some seconds, whatever hides it.</summary>
public readonly record struct IngameCharacterIdentify(string controlViewID, float duration);
