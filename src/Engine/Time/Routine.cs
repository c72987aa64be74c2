namespace Skirmora.Engine;

/// <summary>Yield it to wait for game time. One object may serve any number of waits and routines.</summary>
public sealed record Seconds(float Duration);

/// <summary>Yield it to go on while the condition no longer holds.</summary>
public sealed record While(Func<bool> Condition);

/// <summary>Yield it to go on after the next physics step.</summary>
public sealed class PhysicsStep
{
    public static readonly PhysicsStep Next = new();
}

/// <summary>
/// Steps that take time: yield null for the next frame, a wait, or another routine. It ends with its component, and
/// its finally blocks run then too.
/// </summary>
public sealed class Routine
{
    private readonly Component owner;
    private readonly Stack<IEnumerator> steps = new();
    private object? wait;
    private double waited;
    private bool isRunning;

    internal Routine(Component owner, IEnumerator steps)
    {
        this.owner = owner;
        this.steps.Push(steps);
    }

    public bool IsDone { get; private set; }

    internal bool IsAfterPhysics => wait is PhysicsStep;

    public void Stop()
    {
        IsDone = true;
        if (isRunning) return; // a step that ends its own routine comes to its end first
        while (steps.TryPop(out IEnumerator? step))
            try { (step as IDisposable)?.Dispose(); }
            catch (Exception error) { Log.Exception(error, owner); }
    }

    internal void Tick(float seconds)
    {
        if (!IsDone && !IsWaiting(seconds)) Advance();
    }

    private bool IsWaiting(float seconds)
    {
        switch (wait)
        {
            case Seconds pause:
                waited += seconds;
                return waited < pause.Duration;
            case While { Condition: var condition }:
                try { return condition(); }
                catch (Exception error) { Log.Exception(error, owner); Stop(); return true; }
            case Routine other:
                return !other.IsDone;
            default:
                return false;
        }
    }

    /// <summary>Runs to the next wait. A nested routine that is already over costs no frame.</summary>
    internal void Advance()
    {
        isRunning = true;
        try
        {
            wait = RunToWait();
            waited = 0;
        }
        catch (Exception error)
        {
            Log.Exception(error, owner);
            IsDone = true;
        }
        isRunning = false;
        if (IsDone) Stop();
    }

    private object? RunToWait()
    {
        while (!IsDone && steps.TryPeek(out IEnumerator? step))
            if (!step.MoveNext())
            {
                steps.Pop();
                (step as IDisposable)?.Dispose();
            }
            else if (step.Current is IEnumerator nested) steps.Push(nested);
            else if (step.Current is not Routine { IsDone: true }) return step.Current;
        IsDone = true;
        return null;
    }
}

/// <summary>The routines of one component.</summary>
internal sealed class RoutineList(Component owner)
{
    private readonly List<Routine> running = [];

    public Routine Start(IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (!owner.CanRunRoutines)
        {
            Log.Error("A routine can't start on a component that is switched off.", owner);
            routine.Stop();
            return routine;
        }

        running.RemoveAll(static it => it.IsDone);
        running.Add(routine);
        Scheduler.Add(routine);
        routine.Advance();
        return routine;
    }

    public void StopAll()
    {
        for (int i = running.Count - 1; i >= 0; i--) running[i].Stop();
        running.Clear();
    }
}

/// <summary>All running routines, in the order in which they started.</summary>
internal static class Scheduler
{
    private static readonly List<Routine> running = [];

    public static void Add(Routine it) => running.Add(it);

    public static void RunFrame() => Run(afterPhysics: false, Time.Delta);

    public static void RunPhysicsStep() => Run(afterPhysics: true, Time.PhysicsStep);

    private static void Run(bool afterPhysics, float seconds)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
            if (running[i].IsAfterPhysics == afterPhysics) running[i].Tick(seconds);
        running.RemoveAll(static it => it.IsDone);
    }
}
