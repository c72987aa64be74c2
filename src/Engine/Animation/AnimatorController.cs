namespace Skirmora.Engine;

/// <summary>
/// What an animator may do, as data: the parameters that steer it, and layers of states with ways between them.
/// Everything is an object, so a misspelt state or parameter doesn't build.
/// </summary>
public sealed class AnimatorController : Asset
{
    internal static readonly AnimatorController Empty = new();

    private readonly List<AnimatorParameter> parameters = [];
    private readonly List<AnimatorLayer> layers = [];
    private readonly HashSet<string> missing = [];

    public AnimatorController() => Layer();

    /// <summary>Seconds in which one state gives way to the next, unless the transition has a time of its own.</summary>
    public float Blend { get; set; }

    public IReadOnlyList<AnimatorParameter> Parameters => parameters;

    public IReadOnlyList<AnimatorLayer> Layers => layers;

    /// <summary>Leads away from every state of the first layer.</summary>
    public AnimatorState Any => layers[0].Any;

    public FloatParameter Float(string name, float initial = 0) =>
        Add(new FloatParameter(name, parameters.Count, initial));

    public IntegerParameter Integer(string name, int initial = 0) =>
        Add(new IntegerParameter(name, parameters.Count, initial));

    public BoolParameter Bool(string name, bool initial = false) =>
        Add(new BoolParameter(name, parameters.Count, initial));

    public TriggerParameter Trigger(string name) => Add(new TriggerParameter(name, parameters.Count));

    /// <summary>A new state of the first layer; the first one is where it starts.</summary>
    public AnimatorState State(
        string name, AnimatorClip? clip = null, string tag = "", float speed = 1, FloatParameter? factor = null) =>
        layers[0].State(name, clip, tag, speed, factor);

    /// <summary>States that run beside those of the other layers. The first layer is there from the start.</summary>
    public AnimatorLayer Layer()
    {
        var layer = new AnimatorLayer();
        layers.Add(layer);
        return layer;
    }

    internal T? Find<T>(string name) where T : AnimatorParameter
    {
        foreach (AnimatorParameter parameter in parameters)
            if (parameter is T match && match.Name == name) return match;
        return null;
    }

    /// <summary>Says once what somebody looked for in vain: it may happen every frame.</summary>
    internal void ReportMissing(string name, object who)
    {
        if (missing.Add(name)) Log.Warning($"Its animator {Name} has no {name}.", who);
    }

    private T Add<T>(T parameter) where T : AnimatorParameter
    {
        if (Find<AnimatorParameter>(parameter.Name) is not null)
            throw new ArgumentException($"{Name} has two parameters {parameter.Name}.");
        parameters.Add(parameter);
        return parameter;
    }
}

public sealed class AnimatorLayer
{
    private readonly List<AnimatorState> states = [];

    public IReadOnlyList<AnimatorState> States => states;

    /// <summary>Leads away from every state of this layer.</summary>
    public AnimatorState Any { get; } = new("Any", AnimatorClip.Nothing, "", 1, null, -1);

    internal List<Func<StateBehaviour>> Behaviours { get; } = [];

    public AnimatorState State(
        string name, AnimatorClip? clip = null, string tag = "", float speed = 1, FloatParameter? factor = null)
    {
        var state = new AnimatorState(name, clip ?? AnimatorClip.Nothing, tag, speed, factor, states.Count);
        states.Add(state);
        return state;
    }

    /// <summary>Adds a behaviour that hears of all states of the layer, and of its start and end.</summary>
    public void Runs(Func<StateBehaviour> create) => Behaviours.Add(create);

    internal AnimatorState? Find(string name)
    {
        foreach (AnimatorState state in states)
            if (state.Name == name) return state;
        return null;
    }
}

/// <summary>Something an animator can be in the middle of, and the ways out of it in the order of trying.</summary>
public sealed class AnimatorState(
    string name, AnimatorClip clip, string tag, float speed, FloatParameter? factor, int index)
{
    public string Name { get; } = name;

    /// <summary>What kind of state it is, where code asks for the kind rather than the name.</summary>
    public string Tag { get; } = tag;

    public AnimatorClip Clip { get; } = clip;

    public float Speed { get; } = speed;

    /// <summary>A parameter that multiplies the speed.</summary>
    public FloatParameter? Factor { get; } = factor;

    /// <summary>Its place in the layer, by which it travels to other players.</summary>
    public int Index { get; } = index;

    internal List<AnimatorTransition> Ways { get; } = [];

    internal List<Func<StateBehaviour>> Behaviours { get; } = [];

    /// <param name="blend">Seconds; null takes the controller's.</param>
    public AnimatorState To(AnimatorState next, AnimatorCondition when, float? blend = null) =>
        Add(next, when, blend, 0);

    /// <param name="after">How much of the clip must have played: 1 is all of it.</param>
    public AnimatorState Then(
        AnimatorState next, AnimatorCondition? when = null, float? blend = null, float after = 1) =>
        Add(next, when, blend, after);

    /// <summary>Adds a behaviour; every animator gets its own.</summary>
    public AnimatorState Runs(Func<StateBehaviour> create)
    {
        Behaviours.Add(create);
        return this;
    }

    private AnimatorState Add(AnimatorState next, AnimatorCondition? when, float? blend, float after)
    {
        Ways.Add(new AnimatorTransition(next, when, blend, after));
        return this;
    }
}

internal sealed record AnimatorTransition(AnimatorState Next, AnimatorCondition? When, float? Blend, float After);

/// <summary>Code that runs along with a state, such as a sound when it is entered. Override what you need.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator) { }

    /// <summary>Every frame in the state, the one of its entry included.</summary>
    public virtual void OnUpdate(Animator animator) { }

    public virtual void OnExit(Animator animator) { }

    /// <summary>The layer that the behaviour sits on begins; only there.</summary>
    public virtual void OnLayerStart(Animator animator) { }

    public virtual void OnLayerEnd(Animator animator) { }
}
