namespace Skirmora.Engine;

/// <summary>A named value that the game writes and an animator's transitions read.</summary>
public abstract class AnimatorParameter(string name, int index, int initial)
{
    public string Name { get; } = name;

    /// <summary>Its place among the controller's parameters, by which it travels to other players.</summary>
    public int Index { get; } = index;

    /// <summary>The bits of its value when the animator starts.</summary>
    internal int Initial { get; } = initial;
}

/// <summary>Compare it to get a condition: <c>speed > 0.1f</c>.</summary>
public sealed class FloatParameter(string name, int index, float initial)
    : AnimatorParameter(name, index, BitConverter.SingleToInt32Bits(initial))
{
    public static AnimatorCondition operator >(FloatParameter it, float value) => new(it, Comparison.Greater, value);

    public static AnimatorCondition operator <(FloatParameter it, float value) => new(it, Comparison.Less, value);

    public static AnimatorCondition operator >=(FloatParameter it, float value) =>
        new(it, Comparison.GreaterOrEqual, value);

    public static AnimatorCondition operator <=(FloatParameter it, float value) =>
        new(it, Comparison.LessOrEqual, value);
}

/// <summary>Compare it to get a condition: <c>action.Is(2)</c>, <c>state > 0</c>.</summary>
public sealed class IntegerParameter(string name, int index, int initial) : AnimatorParameter(name, index, initial)
{
    public AnimatorCondition Is(int value) => new(this, Comparison.Equal, value);

    public static AnimatorCondition operator >(IntegerParameter it, int value) => new(it, Comparison.Greater, value);

    public static AnimatorCondition operator <(IntegerParameter it, int value) => new(it, Comparison.Less, value);
}

/// <summary>A condition by itself: <c>isOpen</c>, <c>!isOpen</c>.</summary>
public sealed class BoolParameter(string name, int index, bool initial)
    : AnimatorParameter(name, index, initial ? 1 : 0)
{
    public static implicit operator AnimatorCondition(BoolParameter it) => new(it, Comparison.Equal, 1);

    public static AnimatorCondition operator !(BoolParameter it) => new(it, Comparison.Equal, 0);
}

/// <summary>A switch that the transition it opens turns off again.</summary>
public sealed class TriggerParameter(string name, int index) : AnimatorParameter(name, index, 0)
{
    public static implicit operator AnimatorCondition(TriggerParameter it) => new(it, Comparison.Equal, 1);
}

/// <summary>What must hold for a transition. Join several with <c>&amp;</c>; for "or", write two transitions.</summary>
public sealed class AnimatorCondition
{
    private readonly AnimatorParameter parameter;
    private readonly Comparison comparison;
    private readonly float value;
    private readonly AnimatorCondition? also;

    internal AnimatorCondition(AnimatorParameter parameter, Comparison comparison, float value)
        : this(parameter, comparison, value, null) { }

    private AnimatorCondition(
        AnimatorParameter parameter, Comparison comparison, float value, AnimatorCondition? also) =>
        (this.parameter, this.comparison, this.value, this.also) = (parameter, comparison, value, also);

    internal bool HasTrigger => parameter is TriggerParameter || also is { HasTrigger: true };

    public static AnimatorCondition operator &(AnimatorCondition a, AnimatorCondition b) =>
        new(a.parameter, a.comparison, a.value, a.also is null ? b : a.also & b);

    internal bool Holds(ReadOnlySpan<int> values)
    {
        int bits = values[parameter.Index];
        double current = parameter is FloatParameter ? BitConverter.Int32BitsToSingle(bits) : bits;
        return comparison.Holds(current, value) && (also is null || also.Holds(values));
    }

    internal void UseTriggers(Span<int> values)
    {
        if (parameter is TriggerParameter) values[parameter.Index] = 0;
        also?.UseTriggers(values);
    }
}
