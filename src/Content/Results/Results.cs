using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>How a match ends: what was won, and where to go from there.</summary>
public static class Results
{
    /// <summary>Whoever hits keys and buttons like mad is still fighting, and wouldn't thank for a purchase.</summary>
    private const float CalmingTime = .6f;

    public static readonly Template GameOver = new("GameOver", () => Screen(
        new UIGameOverWindow(),
        Backdrop(Backdrops.Fallen(Figures.Of(Me.Name))),
        Headline("Result.GameOver", new(Color.Hex("FFB3A8"), Theme.Danger)),
        WaysBack().At(Anchors.TopLeft, 24, 176).Sized(380, 448).Passes(Passage.Window, delay: .25f, deaf: CalmingTime),
        Rewards().At(Anchors.TopRight, 24, 176).Sized(380, 448).Passes(Passage.Window, delay: .45f)));

    public static readonly Template GameClear = new("GameClear", () => Screen(
        new UIGameClearWindow(),
        Backdrop(Backdrops.Street, .8f),
        Stage(190).At(Anchors.Bottom, -190, 12),
        Parts.Figure(Me, 2.05f, yaw: 20).Sized(520, 560).At(Anchors.Bottom, -190, 24),
        Headline("Result.GameClear", new(Color.Hex("FFF0B0"), Color.Hex("FF9F2A"))),
        Column(WaysOn()).Spaced(14)
            .At(Anchors.BottomLeft, 24, 96).Sized(300, 0).Passes(Passage.Window, delay: .25f, deaf: CalmingTime),
        Rewards().At(Anchors.TopRight, 24, 176).Sized(380, 448).Passes(Passage.Window, delay: .45f)));

    private static CharacterData Me => DataHub.Account.ActiveCharacter.Data;

    private static GameSessionContext Match => GameSession.Context;

    /// <summary>How the player has done among all.</summary>
    public static GameObject Place(TextStyle style)
    {
        ObservableList<Pilot> all = Match.Leaderboard.Ranking;
        return all.Count < 2 || all.Find(it => it.Identity.IsMyCharacter) is not { } me ? Layers() : Text(
            "Result.Place", me.Stat.LeaderboardIndex + 1, all.Count,
            new LocalizedBinding(DataHub.Account.ActiveGameMode.Data.decoration.nameKey)).In(style);
    }

    /// <summary>Something that was earned. Its amount counts up.</summary>
    public static GameObject Line(Bound<RewardContext> it) => Line(it.Record!, delay: 0);

    private static GameObject Headline(string key, Gradient color) => Layers(
        Text(key).In(Theme.Headline).In(color).At(Anchors.Top, 0, 22).Passes(Passage.Headline),
        Place(Theme.Bold(18).Outlined).At(Anchors.Top, 0, 116)).Fill();

    /// <summary>Once through school is enough.</summary>
    private static GameObject[] WaysOn() => DataHub.Account.ActiveGameMode.IsTutorialMode
        ? [Button("Result.Lobby", Actions.Replay, ButtonStyle.Primary, "exit").First().OnBack(Actions.Replay).Sized(0, 60)]
        :
        [
            Button("Result.Again", Actions.PlayAgain, ButtonStyle.Primary, "play").First().Sized(0, 60),
            Button("Result.Lobby", Actions.Replay, icon: "exit").OnBack(Actions.Replay),
        ];

    private static GameObject WaysBack()
    {
        GameModeInstance mode = DataHub.Account.ActiveGameMode;
        ContinueOffer free = ContinueOffer.Free(mode), paid = ContinueOffer.Paid(mode);
        return Panel(
            Row(Title("Result.GoOn", Theme.Danger).Grow(), Text("Result.GoOn.Note").In(Theme.Note)),
            Offer(free, "Result.FreeRetry", Text("Result.FreeRetry.Note"), "Result.Retry", Actions.ContinueForFree, ButtonStyle.Primary),
            Offer(
                paid, "Result.Revive", Text("Result.Revive.Note", paid.Wallet?.Amount ?? 0), "Result.Revive", Actions.ContinueForMoney,
                ButtonStyle.Secondary),
            Button(ButtonStyle.Secondary, Actions.LeaveMatch, Icon("exit"), Text("Result.Leave"), Key(MenuActions.Back))
                .Sized(0, Theme.SmallButtonHeight).OnBack(Actions.LeaveMatch)).Spaced(12);
    }

