using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What hangs over everybody's head.</summary>
public static class Plates
{
    private const int MostCharms = 4;

    /// <summary>The player's own also tells what is loaded, and what has befallen the character.</summary>
    public static readonly Template Plate = new("Plate", () =>
    {
        var it = new UICharacterHud
        {
            crownLeaderboardIndexPropertyName = "Place", crownLeaderboardScorePropertyName = "Score",
            localPlayerHealthBarSettings = new(Theme.OwnBar, Theme.Ink.WithAlpha(.85f), Theme.Text, Theme.Text, Theme.Ink),
            localPlayerLevelCounterSettings = new(Theme.Text, Theme.Gold),
        };
        GameObject crown = Crown(it);
        return Layers(
            it,
            When(Binding.Watch(() => (it.Race, it.IsLocalPlayerHud)), who =>
            {
                crown.At(Anchors.TopLeft, who.IsLocalPlayerHud ? -36 : 0, who.IsLocalPlayerHud ? -44 : -58);
                return who.Race is null ? Layers() : who.IsLocalPlayerHud ? Own(it) : Overhead(
                    Name(it), LevelOf(it), Binding.Watch(() => it.HealthNormal), it.HealthBar, it.LevelCounter).At(Anchors.TopLeft);
            }),
            crown, Score(it).At(Anchors.TopLeft, 54, -26),
            Text(Binding.Watch(() => it.DevConsole)!).In(Theme.Regular(12).Outlined).At(Anchors.TopLeft, 60, 0)).At(Anchors.TopLeft);
    });

    private static GameObject Own(UICharacterHud it)
    {
        it.charms = [.. Enumerable.Range(0, MostCharms).Select(_ => StatusEffect())];
        return OwnOverhead(
            Name(it), LevelOf(it), Binding.Watch(() => it.HealthNormal),
            Binding.Watch(() => it.Health).As(health => health > 0 ? $"{health}" : "")!, it.HealthBar, it.LevelCounter,
            When(Binding.Watch(() => it.MagazineSize), size => Magazine(Binding.Watch(() => it.Loaded), size)),
            Row([.. it.charms.Select(charm => charm.gameObject)]).Spaced(4)).At(Anchors.TopLeft);
    }

    /// <summary>In the colour of the participant's place.</summary>
    private static GameObject Name(UICharacterHud it)
    {
        GameObject name = Text(Binding.Watch(() => it.Nickname)!);
        Label label = name.Need<Label>();
        name.Add(new Follower<Color>(Binding.Watch(() => it.NicknameTextColor), color =>
            (label.Color, label.OutlineColor) = (color, Color.Lerp(color, Color.Black, .5f))));
        return name;
    }

    private static Binding<string?> LevelOf(UICharacterHud it) => Binding.Watch(() => it.Level).As(level => $"{level}")!;

    /// <summary>Only while it changes: the board tells it at all times.</summary>
    private static GameObject Score(UICharacterHud it)
    {
        GameObject score = Text(Binding.Watch(() => it.score.Shown).As(_ => it.Score)!).In(Theme.Bold(15).Outlined);
        GameObject change = Tagged("").In(Theme.Bold(13).Outlined);
        change.Add(new Follower<int>(Binding.Watch(() => it.score.Change), _ => change.Need<Label>().Text = it.ScoreTick));
        Label label = score.Need<Label>();
        score.Add(new Follower<(Color text, Color outline)>(Binding.Watch(() => it.ScoreColors), now =>
            (label.Color, label.OutlineColor) = (now.text, now.outline)));
        return While(Binding.Watch(() => it.ShowScore && it.score.IsNews), Row(
            Icon("rank-3", 18).In(Theme.Gold), score, change).Spaced(4));
    }

    private static GameObject Crown(UICharacterHud it)
    {
        it.crown = new Animator { Controller = crownMoves };
        return Layers(it.crown, new CanvasGroup { Alpha = 0 }, Icon("queen-crown", 24).In(Theme.Gold)).Pivoted(.5f, .5f);
    }

    /// <summary>For the first on the board, once anybody has scored.</summary>
    private static readonly AnimatorController crownMoves = Define<AnimatorController>("CrownMoves", it =>
    {
        const float Pop = .3f;
        AnimatedValue<CanvasGroup, float> alpha = new(static (group, value) => group.Alpha = value);
        AnimatedValue<Area, Vector2> scale = new(static (area, value) => area.Scale = value);
        IntegerParameter place = it.Integer("Place", -1), score = it.Integer("Score");
        AnimatorState none = it.State("None", new AnimatorClip(0).Animate(alpha, (0, 0)));
        AnimatorState first = it.State("First", new AnimatorClip(Pop)
            .Animate(alpha, (0, 1)).Animate(scale, Ease.Back, (0, new(1.6f)), (Pop, Vector2.One)));
        none.To(first, place.Is(0) & score > 0);
        first.To(none, place > 0).To(none, score < 1);
    });
}
