using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

/// <summary>A whole game without a window, as one of several players has it.</summary>
public sealed class MatchGame : IClientScript
{
    private readonly List<string> errors = [];
    private readonly List<WeakReference> sessions = [];
    private readonly List<string> phases = [];
    private string notice = "", comings = "", spree = "";

    public MatchGame(string folder, Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms, string version)
    {
        Profile.Use(folder);
        TestContent.Load();
        AppSettings.I.photon.gameVersion = version;
        Log.Written += (line, trace, type) =>
        {
            if (type is LogType.Error or LogType.Exception) errors.Add(line + trace);
        };
        OnlineService.Use(backend, rooms);
        DataHub.Initialize();
        var events = new GameEventSubscriptions();
        events.Add<ConfirmActiveGameSessionEnter>(it => sessions.Add(new(it.session)));
        events.Add<SystemMessageRequest>(
            it => notice = $"{it.key} {(Scenes.Active == GameModeSettings.I.lobbyScene.reference ? "in the lobby" : "too early")}");
        events.Add<IngamePilotInitializationComplete>(it => comings += $"+{it.pilot.Identity.Nickname} ");
        events.Add<IngamePilotDeinitializationBegin>(it => comings += $"-{it.pilot.Identity.Nickname} ");
        events.Add<IngameCharacterKillReceiveComplete>(it => it.caster.Property.Identity.IsUser, it => spree += it.caster.KillCount);
        events.Add<IngameGameSegmentChangePhase>(it => phases.Add(it.isSpurt ? "spurt" : "normal"));
        Scenes.Load(GameModeSettings.I.lobbyScene.BuildIndex);
        PlayFabSession.Login();
    }

