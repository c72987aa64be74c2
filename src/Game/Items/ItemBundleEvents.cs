namespace Skirmora.Game;

/// <summary>One client asks for a bundle, and every client hears of it.</summary>
public readonly record struct IngameItemCreateRequest(string bundleID, Vector3 position);
public readonly record struct IngameItemCreateReceive(string bundleID, Vector3 position);

/// <summary>Somebody has picked the bundle up.</summary>
public readonly record struct IngameItemDestroyRequest(string bundleViewID);
public readonly record struct IngameItemDestroyReceive(string bundleViewID);

/// <summary>A bundle comes into the arena, or leaves it, on this client.</summary>
public readonly record struct IngameItemEnableBegin(ItemBundleControl item);
public readonly record struct IngameItemEnableComplete(ItemBundleControl bundle);
public readonly record struct IngameItemDisableBegin(ItemBundleControl bundle);
public readonly record struct IngameItemDisableComplete(ItemBundleControl bundle);
