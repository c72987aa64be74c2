/*
 * Pins down when the engine calls the hooks of components, and what destroying, switching and
 * scene changes do to objects. Witness writes a line into the static list heard at its hooks, and
 * Heard compares the whole list and empties it, so that one test can check one stretch after
 * another. Destroying and scene loads are carried out by Loop.Frame, which is why the tests run a
 * frame before they look at the outcome.
 */
namespace Skirmora.Tests.Engine;

public class LifeTests : SceneTest
{
    private static readonly List<string> heard = [];

    private sealed class Witness(string name) : Component
    {
        public string authored = "nothing";
        public bool leavesAtOnce;

        protected override void OnCreate()
        {
            heard.Add($"{name} created with {authored}");
            if (leavesAtOnce) gameObject.SetActive(false);
        }

        protected override void OnEnable() => heard.Add($"{name} enabled");
        protected override void OnStart() => heard.Add($"{name} started with {authored}");
        protected override void OnFrame() => heard.Add($"{name} frame");
        protected override void OnDisable() => heard.Add($"{name} disabled");
        protected override void OnDestroy() => heard.Add($"{name} destroyed");
    }

    private sealed class Clumsy : Component
    {
        protected override void OnFrame() => throw new InvalidOperationException("Ouch.");
    }

    /// <summary>
    /// Brings a new root into the scene while the old one is being taken down, so that a scene
    /// change has a latecomer to sweep up.
    /// </summary>
    private sealed class LateMother : Component
    {
        protected override void OnDisable() => new GameObject("Late Child").Enter();
    }

    /// <summary>Gives back what it had switched off.</summary>
    private sealed class Tidy(Component borrowed) : Component
    {
        protected override void OnEnable() => borrowed.Enabled = false;
        protected override void OnDisable() => borrowed.Enabled = true;
    }

    /// <summary>
    /// Needed although Heard empties the list: the base class destroys the leftovers after a test,
    /// and their hooks write into the same static list.
    /// </summary>
    [SetUp]
    public void Forget() => heard.Clear();

    private static void Heard(params string[] expected)
    {
        Assert.That(heard, Is.EqualTo(expected));
        heard.Clear();
    }

    [Test]
    public void An_object_lives_through_its_hooks_in_order()
    {
        var child = new Witness("child") { authored = "care" };
        var parent = new GameObject(new Witness("parent"), new GameObject(child));
        Heard();

        parent.Enter();
        Heard("parent created with nothing", "child created with care", "parent enabled", "child enabled");

        // Creation has read the value already, but the start waits for the first frame and so sees
        // this change.
        child.authored = "an afterthought";
        Loop.Frame(0);
        Heard("parent started with nothing", "child started with an afterthought", "parent frame", "child frame");

        child.gameObject.SetActive(false);
        child.gameObject.SetActive(true);
        Heard("child disabled", "child enabled");

        // Destroy only marks the object: the coming frame still runs its frame hook once, then
        // disables parent and child before it destroys either.
        parent.Destroy();
        Assert.That(child.Exists(), "Until the end of the frame it is still there.");
        Assert.That(Scenes.Find<Witness>(), Is.Null, "But nobody finds it any more.");
        Loop.Frame(0);
        Heard("parent frame", "child frame", "parent disabled", "child disabled", "parent destroyed", "child destroyed");
        Assert.That(child.Exists(), Is.False);
    }

    [Test]
    public void Who_is_gone_gets_no_place_among_the_others()
    {
        GameObject gone = new GameObject().Enter(), house = new GameObject().Enter(), child = new GameObject().Enter(house);
        gone.Destroy();
        child.Destroy();
        Loop.Frame(0);
        gone.SiblingIndex = child.SiblingIndex = 0;
        Assert.That((Scenes.Roots.Contains(gone), house.Children.Count), Is.EqualTo((false, 0)));
    }

    [Test]
    public void Nothing_stays_alive_because_somebody_gave_it_back_on_the_way_out()
    {
        var wall = new Witness("wall");
        // The wall is off from the start, since Tidy switches it off on entering. As the house
        // goes, Tidy switches it on again in mid-removal, and the wall must still be disabled
        // before it is destroyed.
        GameObject house = new GameObject(wall, new Tidy(wall)).Enter();
        heard.Clear();

        house.Destroy();
        Loop.Frame(0);

        Heard("wall enabled", "wall disabled", "wall destroyed");
    }

