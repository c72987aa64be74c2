namespace Skirmora.Tests.Engine.Animation;

public class AnimatorTests
{
    private readonly List<GameObject> scene = [];

    [TearDown]
    public void Clear()
    {
        foreach (GameObject it in scene) it.Destroy();
        scene.Clear();
        Time.Scale = 1;
        Loop.Frame(0);
    }

    [Test]
    public void Play_switches_at_once()
    {
        var controller = new AnimatorController();
        controller.State("Idle");
        controller.State("Swing", new AnimatorClip(0.6f), tag: "Attack", speed: 2);
        Animator animator = Enter(controller).animator;

        Loop.Step(0.5f);
        animator.Play("Swing");

        AnimatorStateInfo now = animator.GetState();
        Assert.That((now.Name, now.Tag, now.Length, now.NormalizedTime), Is.EqualTo(("Swing", "Attack", 0.3f, 0f)));
    }

    [Test]
    public void Every_state_is_seen_for_a_frame_however_long_the_frame()
    {
        var controller = new AnimatorController();
        AnimatorState exited = controller.State("Start"), enter = controller.State("Enter", new AnimatorClip(0.02f));
        AnimatorState entered = controller.State("Entered");
        enter.Then(entered);
        entered.Then(exited);
        (Animator animator, Witness witness) = Enter(controller);
        Loop.Frame(0.1f);

        witness.onNextFrame = () => animator.Play("Enter"); // hooks before this one have not seen it yet
        for (int i = 0; i < 4; i++) Loop.Frame(0.1f);

        Assert.That(witness.seen, Is.EqualTo(new[] { "Start", "Start", "Enter", "Entered", "Start" }));
    }

    private static readonly Action<Animator>[] switches =
    [
        it => it.SetFloat("Speed", 0.5f),
        it => it.SetInteger("Action Index", 2),
        it => it.SetTrigger("Go"),
        it => { it.SetBool("Is Free", true); it.SetInteger("Action Index", -1); },
    ];

    [Test]
    public void A_transition_opens_when_all_its_conditions_hold(
        [ValueSource(nameof(switches))] Action<Animator> switchOn)
    {
        var controller = new AnimatorController();
        var speed = controller.Float("Speed");
        var action = controller.Integer("Action Index");
        var isFree = controller.Bool("Is Free");
        var go = controller.Trigger("Go");
        AnimatorState start = controller.State("Start"), end = controller.State("End");
        start.To(end, speed > 0.4f & speed < 0.6f & !isFree);
        start.To(end, action.Is(2)).To(end, go).To(end, isFree & action < 0);
        Animator animator = Enter(controller).animator;

        animator.SetFloat("Speed", 0.7f);
        Loop.Frame(0.02f);
        Loop.Frame(0.02f);
        Assert.That(animator.GetState().Name, Is.EqualTo("Start"));

        switchOn(animator);
        Loop.Frame(0.02f);
        Assert.That(animator.GetState().Name, Is.EqualTo("End"));
    }

    [Test]
    public void A_state_that_any_state_leads_to_starts_again_for_a_trigger_but_not_for_a_switch()
    {
        var controller = new AnimatorController();
        var dead = controller.Bool("Dead");
        var hit = controller.Trigger("Hit");
        controller.State("Idle");
        AnimatorState lying = controller.State("Dead", new AnimatorClip(1));
        AnimatorState reeling = controller.State("Hit", new AnimatorClip(1));
        controller.Any.To(lying, dead).To(reeling, hit);
        Animator animator = Enter(controller).animator;

        animator.SetTrigger("Hit");
        Loop.Step(0.5f);
        Assert.That(animator.GetState().NormalizedTime, Is.GreaterThan(0.4f));
        animator.SetTrigger("Hit");
        Loop.Step(0.1f);
        Assert.That(animator.GetState().NormalizedTime, Is.LessThan(0.2f));

        animator.SetBool("Dead", true);
        Loop.Step(0.5f);
        Assert.That((animator.GetState().Name, animator.GetState().NormalizedTime > 0.4f), Is.EqualTo(("Dead", true)));
    }

