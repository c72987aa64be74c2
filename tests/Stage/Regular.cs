using Skirmora.Content;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Stage;

/// <summary>
/// Plays match after match on the real content, without a window, and ends each of them in another way. After each there has to
/// be a usable lobby.
/// </summary>
public sealed class Regular : IClientScript
{
    private const float Frame = 1 / 60f;

    /// <summary>Players may call themselves what they like.</summary>
    private const string Nickname = "<color=red>Bo<sprite name=x>";

    private readonly List<string> errors = [];
    private readonly List<WeakReference> matches = [];
    private readonly (GameModeData mode, Action play)[] ends;
    private bool isOver, isWon;
    private int played;

    public Regular(string folder)
    {
        Profile.Use(folder);
        GameContent.Open();
        Log.Written += (line, trace, type) =>
        {
            if (type is LogType.Error or LogType.Exception) errors.Add($"{played}: {line}{trace}");
        };
        Assets.Load<SegmentLifecycle_Repetitive>(nameof(SegmentLifecycle_Repetitive))!.playTime = 12;
        Assets.Load<SessionOver_Timeout>(nameof(SessionOver_Timeout))!.timerDuration = 8;
        ends =
        [
            (Modes.NightMarket, PlayTwoSegments), (Modes.NightMarket, GiveUp), (Modes.NightMarket, RetryForFree),
            (Modes.NightMarket, PayForAnotherLife), (Modes.LastTrain, MissTheTrain), (Modes.LastTrain, CatchTheTrain),
            (Modes.LastTrain, CatchAnotherTrain), (Modes.LastTrain, WaitAfterDeath), (Modes.BackYard, WaitAfterDeath),
            (Modes.FirstNight, Learn),
        ];

        DataHub.Initialize();
        DataHub.Account.UpdateNickname(Nickname);
        Listen<ConfirmGameOver>(_ => isOver = true);
        Listen<ConfirmGameClear>(_ => isWon = true);
        new GameEventSubscriptions().Add<IngameSegmentFinish>(
            _ => Assert(Scenes.Find<UIDialogue>() is null, "the end cuts somebody short"), order: Turn.First);
        Scenes.Load(GameModeSettings.I.lobbyScene.BuildIndex);
        _ = new PlayFabDirectedLogin();
        Until(() => PlayFabSession.IsClientLoggedIn() && IsInLobby, "the lobby");
    }

    private static bool IsInLobby => !GameSession.IsInitialized && Scenes.Active == GameModeSettings.I.lobbyScene.reference
        && Scenes.Find<UISceneLoader>() is null && OnlineService.Realtime.State == Skirmora.Online.ClientState.Disconnected;

    private static bool IsPlaying =>
        GameSession.Instance is { IsSceneLoaded: true } && Manager_Game.I.Characters.MyCharacter is { IsAlive: true };

    private static CharacterControl Me => Manager_Game.I.Characters.MyCharacter!;

    private static GameSessionContext Match => GameSession.Context;

