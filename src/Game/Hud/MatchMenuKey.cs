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