    [TestCase(true)] // whoever holds the button switches on again before the animator has seen it off
    [TestCase(false)]
    public void A_clip_with_an_end_event_lasts_exactly_to_its_end(bool isStillOn)
    {
        var controller = new AnimatorController();
        var action = controller.Bool("Action Switch");
        AnimatorState idle = controller.State("Idle");
        AnimatorState swing = controller.State(
            "Swing", new AnimatorClip(0.3f).AtEnd<Witness>(it => it.heard.Add("Exit")));
        idle.To(swing, action);
        swing.To(idle, !action);
        (Animator animator, Witness witness) = Enter(controller);

        animator.SetBool("Action Switch", true);
        Loop.Step(0.1f);
        animator.SetBool("Action Switch", isStillOn);
        Loop.Step(0.15f);
        Assert.That((animator.GetState().Name, witness.heard.Count), Is.EqualTo(("Swing", 0)));

        while (witness.heard.Count == 0) Loop.Step(0.02f);
        Loop.Frame(0.02f);
        Assert.That(animator.GetState().Name, Is.EqualTo("Idle"));
    }

    [Test]
    public void Clip_events_come_in_order_once_a_round_whatever_one_of_them_throws()
    {
        var controller = new AnimatorController();
        controller.State("Walk", new AnimatorClip(0.08f, loops: true)
            .At<Witness>(0.06f, it => it.heard.Add("right"))
            .At<Witness>(0, it => it.heard.Add("left"))
            .At<Witness>(0.03f, _ => throw new InvalidOperationException("on purpose")));
        Witness witness = Enter(controller).witness;

        for (int i = 0; i < 4; i++) Loop.Frame(0.1f);

        Assert.That(string.Concat(witness.heard.Select(it => it[0])), Is.EqualTo("lrlrlrlrlrl"));
    }

    /// <summary>
    /// The owner walks, fights and is interrupted at random; a copy follows 100 ms behind. Frames are of any length, so
    /// the copy never stands where the owner stood.
    /// </summary>
    [Test]
    public void A_copy_hears_every_clip_event_of_its_owner_exactly_once([Values(1, 2, 3)] int seed)
    {
        const double delay = 0.1;
        var controller = new AnimatorController { Blend = 0.05f };
        AnimatorState walk = controller.State("Walk", Steps("walk", 0.3f, loops: true));
        AnimatorState swing = controller.State("Swing", Steps("swing", 0.2f).AtEnd<Witness>(it => it.heard.Add("Exit")));
        swing.Then(walk);
        controller.State("Run", Steps("run", 0.11f, loops: true));
        var sent = new Queue<(AnimatorEntry entry, double start)>();
        (Animator owner, Witness original) =
            Enter(controller, it => it.Entered += entry => sent.Enqueue((entry, Time.Now - entry.Ago)));
        (Animator copy, Witness echo) = Enter(controller, it => it.IsCopy = true);

        string[] states = ["Walk", "Run", "Swing"];
        var random = new Random(seed);
        for (int frame = 0; frame < 3000; frame++)
        {
            original.onNextFrame = () =>
            {
                if (frame < 2900 && random.Next(12) == 0) owner.Play(states[random.Next(states.Length)]);
                while (sent.TryPeek(out var next) && next.start + delay <= Time.Now)
                    copy.Replay(sent.Dequeue().entry, (float)(Time.Now - delay - next.start));
            };
            Loop.Frame(0.004f + random.NextSingle() * 0.05f);
        }

        Assert.That(echo.heard, Has.Count.GreaterThan(1000));
        Assert.That(echo.heard, Is.EqualTo(original.heard.Take(echo.heard.Count)));
        Assert.That(original.heard.Count - echo.heard.Count, Is.LessThan(6));

        static AnimatorClip Steps(string name, float length, bool loops = false) =>
            new AnimatorClip(length, loops)
                .At<Witness>(0, it => it.heard.Add(name + " 0"))
                .At<Witness>(length * 0.4f, it => it.heard.Add(name + " 1"))
                .At<Witness>(length * 0.9f, it => it.heard.Add(name + " 2"));
    }

