namespace Skirmora.Content;

/// <summary>Marks on the floor that only one player sees.</summary>
public static class Surroundings
{
    public static readonly Template OfHuman =
        new("Human Surroundings", () => new(new SpriteRenderer { picture = Marks.Own }, MapMarks.OfSelf()));

    /// <summary>How far a zombie feels its surroundings.</summary>
    public static readonly Template OfZombie = new("Zombie Surroundings", () =>
    {
        var area = new EffectRenderer { isBackground = true };
        area.Brush.Ring(default, 0, 9.5f, Color.Hex("#1F4A52").WithAlpha(.9f), Color.Hex("#0A1216").WithAlpha(0));
        area.Brush.Pool(default, 2.4f, Palette.Acid.WithAlpha(.16f));
        return new(area, new SpriteRenderer { picture = Marks.OwnZombie });
    });

    private static readonly AnimatorController targeting = Define<AnimatorController>("Targeter", it =>
    {
        AnimatedValue<SpriteRenderer, Color> color = new(static (it, value) => it.color = value);
        BoolParameter isActive = it.Bool("IsActive"), isVisible = it.Bool("IsVisible");
        AnimatorState invisible = it.State("Targeter Invisible", Look(0)), visible = it.State("Visible", Look(1));
        invisible.To(visible, (AnimatorCondition)isActive & isVisible);
        visible.To(invisible, !isActive);
        visible.To(invisible, !isVisible);

        AnimatorClip Look(float alpha) => new AnimatorClip(0).Animate(color, (0, Color.White.WithAlpha(alpha)));
    });

    /// <summary>Around whom the player is about to strike.</summary>
    public static readonly Template Target = new("Target", () => new(
        new Animator { Controller = targeting }, new Renderer_Targeter(),
        new GameObject(new ParticleRotator { rotateVector = new(0, 60, 0) }, new SpriteRenderer { picture = Marks.Target })));
}
