namespace Skirmora.Content;

/// <summary>What sounds and steps leave on the ground, and the ground itself, as zombies see it.</summary>
public static class EchoMarks
{
    private static readonly AnimatedValue<AbstractEchoSprite, float> alpha = new(static (it, value) => it.alpha = value);
    private static readonly AnimatedValue<AbstractEchoSprite, float> size = new(static (it, value) => it.transform.LocalScale = new(value));

    /// <summary>Fades with the square of its age.</summary>
    private static readonly AnimatorController printing = Define<AnimatorController>("Footprint", it =>
    {
        AnimatorState expand = it.State("Echo@Expand", new AnimatorClip(.05f).Animate(alpha, (0, 0), (.05f, 1)));
        AnimatorState remain =
            it.State("Echo@Remain", new AnimatorClip(3.5f).Animate(alpha, static way => way * (2 - way), (0, 1), (3.5f, 0)));
        AnimatorState recoil =
            it.State("Echo@Recoil", new AnimatorClip(.4f).Animate(alpha, (0, 0)).AtEnd<AbstractEchoSprite>(it => it.Deactivate()));
        expand.Then(remain);
        remain.Then(recoil);
    });

    private static readonly AnimatorController ringing = Define<AnimatorController>("EchoRing", it =>
    {
        AnimatorState expand = it.State("Echo@Expand",
            new AnimatorClip(1).Animate(alpha, (0, 1)).Animate(size, Ease.Out, (0, 0), (1, 1)), factor: it.Float("expand_duration", 1));
        AnimatorState remain = it.State("Echo@Remain",
            new AnimatorClip(1).Animate(alpha, (0, 1), (1, .4f)).Animate(size, (0, 1)), factor: it.Float("remain_duration", 1));
        AnimatorState recoil = it.State("Echo@Recoil",
            new AnimatorClip(1).Animate(alpha, (0, .4f), (1, 0)).Animate(size, Ease.Out, (0, 1), (1, .8f))
                .AtEnd<AbstractEchoSprite>(it => it.Deactivate()), factor: it.Float("recoil_duration", 1));
        expand.Then(remain);
        remain.Then(recoil);
    });

    /// <summary>Lies under every arena.</summary>
    public static readonly Template Ground = new("Echo Floor", () =>
        new(new EchoFloor { edge = Worn.Groove, stud = Worn.Groove.WithAlpha(.2f) }) { Layer = (int)Layer.Echo });

    public static readonly Template Footprint = new("Footprint", () => new(
        new Animator { Controller = printing }, new Renderer_Footstep(),
        new GameObject(new SpriteRenderer { picture = Marks.Footprint, blend = Blend.Add })));

    /// <summary>For those who don't want to see every wall.</summary>
    public static readonly Template Ring = new("Echo Ring", () => new(
        new Animator { Controller = ringing }, new Renderer_SpriteEcho(),
        new GameObject(new SpriteRenderer { picture = Marks.Ring, blend = Blend.Add })));
}
