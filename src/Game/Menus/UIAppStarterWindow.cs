namespace Skirmora.Game;

/// <summary>Stands in the first scene, and starts the game: settings, what the player keeps, the login, the first screen.</summary>
public sealed class UIAppStarterWindow : AbstractUICanvas
{
    public override bool IsFullscreen => true;

    protected override void SubscribeGameEvents() => StartRoutine(StartGame());

    private static IEnumerator StartGame()
    {
        Debug.Settings = DebugSettings.I;
        Application.IsDebugBuild = AppSettings.I.BuildMode != BuildMode.Release;
        foreach (Template it in AppSettings.I.persistantGameObjects) // a second start finds them alive
            it.GetInstance<Component>().gameObject.KeepAcrossScenes();
        Scenes.Find<GUI_Debug>()?.Initialize();
        DataHub.Initialize();
        yield return PlayFabSession.LoginRoutine();
        DataHub.Account.LoadInitScene();
    }
}
