namespace Skirmora.Game.Match;

/// <summary>Something that lies in the arena until somebody picks it up.</summary>
public sealed class ItemBundleControl : Component
{
    public required ItemBundleData data;
}