    private static SegmentLifecycle_Repetitive Rounds => TestArenas.TimedRules.OfType<SegmentLifecycle_Repetitive>().Single();

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what) => what switch
    {
        "errors" => string.Join("\n", errors),
        "forget errors" => errors.RemoveAll(_ => true),
        "is logged in" => PlayFabSession.IsClientLoggedIn(),
        "play" => Do(DataHub.Account.PlayActiveGameMode),
        "play rounds" => Do(() =>
        {
            DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(TestPlayer.Rounds));
            DataHub.Account.PlayActiveGameMode();
        }),
        "play the lessons" => Do(() =>
        {
            GameModeSettings.I.tutorialGameModes[BuildRevision.Skirmora] = TestPlayer.Rounds;
            DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(TestPlayer.Rounds));
            DataHub.Account.PlayActiveGameMode();
        }),
        "has lessons to come" => DataHub.Account.ActiveGameMode.IsConsumableTutorialMode,
        "play to win" => Do(() =>
        {
            DataHub.GameModes.Get(TestPlayer.Brawl).Data.mainQuestPack =
                new() { Database = [new SessionClear_CharacterKill { requiredKillCount = 1, announcementOnComplete = new() }] };
            DataHub.Account.PlayActiveGameMode();
        }),
        "pay for rounds" => Do(() => DataHub.GameModes.Get(TestPlayer.Rounds).Data.rewards = new()
        {
            Database = [Pay("Place", isForSurvivors: false), Pay("Finish", isForSurvivors: true)],
        }),
        "play long pauses" => Do(() => Rounds.loadingTime = 5),
        "kill a player" => Kill(it => it.Property.Identity.IsOtherPlayer),
        "kill a bot" => Kill(it => it.Property.Identity.IsBot),
        "leave a bot to the other" => GameEvent.Broadcast(new IngameCharacterDieRequest(
            Manager_Game.I.Characters.All.First(it => it.Property.Identity.IsOtherPlayer).ViewID, Bot.ViewID, "")),
        "daze a bot" => Do(() =>
        {
            foreach (CharmData charm in (CharmData[])[TestCharms.StunShort, TestCharms.SlowPoison])
            {
                CharmInfo brief = charm.ToInfo();
                (brief.Duration, brief.Damage) = (1, 1);
                CharacterInteract.InitializeCharm(Me, Bot.ViewID, brief);
            }
        }),
        "dazed" => string.Join(", ", Manager_Game.I.Characters.All.Where(it => it.IsAlive)
            .Select(it => (it, body: it.Components.Animator)).Where(it => it.body.IsInState("InEffect") || it.body.MoveSpeed != it.it.Stats.SPD)
            .Select(it => $"{it.it.Name} {it.body.MoveSpeed}")),
        "set a bot going" => Do(() => Bot.Components.Animator.Speed = 1),
        "gaits" => string.Join(", ", Manager_Game.I.Characters.All.Where(it => it.Property.Identity.IsBot)
            .Select(it => it.Components.Animator.Animator.GetState().Name)),
        "start a skill" => Do(() => (Bot.Components.Animator.ActionIndex, Bot.Components.Animator.ActionSwitch) = (9, true)),
        "start a blow" => Do(() => (Bot.Components.Animator.ActionIndex, Bot.Components.Animator.ActionSwitch) = (0, true)),
        "started" => Manager_Game.I.Characters.All.Count(it => it.Components.Animator.ActionSwitch),
        "drop a purse" => GameEvent.Broadcast(new IngameItemCreateRequest(TestItems.Purse.ID, ProjectUtilities.Game.RandomPosition())),
        "purses" => Manager_Game.I.Bundles.Count,
        "kiosks" => Scenes.FindAll<KioskControl>().Count(it => it.IsOpen),
        "go shopping" => Do(() =>
        {
            Me.Inventory.SetItemAmount("Coin", 12);
            Me.Components.NavMesh.Warp(TestArenas.KioskPlace);
        }),
        "buy" => Do(() => UIGameKioskWindow.Instance?.SelectKioskItem(0)),
        "kiosk" =>
            $"{(Scenes.Find<KioskControl>()!.IsOpen ? "open" : "closed")}, {Me.Inventory.GetItemAmount("Coin")} coins, {Me.Stats.POW}",
        "left over" => string.Join(", ", Manager_Game.I.Characters.All.Where(it => !it.IsAlive).Select(it => $"{it.Name} {it.State}")
            .Concat(Manager_Game.I.Bundles.All.Where(it => !it.IsActive).Select(it => it.Name))),
        "dialect" => OnlineService.Realtime.Dialect,
        "notice" => notice,
        "comings" => comings,
        "spree" => spree,
        "phases" => string.Join(' ', phases.Distinct()),
        "clock" => Scenes.Find<UIGameTimerWindow>()?.RemainingTime ?? -1f,
        "pause" => Scenes.Find<SimpleTimerInterface>() is null ? -1f : Rounds.loadingTime - Rounds.ElapsedTime,
        "standings" => string.Join(", ", GameSession.Context.Leaderboard.Ranking
            .Select(it => $"{it.Stat.LeaderboardIndex + 1}. {it.Identity.Nickname} {it.Stat.LeaderboardScore}")),
        "hand over" => OnlineService.Realtime.SetMaster(OnlineService.Realtime.CurrentRoom!.Players.Values.First(it => !it.IsLocal)),
        "leave" => Do(DataHub.Account.ActiveGameMode.RequestExit),
        "go on" => Do(DataHub.Account.ActiveGameMode.ReserveAsNextGameMode),
        "climb" => GameEvent.Broadcast(new RequestCharacterScoreUpdate(DataHub.Account.ActiveCharacter, 250)),
        "state" => OnlineService.Realtime.State.ToString(),
        "is playing" => GameSession.Instance is { IsSceneLoaded: true } && Manager_Game.I.Characters.MyCharacter is { IsAlive: true },
        "is in lobby" => !GameSession.IsInitialized && Scenes.Active == GameModeSettings.I.lobbyScene.reference
            && Scenes.Find<UISceneLoader>() is null && OnlineService.Realtime.State == ClientState.Disconnected,
        "room" => OnlineService.Realtime.CurrentRoom?.Name ?? "",
        "players" => string.Join(" ", Manager_Game.I.Characters.All.Where(it => it.Property.Identity.IsUser)
            .Select(it => it.ViewID).Order()),
        "slots" => $"{Row(GameSession.Context.Slots.Players)} {Row(GameSession.Context.Slots.PseudoPlayers)}",
        "ask for the next" => GameEvent.Broadcast<SegmentHandler_NextSegmentRequest>(),
        "has fallen" => Manager_Game.I.IsFallen,
        "paid" => string.Join(' ', GameSession.Context.RewardCollection.Select(it => it.RewardID)),
        "fall" => Do(() => CharacterInteract.SendDamage(Bot, Me.ViewID, Damage.Editor, 100000)),
        "stumble" => GameEvent.Broadcast(new IngameCharacterDieRequest("", Me.ViewID, "")),
        "come back" => GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>(),
        "deeds" => GameSession.Context is var it
            ? $"{it.KillCount} kills, {it.DeathCount} deaths, {it.AccountExpBuffer} experience, {it.CharacterScoreBuffer} score" : null,
        "break a rule" => TestRule.IsBroken = true,
        "suspend" => Application.IsPaused = true,
        "is master" => OnlineService.Realtime.LocalPlayer.IsMaster,
        "forgotten sessions" => CountForgotten(),
        "scene" => string.Join(" ", Scenes.Roots.Select(it => it.Name)),
        _ => throw new ArgumentException(what),
    };

    /// <summary>Hits somebody so hard that his own game has to report the death.</summary>
    private static bool Kill(Func<CharacterControl, bool> whom)
    {
        Manager_Game_Characters all = Manager_Game.I.Characters;
        if (all.All.FirstOrDefault(it => it.IsAlive && whom(it)) is not { } victim) return false;
        CharacterInteract.SendDamage(all.MyCharacter!, victim.ViewID, Damage.Editor, 10000);
        return true;
    }

    private static FlushRewardBuffer_EnqueueLeaderboardIndexBonusReward Pay(string name, bool isForSurvivors) => new()
    {
        Name = name, rewardContext = RewardData.Context.SegmentBuffer, rewardCurrency = TestMoney.Gold, rewardAmount = 3,
        rewardMessageKey = "Reward", requiredIndexMax = 9, isForSurvivors = isForSurvivors,
    };

    private static CharacterControl Me => Manager_Game.I.Characters.MyCharacter!;

    private static CharacterControl Bot =>
        Manager_Game.I.Characters.All.First(it => it is { IsAlive: true, Property.Identity.IsBot: true });

    /// <summary># is taken, . is free, and x has made room for a real player.</summary>
    private static string Row(IEnumerable<GameSessionSlotContext> slots) =>
        string.Concat(slots.Select(it => !it.IsVisible ? 'x' : it.IsOccupied ? '#' : '.'));

    /// <summary>Whoever still listens for an old session keeps it alive.</summary>
    private int CountForgotten()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return sessions.Count(it => !it.IsAlive);
    }

    private static bool Do(Action action)
    {
        action();
        return true;
    }
}
