using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What hangs over everybody's head.</summary>
public static class Plates
{
    private const int MostCharms = 4, MostCharmsOfOthers = 3;

    /// <summary>What isn't to be seen takes no room. An area of no size at all would be as large as its content.</summary>
    private const float CrownSize = 24, Nothing = .01f;

    /// <summary>The player's own also tells what is loaded.</summary>
    public static readonly Template Plate = new("Plate", () =>
    {
        var it = new UICharacterHud
        {
            crownLeaderboardIndexPropertyName = "Place", crownLeaderboardScorePropertyName = "Score",
            localPlayerHealthBarSettings = new(Theme.OwnBar, Theme.Ink.WithAlpha(.85f), Theme.Text, Theme.Text, Theme.Ink),
            localPlayerLevelCounterSettings = new(Theme.Text, Theme.Gold),
        };
        return Layers(
            it,
            When(Binding.Watch(() => (it.Race, it.IsLocalPlayerHud)), who =>
                who.Race is null ? Layers() : who.IsLocalPlayerHud ? Own(it) : While(Binding.Watch(() => IsOfInterest(it)), Overhead(
                    Name(it), LevelOf(it), Binding.Watch(() => it.HealthNormal), Binding.Watch(() => it.IsTarget ? it.Health : 0),
                    it.HealthBar, it.LevelCounter, who.Race.IsHumanRace,
                    Headdress(it, Score(it), Crown(it), Charms(it, MostCharmsOfOthers, 17)))).At(Anchors.TopLeft)),
            Text(Binding.Watch(() => it.DevConsole)!).In(Theme.Regular(12).Outlined).At(Anchors.TopLeft, 60, 0)).At(Anchors.TopLeft);
    });

    /// <summary>Passers-by have no name: a plate says something about them only once they are hurt.</summary>
    private static bool IsOfInterest(UICharacterHud it) => it.HealthNormal < 1 || it.Pilot?.Identity.IsCreep != true;

    private static GameObject Own(UICharacterHud it) => OwnOverhead(
        Name(it), LevelOf(it), Binding.Watch(() => it.HealthNormal),
        Binding.Watch(() => it.Health), it.HealthBar, it.LevelCounter, it.Race!.IsHumanRace,
        When(Binding.Watch(() => it.MagazineSize), size => Magazine(Binding.Watch(() => it.Loaded), size)),
        Headdress(it, Score(it), Crown(it), Charms(it, MostCharms, 24))).At(Anchors.TopLeft);

    private static GameObject Charms(UICharacterHud it, int count, float size)
    {
        it.charms = [.. Enumerable.Range(0, count).Select(_ => StatusEffect(size))];
        return Row([.. it.charms.Select(charm => charm.gameObject)]).Spaced(size / 6).Aligned(.5f);
    }

    private static GameObject Headdress(UICharacterHud it, params ReadOnlySpan<EngineObject> parts)
    {
        GameObject column = Column(parts).Spaced(1).Aligned(.5f); // what isn't to be seen would be spaced, too
        it.headdress = column.Need<Area>();
        return column;
    }

    /// <summary>In the colour of the participant's place.</summary>
    private static GameObject Name(UICharacterHud it)
    {
        GameObject name = Text(Binding.Watch(() => it.Nickname)!);
        Label label = name.Need<Label>();
        name.Add(new Follower<Color>(Binding.Watch(() => it.NicknameTextColor), color =>
            (label.Color, label.OutlineColor) = (color, Color.Lerp(color, Theme.Ink, .9f)))); // to be read on ground of any colour
        return name;
    }

    private static Binding<string?> LevelOf(UICharacterHud it) => Binding.Watch(() => it.Level).As(level => level.ToString())!;

    /// <summary>Only while it changes: the board tells it at all times.</summary>
    private static GameObject Score(UICharacterHud it)
    {
        GameObject score = Text(Binding.Watch(() => it.score.Shown).As(_ => it.Score)!).In(Theme.Bold(15).Outlined);
        GameObject change = Tagged("").In(Theme.Bold(13).Outlined);
        change.Add(new Follower<int>(Binding.Watch(() => it.score.Change), _ => change.Need<Label>().Text = it.ScoreTick));
        Label label = score.Need<Label>();
        score.Add(new Follower<(Color text, Color outline)>(Binding.Watch(() => it.ScoreColors), now =>
            (label.Color, label.OutlineColor) = (now.text, now.outline)));
        var moves = new Animator { Controller = scoreMoves };
        it.scoreTickAnimators = [moves];
        return While(Binding.Watch(() => it.ShowScore), Row(
            moves, new CanvasGroup { Alpha = 0 }, Icon("rank-4", 18).In(Theme.Gold), score, change).Spaced(4).Sized(0, Nothing));
    }

    private static GameObject Crown(UICharacterHud it)
    {
        it.crown = new Animator { Controller = crownMoves };
        return Layers(it.crown, new CanvasGroup { Alpha = 0 }, Icon("queen-crown", CrownSize).In(Theme.Gold)).Sized(CrownSize, Nothing);
    }

    private static readonly AnimatedValue<CanvasGroup, float> alpha = new(static (group, value) => group.Alpha = value);
    private static readonly AnimatedValue<Area, float> height = new(static (area, value) => area.Size = area.Size with { Y = value });

    private static readonly AnimatorController scoreMoves = Define<AnimatorController>("ScoreMoves", it =>
    {
        AnimatorState idle = it.State("Idle", new AnimatorClip(0).Animate(alpha, (0, 0)).Animate(height, (0, Nothing)));
        AnimatorState tick = it.State("Tick", new AnimatorClip(2).Animate(alpha, (0, 1), (1.7f, 1), (2, 0)).Animate(height, (0, 20)));
        it.Any.To(tick, it.Trigger("Tick"));
        tick.Then(idle);
    });

    /// <summary>For the first on the board, once anybody has scored.</summary>
    private static readonly AnimatorController crownMoves = Define<AnimatorController>("CrownMoves", it =>
    {
        const float Pop = .3f;
        AnimatedValue<Area, Vector2> scale = new(static (area, value) => area.Scale = value);
        IntegerParameter place = it.Integer("Place", -1), score = it.Integer("Score");
        AnimatorState none = it.State("None", new AnimatorClip(0).Animate(alpha, (0, 0)).Animate(height, (0, Nothing)));
        AnimatorState first = it.State("First", new AnimatorClip(Pop)
            .Animate(alpha, (0, 1)).Animate(height, (0, CrownSize)).Animate(scale, Ease.Back, (0, new(1.6f)), (Pop, Vector2.One)));
        none.To(first, place.Is(0) & score > 0);
        first.To(none, place > 0).To(none, score < 1);
    });
}
