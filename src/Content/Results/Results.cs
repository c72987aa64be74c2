using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>How a match ends: what was won, and where to go from there.</summary>
public static class Results
{
    private static readonly Gradient golden = new(Color.Hex("FFF0B0"), Color.Hex("FF9F2A"));

    private static readonly AnimatedValue<CanvasGroup, float> alpha = new(static (it, value) => it.Alpha = value);

    public static readonly Template GameOver = new("GameOver", () => Screen(new UIGameOverWindow(),
    [
        new Earplugs(),
        new GameMusicPlayer
        {
            context = Match.Leaderboard.MyStanding is { HasWon: true } ? GameMusicContext.IngameVictory : GameMusicContext.IngameDefeat,
        },
        .. Rules.TrainLeaves.IsTimeUp
            ? Standing(
                .5f, Studio.MotionOf(Figures.Of(Me.Name), "Defeat"), Me.decoration.expressionDefeatMessageKey, height: 330, delay: 1.2f)
            : [Backdrop(Backdrops.Fallen(Figures.Of(Me.Name)))],
        NextRound.OrWon(
            static () => Headline("Result.GameOver", new(Color.Hex("FFB3A8"), Theme.Danger)),
            static () => Headline("Result.RoundWon", golden)).Fill(),
        Beside(WaysBack(), x: 0, height: 0).Passes(Passage.Window, delay: .25f),
        Beside(RewardPage.SoFar(), x: 1, height: 448).Passes(Passage.Window, delay: .45f),
        .. Rules.TrainLeaves.IsTimeUp ? [] : (ReadOnlySpan<GameObject>)
        [
            AtFeet(Speech(Me.decoration.expressionDefeatMessageKey, Anchors.Top, delay: .9f).Pivoted(.5f, 0)),
        ],
    ]).Guarded());

    public static readonly Template GameClear = new("GameClear", () =>
    {
        GameObject rewards = RewardPage.Story(out RewardBufferList list), ways = Column(WaysOn()).Spaced(14);
        rewards.Add(new Story { list = list, next = ways.GetBelow<Selectable>(includeInactive: true)! });
        return Screen(new UIGameClearWindow(),
        [
            new Earplugs(),
            .. Standing(.8f, Moods.Cheering().Repeated(3), Me.decoration.expressionVictoryMessageKey, height: 216),
            Headline("Result.GameClear", golden),
            Scores().At(Anchors.BottomLeft, 24, 250).Sized(300, 0),
            ways.At(Anchors.BottomLeft, 24, 96).Sized(300, 0).Passes(Passage.Window, delay: .25f),
            Beside(rewards, x: 1, height: 448).Passes(Passage.Window, delay: .45f),
        ]).Guarded();
    });

    private static readonly AnimatorController scoreMoves = AbstractAnimationSequencePlayer.DefineController(
        "ScoreLineMoves", new AnimatorClip(.2f).Animate(alpha, Ease.Out, (0, 0), (.2f, 1)), new AnimatorClip(0).Animate(alpha, (0, 1)));

    private static readonly Template ScoreLine = new("ScoreLine", () =>
    {
        GameObject name = Tagged("").In(Theme.Regular(16).Outlined), value = Tagged("").In(Theme.Bold(20, Theme.Gold).Outlined);
        return Row(
            new UIGameResultScoreFormula { nameComponent = name.Need<Label>(), valueComponent = value.Need<Label>() },
            new Animator { Controller = scoreMoves }, new CanvasGroup { Alpha = 0 }, name.Grow(), value);
    });

    private static CharacterData Me => DataHub.Account.ActiveCharacter.Data;

    private static GameSessionContext Match => GameSession.Context;

    private static GameObject Headline(string key, Gradient color) => Layers(
        Text(key).In(Theme.Headline).In(color).At(Anchors.Top, 0, 22).Passes(Passage.Headline),
        (Rules.TrainLeaves.IsTimeUp ? MissedTrain() : NextRound.Place(Theme.Bold(18).Outlined)).At(Anchors.Top, 0, 116)
            .Passes(Passage.Fade)).Fill();

    private static GameObject MissedTrain() =>
        Text("Result.MissedTrain", Match.KillCount, Rules.KnockOuts.requiredKillCount).In(Theme.Bold(18).Outlined);

