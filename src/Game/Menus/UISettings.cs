namespace Skirmora.Game;

/// <summary>What all menus share.</summary>
public sealed class UISettings : AbstractDataAutoSingletonAsset<UISettings>
{
    /// <summary>Where short notices appear.</summary>
    public Template systemMessageWindowPrefab = null!;
    public string UnderConstructionKey = "Message.Abstract.UnderConstruction";
}
