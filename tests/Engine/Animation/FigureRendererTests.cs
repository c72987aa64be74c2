namespace Skirmora.Tests.Engine;

public class FigureRendererTests
{
    [Test]
    public void A_clip_event_finds_the_weapon_where_the_motion_has_it()
    {
        var raise = new Motion(1, loops: false, new(0, default), new(.5f, new() { [Bone.Weapon] = new(-90) }, "Hit"));
        var controller = new AnimatorController();
        Vector3 tip = default;
        var animator = new Animator();
        var renderer = new FigureRenderer { figure = Stick, animator = animator };
        controller.State("Raise", new AnimatorClip(raise).At<FigureRenderer>("Hit", it => tip = it.PointOn(Bone.Weapon, default)));
        animator.Controller = controller;
        var arm = new GameObject(animator, renderer) { transform = { Position = new(5, 0, 0) } };
        arm.Enter();

        for (int i = 0; i < 60; i++) Loop.Frame(.01f);

        // One metre below the joint, a weapon that swings forward by a right angle ends a metre ahead of it. Twice that, in
        // a figure of double size.
        Assert.That(Vector3.Distance(tip, new(5, 2, 2)), Is.LessThan(.05f), $"{tip}");
        arm.Destroy();
    }

    [TestCase(Bone.Weapon, 180, 0, 26)]
    [TestCase(Bone.Hip, 180, 360, 50)] // in the middle of a spin, its motion starts again from the other side
    [TestCase(Bone.Hip, 1000, 0, 26)] // while he catches up, it gets half a turn further
    public void Who_was_held_for_an_instant_catches_up_without_a_jerk(Bone bone, float half, float jump, int heldIn)
    {
        var turn = new Motion(1, loops: false,
            new(0, default), new(.52f, new() { [bone] = new(half) }),
            new(.52f, new() { [bone] = new(half - jump) }), new(1, new() { [bone] = new(2 * half - jump) }));
        var controller = new AnimatorController();
        controller.State("Turn", new AnimatorClip(turn));
        var renderer = new FigureRenderer { figure = Stick, animator = new() { Controller = controller } };
        var arm = new GameObject(renderer.animator, renderer);
        arm.Enter();

        float usual = 0, longest = 0;
        Vector3 before = renderer.PointOn(Bone.Weapon, default);
        for (int i = 0; i < 100; i++)
        {
            if (i == heldIn)
            {
                (usual, longest) = (longest, 0);
                renderer.Hold(.05f);
            }
            Loop.Frame(.01f);
            Vector3 now = renderer.PointOn(Bone.Weapon, default);
            longest = MathF.Max(longest, Vector3.Distance(before, now));
            before = now;
        }
        Assert.That(longest / usual, Is.InRange(1, 2f), "it missed five steps");
        arm.Destroy();
    }

    private static Figure Stick => new(
        "Stick", new([.. Enumerable.Repeat(Vector3.UnitY, Skeleton.BoneCount)]), shape => shape.Box(default, Vector3.One))
    {
        Scale = 2,
    };
}