    private static GameObject Offer(
        ContinueOffer it, string title, GameObject note, string label, MenuAction action, ButtonStyle style)
    {
        CurrencyDecorationData? look = it.Wallet?.Data.decoration;
        string icon = look?.iconSprite ?? "lock";
        GameObject button = Button(
            style, action, Text(label).In(Theme.Bold(18)).Grow(), Icon(icon, 22), Plain(it.Counter).In(Theme.Bold(19))).Sized(0, 50);
        return TintedCard(
            look?.ColorContext.enabled.face.rgba ?? Theme.Muted, icon, Text(title).In(Theme.Bold(20)), note,
            (style == ButtonStyle.Primary ? button.First() : button).OnlyIf(it.IsOffered)).Grow();
    }

    /// <summary>Each line by itself, then how account and character have grown. Any key or tap shows all of it.</summary>
    private static GameObject Rewards()
    {
        AccountInstance account = DataHub.Account;
        CharacterInstance me = account.ActiveCharacter;
        RewardContext[] lines = [.. Match.RewardCollection.OrderBy(it => it.Order)];
        return Panel(
            new Impatience(),
            Row(Title("Result.Rewards", Theme.Gold).Grow(), Text("Result.Skip").In(Theme.Note)),
            lines.Length == 0
                ? Text("Result.NoRewards").In(Theme.Running).Aligned(0, 0).Grow()
                : Column([.. lines.Select((it, i) => Line(it, .6f + i * .1f))]).Spaced(6).Aligned(0, 0).Grow(),
            Divider(),
            Growth(
                new() { table = AccountPromotionTable.I.GetExpTable(), before = account.Exp - Match.AccountExpBuffer, after = account.Exp, delay = 1 },
                null, Text("Result.Account"), "Result.Account.Level", Text("Result.Experience", Match.AccountExpBuffer), Theme.HumanBar),
            Growth(
                new() { table = CharacterRankTable.I.GetExpTable(), before = me.Score - Match.CharacterScoreBuffer, after = me.Score, delay = 1.4f },
                me.Data.decoration.iconSpriteAvailable, Text(me.Data.decoration.nameKey), "Result.Rank",
                Text("Result.Score", Match.CharacterScoreBuffer), Theme.OwnBar)).Spaced(10);
    }

    private static GameObject Line(RewardContext it, float delay)
    {
        CurrencyDecorationData? look = it.Currency?.Data.decoration;
        Color tint = look?.ColorContext.enabled.face.rgba ?? Theme.Text;
        var amount = new RewardProgress { delay = delay, duration = .4f };
        GameObject line = Inset(
            amount, new Follower<int>(it.To(own => own.Amount), now => amount.after = now),
            Tagged(it.KeyMessage).In(Theme.Regular(15)).Grow(),
            Text(Binding.Watch(() => amount.Current).As(now => $"+{now:N0}")!).In(Theme.Bold(18, tint)), Icon(look?.iconSprite ?? "check").In(tint));
        return line.Sized(0, 40).Passes(Passage.Reward, delay);
    }

    private static GameObject Growth(
        RewardProgress it, string? portrait, GameObject name, string levelKey, GameObject gain, Gradient color) => Row(
            it,
            portrait is null ? Level(Binding.Watch(() => it.LevelPlusOne).As(level => $"{level}")!, Binding.Watch(() => it.Normal), 40) : Image(portrait, 40),
            Column(
                Row(
                    name.In(Theme.Regular(14, Theme.Muted)), Text(levelKey, Binding.Watch(() => it.LevelPlusOne)).In(Theme.Bold(15)).Grow(),
                    gain.In(Theme.Bold(15, color.Top))),
                Bar(Binding.Watch(() => it.Normal), color).Sized(0, 12),
                Text("Number.OfRequired", Binding.Watch(() => it.Current), Binding.Watch(() => it.Required)).In(Theme.Regular(12, Theme.Muted)).Aligned(1))
                .Spaced(1).Grow()).Spaced(12);

    /// <summary>Whoever presses anything wants to see the end of it.</summary>
    private sealed class Impatience : Component
    {
        protected override void OnFrame()
        {
            if (!Input.AnyDown) return;
            foreach (Passing it in gameObject.AllBelow<Passing>()) it.Arrive();
            foreach (RewardProgress it in gameObject.AllBelow<RewardProgress>()) it.Skip();
            Enabled = false;
        }
    }
}
