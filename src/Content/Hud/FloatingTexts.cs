using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>Numbers and words that rise over somebody's head.</summary>
public static class FloatingTexts
{
    private const float Pop = .08f, Life = .7f, Fade = .25f, Rise = 36;

    /// <summary>There is more room than above the plate.</summary>
    private static readonly Vector2 BelowFeet = new(0, 145);

    private static readonly AnimatedValue<Label, float> alpha = new(static (it, value) => it.Alpha = value);
    private static readonly AnimatedValue<Label, Vector2>
        scale = new(static (it, value) => it.Area.Scale = value), shift = new(static (it, value) => it.Area.Shift = value);

    /// <summary>Unseen until it plays: pops up, rises, fades.</summary>
    private static readonly AnimatorController moves = Motion("FloatingTextMoves", Rise);

    /// <summary>The same in its place, at the edge of the screen.</summary>
    public static readonly AnimatorController Standing = Motion("StandingTextMoves", rise: 0);

    private static readonly Template prefab = new("FloatingText", () =>
    {
        GameObject text = Number("", Color.White);
        text.Need<Label>().HasTags = true;
        var animator = new Animator { Controller = moves };
        var it = new UIFloatingText { text = text.Need<Label>(), animator = animator, rise = Rise };
        return Layers(it, animator, text).At(Anchors.TopLeft);
    });

    public static readonly FloatingTextSettings All = Define<FloatingTextSettings>(it =>
    {
        // What the player deals is read on the right, what he loses on the left, beside the plates.
        it.characterDamageText = Kind("Damage", Color.White, "{0}", 24, new(78, 14));
        it.characterHeavyDamageText = Kind("HeavyDamage", new(Color.Hex("FFF0B0"), Color.Hex("FF9F2A")), "{0}", 40, new(92, 14), tilt: -6);
        it.foreignDamageText = Kind("ForeignDamage", Color.White.WithAlpha(.6f), "{0}", 17, new(72, 14));
        it.playerDamageText = Kind("OwnDamage", new(Color.Hex("FFB0A0"), Theme.Danger), "-{0}", 26, new(-88, 14));
        it.characterHealText = Kind("Heal", new(Color.Hex("D5F7B8"), Theme.Gain), "+{0}", 24, new(78, 40));
        it.playerIngameCurrencyUpText =
            Kind("Coins", new(Color.Hex("FFE9A8"), Theme.Gold), "+{0}<sprite name=change>", 20, new(-88, 40));
        it.playerIngameLevelUpText = Kind("LevelUp", Theme.ExperienceBar, "{0}", 28, BelowFeet);
        it.playerIngameStatUpText = Kind("StatUp", Theme.Cyan, "{0}", 20, BelowFeet);
        it.playerIngameExpUpText = Kind("Experience", Theme.ExperienceBar, "+{0}", 18, new(-88, 40));
        it.timeBonusText = Kind("TimeBonus", Theme.Cyan, "+{0} s", 24, BelowFeet);
        it.leaderboardScoreUpText = Kind("PlaceUp", Theme.Gain, "+{0}", 20, BelowFeet);
        it.leaderboardScoreDownText = Kind("PlaceDown", Theme.Danger, "{0}", 20, BelowFeet);
    });

    private static FloatingTextTemplate Kind(
        string name, Gradient color, string format, float size, Vector2 place, float tilt = 0) =>
        Define<FloatingTextTemplate>($"{name}Text", it =>
        {
            (it.prefab, it.format, it.textColor, it.textSize, it.tilt) = (prefab, format, color, size, tilt);
            (it.outlineColor, it.screenOffset) = (Theme.Ink, place);
        });

    private static AnimatorController Motion(string name, float rise) => Define<AnimatorController>(name, it =>
    {
        it.State("Idle", new AnimatorClip(0).Animate(alpha, (0, 0)));
        it.Any.To(it.State("Play", new AnimatorClip(Life)
            .Animate(scale, (0, new(1.5f)), (Pop, Vector2.One))
            .Animate(shift, Ease.Out, (0, default), (Life, new(0, -rise)))
            .Animate(alpha, (0, 1), (Life - Fade, 1), (Life, 0))), it.Trigger("Tick"));
    });
}
