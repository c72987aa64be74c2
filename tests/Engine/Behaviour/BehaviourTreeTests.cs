using static Skirmora.Engine.BehaviourStatus;

namespace Skirmora.Tests.Engine.Behaviour;

public class BehaviourTreeTests
{
    private readonly List<string> log = [];
    private GameObject? bot;

    [SetUp]
    public void Forget() => log.Clear();

    [TearDown]
    public void Clear()
    {
        bot?.Destroy();
        Loop.Frame(0);
    }

    private static readonly TestCaseData[] results =
    [
        new(new Sequence(Ends(Success), Ends(Failure), Ends(Success)), Failure),
        new(new Sequence(Ends(Success), Ends(Optional), Ends(Success)), Success),
        new(new Selector(Ends(Failure), Ends(Optional), Ends(Success)), Success),
        new(new Selector(Ends(Failure), Ends(Optional)), Failure),
        new(new Sequence(Ends(Success), Ends(Running), Ends(Failure)), Running),
        new(new Sequence(new Attempt(Ends(Failure)), new Not(Ends(Failure))), Success),
        new(new Together(Ends(Success), Ends(Running)), Running),
        new(new Together(Ends(Running), Ends(Failure)), Failure),
        new(new Together(Ends(Running), Ends(Success)) { IsRace = true }, Success),
        new(new RandomChoice((0, Ends(Failure)), (1, Ends(Success)), (0, Ends(Failure))), Success),
        new(new Repeat(Ends(Failure)), Running),
        new(new Repeat(Ends(Failure)) { Until = Failure }, Failure),
        new(new Sequence(new Breaks()), Failure),
    ];

    [TestCaseSource(nameof(results))]
    public void Nodes_combine_the_results_of_their_children(BehaviourNode node, BehaviourStatus result) =>
        Assert.That(Tick(node), Is.EqualTo(result));

    [Test]
    public void A_sequence_goes_on_where_it_was()
    {
        BehaviourTree tree = Grow(_ => new Sequence(Does("aim", 1), Does("draw", 2), Does("shoot", 1)));
        for (int i = 0; i < 3; i++) tree.Tick();

        Assert.That(string.Join(' ', log), Is.EqualTo("+aim -aim +draw -draw +shoot -shoot +aim -aim +draw"));
    }

    [Test]
    public void What_is_more_important_breaks_off_what_runs()
    {
        var danger = new Variable<bool>(false);
        BehaviourTree tree = Grow(_ => new Selector(
            new Sequence(new Holds { value = danger }, Does("flee", 9)),
            Does("graze", 9))
        {
            IsWatchful = true,
        });
        tree.Tick();
        danger.Value = true;
        tree.Tick();
        danger.Value = false; // a sequence that isn't watchful itself ends what it began
        tree.Tick();

        Assert.That(string.Join(' ', log), Is.EqualTo("+graze +flee -graze"));
    }

    [Test]
    public void A_paused_action_stops_and_starts_again_at_its_place()
    {
        BehaviourTree tree = Grow(_ => new Sequence(Does("aim", 1), Does("seek", 9)));
        tree.Tick();
        tree.Pause();
        tree.Tick();
        tree.gameObject.SetActive(false);

        Assert.That(string.Join(' ', log), Is.EqualTo("+aim -aim +seek -seek +seek -seek"));
    }

    [Test]
    public void Named_variables_connect_the_game_with_a_tree_and_plain_values_belong_to_it_alone()
    {
        var graph = new BehaviourGraph("Patience", it => new Sequence(
            new Wait { seconds = it.Variable("Interval", 0.1f) },
            new Wait { seconds = 0.1f }));
        var calm = new BehaviourTree { graph = graph, isPlayedOnce = true };
        var hasty = new BehaviourTree { graph = graph, isPlayedOnce = true };
        calm.Blackboard.Set("Interval", 5f);
        bot = new GameObject(calm, hasty).Enter();

        Loop.Step(0.5f);

        Assert.That((calm.Status, hasty.Status), Is.EqualTo((Running, Success)));
        Assert.That(() => hasty.Blackboard.Get<string>("Interval"), Throws.ArgumentException);
    }

    [Test]
    public void Ticking_allocates_nothing()
    {
        BehaviourTree tree = Grow(it => new Selector(
            new Sequence(new Holds { value = it.Variable<bool>("Never") }, Ends(Success)),
            new RandomChoice((1, new Sequence(new Wait { seconds = 0.05f }, Ends(Failure))), (1, new Together(Ends(Success)))))
        {
            IsWatchful = true,
        });
        for (int i = 0; i < 30; i++) tree.Tick();

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 300; i++) tree.Tick();
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private BehaviourStatus Tick(BehaviourNode node)
    {
        BehaviourTree tree = Grow(_ => node);
        tree.Tick();
        return tree.Status;
    }

    private BehaviourTree Grow(Func<Blackboard, BehaviourNode> build)
    {
        var tree = new BehaviourTree
        {
            graph = new BehaviourGraph(TestContext.CurrentContext.Test.ID, build),
            isTickedByHand = true,
        };
        bot = new GameObject("Bot", tree).Enter();
        return tree;
    }

    private Act Does(string name, int ticks) => new() { log = log, name = name, ticks = ticks };

    private static Result Ends(BehaviourStatus status) => new() { status = status };

    private sealed class Result : ActionTask
    {
        public required BehaviourStatus status;

        protected override BehaviourStatus OnUpdate() => status;
    }

    private sealed class Breaks : ActionTask
    {
        protected override BehaviourStatus OnUpdate() => throw new InvalidOperationException("on purpose");
    }

    private sealed class Holds : ConditionTask
    {
        public required Variable<bool> value;

        protected override bool Check() => value.Value;
    }

    private sealed class Act : ActionTask
    {
        public required List<string> log;
        public required string name;
        public required int ticks;
        private int left;

        protected override void OnStart()
        {
            left = ticks;
            log.Add("+" + name);
        }

        protected override BehaviourStatus OnUpdate() => --left > 0 ? Running : Success;

        protected override void OnStop() => log.Add("-" + name);
    }
}