    [Test]
    public void Who_joins_late_hears_only_what_is_still_to_come()
    {
        var controller = new AnimatorController();
        controller.State("Idle");
        controller.State("Swing", new AnimatorClip(1)
            .At<Witness>(0.2f, it => it.heard.Add("Hit"))
            .At<Witness>(0.8f, it => it.heard.Add("Hit_Second")));
        (Animator animator, Witness witness) = Enter(controller);
        animator.IsCopy = true;

        animator.Replay(new AnimatorEntry(Layer: 0, State: 1, Blend: 0, LeftAt: 1), age: 0.5f, isUnderWay: true);
        Loop.Step(0.4f);

        Assert.That(witness.heard, Is.EqualTo(new[] { "Hit_Second" }));
    }

    [Test]
    public void Whoever_hands_a_figure_over_still_hears_it_walk()
    {
        var controller = new AnimatorController();
        controller.State("Walk", new AnimatorClip(.5f, loops: true).At<Witness>(.2f, it => it.heard.Add("step")));
        (Animator animator, Witness witness) = Enter(controller);
        Loop.Step(1);
        animator.IsCopy = true;
        Loop.Step(1);
        Assert.That(witness.heard, Has.Count.EqualTo(4));
    }

    [Test]
    public void Motion_carries_the_object_the_way_it_looks_unless_somebody_takes_over()
    {
        var controller = new AnimatorController();
        var pace = controller.Float("WalkSpeed Factor", 1);
        controller.State("Walk", new AnimatorClip(0.5f, loops: true) { Travel = new(0, 0, 1) }, factor: pace);
        Animator animator = Enter(controller).animator;
        animator.transform.Yaw = 90;
        animator.SetFloat("WalkSpeed Factor", 1.5f);

        Loop.Step(2);
        Assert.That(Vector3.Distance(animator.transform.Position, new(6, 0, 0)), Is.LessThan(0.01f));

        float covered = 0;
        animator.MoveInstead = () => covered += animator.DeltaPosition.X;
        Loop.Step(1);
        Assert.That(animator.transform.Position.X, Is.EqualTo(6).Within(0.01f));
        Assert.That(covered, Is.EqualTo(3).Within(0.01f));
    }

    [Test]
    public void Values_follow_their_keys_and_blend_over_from_where_they_are()
    {
        var alpha = new AnimatedValue<Witness, float>((it, value) => it.alpha = value);
        var isShown = new AnimatedValue<Witness, bool>((it, value) => it.isShown = value);
        var controller = new AnimatorController();
        controller.State("Enter", new AnimatorClip(1).Animate(alpha, (0, 0), (1, 1)).Animate(isShown, (0, true)));
        controller.State(
            "Exit", new AnimatorClip(1).Animate(alpha, (0, 1), (1, 0)).Animate(isShown, (0, true), (1, false)));
        (Animator animator, Witness witness) = Enter(controller);
        Assert.That(witness.isShown, "before the first frame");

        Loop.Step(0.2f);
        Assert.That(witness.alpha, Is.EqualTo(0.2f).Within(0.02f));

        animator.CrossFade("Exit", 0.5f);
        Assert.That(witness.alpha, Is.EqualTo(0.2f).Within(0.02f));
        Loop.Step(1.1f);
        Assert.That((witness.alpha, witness.isShown), Is.EqualTo((0f, false)));
    }

