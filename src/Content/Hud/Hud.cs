using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Everything over a match that isn't a control.</summary>
public static class Hud
{
    private const int RanksShown = 8;
    private const float RankHeight = 32, NewsTime = 1.8f, GossipTime = 4;

    /// <summary>What the move stick takes on the left, and the skills on the right.</summary>
    private const float LeftControls = 216, RightControls = 312;

    private static GameSessionContext Match => GameSession.Context;

    public static readonly Template Window = new("Hud", () =>
    {
        var own = new UICharacterHud();
        GameObject board = Board();
        return new(
            new Canvas { Order = -20 }, new UIGameHudWindow(),
            new GameSessionResultOpener { gameOverWindowPrefab = Results.GameOver, gameClearWindowPrefab = Results.GameClear },
            new SegmentSounds { start = Sounds.MatchStart, finish = Sounds.MatchEnd },
            Shade(),
            Layers(new UIIngameCharacterHudPool { prefab = Plates.Other, localPlayerHud = own, cover = board.Need<Area>() }).Fill(),
            Plates.Own(own),
            Layers(new UIIngameCharacterFloatingTextPool()).Fill(),
            Pain().Fill(),
            News(),
            Silence().At(Anchors.Top, 0, 128),
            Around(
                DataHub.Account.ActiveCharacter.Data.profile.race.IsHumanRace ? StreetMap.Create() : null, Goal(),
                Row(IconButton("gears", Actions.OpenSettings).Sized(44, 44), board).Spaced(8).Aligned(1, 0), Progress()));
    });

    /// <summary>The middle belongs to the fight.</summary>
    public static GameObject Around(GameObject? map, GameObject goal, GameObject board, GameObject progress) => Layers(
        Column(map is null ? [goal] : [map, goal]).Spaced(10).At(Anchors.TopLeft, 24, 16).Sized(168, 0),
        board.At(Anchors.TopRight, 24, 16),
        progress.At(Anchors.Bottom, 0, 26)).Fill();

    /// <summary>Makes white letters readable on a bright floor.</summary>
    public static GameObject Shade() => Layers(
        Fill(new Gradient(Theme.Ink.WithAlpha(.45f), Theme.Ink.WithAlpha(0))).At(Anchors.FillTop).Sized(0, 150),
        Fill(new Gradient(Theme.Ink.WithAlpha(0), Theme.Ink.WithAlpha(.55f))).At(Anchors.FillBottom).Sized(0, 200)).Fill();

    /// <summary>Why everybody else stands still.</summary>
    private static GameObject Silence() => While(
        Binding.Watch(() => OnlineService.Realtime.Silence > 2), Toast("silenced", Theme.Danger, Text("Match.Silence")));

    /// <summary>Red edges, for a moment.</summary>
    private static GameObject Pain() => Layers(
        new Animator { Controller = pain }, new UIIngameCharacterHurtOverlay(), new CanvasGroup { Alpha = 0 },
        Fill(new Gradient(Theme.Danger.WithAlpha(.4f), Theme.Danger.WithAlpha(0))).At(Anchors.FillTop).Sized(0, 120),
        Fill(new Gradient(Theme.Danger.WithAlpha(0), Theme.Danger.WithAlpha(.4f))).At(Anchors.FillBottom).Sized(0, 120));

    private static readonly AnimatorController pain = Define<AnimatorController>("Pain", it =>
    {
        it.State("Idle");
        it.State("Play", new AnimatorClip(.35f).Animate(
            new AnimatedValue<CanvasGroup, float>(static (group, value) => group.Alpha = value), Ease.Out, (0, 1), (.35f, 0)));
    });

    /// <summary>What concerns the player in the middle, and what others are up to below the board.</summary>
    private static GameObject News()
    {
        var headlines = new UIGameAnnouncementWindow
        {
            availableCategories = [AnnouncementCategory.None, AnnouncementCategory.Tagline],
            item = text => AtTop(Announcement(Tagged(text).In(Theme.Regular(16)))),
        };
        var gossip = new UIGameAnnouncementWindow
        {
            availableCategories = [AnnouncementCategory.Log, AnnouncementCategory.Headline], bufferLimit = 3,
            item = text => Tagged(text).In(Theme.Regular(13).Outlined).Aligned(1).Passes(Passage.Reward, stay: GossipTime),
        };
        return Layers(
            Layers(headlines, new LocalPlayerKillDeathDisplay
            {
                place = headlines, victimValidator = Who.OtherPlayers, killerValidator = Who.Anybody,
                item = (killer, victim) => AtTop(Announcement(
                    Face(killer), Name(killer), Text("Match.KnockedOut").In(Theme.Regular(16)), Name(victim), Face(victim))),
            }).At(Anchors.FillTop, 0, 79),
            Column(gossip).Spaced(2).At(Anchors.TopRight, 24, 290).Sized(400, 0)).Fill();

        static GameObject AtTop(GameObject it) => it.At(Anchors.Top).Passes(Passage.Announcement, stay: NewsTime);

        static GameObject Face(PilotIdentity who) => Portrait(who.LocalSample?.decoration.iconSpriteAvailable, ColorOf(who), 26);

        static GameObject Name(PilotIdentity who) => Plain(who.Nickname).In(Theme.Bold(18, ColorOf(who)));
    }

