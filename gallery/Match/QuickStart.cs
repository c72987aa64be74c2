namespace Skirmora.Gallery;

/// <summary>
/// A match without title and lobby before it, in a profile of its own: "match", then the names of a character and a mode in any
/// order. Escape leaves, and another match begins.
/// </summary>
public sealed class QuickStart : Component
{
    public static void Begin(params IEnumerable<string> names)
    {
        Engine.Profile.Use(Path.Combine(Path.GetTempPath(), "skirmora-gallery"));
        Exhibits.Open();
        DataHub.Initialize();
        foreach (string name in names)
            if (DataHub.Characters.Find(name) is { } character) DataHub.Account.SelectActiveCharacter(character);
            else if (DataHub.GameModes.Find(name) is { } mode) DataHub.Account.SelectActiveGameMode(mode);
            else Console.Error.WriteLine($"There is neither a character nor a mode {name}.");
        _ = new PlayFabDirectedLogin(); // without the form
        new GameObject("Quick Start", new QuickStart()).Enter().KeepAcrossScenes();
    }

    protected override void OnFrame()
    {
        if (Input.Keyboard.WentDown(Control.Escape)) DataHub.Account.ActiveGameMode.RequestExit();
        if (GameSession.Instance is null && PlayFabSession.IsClientLoggedIn() && Scenes.Find<UISceneLoader>() is null)
            DataHub.Account.PlayActiveGameMode();
    }
}
