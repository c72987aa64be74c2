using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What a match has brought: how the account and the character have grown, and then each reward by itself.</summary>
public static class RewardPage
{
    private const float LineHeight = 37, Gap = 6, DiscSize = 42;
    private const int LinesShown = 5;

    /// <summary>Of a longer list; the line that is cut invites to scroll.</summary>
    private const float LinesShownOfMore = 4.6f;

    private static GameSessionContext Match => GameSession.Context;

    private static AccountInstance Account => DataHub.Account;

    /// <summary>Everything in its order, from the moment the list is told to play.</summary>
    public static GameObject Story(out RewardBufferList list)
    {
        var account = new AccountLevelUpRewardDecorator
        {
            rewardHandler = Rules.NewLevel, animationUpdateCurve = OutIn(.9f), expSlider = Untouched(),
        };
        var character = new CharacterRankMaxUpRewardDecorator
        {
            rewardHandler = Rules.NewRank, animationUpdateCurve = OutIn(.7f), expSlider = Untouched(),
        };
        RewardContext[] lines = [.. Match.RewardsAtOnce, .. Match.RewardCollection];
        list = new(lines, Line) { decorators = [account, character], autoPlayDecorators = false };
        RewardBufferList story = list;
        GameObject skip = While(Binding.Watch(() => story.IsPlaying), KeyText("Result.Skip", forFingers: "Result.Tap").In(Theme.Note));
        return Page(skip, Growth.Of(account), Growth.Of(character), lines.Length > 0
            ? Lines(Column(list), lines.Length) : Layers(Layers(list), Nothing().Fill()).Grow());
    }

    /// <summary>
    /// For who is out. What he has earned since the segment began waits for its end, which may come while he looks. While he only
    /// looks on, the next one takes nothing of that away.
    /// </summary>
    public static GameObject SoFar() => Page(
        Layers(), Growth.Of(AccountPromotionTable.I.GetExpTable(), Account.Exp, Match.AccountExpBuffer, delay: .6f),
        Growth.Of(CharacterRankTable.I.GetExpTable(), Account.ActiveCharacter.Score, Match.CharacterScoreBuffer, delay: 1.5f),
        When(
            Binding.Watch(() => Manager_Game.I is { IsMyMatchOpen: true, HasPlayed: true }),
            isOpen => Column(Kept(), isOpen ? Waiting() : Over()).Spaced(Gap).Aligned(0, 0).Grow()).Aligned(0, 0).Grow());

    /// <summary>The rewards of the last segment, also when the next one is over. More than a few make it scroll.</summary>
    /// <param name="delay">Seconds until the first.</param>
    public static GameObject Paid(float delay = 0)
    {
        var list = new RewardBufferList([.. Match.RewardCollection], Line) { decorators = [], autoPlayDecorators = false };
        return Lines(Column(list, new Prelude { list = list, delay = delay }), Match.RewardCollection.Count);
    }

    /// <summary>What the player has already, whatever comes.</summary>
    public static GameObject Kept() => Told("Result.Kept", Match.RewardsAtOnce);

    private static GameObject Over() => Match.RewardCollection.Count + Match.RewardsAtOnce.Count == 0 ? Nothing() : Paid();

    private static GameObject Waiting() => Match.RewardCollectionBuffer.Count + Match.RewardsAtOnce.Count == 0
        ? Nothing() : Told("Result.Waiting", [.. Match.RewardCollectionBuffer.Select(GameSessionContext.ToLine)]);

    private static GameObject Told(string key, IReadOnlyList<RewardContext> lines) => lines.Count == 0 ? Layers()
        : Column(Text(key).In(Theme.Note), Lines(Column(new Rows<RewardContext>(lines, Line)), lines.Count)).Spaced(Gap);

    private static GameObject Nothing() => Text("Result.NoRewards").In(Theme.Running).Aligned(0, 0);

    private static GameObject Lines(GameObject column, int count)
    {
        GameObject view = Scroll(column.Spaced(Gap));
        view.Need<Area>().Grow = 0;
        return view.Sized(0, Math.Max(0, (count > LinesShown ? LinesShownOfMore : count) * (LineHeight + Gap) - Gap));
    }

    private static GameObject Line(Bound<RewardContext> it)
    {
        RewardContext own = it.Record!;
        CurrencyDecorationData? look = own.Currency?.Data.decoration;
        Color tint = look?.ColorContext.enabled.face.rgba ?? Theme.Text;
        GameObject amount = Plain($"+{own.Amount:N0}").In(Theme.Bold(18, tint));
        GameObject line = Inset(
            Tagged(new SpokenBinding(own.To(now => now.Reward?.Message))).In(Theme.Regular(15)).Grow(), amount,
            Icon(look?.iconSprite ?? "check", 21).In(tint));
        line.Add(new RewardStrike(own.To(now => now.TickTrigger)) { reward = own, tint = tint, amount = amount.Need<Label>() });
        return line.Sized(0, LineHeight);
    }

