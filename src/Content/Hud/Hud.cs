using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Everything over a match that isn't a control.</summary>
public static class Hud
{
    private const float NewsTime = 2.6f, GossipTime = 4;

    /// <summary>Between the clock and the plate of a player at the arena's far end, there is room for one line.</summary>
    private const float NewsTop = 79;

    private const float Margin = 24, BesideBoard = 268;

    /// <summary>What the move stick takes on the left, and the skills on the right.</summary>
    private const float LeftControls = 216, RightControls = 312;

    public static readonly Template Window = new("Hud", () =>
    {
        GameObject knockOuts = KnockOutNews();
        var room = new HudRoom();
        return new(
            new Canvas { Order = -20 }, new UIGameHudWindow(),
            new GameSessionResultOpener { gameOverWindowPrefab = Results.GameOver, gameClearWindowPrefab = Results.GameClear },
            new SegmentSounds { start = Sounds.MatchStart, finish = Sounds.MatchEnd },
            Shade(),
            Layers(new UIIngameCharacterHudPool { room = room }).Fill(),
            Layers(new UIIngameCharacterFloatingTextPool { room = room }).Fill(),
            Pain().Fill(),
            Headlines(behind: knockOuts).At(Anchors.Top, 0, NewsTop), knockOuts.At(Anchors.Top, 0, NewsTop),
            Gossip().At(Anchors.TopRight, Margin, 290), Silence().At(Anchors.Top, 0, NewsTop),
            IconButton("gears", Actions.OpenSettings).Sized(44, 44)
                .At(Anchors.TopRight, DataHub.Account.ActiveGameMode.IsSinglePlayMode ? Margin : BesideBoard, 16),
            Progress().At(Anchors.Bottom, 0, 26));
    });

    /// <summary>Makes white letters readable on a bright floor.</summary>
    public static GameObject Shade() => Layers(
        Fill(new Gradient(Theme.Ink.WithAlpha(.45f), Theme.Ink.WithAlpha(0))).At(Anchors.FillTop).Sized(0, 150),
        Fill(new Gradient(Theme.Ink.WithAlpha(0), Theme.Ink.WithAlpha(.55f))).At(Anchors.FillBottom).Sized(0, 200)).Fill();

    /// <summary>Why everybody else stands still.</summary>
    private static GameObject Silence() => While(
        Binding.Watch(() => OnlineService.Realtime.Silence > 2), Toast("silenced", Theme.Danger, Text("Match.Silence")));

    /// <summary>Red edges, for a moment.</summary>
    private static GameObject Pain()
    {
        var animator = new Animator { Controller = pain };
        return Layers(
            animator, new UIIngameCharacterHurtOverlay { hurtOverlayAnimator = animator }, new CanvasGroup { Alpha = 0 },
            Fill(new Gradient(Theme.Danger.WithAlpha(.4f), Theme.Danger.WithAlpha(0))).At(Anchors.FillTop).Sized(0, 120),
            Fill(new Gradient(Theme.Danger.WithAlpha(0), Theme.Danger.WithAlpha(.4f))).At(Anchors.FillBottom).Sized(0, 120));
    }

    private static readonly AnimatorController pain = Define<AnimatorController>("Pain", it =>
    {
        AnimatorState idle = it.State("Idle"), play = it.State("Play", new AnimatorClip(.35f).Animate(
            new AnimatedValue<CanvasGroup, float>(static (group, value) => group.Alpha = value), Ease.Out, (0, 1), (.35f, 0)));
        it.Any.To(play, it.Trigger("Play"));
        play.Then(idle);
    });

    /// <summary>What concerns the player, one line at a time: sprees wait behind knock-outs, and everything else behind both.</summary>
    private static GameObject Headlines(GameObject behind)
    {
        CanvasGroup knockOuts = behind.Need<CanvasGroup>();
        GameObject sprees = Column(new HudCover()), others = Column(new HudCover());
        return Row(
            sprees, News(sprees, headline, 1, AnnouncementCategory.Tagline), Waits(sprees, () => knockOuts.Alpha > 0),
            others, News(others, headline, 1, AnnouncementCategory.None),
            Waits(others, () => knockOuts.Alpha > 0 || sprees.GetBelow<UIGameAnnouncementLayout>() is not null)).Spaced(0);

        // Switched off, because a line's time mustn't run out while it waits.
        static Follower<bool> Waits(GameObject lines, Func<bool> isBusy) =>
            new(Binding.Watch(isBusy), isBusy => lines.SetActive(!isBusy));
    }

    /// <summary>What others are up to, below the board.</summary>
    private static GameObject Gossip()
    {
        GameObject lines = Column(new HudCover()).Spaced(2).Aligned(1);
        lines.Add(News(lines, rumour, 3, AnnouncementCategory.Log, AnnouncementCategory.Headline));
        return lines;
    }

