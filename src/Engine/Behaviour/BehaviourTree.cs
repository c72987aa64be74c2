namespace Skirmora.Engine;

/// <summary>
/// How a bot or a scripted scene decides: a function that builds its tree, and names the variables that it shares.
/// Everybody who follows it gets a tree of their own.
/// </summary>
public sealed class BehaviourGraph : Asset
{
    private readonly Func<Blackboard, BehaviourNode> build;

    public BehaviourGraph(string name, Func<Blackboard, BehaviourNode> build)
    {
        this.build = build;
        Name = name;
        Assets.Register(this);
    }

    internal BehaviourNode Build(Blackboard blackboard) => build(blackboard);
}

/// <summary>Follows a graph, one tick a frame. When the tree has ended, it begins again.</summary>
public sealed class BehaviourTree : Component
{
    public required BehaviourGraph graph;

    /// <summary>Somebody else calls <see cref="Tick"/> when the time has come.</summary>
    public bool isTickedByHand;

    /// <summary>Ends with its first result, as a scripted scene does.</summary>
    public bool isPlayedOnce;

    private BehaviourNode? root;

    public Blackboard Blackboard { get; } = new();

    public BehaviourStatus Status => root?.Status ?? BehaviourStatus.Resting;

    public void Tick()
    {
        if (root is null)
        {
            root = graph.Build(Blackboard);
            root.Join(this);
        }
        if (!isPlayedOnce || Status <= BehaviourStatus.Running) root.Tick();
    }

    /// <summary>Stops the running actions. The next tick starts them again at the same place of the tree.</summary>
    public void Pause() => root?.Pause();

    protected internal override void OnFrame()
    {
        if (!isTickedByHand) Tick();
    }

    protected internal override void OnDisable() => root?.Reset();

    internal T FindAgent<T>() where T : class =>
        gameObject.GetAbove<T>() ?? throw new InvalidOperationException($"{Name} has no {typeof(T).Name} to act.");
}