    [Test]
    public void An_inactive_object_waits_with_all_its_hooks()
    {
        var it = new GameObject(new Witness("sleeper"));
        it.SetActive(false);
        it.Enter();
        Loop.Frame(0);
        Heard();

        it.SetActive(true);
        Heard("sleeper created with nothing", "sleeper enabled");
    }

    [Test]
    public void An_object_that_switches_itself_off_when_created_is_not_enabled()
    {
        new GameObject(new Witness("shy") { leavesAtOnce = true }).Enter();
        Heard("shy created with nothing");
    }

    [Test]
    public void An_error_in_a_hook_is_logged_with_the_object_and_stops_nobody_else()
    {
        List<string> log = [];
        void Listen(string message, string trace, LogType type) => log.Add($"{type} {message}");
        Log.Written += Listen;

        // Clumsy stands before the witness, so the neighbour's frame hook runs only if the
        // exception doesn't end the round.
        new GameObject("Fool", new Clumsy(), new Witness("neighbour")).Enter();
        Loop.Frame(0);
        Log.Written -= Listen;

        Assert.That(heard, Does.Contain("neighbour frame"));
        Assert.That(log, Has.One.Matches<string>(it => it.StartsWith("Exception Fool") && it.Contains("Ouch.")));
    }

    [Test]
    public void A_scene_change_takes_the_old_objects_and_brings_the_new_ones_before_anyone_hears_of_it()
    {
        Scene next = Scenes.Define("next", () => [new GameObject("Newcomer", new Witness("newcomer"))]);
        new GameObject(new Witness("old"), new LateMother()).Enter();
        GameObject traveller = new GameObject("Traveller").Enter();
        traveller.KeepAcrossScenes();
        Scenes.Loaded += Note;

        SceneLoad load = Scenes.Load(next.BuildIndex)!;
        Assert.That(load.IsDone, Is.False);
        Loop.Frame(0);
        Scenes.Loaded -= Note;

        Assert.That(load.IsDone);
        Assert.That(traveller.Exists());
        Assert.That(Scenes.Find("Late Child"), Is.Null);
        // Drops what the old scene did up to its end; the rest shows the order of removal, arrival
        // and the Loaded event.
        Assert.That(heard.SkipWhile(it => it != "old destroyed"),
            Is.EqualTo(["old destroyed", "newcomer created with nothing", "newcomer enabled", "loaded next"]));

        static void Note(Scene scene, SceneLoadMode mode) => heard.Add($"loaded {scene.Path}");
    }

    [Test]
    public void A_scene_that_was_prepared_is_there_already_but_only_for_the_first_who_comes()
    {
        int built = 0;
        Scene next = Scenes.Define("prepared", () => [new GameObject($"Newcomer {++built}")]);
        next.Prepare();
        next.Prepare();
        // Prepare may still be at work when it returns, so the count is polled every 10 ms for up
        // to 5 seconds. The first visit uses up the prepared objects and leaves the count at 1;
        // the second has to build anew and makes it 2.
        Assert.That(() => built, Is.EqualTo(1).After(5000, 10));

        for (int visit = 1; visit <= 2; visit++)
        {
            Scenes.Load(next.BuildIndex);
            Loop.Frame(0);
            Assert.That((Scenes.Find($"Newcomer {visit}").Exists(), built), Is.EqualTo((true, visit)));
        }
    }

    [Test]
    public void A_moved_parent_carries_its_children()
    {
        var hand = new GameObject();
        hand.transform.LocalPosition = new(0, 1, 2);
        var body = new GameObject(hand);
        // A yaw of 90 turns +z into +x, so the hand's local (0, 1, 2) becomes (2, 1, 0) and lands
        // at (12, 1, 0).
        body.transform.Place(new(10, 0, 0), Transform.Turned(90));

        Assert.That(Vector3.Distance(hand.transform.Position, new(12, 1, 0)), Is.LessThan(1e-5));

        // Letting go keeps the place and turn in the world, so the local values have to take up
        // what the parent gave.
        hand.SetParent(null);
        Assert.That(Vector3.Distance(hand.transform.Position, new(12, 1, 0)), Is.LessThan(1e-5));
        Assert.That(hand.transform.Yaw, Is.EqualTo(90).Within(1e-3));
    }
}
