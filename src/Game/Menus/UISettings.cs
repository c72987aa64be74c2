namespace Skirmora.Game;

/// <summary>A match has no window to leave, so there the same key brings up the settings, and with them the way out.</summary>
public sealed class MatchMenuKey : Component
{
    protected override void OnFrame()
    {
        if (GameSession.IsInitialized && EventSystem.Window is null && Input.Player.GetButtonDown(MenuActions.Back))
            Actions.OpenSettings.Invoke(gameObject);
    }
}

/// <summary>What all menus share.</summary>
public sealed class UISettings : AbstractDataAutoSingletonAsset<UISettings>
{
    /// <summary>Where short notices appear.</summary>
    public Template systemMessageWindowPrefab = null!;
    public string UnderConstructionKey = "Message.Abstract.UnderConstruction";
}
