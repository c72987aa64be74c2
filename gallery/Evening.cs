using Skirmora.Content;
using Skirmora.Desktop;

namespace Skirmora.Gallery;

/// <summary>Somebody who opens every window and plays a little, over and over, in a game that is as fast as the machine.</summary>
public sealed class Evening
{
    private const float Frame = .1f, Patience = 60;

    private static readonly MenuAction[] ways =
        [Actions.OpenRoster, Actions.OpenCharacter, Actions.OpenGameModes, Actions.OpenAccount, Actions.OpenSettings, Actions.OpenLobby];

    private static readonly Scene nowhere = Scenes.Define("Nowhere", () => []);

    private readonly Window window;
    private int matches;

    public Evening(Window window)
    {
        this.window = window;
        Preferences.Save("TutorialModePlayed", true);
        DataHub.Initialize();
        foreach (Template it in AppSettings.I.persistantGameObjects) it.GetInstance<Component>().gameObject.KeepAcrossScenes();
        _ = new PlayFabDirectedLogin();
        Until(PlayFabSession.IsClientLoggedIn);
        DataHub.Account.LoadLobbyScene();
        Until(IsInLobby);
    }

    /// <summary>Seconds of game time so far.</summary>
    public float Time { get; private set; }

    /// <summary>Every mode had as many turns. The last arena stays in memory until the next one comes, and they differ in size.</summary>
    public bool IsEven => matches % DataHub.GameModes.Count(IsPlayed) == 0;

    /// <summary>Through all windows, into a match as somebody else than before, and back.</summary>
    public void Round()
    {
        CharacterInstance who = DataHub.Characters.Get(Cast.Playable[matches % Cast.Playable.Length]);
        DataHub.Account.SelectActiveCharacter(who);
        GameModeInstance[] modes = [.. DataHub.GameModes.Where(IsPlayed)];
        DataHub.Account.SelectActiveGameMode(modes[matches++ % modes.Length]);
        var button = new GameObject(new Bound<CharacterInstance>(who));
        foreach (MenuAction way in ways)
        {
            way.Invoke(button);
            Wait(.5f);
        }
        DataHub.Account.PlayActiveGameMode();
        Until(() => Manager_Game.I is { Characters.All.Count: > 0 } && Scenes.Find<UISceneLoader>() is null);
        Wait(5);
        DataHub.Account.ActiveGameMode.RequestExit();
        Until(IsInLobby);
    }

    /// <summary>In an empty place, until everything is put away that nobody has used for a while.</summary>
    public void Rest()
    {
        Scenes.Load(nowhere.BuildIndex);
        Wait(700 * Frame);
    }

    private void Wait(float seconds)
    {
        for (float end = Time + seconds; Time < end; Time += Frame) window.Frame(Frame);
    }

    private static bool IsPlayed(GameModeInstance it) => !it.IsTutorialMode;

    private static bool IsInLobby() =>
        Scenes.Find<UILobbyWindow>() is not null && Scenes.Find<UISceneLoader>() is null && !GameSession.IsInitialized;

    private void Until(Func<bool> isReached)
    {
        for (float end = Time + Patience; !isReached(); Wait(Frame))
            if (Time > end) throw new TimeoutException($"Still waiting, with {string.Join(", ", Scenes.Roots.Select(it => it.Name))}.");
    }
}
