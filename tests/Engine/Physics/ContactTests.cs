/*
 * Checks which trigger events objects get, and in what order, when they overlap, part or sweep
 * through each other in a physics step. Put gives each object an Ear, which writes what it meets
 * and leaves into one static list; Step runs the engine for one physics step, and Heard compares
 * the list and empties it. Because that list and the layer limits outlast a test, the list is
 * cleared before each one and the limits are lifted after it.
 */
namespace Skirmora.Tests.Engine;

public class ContactTests : SceneTest
{
    private const int Hero = 23, Bush = 12, Bullet = 13, Wall = 8;

    private static readonly List<string> heard = [];

    private sealed class Ear : Component
    {
        public Action? whenEntered;

        protected override void OnTriggerEnter(Collider other)
        {
            // The line is written before the callback runs, so it stays in the list even if the
            // callback throws or destroys the object.
            heard.Add($"{Name} meets {other.Name}");
            whenEntered?.Invoke();
        }

        protected override void OnTriggerExit(Collider other) => heard.Add($"{Name} leaves {other.Name}");
    }

    private sealed class Counter : Component
    {
        public int stays;

        protected override void OnTriggerStay(Collider other) => stays++;
    }

    [SetUp]
    public void Forget() => heard.Clear();

    [TearDown]
    public void LetAllMeet()
    {
        // A mask of all ones lets a layer meet all 32, which undoes the limits some tests set.
        for (int layer = 0; layer < 32; layer++) Contacts.Limit(layer, ~0);
    }

    private static GameObject Put(string name, int layer, Vector3 at, params EngineObject[] parts)
    {
        var it = new GameObject(name, [new Ear(), .. parts]) { Layer = layer };
        it.transform.Position = at;
        return it.Enter();
    }

    /// <summary>
    /// A frame exactly as long as a physics step, so that events can be counted step by step.
    /// </summary>
    private static void Step() => Loop.Frame(Time.PhysicsStep);

    /// <summary>
    /// Order matters in the comparison. Without arguments it demands that nothing was heard;
    /// clearing afterwards means the next call sees only newer events.
    /// </summary>
    private static void Heard(params string[] expected)
    {
        Assert.That(heard, Is.EqualTo(expected));
        heard.Clear();
    }

    [Test]
    public void Both_objects_hear_when_one_walks_through_the_other()
    {
        var counter = new Counter();
        Put("bush", Bush, default, new BoxCollider { size = new(4, 2, 4), isTrigger = true }, counter);
        GameObject hero = Put("hero", Hero, new(9, 0, 0), new CapsuleCollider());
        Step();
        Heard();

        hero.transform.Position = default;
        Step();
        Heard("bush meets hero", "hero meets bush");
        Step();
        Step();
        Heard();
        // The objects overlapped for three steps, but the one that brought the enter does not
        // count as a stay.
        Assert.That(counter.stays, Is.EqualTo(2));

        hero.transform.Position = new(9, 0, 0);
        Step();
        Heard("bush leaves hero", "hero leaves bush");
    }

    [TestCase("collider off")]
    [TestCase("object off")]
    [TestCase("other layer")]
    [TestCase("destroyed")]
    public void Whatever_ends_a_contact_ends_it_with_an_exit(string how)
    {
        // Bushes now meet heroes only, so moving the hero to the wall layer is enough to end the
        // contact.
        Contacts.Limit(Bush, 1 << Hero);
        GameObject hero = Put("hero", Hero, default, new CapsuleCollider());
        Put("bush", Bush, default, new SphereCollider { isTrigger = true });
        Step();
        Heard("bush meets hero", "hero meets bush");

        if (how == "collider off") hero.Need<Collider>().Enabled = false;
        if (how == "object off") hero.SetActive(false);
        if (how == "other layer") hero.Layer = Wall;
        if (how == "destroyed") hero.Destroy();
        Step();
        Step();
        // The second step would show an exit that is reported again. Only the bush's side is
        // checked, as the bush itself is left alone in all four cases.
        Assert.That(heard, Has.One.EqualTo("bush leaves hero"));
    }

    [Test]
    public void Who_walks_from_one_bush_into_the_next_leaves_before_entering()
    {
        Contacts.Limit(Bush, 1 << Hero);
        // The second bush joins the scene before the first. Going through the bushes in that order
        // would report the new meeting too early, so all exits must come before the enters.
        Put("second", Bush, new(2, 0, 0), new BoxCollider { isTrigger = true });
        Put("first", Bush, default, new BoxCollider { isTrigger = true });
        GameObject hero = Put("hero", Hero, default, new SphereCollider());
        Step();
        heard.Clear();

        hero.transform.Position = new(2, 0, 0);
        Step();
        Heard("first leaves hero", "hero leaves first", "second meets hero", "hero meets second");
    }

