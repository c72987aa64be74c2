using System.Diagnostics;

namespace Skirmora.Bench;

/// <summary>
/// Two dozen characters cross an arena: each with an animator for its steps and one for its looks, and three routines.
/// </summary>
internal static class AnimationBench
{
    private const int Count = 24;

    private sealed class Walker : Component
    {
        public int steps;
        public float alpha;

        protected override void OnEnable()
        {
            for (int i = 0; i < 3; i++) StartRoutine(Think());
        }

        private IEnumerator Think()
        {
            var pause = new Seconds(0.5f);
            while (true) yield return pause;
        }
    }

    /// <summary>What the two animators of a walker do, written out by hand.</summary>
    private sealed class ByHand(Walker walker)
    {
        private float time;
        private bool hasStepped;

        public void Tick(float seconds)
        {
            time += seconds;
            if (!hasStepped && time >= 0.2f)
            {
                walker.steps++;
                hasStepped = true;
            }
            if (time >= 0.4f)
            {
                time -= 0.4f;
                hasStepped = false;
            }
            walker.alpha = float.Lerp(0, 1, time / 0.4f);
            walker.transform.Position += System.Numerics.Vector3.Transform(
                new(0, 0, seconds), walker.transform.Rotation);
        }
    }

    public static void Run()
    {
        List<GameObject> walkers = [.. Enumerable.Range(0, Count).Select(_ => Enter())];
        Loop.Step(10);

        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        Loop.Step(180);
        Console.WriteLine(
            $"{Count} walkers for three minutes: {Stopwatch.GetElapsedTime(start).TotalSeconds:0.00} s,"
            + $" {(GC.GetAllocatedBytesForCurrentThread() - bytes) / 10800} bytes a frame");

        List<ByHand> byHand = [.. walkers.Select(it => new ByHand(it.Need<Walker>()))];
        Measure.Compare(
            $"a frame of {Count} walkers with their routines", () => Loop.Frame(0.016f),
            "the same steps written by hand", () =>
            {
                foreach (ByHand it in byHand) it.Tick(0.016f);
            });

        foreach (GameObject walker in walkers) walker.Destroy();
        Loop.Frame(0);
    }

    private static GameObject Enter()
    {
        var body = new AnimatorController { Blend = 0.12f };
        FloatParameter speed = body.Float("Speed", 1), pace = body.Float("WalkSpeed Factor", 1);
        IntegerParameter state = body.Integer("State Index");
        AnimatorState idle = body.State("Idle", new AnimatorClip(1, loops: true));
        AnimatorState walk = body.State(
            "Walk", new AnimatorClip(0.4f, loops: true) { Travel = new(0, 0, 0.4f) }.At<Walker>(0.2f, it => it.steps++),
            factor: pace);
        body.Any.To(body.State("Dead", new AnimatorClip(1)), state.Is(1));
        idle.To(walk, speed > 0.1f);
        walk.To(idle, speed < 0.1f);

        var looks = new AnimatorController();
        var alpha = new AnimatedValue<Walker, float>((it, value) => it.alpha = value);
        looks.State("Seen", new AnimatorClip(0.4f, loops: true).Animate(alpha, (0, 0), (0.4f, 1)));

        return new GameObject(
            new Walker(), new Animator { Controller = body }, new Animator { Controller = looks }).Enter();
    }
}