    [Test]
    public void Behaviours_hear_of_states_and_of_the_layer()
    {
        var controller = new AnimatorController();
        AnimatorState a = controller.State("A", new AnimatorClip(0.1f)), b = controller.State("B");
        List<string> heard = [];
        controller.Layers[0].Runs(() => new Listener(heard, "layer"));
        b.Runs(() => new Listener(heard, "B"));
        a.Then(b);
        Animator animator = Enter(controller).animator;

        while (animator.GetState().Name == "A") Loop.Frame(0.05f);
        animator.gameObject.SetActive(false);

        string[] expected =
        [
            "layer starts", "layer enters", "layer exits",
            "layer enters", "B enters", "layer exits", "B exits", "layer ends",
        ];
        Assert.That(heard, Is.EqualTo(expected));
    }

    [Test]
    public void A_new_start_forgets_states_and_triggers_but_keeps_what_the_game_has_set()
    {
        var controller = new AnimatorController();
        controller.Bool("IsVisible");
        controller.Trigger("Ping");
        controller.State("Idle").To(controller.State("Pinged"), controller.Trigger("Ping again"));
        Animator animator = Enter(controller).animator;

        animator.SetBool("IsVisible", true);
        animator.SetTrigger("Ping again");
        animator.Play("Pinged");
        animator.gameObject.SetActive(false);
        animator.gameObject.SetActive(true);
        Loop.Step(0.1f);
        Assert.That((animator.GetState().Name, animator.GetBool("IsVisible")), Is.EqualTo(("Idle", true)));

        animator.Rebind();
        Assert.That(animator.GetBool("IsVisible"), Is.False);
    }

    [Test]
    public void Menus_move_while_the_game_stands_still()
    {
        var controller = new AnimatorController();
        controller.State("Enter", new AnimatorClip(0.2f));
        Animator game = Enter(controller).animator, menu = Enter(controller).animator;
        menu.IsUnscaled = true;

        Time.Scale = 0;
        Loop.Step(0.5f);

        Assert.That((game.GetState().NormalizedTime, menu.GetState().NormalizedTime), Is.EqualTo((0f, 1f)));
    }

    [Test]
    public void A_steady_frame_allocates_nothing()
    {
        var alpha = new AnimatedValue<Witness, float>((it, value) => it.alpha = value);
        var controller = new AnimatorController { Blend = 0.12f };
        var speed = controller.Float("Speed");
        AnimatorClip clip = new AnimatorClip(0.4f, loops: true) { Travel = new(0, 0, 0.1f) }
            .At<Witness>(0.1f, it => it.steps++).Animate(alpha, (0, 0), (0.4f, 1));
        AnimatorState walk = controller.State("Walk", clip), run = controller.State("Run", clip);
        walk.To(run, speed > 1);
        run.To(walk, speed < 1);
        Animator animator = Enter(controller).animator;
        Run(30);

        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(300);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);

        void Run(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                animator.SetFloat("Speed", i / 10 % 2 * 2);
                Loop.Frame(0.02f);
            }
        }
    }

    private (Animator animator, Witness witness) Enter(AnimatorController controller, Action<Animator>? prepare = null)
    {
        var animator = new Animator { Controller = controller };
        prepare?.Invoke(animator);
        var witness = new Witness { animator = animator };
        scene.Add(new GameObject("Actor", animator, witness).Enter());
        return (animator, witness);
    }

    private sealed class Witness : Component
    {
        public required Animator animator;
        public readonly List<string> heard = [], seen = [];
        public Action? onNextFrame;
        public float alpha;
        public bool isShown;
        public int steps;

        protected override void OnFrame()
        {
            if (seen.Count < 10) seen.Add(animator.GetState().Name);
            onNextFrame?.Invoke();
            onNextFrame = null;
        }
    }

    private sealed class Listener(List<string> heard, string name) : StateBehaviour
    {
        public override void OnEnter(Animator animator) => heard.Add(name + " enters");

        public override void OnExit(Animator animator) => heard.Add(name + " exits");

        public override void OnLayerStart(Animator animator) => heard.Add(name + " starts");

        public override void OnLayerEnd(Animator animator) => heard.Add(name + " ends");
    }
}
