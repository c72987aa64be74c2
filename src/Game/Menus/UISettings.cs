namespace Skirmora.Game;

/// <summary>What all menus share.</summary>
public sealed class UISettings : AbstractDataAutoSingletonAsset<UISettings>
{
    /// <summary>Where short notices appear.</summary>
    public Template systemMessageWindowPrefab = null!;

    // For buttons that lead to one of these scenes.
    public LoadSceneAction? loadOpeningCutsceneAction, loadTitleSceneAction, loadLobbySceneAction;

    public string UnderConstructionKey = "Message.Abstract.UnderConstruction";
}
