namespace Skirmora.Engine;

/// <summary>
/// Changes how its one child runs: tick it, read its <see cref="BehaviourNode.Status"/>, reset it for another round.
/// </summary>
public abstract class Decorator(BehaviourNode? child) : BehaviourNode(child is null ? [] : [child])
{
    private protected sealed override BehaviourStatus OnTick() =>
        child is null ? BehaviourStatus.Optional : OnTick(child);

    private protected sealed override void OnReset() => OnStop();

    protected abstract BehaviourStatus OnTick(BehaviourNode child);

    /// <summary>The tree begins anew or went another way.</summary>
    protected virtual void OnStop() { }
}

/// <summary>Turns success into failure and failure into success.</summary>
public sealed class Not(BehaviourNode child) : Decorator(child)
{
    protected override BehaviourStatus OnTick(BehaviourNode child) => child.Tick() switch
    {
        BehaviourStatus.Success => BehaviourStatus.Failure,
        BehaviourStatus.Failure => BehaviourStatus.Success,
        var other => other,
    };
}

/// <summary>Its parent goes on, however it ends.</summary>
public sealed class Attempt(BehaviourNode child) : Decorator(child)
{
    protected override BehaviourStatus OnTick(BehaviourNode child) =>
        child.Tick() == BehaviourStatus.Running ? BehaviourStatus.Running : BehaviourStatus.Optional;
}

/// <summary>Starts its child again whenever it ends, one round a tick.</summary>
public sealed class Repeat(BehaviourNode child) : Decorator(child)
{
    /// <summary>The result that ends it; without one it goes on for ever.</summary>
    public BehaviourStatus? Until { get; init; }

    protected override BehaviourStatus OnTick(BehaviourNode child) =>
        child.Tick() == Until ? child.Status : BehaviourStatus.Running;
}