    private static GameObject Page(GameObject note, Growth account, Growth character, GameObject lines)
    {
        CharacterInstance me = Account.ActiveCharacter;
        return Panel(
            Row(Title("Result.Rewards", Theme.Gold).Grow(), note),
            Bar(account, Medal(account), Text("Result.Account"),
                "Result.Account.Level", Text("Result.Experience", Match.AccountExpBuffer), Theme.HumanBar),
            Bar(character, Portrait(me.Data.decoration.iconSpriteAvailable, Theme.Race(me.Data.profile.race.IsHumanRace), DiscSize),
                Text(me.Data.decoration.nameKey), "Result.Rank", Text("Result.Score", Match.CharacterScoreBuffer), Theme.OwnBar),
            Divider(), lines).Spaced(10);
    }

    private static GameObject Bar(Growth it, GameObject disc, GameObject name, string levelKey, GameObject gain, Gradient color)
    {
        GameObject bar = Kit.Bar(it.Before, color, ghost: it.Now).Sized(0, 12);
        bar.Need<Bar>().GhostColor = Color.Hex("FFF1CC");
        Layers(new BarTip(it.Now)).At(Anchors.Left).Pivoted(.5f, .5f).Sized(34, 34).SetParent(bar, keepPlace: false);
        disc.Add(new Promotion(it.Level) { highest = it.FirstLevel });
        disc.Add(new Wideness { least = 1100, part = name }); // the disc says it, too, and the level would break into lines
        return Row([
            .. it.Life, disc, Column(
                Row(
                    name.In(Theme.Regular(14, Theme.Muted)), Text(levelKey, it.Level).In(Theme.Bold(16)).Grow(),
                    gain.In(Theme.Bold(16, color.Top))),
                bar, Counters.Progress(it.Done, it.Required).In(Theme.Regular(12, Theme.Muted)).Aligned(1))
                .Spaced(1).Grow()]).Spaced(12);
    }

    /// <summary>The account's level, in a ring that turns into an amber disc as soon as there is a new one.</summary>
    private static GameObject Medal(Growth it)
    {
        Binding<string?> level = it.Level.As(now => $"{now}")!;
        return Layers(Level(level, it.Now, DiscSize).Fill(), While(it.Level.As(now => now > it.FirstLevel), Layers(
            new Disc { Color = Theme.AmberFace, Halo = new(Theme.Amber.WithAlpha(.4f), 8) }, Text(level).In(Theme.Bold(17, Theme.Ink)))
            .Sized(DiscSize, DiscSize)).Fill()).Sized(DiscSize, DiscSize);
    }

    /// <summary>Nothing for the player to move.</summary>
    private static Slider Untouched() => new() { IsFocusable = false, Interactable = false };

    /// <summary>Fast at first, and it settles.</summary>
    private static Curve OutIn(float seconds) => new(new CurveKey(0, 0, 0, 2.6f / seconds), new CurveKey(seconds, 1));

    /// <summary>Waits for the panel around the list.</summary>
    private sealed class Prelude : Component
    {
        public required RewardBufferList list;
        public required float delay;

        protected override void OnStart() => StartRoutine(Wait());

        private IEnumerator Wait()
        {
            yield return Tween.Pause(delay);
            list.Play();
        }
    }

    /// <summary>A total on its way through its levels, whoever moves it.</summary>
    /// <param name="Done">Since the present level began, as the bar shows it.</param>
    /// <param name="Before">The part of the bar that was full before the match.</param>
    private sealed record Growth(
        int FirstLevel, Binding<int> Level, Binding<int> Done, Binding<int> Required, Binding<float> Before, Binding<float> Now,
        EngineObject[] Life)
    {
        public static Growth Of(AbstractPromotionRewardSliderDecorator it)
        {
            Slider bar = it.expSlider;
            it.Initialize();
            return new(
                it.Level + 1, Binding.Watch(() => it.Level + 1),
                Binding.Watch(() => Since(bar.MinValue, bar.MaxValue, bar.MaxValue > bar.MinValue ? bar.Value : it.Exp)),
                Binding.Watch(() => Since(bar.MinValue, bar.MaxValue, bar.MaxValue)),
                Binding.Watch(() => Part(it.Exp - Math.Max(0, it.ExpDiff), bar.MinValue, bar.MaxValue)),
                Binding.Watch(() => Part(bar.Value, bar.MinValue, bar.MaxValue)), [it, bar]);
        }

        public static Growth Of(int[] table, int total, int gain, float delay)
        {
            var it = new PlayableLevelSliderContext(table, total - gain, total);
            return new(
                it.LevelPlusOne, it.To(now => now.LevelPlusOne),
                it.To(now => now.NormalizedValue).As(_ => Since(it.MinValue, it.MaxValue, it.Value)),
                it.To(now => now.NormalizedValue).As(_ => Since(it.MinValue, it.MaxValue, it.MaxValue)),
                it.To(now => now.NormalizedValue).As(_ => Part(Math.Min(it.FromValue, it.ToValue), it.MinValue, it.MaxValue)),
                it.To(now => now.NormalizedValue),
                [new PlayableContextHolder(it) { playOnInitialize = true, animationDelay = delay, animationCurve = OutIn(.7f) }]);
        }

        /// <summary>At the highest level, the total is all that there is to tell. A bar holds no more than its end.</summary>
        private static int Since(float min, float max, float value) => (int)(max > min ? value - min : value);

        /// <summary>At the highest level there is nothing left to fill.</summary>
        private static float Part(float value, float min, float max) => max > min ? Math.Clamp((value - min) / (max - min), 0, 1) : 1;
    }
}
