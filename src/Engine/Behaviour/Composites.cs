namespace Skirmora.Engine;

/// <summary>Runs its children one after the other until one of them ends it.</summary>
public abstract class OrderedNode : BehaviourNode
{
    private readonly BehaviourStatus endsOn, otherwise;
    private int current;

    private protected OrderedNode(BehaviourStatus endsOn, BehaviourStatus otherwise, BehaviourNode[] children)
        : base(children) => (this.endsOn, this.otherwise) = (endsOn, otherwise);

    /// <summary>
    /// Asks the children before the running one again on every tick, and breaks it off when one of them has a say: for
    /// conditions that must keep holding, and for what is more important.
    /// </summary>
    public bool IsWatchful { get; init; }

    private protected override BehaviourStatus OnTick()
    {
        for (int i = IsWatchful ? 0 : current; i < Children.Length; i++)
        {
            BehaviourStatus status = Children[i].Tick();
            if (status != BehaviourStatus.Running && status != endsOn) continue;

            for (int later = i + 1; later <= current; later++) Children[later].Reset();
            current = i;
            return status;
        }
        return otherwise;
    }

    private protected override void OnReset() => current = 0;
}

/// <summary>Does one thing after the other; fails with the first that fails.</summary>
public sealed class Sequence(params BehaviourNode[] children)
    : OrderedNode(BehaviourStatus.Failure, BehaviourStatus.Success, children);

/// <summary>Tries one thing after the other; succeeds with the first that succeeds.</summary>
public sealed class Selector(params BehaviourNode[] children)
    : OrderedNode(BehaviourStatus.Success, BehaviourStatus.Failure, children);

/// <summary>Does everything at once. It ends when all have ended, or with the first that fails.</summary>
public sealed class Together(params BehaviourNode[] children) : BehaviourNode(children)
{
    /// <summary>Ends with the first success instead, and fails when nothing succeeds.</summary>
    public bool IsRace { get; init; }

    private protected override BehaviourStatus OnTick()
    {
        BehaviourStatus endsOn = IsRace ? BehaviourStatus.Success : BehaviourStatus.Failure;
        bool isRunning = false;
        foreach (BehaviourNode child in Children)
        {
            if (child.Status <= BehaviourStatus.Running) child.Tick();
            if (child.Status == endsOn)
            {
                foreach (BehaviourNode other in Children)
                    if (other.Status == BehaviourStatus.Running) other.Reset();
                return endsOn;
            }
            isRunning |= child.Status == BehaviourStatus.Running;
        }
        return isRunning ? BehaviourStatus.Running : IsRace ? BehaviourStatus.Failure : BehaviourStatus.Success;
    }
}

/// <summary>Draws one child by its weight and does only that.</summary>
public sealed class RandomChoice(params (float weight, BehaviourNode node)[] choices)
    : BehaviourNode([.. choices.Select(it => it.node)])
{
    private int? drawn;

    private protected override BehaviourStatus OnTick() => Children[drawn ??= Draw()].Tick();

    private protected override void OnReset() => drawn = null;

    private int Draw()
    {
        float all = 0;
        foreach ((float weight, _) in choices) all += weight;

        float ticket = Luck.Random.NextSingle() * all;
        int last = 0;
        for (int i = 0; i < choices.Length; i++)
        {
            if (choices[i].weight <= 0) continue;
            last = i;
            if ((ticket -= choices[i].weight) < 0) break;
        }
        return last;
    }
}
