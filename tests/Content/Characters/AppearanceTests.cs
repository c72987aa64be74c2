using Skirmora.Content;

namespace Skirmora.Tests.Content;

public class AppearanceTests
{
    [TestCase(0, 0, false, "lit")]
    [TestCase(0, 1, false, "hidden")] // in a bush
    [TestCase(0, 2, false, "lit")] // in the viewer's own bush
    [TestCase(1, 0, false, "hidden")] // zombies don't see
    [TestCase(1, 0, true, "glowing")] // unless somebody gave himself away
    [TestCase(1, 1, true, "glowing")]
    public void Race_bush_and_noise_decide_how_a_character_is_seen(int race, int bush, bool isRevealed, string expected)
    {
        Assets.Open(typeof(Appearance));
        var looks = new Looks();
        var animator = new Animator { Controller = Appearance.OfHuman };
        var renderer = new FigureRenderer { figure = Figures.Slugger };
        GameObject it = new GameObject(looks, animator, renderer).Enter();
        animator.SetInteger("Race Index", race);
        animator.SetInteger("Bush Index", bush);
        animator.SetBool("View Override Switch", isRevealed);
        Loop.Step(.2f);
        string seen = !looks.animation_enabled ? "hidden"
            : looks.animation_material.shading == Shading.Silhouette ? "glowing" : "lit";
        animator.SetTrigger("GetHit Trigger");
        Loop.Step(.04f);
        bool isHurt = renderer.recoil > .3f && renderer.flash > 0;
        Loop.Step(.5f);
        it.Destroy();
        Loop.Frame(0);

        Assert.That(seen, Is.EqualTo(expected));
        Assert.That(isHurt);
        Assert.That((renderer.recoil, renderer.flash), Is.EqualTo((0f, 0f)));
    }

    [Test]
    public void A_blow_holds_its_victim_for_an_instant_and_still_throws_him_back()
    {
        Assets.Open(typeof(Appearance));
        var renderer = new FigureRenderer { figure = Figures.Brute };
        var animator = new Animator { Controller = Appearance.OfZombie };
        GameObject it = new GameObject(new Looks(), animator, renderer).Enter();
        Vector3 head = renderer.figure.Skeleton[Bone.Head], before = renderer.PointOn(Bone.Head, head);
        animator.SetTrigger("GetHit Trigger");
        renderer.Hold(new CameraJolt().holdTime);
        float farthest = 0;
        for (int i = 0; i < 20; i++)
        {
            Loop.Frame(1 / 60f);
            farthest = MathF.Max(farthest, Vector3.Distance(before, renderer.PointOn(Bone.Head, head)));
        }
        it.Destroy();

        Assert.That(farthest, Is.GreaterThan(.3f));
    }

    private sealed class Looks : Component, IHaveAppearance
    {
        public bool animation_enabled { get; set; }
        public Material animation_material { get; set; } = Material.Plain;
    }
}
