namespace Skirmora.Engine;

public enum BehaviourStatus
{
    /// <summary>Not begun, or reset.</summary>
    Resting,
    Running,
    Success,
    Failure,

    /// <summary>Ended without a result: its parent goes on as if it weren't there.</summary>
    Optional,
}

/// <summary>A part of a behaviour tree. Each tree has nodes of its own, so a node may keep its state in fields.</summary>
public abstract class BehaviourNode
{
    private protected BehaviourNode(params BehaviourNode[] children) => Children = children;

    public BehaviourStatus Status { get; private set; }

    internal BehaviourNode[] Children { get; }

    /// <summary>The tree it belongs to; there from the first tick on.</summary>
    protected BehaviourTree Tree { get; private set; } = null!;

    /// <summary>Goes on, or starts anew when it had ended. An error counts as failure.</summary>
    public BehaviourStatus Tick()
    {
        if (Status > BehaviourStatus.Running) Reset();
        try { Status = OnTick(); }
        catch (Exception error)
        {
            Log.Exception(error, Tree);
            Status = BehaviourStatus.Running;
            Reset();
            Status = BehaviourStatus.Failure;
        }
        return Status;
    }

    /// <summary>Breaks off what runs and forgets how far it had come.</summary>
    public void Reset()
    {
        if (Status == BehaviourStatus.Resting) return;
        foreach (BehaviourNode child in Children) child.Reset();
        Status = BehaviourStatus.Resting;
        OnReset();
    }

    internal void Join(BehaviourTree tree)
    {
        Tree = tree;
        foreach (BehaviourNode child in Children) child.Join(tree);
    }

    internal virtual void Pause()
    {
        foreach (BehaviourNode child in Children) child.Pause();
    }

    private protected abstract BehaviourStatus OnTick();

    private protected virtual void OnReset() { }
}
