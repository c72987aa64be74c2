namespace Skirmora.Game;

/// <summary>Shows or hides all marks of some kinds on this client's map.</summary>
public readonly record struct GenericMinimapBeaconOverride(MinimapBeaconState state, List<MinimapBeaconCategory> targetCategories);
