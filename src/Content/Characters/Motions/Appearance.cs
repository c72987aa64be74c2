using static Skirmora.Content.Palette;

namespace Skirmora.Content;

/// <summary>
/// How others see a character: humans see it lit, unless it is in a bush and they aren't; zombies see a glowing edge while
/// it is revealed, wherever it hides.
/// </summary>
public static class Appearance
{
    /// <summary>A human in the eyes of a zombie is bright all over; another zombie shows its edge only.</summary>
    public static readonly Material
        HeardHuman = Material.Silhouette(EchoOfHuman, body: .26f, rim: 1.15f),
            HeardZombie = Material.Silhouette(Acid, body: .14f, rim: .80f);

    public static readonly AnimatorController
        OfHuman = Define("Appearance of a human", HeardHuman), OfZombie = Define("Appearance of a zombie", HeardZombie);

    private static readonly AnimatedValue<IHaveAppearance, bool> IsSeen =
        new((it, value) => it.animation_enabled = value);
    private static readonly AnimatedValue<IHaveAppearance, Material> Paint =
        new((it, value) => it.animation_material = value);
    private static readonly AnimatedValue<FigureRenderer, float> Recoil = new((it, value) => it.recoil = value);
    private static readonly AnimatedValue<FigureRenderer, float> Flash = new((it, value) => it.flash = value);

    private static AnimatorController Define(string name, Material silhouette) =>
        Assets.Define<AnimatorController>(name, it => Fill(it, silhouette));

    private static void Fill(AnimatorController it, Material silhouette)
    {
        IntegerParameter race = it.Integer("Race Index"), bush = it.Integer("Bush Index");
        BoolParameter isRevealed = it.Bool("View Override Switch");
        it.Integer("State Index");

        AnimatorState lit = it.State("Lit", Look(true, Material.Lit));
        AnimatorState hidden = it.State("Hidden", Look(false, Material.Lit));
        AnimatorState revealed = it.State("Revealed", Look(true, silhouette));
        it.Any.To(revealed, race.Is(1) & isRevealed).To(hidden, race.Is(1) & !isRevealed);
        it.Any.To(hidden, race.Is(0) & bush.Is(1)).To(lit, race.Is(0) & bush < 1).To(lit, race.Is(0) & bush > 1);

        AnimatorLayer body = it.Layer();
        AnimatorState calm = body.State("Calm");
        AnimatorState hit = body.State("Hit", new AnimatorClip(.35f)
            .Animate(Recoil, Ease.Out, (0, 0), (.06f, 1), (.12f, 1), (.35f, 0)) // at its height, the blow has let go
            .Animate(Flash, (0, 1), (.08f, 0)));
        body.Any.To(hit, it.Trigger("GetHit Trigger"));
        hit.Then(calm);
    }

    private static AnimatorClip Look(bool isSeen, Material material) =>
        new AnimatorClip(0).Animate(IsSeen, (0, isSeen)).Animate(Paint, (0, material));
}