    /// <summary>Plays one match.</summary>
    public void Step(float seconds)
    {
        (GameModeData mode, Action play) = ends[played++ % ends.Length];
        (isOver, isWon) = (false, false);
        DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(mode));
        DataHub.Account.PlayActiveGameMode();
        Until(() => IsPlaying, $"{mode.Name} to begin");
        matches.AddRange([new(GameSession.Instance), new(Manager_Game.I), new(Scenes.Find<UIGameHudWindow>())]);
        play();
        if (GameSession.IsInitialized) DataHub.Account.ActiveGameMode.RequestExit();
        Until(() => IsInLobby, $"the lobby after {mode.Name}");
        Assert(!DataHub.Account.ActiveGameMode.IsTutorialMode, "Play begins the lessons again");
        Loop.Step(Frame);
    }

    public object? Ask(string what) => what switch
    {
        "errors" => string.Join('\n', errors),
        "ends" => ends.Length,
        "lobby" => string.Join(' ', Scenes.Roots.Select(it => it.Name).Order()),
        "remnants" => CountRemnants(),
        _ => throw new ArgumentException(what),
    };

    private void PlayTwoSegments()
    {
        Until(() => Victim().Property.Identity.IsPlayer, "a player");
        KillSomebody();
        Loop.Frame(3600); // the laptop's lid was closed
        Assert(Manager_Game.I.IsActive, "the segment ran out while the machine slept");
        ReadNews();
        Until(() => !Manager_Game.I.IsActive, "the segment's end");
        Assert(Match.RewardTotal.Count > 0, "nobody was paid");
        Until(() => IsPlaying, "the next segment");
        Assert(Match.Leaderboard.Ranking.All(it => it.Stat.LeaderboardScore == 0), "somebody has points already");
    }

    /// <summary>Whoever is out still reads where he stands.</summary>
    private void GiveUp()
    {
        Die();
        GameObject result = Find<UIGameOverWindow>();
        Expect($"Place {Match.Leaderboard.MyStanding!.Place} of ", "GAME OVER");
        Manager_Game.I.MyPilot!.Stat.LeaderboardScore += 100000;
        Loop.Step(Frame);
        Expect($"Place {Match.Leaderboard.MyStanding!.Place} of ", "GAME OVER", "Stay: place 1 pays 70 ");
        Until(() => !Manager_Game.I.IsActive, "the segment's end");
        Loop.Step(Frame);
        Expect("Place 1 of ", "ROUND WON", "Next round in 12 s");
        Until(() => Manager_Game.I.IsActive, "the next segment");
        Loop.Step(3); // sooner, he would still get into this one
        Assert(Manager_Game.I.IsMyCharacterOut, "nobody has asked for another life");
        Expect("Place 1 of ", "ROUND WON");
        Actions.PlayNextRound.Invoke(result);
        Loop.Step(1);
        Assert(Manager_Game.I.IsMyCharacterOut, "the next round is free, not this one");
        Until(() => !Manager_Game.I.IsActive, "its end");
        Loop.Step(Frame);
        Expect("<sprite name=podium>  Place 1"); // what the first one has paid
        Until(() => IsPlaying, "the next round");

        void Expect(params string[] texts)
        {
            foreach (string it in texts)
                Assert(result.AllBelow<Label>().Exists(label => label.Text.StartsWith(it)), $"the result doesn't say {it}");
        }
    }

    private void RetryForFree()
    {
        DataHub.Currencies.Get(Money.Tickets).Amount = 1;
        Die();
        Actions.ContinueForFree.Invoke(Find<UIGameOverWindow>());
        Until(() => IsPlaying, "another life");
    }

    private void PayForAnotherLife()
    {
        CurrencyInstance diamonds = DataHub.Currencies.Get(Money.Diamonds);
        diamonds.Amount = 20;
        Die();
        Actions.ContinueForMoney.Invoke(Find<UIGameOverWindow>());
        Assert(diamonds.Amount == 0, "it was free");
        Until(() => IsPlaying, "another life");
    }

    private void MissTheTrain()
    {
        Until(() => isOver, "the time to run out");
        PlayAgain(Find<UIGameOverWindow>());
    }

    private void CatchTheTrain() => Actions.Replay.Invoke(Win());

    private void CatchAnotherTrain() => PlayAgain(Win());

    private void PlayAgain(GameObject from)
    {
        GameSession first = GameSession.Instance!;
        Actions.PlayAgain.Invoke(from);
        Until(() => GameSession.Instance != first && IsPlaying, "another match");
        Assert(GameSession.Instance!.GameMode == first.GameMode, "another kind of match");
    }

    private GameObject Win()
    {
        for (int i = 0; i < 100 && !isWon; i++) KillSomebody();
        Assert(isWon, "so many, and no train");
        return Find<UIGameClearWindow>();
    }

    private void WaitAfterDeath()
    {
        Die();
        Until(() => IsPlaying, "the pause to end");
    }

    private void Learn()
    {
        CharacterInstance chosen = DataHub.Account.ActiveCharacter;
        int coins = DataHub.Currencies.Get(Money.Coins).Amount, experience = DataHub.Account.Exp;
        Until(() => Scenes.Find<UIDialogue>() is not null, "the teacher");
        Assert(Rules.School.Lesson is null, "a lesson runs ahead of him");
        Until(() => Rules.School.Lesson?.exercise == Exercise.Walk, "his advice");
        Input.Player.Hold("Move Horizontal", 1);
        Until(() => Rules.School.Lesson?.exercise == Exercise.Hit, "a look around");
        Input.Player.Hold("Move Horizontal", 0);
        for (int i = 0; i < 3; i++) CharacterInteract.SendDamage(Me, Victim().ViewID, Damage.Editor, 1);
        Until(() => Rules.School.Lesson?.exercise == Exercise.KnockOut, "three blows");
        KillSomebody();
        Until(() => Rules.School.Lesson is { race: Race.Zombie }, "the other side");
        Until(() => IsPlaying && Rules.School.Lesson?.exercise == Exercise.Reveal, "some patience");
        Assert(Me.Is(Race.Zombie), "the other side looks like this one");
        CharacterControl human = Manager_Game.I.Characters.All.First(it => it.Is(Race.Human));
        for (int i = 0; !isWon && i < 600; i++)
        {
            if (i % 60 == 0) CharacterInteract.SendDamage(Me, human.ViewID, Damage.Editor, 1);
            Loop.Step(Frame);
        }
        Until(() => isWon, "the end of school");
        Assert(Match.AccountExpBuffer == DataHub.Account.Exp - experience, "the result forgets the first half");
        GameEvent.Broadcast(new RequestActiveGameSessionReplay(Me.gameObject));
        Until(() => IsInLobby, "the lobby");
        Assert(DataHub.Account.ActiveCharacter == chosen, "the pupil is somebody else now");
        Assert(DataHub.Currencies.Get(Money.Coins).Amount == coins + Modes.FirstNight.clearRewardAmount, "school was for free");
    }

    private void Die()
    {
        Kill(Victim(), Me);
        Until(() => Manager_Game.I.IsMyCharacterOut, "the end");
        Assert(isOver == (Match.GameMode!.Data == Modes.NightMarket), "over too early, or not at all");
    }

    private void KillSomebody() => Kill(Me, Victim());

    private CharacterControl Victim()
    {
        CharacterControl? found = null;
        Until(() => (found = Manager_Game.I.Characters.All.Where(it => it != Me && it.IsAlive)
            .MaxBy(it => it.Property.Identity.IsPlayer)) is not null, "anybody else");
        return found!;
    }

    /// <summary>The player's name is on the board, in the news and over his head, and reads everywhere as he wrote it.</summary>
    private void ReadNews()
    {
        List<Label> seen = [];
        Until(() => (seen = [.. Canvas.All.SelectMany(it => it.gameObject.AllBelow<Label>()).Where(Names)]).Count >= 4, "the news");
        foreach (Label it in seen)
        {
            string text = string.Concat(it.Glyphs.ToArray().Select(glyph => (char)glyph.Rune)); // spaces are none
            Assert(text.Contains(Nickname.Replace(" ", "")) || it.Fit == TextFit.Cut, $"{text} stands for {it.Text}");
        }

        static bool Names(Label it) => it.Text.Contains("color=red>Bo");
    }

    private GameObject Find<T>() where T : Component
    {
        T? found = null;
        Until(() => (found = Scenes.Find<T>()) is not null, typeof(T).Name);
        return found!.gameObject;
    }

    private static void Kill(CharacterControl killer, CharacterControl victim) =>
        GameEvent.Broadcast(new IngameCharacterDieRequest(killer.ViewID, victim.ViewID, ""));

    private static void Listen<TEvent>(Action<TEvent> act) => new GameEventSubscriptions().Add(act);

    /// <summary>Whoever still listens for something keeps it alive, with all that stands around it.</summary>
    private int CountRemnants()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return matches.Count(it => it.IsAlive);
    }

    private void Assert(bool condition, string complaint)
    {
        if (!condition) errors.Add($"{played}: {complaint}");
    }

    private void Until(Func<bool> condition, string what)
    {
        for (float time = 0; !condition(); time += Frame)
        {
            if (time > 60) throw new TimeoutException($"Waited for {what}.\n{Ask("errors")}");
            Loop.Step(Frame);
        }
    }
}