    /// <summary>Nobody needs one who plays alone.</summary>
    private static GameObject Board()
    {
        ObservableList<Pilot> all = Match.Leaderboard.Ranking;
        GameObject rows = Layers(new Rows<Pilot>(all, Rank)).Fill(), board = Layers(rows);
        board.Add(new Follower<int>(all.To(it => it.Count), count =>
        {
            rows.SetActive(count > 1);
            board.Sized(DataHub.Account.ActiveGameMode.IsSinglePlayMode ? 1 : 200, count > 1 ? Math.Min(count, RanksShown) * RankHeight : 1);
        }));
        return board;
    }

    private static GameObject Rank(Bound<Pilot> it)
    {
        PilotIdentity who = it.Record!.Identity;
        PilotStat stat = it.Record.Stat;
        GameObject row = RankRow(
            stat.To(own => own.LeaderboardIndex + 1).As(place => place.ToString())!, who.LocalSample?.decoration.iconSpriteAvailable,
            ColorOf(who), who.Nickname, stat.To(own => own.LeaderboardScore), who.IsMyCharacter).At(Anchors.TopRight);
        row.Add(new Place(Binding.Watch(() => LineOf(stat.LeaderboardIndex)), RankHeight));
        return row;
    }

    /// <summary>The player has the last line if there is none at his place; who else has none is left out.</summary>
    private static int LineOf(int place)
    {
        const int Last = RanksShown - 1;
        int mine = Match.Leaderboard.Ranking.Find(static it => it.Identity.IsMyCharacter)?.Stat.LeaderboardIndex ?? 0;
        return place == mine ? Math.Min(place, Last) : place < (mine > Last ? Last : RanksShown) ? place : -1;
    }

    /// <summary>How many are left to knock out, where that decides the match.</summary>
    private static GameObject Goal() => When(Match.To(it => it.GameMode), mode =>
        mode?.Data.mainQuestPack?.OfType<SessionClear_CharacterKill>().FirstOrDefault() is { } quest
            ? KnockOuts(Match.To(it => it.KillCount), quest.requiredKillCount) : Layers());

    public static GameObject KnockOuts(Binding<int> count, int required) => Inset(
        Icon("death-skull", 24),
        Column(
            Row(Text("Match.KnockOuts").In(Theme.Regular(12, Theme.Text)).Grow(), Text("Number.OfRequired", count, required).In(Theme.Bold(14))),
            Bar(new CombinedBinding<float>(() => (float)count.Value / required, count), Theme.HumanBar).Sized(0, 8)).Spaced(2).Grow())
        .Sized(168, 46);

    private static GameObject Progress()
    {
        var it = new UIIngameCharacterExpBar();
        GameObject bar = Progress(
            Binding.Watch(() => it.Level).As(level => $"{level}")!, Binding.Watch(() => it.Progress),
            Binding.Watch(() => (it.Experience, it.Required)).As(now => now.Required > 0 ? $"{now.Experience} / {now.Required}" : "")!,
            Binding.Watch(() => Manager_Game.I.Characters.MyCharacter?.Inventory.GetItemAmount(Data_Player.Coin) ?? Manager_Game.I.PlayerData.CoinAmount));
        bar.Add(it);
        return bar;
    }

    /// <summary>The way to the next level, and what the player has on him.</summary>
    public static GameObject Progress(Binding<string?> level, Binding<float> progress, Binding<string?> experience, Binding<int> coins)
    {
        const float Level = 50, Purse = 100;
        return Layers(
            new BetweenControls { widest = 360, left = LeftControls + Level, right = RightControls + Purse },
            Experience(level, progress, experience).At(new(new(0, .5f), new(1, .5f))).Sized(0, 20),
            Wallet("two-coins", Theme.Gold, coins, 38).At(Anchors.Right, -12).Pivoted(0, .5f)).Sized(0, 38);
    }

    private static Color ColorOf(PilotIdentity who) => Theme.Race(who.LocalSample?.profile.race.IsHumanRace != false);
}
