using static Skirmora.Content.Palette;

namespace Skirmora.Content;

/// <summary>Where a shot will go, on the floor before the shooter along z.</summary>
public static class AimAreas
{
    private const float Start = .7f, Strength = .3f;

    /// <summary>Comes and goes with the aim.</summary>
    public static readonly AnimatorController Fade = Define<AnimatorController>("Aim Area", it =>
    {
        var strength = new AnimatedValue<SpriteRenderer, float>((area, alpha) => area.color = area.color.WithAlpha(alpha));
        it.Blend = .12f;
        BoolParameter isActive = it.Bool("IsActive");
        AnimatorState hidden = it.State("Hidden", new AnimatorClip(.1f).Animate(strength, (0, 0)));
        AnimatorState shown = it.State("Shown", new AnimatorClip(.1f).Animate(strength, (0, 1)));
        hidden.To(shown, isActive);
        shown.To(hidden, !isActive);
    });

    /// <summary>For what flies straight ahead.</summary>
    /// <param name="half">Metres from its middle to its edge.</param>
    public static Brush Lane(float length, float half = .14f)
    {
        Color near = Text.WithAlpha(0), far = Text.WithAlpha(Strength), edge = Text.WithAlpha(Strength / 4);
        var picture = new Brush();
        picture.Quad(new(-half, 0, Start), new(0, 0, Start), new(0, 0, length), new(-half, 0, length), near, near, far, edge);
        picture.Quad(new(0, 0, Start), new(half, 0, Start), new(half, 0, length), new(0, 0, length), near, near, edge, far);
        return picture;
    }

    /// <param name="angle">In degrees, from edge to edge.</param>
    public static Brush Sector(float length, float angle)
    {
        var picture = new Brush();
        picture.Ring(
            new(0, 0, 0), Start, length, Text.WithAlpha(0), Text.WithAlpha(Strength), -angle / 2, angle / 2, steps: 12);
        return picture;
    }
}
