/*
 * Runs the scene helpers against live objects: pooling, invokers, instantiation, directions,
 * delayed collection, cached look-ups and switching children on. The tests build their objects in
 * code and move time only through Loop.Frame, so waking, starting and timed work happen at known
 * points. Notes and Bell make protected hooks visible by writing to fields that the tests read.
 * Nothing is removed afterwards, so the assertions look at what a test itself has made and not at
 * the whole scene.
 */
using Quillmark;

namespace Skirmora.Tests.Framework;

public class SceneHelperTests
{
    private sealed class Note : Component
    {
        public string text = "";
    }

    /// <summary>
    /// Lends out Notes that come from one template, whatever the id. The text is set on lending and
    /// cleared on return, so a test can tell from it which hook has run.
    /// </summary>
    private sealed class Notes : AbstractGameObjectPool<Note, string>
    {
        private static readonly Template blank = new("Note", () => new GameObject(new Note()));

        /// <summary>
        /// So many spare items stand ready, switched off, after the first frame; further ones are
        /// made on demand.
        /// </summary>
        public override int Count => 2;

        public override GameObject Container => gameObject;

        protected override Note Allocate() => Instantiate(blank);

        protected override Template GetPrefab(string id, string data) => blank;

        protected override void OnGet(Note item, string id, string data) => item.text = data;

        protected override void OnRecycle(Note item) => item.text = "";

        /// <summary>
        /// OnQuit is protected, and a test cannot end the game to have it called.
        /// </summary>
        public void Quit() => OnQuit();
    }

    [Test]
    public void A_pool_lends_out_and_forgets_what_came_back()
    {
        var pool = new Notes();
        new GameObject(pool).Enter();
        Loop.Frame(0);
        Assert.That(pool.gameObject.Children.Select(it => it.IsActive), Is.EqualTo([false, false]));

        Note first = pool.Get("first", "hello");
        Assert.That((first.text, first.gameObject.IsActive), Is.EqualTo(("hello", true)));
        // An id is taken until its item returns. The refusal must come before an item is drawn,
        // which the count of three further down proves.
        Assert.Throws<ArgumentException>(() => pool.Get("first", "again"));

        pool.Recycle(first);
        Assert.That((pool.Exists("first"), first.text, first.gameObject.IsActive), Is.EqualTo((false, "", false)));

        // Spare items go out in the order they came in. The other one now waits in front of the
        // returned one, so a gets that, b gets first, and c finds none left and is allocated.
        Note[] next = [pool.Get("a", ""), pool.Get("b", ""), pool.Get("c", "")];
        Assert.That(next[1], Is.SameAs(first));
        Assert.That(pool.gameObject.Children, Has.Count.EqualTo(3), "a refused request costs no item");

        pool.Recycle(next[2]);
        pool.Recycle(next[2]);
        // Only next[2] is spare here. Were it queued twice, d and e would share one Note.
        Assert.That(pool.Get("d", ""), Is.Not.SameAs(pool.Get("e", "")), "it came back once, however often somebody says so");

        // The item is returned while it already waits to be disposed of. The flush gets rid of it,
        // and the second return must not bring it back into the queue.
        pool.EnqueueLazyDisposeItem(next[0]);
        pool.Recycle(next[0]);
        pool.FlushLazyDisposeItems();
        pool.Recycle(next[0]);
        Assert.That(pool.Exists("a"), Is.False);

        // The oldest spare goes out first, so a next[0] left in the queue would come back here
        // instead of spare.
        Note spare = new GameObject(new Note()).Enter().Need<Note>();
        pool.Recycle(spare);
        Assert.That(pool.Get("f", ""), Is.SameAs(spare), "it takes what it has never lent out, but nothing that it has thrown away");
    }

    private sealed class Bell(MonoLifecycle moments) : AbstractMonoLifecycleInvoker
    {
        public int rings;

        public override MonoLifecycle MonoEventName => moments;

        public override void Invoke(GameObject invoker, GameObject entryPoint) => rings++;
    }

    /// <summary>
    /// The four counts are taken after entering, after each of two frames, and after switching off
    /// and on. With OnEnable the enabling on entry is held back to the first frame, giving 0 and
    /// then 1, and the later one gives 2. Combined with Start, that first frame still counts once
    /// and not twice.
    /// </summary>
    [TestCase(MonoLifecycle.OnEnable, "0 1 1 2")] // the first enable counts when everything has started
    [TestCase(MonoLifecycle.OnEnable | MonoLifecycle.Start, "0 1 1 2")]
    [TestCase(MonoLifecycle.Awake | MonoLifecycle.Update, "1 2 3 3")]
    [TestCase(MonoLifecycle.OnDisable, "0 0 0 1")]
    public void An_invoker_acts_at_its_moments(MonoLifecycle moments, string rings)
    {
        var bell = new Bell(moments);
        List<int> counts = [];
        new GameObject(bell).Enter();
        counts.Add(bell.rings);
        Loop.Frame(0);
        counts.Add(bell.rings);
        Loop.Frame(0);
        counts.Add(bell.rings);
        bell.Enabled = false;
        bell.Enabled = true;
        counts.Add(bell.rings);

        Assert.That(string.Join(' ', counts), Is.EqualTo(rings));
    }

    [Test]
    public void While_the_game_ends_a_pool_leaves_its_items_alone()
    {
        var pool = new Notes();
        new GameObject(pool).Enter();
        Note note = pool.Get("note", "hello");
        // From here on a return only drops the id. It neither runs OnRecycle nor switches the item
        // off, so the text stays and the item remains active.
        pool.Quit();
        pool.Recycle("note");

        Assert.That((pool.Exists("note"), note.text, note.gameObject.IsActive), Is.EqualTo((false, "hello", true)));
    }