    /// <summary>Left or right of the figure, which a narrow window leaves room for.</summary>
    private static GameObject Beside(GameObject part, int x, float height) =>
        part.At(new Anchors(new(x / 2f, 0), new((x + 1) / 2f, 0)), x == 0 ? 24 : -24, 176).Pivoted(x, 0).Sized(-170, height).AtMost(380);

    /// <summary>The player's character in the street, with something to say.</summary>
    /// <param name="height">Of what he says, from the top.</param>
    /// <param name="delay">Until he says it; by default his mood is over, because it would lie over whatever he raises.</param>
    private static GameObject[] Standing(float brightness, Motion mood, string message, float height, float? delay = null) =>
    [
        Backdrop(Backdrops.Street, brightness),
        Stage(190).At(Anchors.Bottom, -40, 12),
        Parts.Figure(Me, new(520, 560), 2.05f, yaw: 20, greeting: mood).At(Anchors.Bottom, -40, 24),
        Speech(message, Anchors.Right, delay ?? mood.Length).At(Anchors.Top, -136, height).Pivoted(1, 0),
    ];

    /// <summary>Of whoever lies there, however large the window shows him.</summary>
    private static GameObject AtFeet(GameObject speech)
    {
        speech.Add(new Follower<float>(
            Binding.Watch(static () => .5f + .36f / Backdrops.DistanceOfFallen), height => speech.At(Anchors.At(.5f, height))));
        return speech;
    }

    /// <param name="mouth">The side on which the speaker is.</param>
    private static GameObject Speech(string key, Anchors mouth, float delay) => new GameObject(
        new Area(), new Row { Padding = new(14, 8, 14, 8) }, Paper(radius: 5),
        new GameObject(new Area { Angle = 45 }, Paper(radius: 1)).At(mouth).Pivoted(.5f, .5f).Sized(12, 12),
        Text(key).In(Theme.Bold(16, Theme.Ink))).Passes(Passage.SmallWindow, delay);

    private static Plate Paper(float radius) => new() { Color = Theme.Text, Radius = radius, IsPointerTarget = false };

    /// <summary>Once through school is enough.</summary>
    private static GameObject[] WaysOn() => DataHub.Account.ActiveGameMode.IsTutorialMode
        ? [Button("Result.Lobby", Actions.Replay, ButtonStyle.Primary, "exit").OnBack(Actions.Replay).Sized(0, 60)]
        :
        [
            Button("Result.Again", Actions.PlayAgain, ButtonStyle.Primary, "play").Sized(0, 60),
            Button("Result.Lobby", Actions.Replay, icon: "exit").OnBack(Actions.Replay),
        ];

    /// <summary>Another life, where there are any to be had, or another match.</summary>
    private static GameObject WaysBack()
    {
        GameModeInstance mode = DataHub.Account.ActiveGameMode;
        if (mode is { RewardedContinueEnabled: false, PurchasedContinueEnabled: false })
        {
            GameObject[] ways = WaysOn();
            ways[0].First();
            return Column(ways).Spaced(14).Aligned(0, 0);
        }

        ContinueOffer free = ContinueOffer.Free(mode), paid = ContinueOffer.Paid(mode);
        GameObject retry = Offer(
            free, "Result.FreeRetry", Text(free.IsOffered ? "Result.FreeRetry.Note" : "Result.FreeRetry.NeedsTicket"),
            Text("Result.Retry").In(Theme.Bold(18)), Actions.ContinueForFree, ButtonStyle.Primary);
        var sure = new SecondPress();
        int held = paid.Wallet?.Amount ?? 0;
        GameObject revive = Offer(
            paid, "Result.Revive", paid.IsOffered
                ? Text("Result.Revive.Note", held - mode.PurchasedContinueChargeAmount) : Text("Result.Revive.TooFew", held),
            When(Binding.Watch(() => sure.IsAsking), isAsking => Text(isAsking ? "Result.Revive.Sure" : "Result.Revive").In(Theme.Bold(18))),
            SecondPress.For(Actions.ContinueForMoney), ButtonStyle.Secondary);
        revive.GetBelow<Selectable>(includeInactive: true)!.gameObject.Add(sure);
        GameObject leave = Button(ButtonStyle.Secondary, Actions.LeaveMatch, Icon("exit"), Text("Result.Leave"), Key(MenuActions.Back))
            .Sized(0, Theme.SmallButtonHeight).OnBack(Actions.LeaveMatch).Grow();
        Binding<bool> isRunning = Binding.Watch(static () => Manager_Game.I.IsActive);
        GameObject running = WhenWide(1100, While(isRunning, Text("Result.GoOn.Note").In(Theme.Note)));
        GameObject offers = While(isRunning, Column(retry, revive).Spaced(8).Grow()); // in the pause nothing is sold
        Binding<bool> isFar = NextRound.IsFar;
        GameObject again = When(isFar, static isFar => isFar
            ? Button("Result.Again", Actions.PlayAgain, ButtonStyle.Primary, "play").Sized(0, 56).Grow()
            : Button("Result.Again", Actions.PlayAgain, icon: "play").Sized(0, Theme.SmallButtonHeight).Grow()).Grow();
        GameObject? next = NextRound.Question();
        var best = new BestWay { find = () => isFar.Value ? again : next ?? (free.IsOffered ? retry : again) }; // nothing that costs
        return Panel(
            best, Row(Title("Result.GoOn", Theme.Danger).Grow(), running), next ?? Layers(), offers, Row(again, leave)).Spaced(8);
    }

