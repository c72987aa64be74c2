namespace Skirmora.Game;

/// <summary>The way from the start of the program into the lobby, and from there to everything else.</summary>
public sealed partial class AccountInstance
{
    public void OpenLobbyWindow(GameObject? client = null) => UILobbyWindow.Open(new(client, AccountSettings.I.lobbyWindowPrefab));
    public void OpenAccountWindow(GameObject? client = null) => UIAccountWindow.Open(new(client, AccountSettings.I.accountWindowPrefab));
    public void OpenRosterWindow(GameObject? client = null) => UIRosterWindow.Open(new(client, AccountSettings.I.rosterWindowPrefab));
    public void OpenGameModeWindow(GameObject? client = null) =>
        UIGameModeWindow.Open(new(client, GameModeSettings.I.gameModeWindowPrefab));
    public void OpenSettingsWindow(GameObject? client = null) =>
        UISettingsWindow.Open(new(client, PreferenceSettings.I.settingsWindowPrefab));

    /// <summary>The window begins at a certain goal, or at the first.</summary>
    public void OpenMilestoneWindow(MilestoneItemInstance? focusingMilestoneItem = null, GameObject? client = null)
    {
        FocusingMilestoneItem = focusingMilestoneItem;
        UIMilestoneWindow.Open(new(client, MilestoneSettings.I.milestoneWindowPrefab));
    }

    /// <summary>There is no season, but there is a chest that can be bought from anywhere.</summary>
    public void OpenBattlePassWindow() => DataHub.ShopItems.InstantPurchaseInstance?.RequestPurchase();

    // Nothing is sold for real money yet, and nobody writes to players. They say so.
    public void OpenShopWindow() => ShowUnderConstruction();
    public void OpenPlatformWindow() => ShowUnderConstruction();
    public void OpenPostboxWindow() => ShowUnderConstruction();

    /// <summary>The first times there is a cutscene before the title.</summary>
    public void LoadInitScene()
    {
        SceneReferenceRegistry next = Data.titleScene;
        if (Data.openingScene is { } opening)
        {
            string key = $"Cutscene.{opening.BuildIndex}.PlayCount";
            int count = Preferences.GetInt(key);
            if (count < Data.openingScenePlayCountLimit)
            {
                next = opening;
                Preferences.SetInt(key, count + 1);
            }
        }
        Scenes.Load(next.BuildIndex);
    }

    /// <summary>New players go through the tutorial first.</summary>
    public void LoadLobbyScene()
    {
        if (DataHub.GameModes.FirstOrDefault(it => it.IsConsumableTutorialMode) is { } tutorial)
        {
            tutorial.RequestSilentSelect();
            tutorial.RequestPlay();
        }
        if (GameSession.IsInitialized) return;

        if (Data.defaultSceneLoaders.Count == 0) Scenes.Load(Data.lobbyScene.BuildIndex);
        else Data.defaultSceneLoaders.PickItem().Instantiate().Need<UISceneLoader>().sceneBuildIndex = Data.lobbyScene.BuildIndex;
    }
}