    /// <summary>
    /// A layer of -1 takes the parent's 7, and 3 is used as it is. 40 is not accepted as a layer
    /// and leaves the template's own 9.
    /// </summary>
    [TestCase(-1, 7)]
    [TestCase(3, 3)]
    [TestCase(40, 9)]
    public void A_child_begins_in_the_place_of_its_parent(int layer, int result)
    {
        var template =
            new Template($"Child{layer}", () => new GameObject(new Note()) { Layer = 9, transform = { LocalPosition = new(1, 2, 3) } });
        GameObject parent = new GameObject() { Layer = 7, transform = { LocalPosition = new(5, 0, 0) } }.Enter();
        GameObject child = parent.InstantiateChild(template, layer);

        // The template's own place (1, 2, 3) is dropped for the parent's origin.
        Assert.That((child.transform.Position, child.Layer, child.IsActive), Is.EqualTo((new Vector3(5, 0, 0), result, true)));
        Assert.That(parent.InstantiateChild().Layer, Is.EqualTo(7));
        // AddChild keeps the place in the world instead: the new object lies at zero and not at
        // the parent's 5.
        Assert.That(parent.AddChild("far").transform.Position, Is.EqualTo(Vector3.Zero));
        Assert.That(parent.Children, Has.Count.EqualTo(3));
    }

    /// <summary>
    /// The copy's 1 is read as a place in the world, giving 1, or as one inside the parent at 5,
    /// giving 6.
    /// </summary>
    [TestCase(true, 1)]
    [TestCase(false, 6)]
    public void A_copy_keeps_its_place_in_the_world_or_takes_one_in_its_parent(bool inWorld, int x)
    {
        GameObject parent = new GameObject() { transform = { LocalPosition = new(5, 0, 0) } }.Enter();
        new InstantiateThis
        {
            prefab = new($"Copy{x}", () => new GameObject { transform = { LocalPosition = new(1, 0, 0) } }),
            parent = parent, instantiateInWorldSpace = inWorld,
        }.Invoke(parent, parent);
        Assert.That(parent.Children[0].transform.Position.X, Is.EqualTo(x));
    }

    /// <summary>
    /// The angle has no sign, so (-3, -1) gives 108.4 and not its negative. The direction is the
    /// axis with the larger part: -x for (-3, -1), -z for (1, -3), and no distance at all counts as
    /// ahead. The last three values are the x, y and z expected.
    /// </summary>
    [TestCase(0, 0, 0, 0, 0, 1)]
    [TestCase(0, 3, 0, 0, 0, 1)]
    [TestCase(3, 0, 90, 1, 0, 0)]
    [TestCase(-3, -1, 108.4f, -1, 0, 0)]
    [TestCase(1, -3, 161.6f, 0, 0, -1)]
    public void Places_lie_ahead_behind_or_beside(float x, float z, float angle, int left, int up, int ahead)
    {
        Transform it = new GameObject().transform;
        Assert.That(it.RelevantForwardAngle(new Vector3(x, 0, z)), Is.EqualTo(angle).Within(.1));
        Assert.That(it.RelevantDirection(new(x, 0, z)), Is.EqualTo(new Vector3(left, up, ahead)));
    }

    /// <summary>
    /// Two frames of .004 make .008 and are too few, a third makes .012 and is enough. With .02 one
    /// frame suffices, but Enqueue must not collect at once, or passed would be 0.
    /// </summary>
    [TestCase(.02f, 1)]
    [TestCase(.004f, 3)]
    public void A_collector_waits_a_moment_and_at_least_for_the_next_frame(float frame, int frames)
    {
        Loop.Frame(frame);
        int passed = 0;
        bool isCollected = false;
        GameObjectLazyCollector.Instance.Enqueue(new(), _ => isCollected = true);
        while (!isCollected)
        {
            Loop.Frame(frame);
            passed++;
        }
        Assert.That(passed, Is.EqualTo(frames));
    }

    [Test]
    public void Look_ups_remember_also_that_there_was_nothing()
    {
        var it = new GameObject();
        Note? cache = null;
        bool flag = false;
        // The first search sets the flag although it finds nothing, so the Note added afterwards
        // stays unseen as long as the caller keeps that flag.
        Assert.That(it.GetComponentCache(ref cache, ref flag), Is.Null);
        it.Add(new Note());
        Assert.That(it.GetComponentCache(ref cache, ref flag), Is.Null);
    }

    [Test]
    public void Children_that_wake_may_bring_others()
    {
        var sleeper = new GameObject(new Bringer());
        sleeper.SetActive(false);
        GameObject parent = new GameObject(sleeper, new GameObject()).Enter();

        // Waking the sleeper adds a sibling while the parent's children are being walked through.
        // That must neither throw nor lose anything: two and one make three.
        parent.SetActiveChildren(true);
        Assert.That(parent.Children, Has.Count.EqualTo(3));
    }

    [Test]
    public void A_child_of_chance_remains_however_often_its_parent_is_switched_on_in_a_frame()
    {
        GameObject parent = new GameObject(
            new PickRandomChild(), new GameObject(), new GameObject(), new GameObject(), new GameObject()).Enter();
        // If each switching on chose anew within the frame, different children could win and be
        // thrown out in turn. Exactly one must remain, and it must be active.
        for (int i = 0; i < 20; i++)
        {
            parent.SetActive(false);
            parent.SetActive(true);
        }
        Loop.Frame(0);

        Assert.That(parent.Children.Select(it => it.IsActive), Is.EqualTo([true]));
    }

    private sealed class Bringer : Component
    {
        protected override void OnEnable() => new GameObject().Enter(gameObject.Parent);
    }
}
