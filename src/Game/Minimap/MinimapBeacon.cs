namespace Skirmora.Game;

/// <summary>Gives its object a place on the map. Whether it is seen there is said for all of its kind at once.</summary>
public sealed class MinimapBeacon : Component
{
    private static readonly List<MinimapBeacon> all = [];

    public required MinimapBeaconCategory category;

    public static IReadOnlyList<MinimapBeacon> All => all;

    protected override void OnEnable() => all.Add(this);

    protected override void OnDisable() => all.Remove(this);
}
