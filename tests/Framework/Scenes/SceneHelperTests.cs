using Quillmark;

namespace Skirmora.Tests.Framework;

public class SceneHelperTests
{
    private sealed class Note : Component
    {
        public string text = "";
    }

    private sealed class Notes : AbstractGameObjectPool<Note, string>
    {
        private static readonly Template blank = new("Note", () => new GameObject(new Note()));

        public override int Count => 2;

        public override GameObject Container => gameObject;

        protected override Note Allocate() => Instantiate(blank);

        protected override Template GetPrefab(string id, string data) => blank;

        protected override void OnGet(Note item, string id, string data) => item.text = data;

        protected override void OnRecycle(Note item) => item.text = "";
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
        Assert.Throws<ArgumentException>(() => pool.Get("first", "again"));

        pool.Recycle(first);
        Assert.That((pool.Exists("first"), first.text, first.gameObject.IsActive), Is.EqualTo((false, "", false)));

        Note[] next = [pool.Get("a", ""), pool.Get("b", ""), pool.Get("c", "")];
        Assert.That(next[1], Is.SameAs(first));
        Assert.That(pool.gameObject.Children, Has.Count.EqualTo(3), "a refused request costs no item");

        pool.EnqueueLazyDisposeItem(next[0]);
        pool.FlushLazyDisposeItems();
        Assert.That(pool.Exists("a"), Is.False);
    }

    private sealed class Bell(MonoLifecycle moments) : AbstractMonoLifecycleInvoker
    {
        public int rings;

        public override MonoLifecycle MonoEventName => moments;

        public override void Invoke(GameObject invoker, GameObject entryPoint) => rings++;
    }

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
}