    [Test]
    public void A_fast_bullet_meets_everything_on_its_way_in_order()
    {
        Put("far", Hero, new(0, 0, 6), new CapsuleCollider());
        Put("pane", Wall, new(0, 0, 4), new BoxCollider { size = new(3, 3, 0.01f) });
        Put("behind", Hero, new(0, 0, -2), new CapsuleCollider());
        // At 500 metres a second and 0.02 seconds a step, the bullet covers 10 metres at once and
        // ends beyond both targets. Only a sweep along the way finds them, and it must sort by
        // distance, since the far one was put first.
        Put("bullet", Bullet, default, new SphereCollider { radius = 0.1f, isTrigger = true },
            new Body { velocity = new(0, 0, 500) });

        Step();
        Assert.That(heard.Where(it => it.StartsWith("bullet meets")),
            Is.EqualTo(["bullet meets pane", "bullet meets far"]));
    }

    [Test]
    public void Who_ends_a_step_right_at_the_surface_meets_once()
    {
        Put("hero", Hero, new(0, 0, 4), new CapsuleCollider { radius = 0.4f });
        // The surfaces touch at 4 - 0.4 - 1 = 2.6, and the ball moves 0.2 a step, so step 13 ends
        // right there, give or take rounding. The sweep and the overlap check must not both report
        // it, nor leave a gap between them.
        Put("ball", Bullet, default, new SphereCollider { radius = 1, isTrigger = true }, new Body { velocity = new(0, 0, 10) });
        for (int i = 0; i < 40; i++) Step();

        Heard("ball meets hero", "hero meets ball", "ball leaves hero", "hero leaves ball");
    }

    [Test]
    public void A_bullet_that_ends_at_a_wall_ends_there()
    {
        Put("victim", Hero, new(0, 0, 5), new CapsuleCollider());
        Put("wall", Wall, new(0, 0, 4), new BoxCollider { size = new(3, 3, 0.2f) });
        GameObject bullet = Put("bullet", Bullet, default, new SphereCollider { radius = 0.1f, isTrigger = true },
            new Body { velocity = new(0, 0, 500) });
        // Destroying the bullet inside its own callback must stop the rest of the sweep, or the
        // victim 1 metre further on would be hit in the same step. The bullet stays where it
        // touched: 4 - 0.1 - 0.1 = 3.8.
        bullet.Need<Ear>().whenEntered = () => bullet.Destroy();

        Step();
        Step();
        Assert.That(heard, Does.Contain("bullet meets wall").And.None.Contains("victim"));
        Assert.That(bullet.transform.Position.Z, Is.EqualTo(3.8f).Within(0.01));
    }

    [Test]
    public void What_the_first_hit_switches_off_is_not_hit()
    {
        GameObject shield = Put("shield", Wall, new(0, 0, 5), new BoxCollider());
        // Both boxes lie on the same 10 metre sweep. The lever's callback runs in the middle of
        // it, so each hit must be checked again when its turn comes, not just when the hits are
        // gathered.
        Put("lever", Wall, new(0, 0, 3), new BoxCollider()).Need<Ear>().whenEntered = () => shield.SetActive(false);
        Put("bullet", Bullet, default, new SphereCollider { radius = 0.1f, isTrigger = true }, new Body { velocity = new(0, 0, 500) });

        Step();
        Assert.That(heard, Does.Contain("bullet meets lever").And.None.Contains("shield"));
    }

    [Test]
    public void A_body_falls_when_asked_to()
    {
        GameObject stone = Put("stone", Bullet, default, new Body { velocity = new(1, 0, 0), useGravity = true });
        GameObject spark = Put("spark", Bullet, default, new Body { velocity = new(1, 0, 0) });
        for (int i = 0; i < 50; i++) Step();

        // 50 steps make one second, so the fall is 9.81 / 2 = 4.905 metres. Adding up speed step
        // by step may give 5.003 instead, which the tolerance covers.
        Assert.That(stone.transform.Position.Y, Is.EqualTo(-9.81 / 2).Within(0.2));
        Assert.That(spark.transform.Position.Y, Is.Zero);
        Assert.That(spark.transform.Position.X, Is.EqualTo(1).Within(0.03));
    }

    [Test]
    public void An_error_in_one_listener_keeps_nobody_else_from_hearing()
    {
        // With the Ear from Put this makes two on one object. One of them throws after writing its
        // line, yet the other and the friend must still be told, hence the doubled line below.
        GameObject fool = Put("fool", Hero, default, new SphereCollider { isTrigger = true }, new Ear());
        fool.Need<Ear>().whenEntered = () => throw new InvalidOperationException("Ouch.");
        Put("friend", Hero, default, new SphereCollider());
        Step();
        Heard("fool meets friend", "fool meets friend", "friend meets fool");
    }
}