    private static readonly Template
        headline = new("Headline", () => Line(Passage.Announcement, NewsTime, text => Announcement(text.In(Theme.Regular(16))))),
        rumour = new("Gossip", () => Line(Passage.Reward, GossipTime, Rumour));

    private static UIGameAnnouncementWindow News(GameObject lines, Template line, int most, params AnnouncementCategory[] kinds) =>
        new() { availableCategories = kinds, bufferLimit = most, container = lines.Need<Area>(), itemPrefab = line };

    private static GameObject Line(Passage passage, float seconds, Func<GameObject, GameObject> look)
    {
        var line = new UIGameAnnouncementLayout { autoDispose = true, lifetime = passage.In.Seconds + seconds + passage.Out.Seconds };
        GameObject text = Text(line.Context.To(it => it.Message)), it = look(text);
        text.Need<Label>().HasTags = true;
        it.Add(line);
        it.Passes(passage, stay: seconds).Need<Passing>().isLent = true;
        return it;
    }

    private static GameObject KnockOutNews()
    {
        var animator = new Animator { Controller = newsMoves };
        (PilotIcon killer, GameObject killerFace, GameObject killerName) = Whoever(26);
        (PilotIcon victim, GameObject victimFace, GameObject victimName) = Whoever(26);
        return Announcement(
            new CanvasGroup { Alpha = 0 }, animator, new HudCover(),
            new LocalPlayerKillDeathDisplay
            {
                victimValidator = Who.OtherPlayers, killerValidator = Who.Anybody, animator = animator,
                killerIcon = killer, victimIcon = victim,
                defaultStateName = "Idle", stateNameOnKill = "Kill", stateNameOnDeath = "Death",
            },
            killerFace, killerName, Text("Match.KnockedOut").In(Theme.Regular(16)), victimName, victimFace);
    }

    /// <summary>The player's own end is told a little longer: there is time to read who it was.</summary>
    private static readonly AnimatorController newsMoves = Define<AnimatorController>("KnockOutNewsMoves", it =>
    {
        AnimatedValue<CanvasGroup, float> alpha = new(static (group, value) => group.Alpha = value);
        AnimatedValue<Area, Vector2> scale = new(static (area, value) => area.Scale = value);
        AnimatorState idle = it.State("Idle", new AnimatorClip(0).Animate(alpha, (0, 0)));
        it.State("Kill", Show(1.4f)).Then(idle);
        it.State("Death", Show(2.2f)).Then(idle);

        AnimatorClip Show(float seconds) => new AnimatorClip(seconds)
            .Animate(alpha, (0, 0), (.2f, 1), (seconds - .2f, 1), (seconds, 0)).Animate(scale, Ease.Out, (0, new(.5f)), (.2f, Vector2.One));
    });

    private static GameObject Progress()
    {
        var it = new UIIngameCharacterExpBar();
        GameObject bar = Progress(
            Binding.Watch(() => it.Level).As(level => level.ToString())!, Binding.Watch(() => it.Progress),
            Binding.Watch(() => (it.Experience, it.Required)).As(now => now.Required > 0 ? $"{now.Experience} / {now.Required}" : "")!,
            Purse());
        bar.Add(it);
        return bar;
    }

    /// <summary>Whoever wins or loses money sees it jump.</summary>
    private static GameObject Purse()
    {
        GameObject amount = Tagged("0"), purse = Wallet("change", Theme.Gold, amount, 38);
        var moves = new Animator { Controller = purseMoves };
        purse.Add(moves);
        purse.Add(new UIIngameCharacterWallet { walletAnimator = moves, walletCounter = amount.Need<Label>(), walletItem = Items.Change });
        return purse;
    }

    private static readonly AnimatorController purseMoves = Define<AnimatorController>("PurseMoves", it =>
    {
        AnimatedValue<Area, Vector2> scale = new(static (area, value) => area.Scale = value);
        AnimatorState idle = it.State("Idle", new AnimatorClip(0).Animate(scale, (0, Vector2.One)));
        AnimatorState play = it.State("Play", new AnimatorClip(.3f).Animate(scale, Ease.Out, (0, new(1.15f)), (.3f, Vector2.One)));
        it.Any.To(play, it.Trigger("Play"));
        play.Then(idle);
    });

    /// <summary>The way to the next level, and what the player has on him.</summary>
    public static GameObject Progress(Binding<string?> level, Binding<float> progress, Binding<string?> experience, GameObject purse)
    {
        const float Level = 50, Purse = 100;
        return Layers(
            new BetweenControls { widest = 360, left = LeftControls + Level, right = RightControls + Purse },
            Experience(level, progress, experience).At(new(new(0, .5f), new(1, .5f))).Sized(0, 20),
            purse.At(Anchors.Right, -12).Pivoted(0, .5f)).Sized(0, 38);
    }
}
