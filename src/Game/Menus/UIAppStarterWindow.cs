namespace Skirmora.Game;

public readonly record struct OpenAppStarterWindow(GameObject? client, Template Prefab) : IUICanvasRegistry;

/// <summary>Stands in the first scene, and starts the game: settings, what the player keeps, the login, the first screen.</summary>
public sealed class UIAppStarterWindow : AbstractUICanvas<UIAppStarterWindow, OpenAppStarterWindow>
{
    public override bool IsFullscreen => true;

    /// <summary>Only its scene brings it.</summary>
    protected override bool WillBeInitializedByRegistry => false;

    protected override void SubscribeGameEvents() => StartRoutine(StartGame());

    private static IEnumerator StartGame()
    {
        Debug.Settings = DebugSettings.I;
        Application.IsDebugBuild = AppSettings.I.BuildMode != BuildMode.Release;
        foreach (Template it in AppSettings.I.persistantGameObjects) // a second start finds them alive
            it.GetInstance<Component>().gameObject.KeepAcrossScenes();
        Scenes.Find<GUI_Debug>()?.Initialize();
        DataHub.Initialize();
        if (Profile.IsSpare) GameEvent.Broadcast(new SystemMessageRequest("Message.Profile.Taken"));
        yield return PlayFabSession.LoginRoutine();
        DataHub.Account.LoadInitScene();
    }
}
