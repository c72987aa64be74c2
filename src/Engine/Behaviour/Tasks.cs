namespace Skirmora.Engine;

/// <summary>A question that a tree asks.</summary>
public abstract class ConditionTask : BehaviourNode
{
    protected abstract bool Check();

    private protected sealed override BehaviourStatus OnTick() =>
        Check() ? BehaviourStatus.Success : BehaviourStatus.Failure;
}

/// <summary>A question about somebody: the nearest such component on the tree's object or above it.</summary>
public abstract class ConditionTask<TAgent> : ConditionTask where TAgent : class
{
    protected TAgent agent => field ??= Tree.FindAgent<TAgent>();
}

/// <summary>Something to do, at once or over many ticks.</summary>
public abstract class ActionTask : BehaviourNode
{
    private bool isUnderWay;

    protected virtual void OnStart() { }

    /// <summary>Every tick, the first one included, until the answer is no longer Running.</summary>
    protected abstract BehaviourStatus OnUpdate();

    /// <summary>
    /// Once for every start: when it has ended, when the tree goes another way, and when the tree pauses. After a pause
    /// the action starts again.
    /// </summary>
    protected virtual void OnStop() { }

    private protected sealed override BehaviourStatus OnTick()
    {
        if (!isUnderWay)
        {
            isUnderWay = true;
            OnStart();
        }
        BehaviourStatus status = OnUpdate();
        if (status != BehaviourStatus.Running) Pause();
        return status;
    }

    private protected sealed override void OnReset() => Pause();

    internal sealed override void Pause()
    {
        if (!isUnderWay) return;
        isUnderWay = false;
        try { OnStop(); }
        catch (Exception error) { Log.Exception(error, Tree); }
    }
}

/// <summary>Something that somebody does: the nearest such component on the tree's object or above it.</summary>
public abstract class ActionTask<TAgent> : ActionTask where TAgent : class
{
    protected TAgent agent => field ??= Tree.FindAgent<TAgent>();
}

public sealed class Wait : ActionTask
{
    public required Variable<float> seconds;

    /// <summary>Above 0, it takes up to so many more, a different time each time.</summary>
    public float more;

    private double end;

    protected override void OnStart() => end = Time.Now + seconds.Value + Luck.Random.NextSingle() * more;

    protected override BehaviourStatus OnUpdate() => Time.Now < end ? BehaviourStatus.Running : BehaviourStatus.Success;
}