    private static GameObject Offer(
        ContinueOffer it, string title, GameObject note, GameObject label, MenuAction action, ButtonStyle style)
    {
        CurrencyDecorationData? look = it.Wallet?.Data.decoration;
        string icon = look?.iconSprite ?? "lock";
        Color tint = look?.ColorContext.enabled.face.rgba ?? Theme.Muted;
        GameObject price = new(
            new Area { Size = new(0, 32) }, new Plate { Color = Theme.Ink.WithAlpha(.82f), Radius = 4, IsPointerTarget = false },
            new Row { Padding = new(9, 0, 10, 0), Spacing = 6 }, Icon(icon, 20).In(tint), Tagged(it.Counter).In(Theme.Bold(18)));
        bool isPriced = style != ButtonStyle.Primary; // the note says what a free one takes
        return TintedCard(
            tint, icon, Text(title).In(Theme.Bold(20)), note,
            Button(style, action, label.Grow(), isPriced ? price : Layers()).Sized(0, 50).OnlyIf(it.IsOffered))
                .Grow();
    }

    /// <summary>Parts of the page come and go, and take the focus along. Keys have something to act on all the same.</summary>
    private sealed class BestWay : Component
    {
        public required Func<GameObject> find;

        protected override void OnFrame() => gameObject.GetAbove<Canvas>()!.Focus ??= find().GetBelow<Selectable>();
    }

    /// <summary>What else there is to tell, counted up.</summary>
    private static GameObject Scores() => Column(new ScoreSheet()).Spaced(4);

    /// <summary>
    /// Tells what the match has brought. Any key that counts shows the end at once and does nothing else: only then the first button
    /// has the focus.
    /// </summary>
    private sealed class Story : Component
    {
        private const float RevealDelay = .6f;

        public required RewardBufferList list;
        public required Selectable next;

        protected override void OnEnable() => StartRoutine(Tell());

        private IEnumerator Tell()
        {
            yield return Tween.Pause(RevealDelay);
            list.Play();
            while (list.IsPlaying && !EventSystem.AnyDown) yield return null;
            list.Skip();
            yield return null;
            gameObject.GetAbove<Canvas>()!.Focus ??= next;
        }
    }

    /// <summary>Knock-outs and experience, one after the other.</summary>
    private sealed class ScoreSheet : Component
    {
        protected override void OnStart()
        {
            Add("Result.KnockOuts", "death-skull", Match.KillCount, delay: .6f);
            Add("Result.Learned", "upgrade", Match.AccountExpBuffer, delay: .9f);
        }

        private void Add(string name, string icon, int value, float delay)
        {
            if (value <= 0) return;
            var line = UIGameResultScoreFormula.CreateInstance(gameObject, ScoreLine, name, "Result.Count", icon, value);
            (line.playDelay, line.valueAnimationPerSecond) = (delay, Math.Max(10, value / .8f));
            line.Play();
        }
    }
}
