/*
 * Starts a real match for a test and runs it by hand, frame by frame. The constructor clears
 * stored data, logs in, puts the given rules into the player's own game mode and plays it until
 * the player's character is alive. From then on the test moves time with Step, which throws once
 * an error was logged, and reads noted events from Heard. Dispose must run, as it leaves the
 * session and waits until a following match can start.
 */
using Skirmora.Online;

namespace Skirmora.Tests.Game;

/// <summary>A whole match with rules of its own, and nobody in it but the player and whom the test brings in.</summary>
public sealed class TestMatch : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly List<string> heard = [];
    private readonly GameEventSubscriptions listeners = new();

    public TestMatch(params ReadOnlySpan<AbstractGameMechanic> rules)
    {
        TestScene.Leave();
        Preferences.DeleteAll();
        DataHub.Dispose();
        DataHub.Initialize();
        if (!PlayFabSession.IsClientLoggedIn()) _ = new PlayFabDirectedLogin();
        Until(PlayFabSession.IsClientLoggedIn);

        GameModeData mode = TestPlayer.Own;
        // Each rule goes into the list of its base type. The lists are replaced as a whole, so
        // nothing stays from an earlier match that used the same mode.
        mode.ruleset = new() { Database = [.. rules.ToArray().OfType<AbstractSegmentHandler>()] };
        mode.mainQuestPack = new() { Database = [.. rules.ToArray().OfType<AbstractSessionHandler>()] };
        mode.rewards = new() { Database = [.. rules.ToArray().OfType<AbstractGameModeRewardHandler>()] };
        mode.hotkeys = new() { Database = [.. rules.ToArray().OfType<AbstractGameModeHotkeyHandler>()] };
        // A segment needs a lifecycle rule. The default goes in front unless the test brings one
        // whose type name starts with this prefix.
        if (!mode.ruleset.Any(it => it.GetType().Name.StartsWith("SegmentLifecycle")))
            mode.ruleset.Database = [new SegmentLifecycle_Default(), .. mode.ruleset];

        // Listening starts before the match does, so errors while loading also end the wait below.
        Log.Written += Hear;
        DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(mode));
        DataHub.Account.PlayActiveGameMode();
        Until(() => Manager_Game.I.Characters.MyCharacter is { IsAlive: true });
    }

    /// <summary>All so far. Clear them where they are what the test expects.</summary>
    public List<string> Errors { get; } = [];

    public CharacterControl Me => Manager_Game.I.Characters.MyCharacter!;

    /// <summary>What came over the bus, in a word each, since the last time.</summary>
    public string Heard
    {
        get
        {
            // Reading empties the list, so a second read in a row gives an empty string.
            string all = string.Join(' ', heard);
            heard.Clear();
            return all;
        }
    }

    /// <summary>A pseudo player, or a creep where the character is one.</summary>
    public CharacterControl Bring(CharacterData who)
    {
        CharacterControl it = ProjectUtilities.SceneObject.InstantiateCharacter(who, new(4, 0, 4), Quaternion.Identity)!;
        Step(Frame);
        return it;
    }

    public void Kill(CharacterControl victim, CharacterControl? killer = null) =>
        GameEvent.Broadcast(new IngameCharacterDieRequest((killer ?? Me).ViewID, victim.ViewID, ""));

    public void Note<TEvent>(Func<TEvent, object> what) => listeners.Add<TEvent>(it => heard.Add($"{what(it)}"));

    public void Step(float seconds)
    {
        Loop.Step(seconds);
        // Errors stay in the list until the test clears them, so each further step throws again.
        if (Errors.Count > 0) throw new InvalidOperationException(string.Join('\n', Errors));
    }

    public void Dispose()
    {
        // Dropped first, so that events of leaving are not noted.
        listeners.Drop();
        if (GameSession.IsInitialized) DataHub.Account.ActiveGameMode.RequestExit();
        Until(() => !GameSession.IsInitialized && OnlineService.Realtime.State == ClientState.Disconnected
            && Scenes.Find<UISceneLoader>() is null);
        Log.Written -= Hear;
    }

    private void Until(Func<bool> condition)
    {
        for (int frames = 0; !condition(); frames++)
        {
            // At 60 frames a second this gives up after about ten simulated seconds, with the
            // errors heard so far as its message.
            if (frames > 600) throw new TimeoutException(string.Join('\n', Errors));
            Step(Frame);
        }
    }

    private void Hear(string message, string trace, LogType type)
    {
        if (type is LogType.Error or LogType.Exception or LogType.Assert) Errors.Add(message + trace);
    }
}
