namespace Skirmora.Engine;

/// <summary>
/// What happens during a state: a motion of the figure, events that call components of the animator's object, values
/// that change over time, and the way covered. Clips hold no state and may serve any number of controllers.
/// </summary>
public sealed class AnimatorClip
{
    /// <summary>For states that only wait: over at once, but seen for a frame.</summary>
    internal static readonly AnimatorClip Nothing = new(0);

    public AnimatorClip(float length, bool loops = false)
    {
        if (loops && length <= 0) throw new ArgumentException("A clip without length can't loop.");
        Length = length;
        Loops = loops;
    }

    public AnimatorClip(Motion motion) : this(motion.Length, motion.Loops) => Motion = motion;

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public bool Loops { get; }

    /// <summary>What the figure does; its renderer reads it.</summary>
    public Motion? Motion { get; }

    /// <summary>Metres covered from the clip's start to its end, evenly: x to the figure's left, z forward.</summary>
    public Vector3 Travel { get; init; }

    /// <summary>The end counts, so its state stops neither earlier nor later, whatever its own ways ask for.</summary>
    internal bool HasEndEvent { get; private set; }

    /// <summary>In the order of their times.</summary>
    internal List<ClipEvent> Events { get; } = [];

    internal List<ClipTrack> Tracks { get; } = [];

    /// <summary>Calls each component of the kind on the animator's object, once in every run of the clip.</summary>
    public AnimatorClip At<T>(float time, Action<T> call) where T : class
    {
        if (time < 0 || time > Length) throw new ArgumentException($"{time} s lies outside the clip of {Length} s.");
        Events.Insert(Events.FindLastIndex(it => it.Time <= time) + 1, new ClipEvent<T>(time, call));
        return this;
    }

    /// <summary>The same at a moment that the motion names.</summary>
    public AnimatorClip At<T>(string moment, Action<T> call) where T : class
    {
        foreach (KeyPose key in Motion?.Keys ?? [])
            if (key.Moment == moment) return At(key.Time, call);
        throw new ArgumentException($"The motion has no moment \"{moment}\".");
    }

    /// <summary>
    /// Calls when the clip is over. A state with such a clip always plays to the end and is then left: only a way from
    /// Any, or a call, breaks it off. So the code that began an action can rely on hearing of its end.
    /// </summary>
    public AnimatorClip AtEnd<T>(Action<T> call) where T : class
    {
        if (Loops) throw new ArgumentException("A clip that loops has no end.");
        HasEndEvent = true;
        return At(Length, call);
    }

    /// <summary>Changes a value over time.</summary>
    public AnimatorClip Animate<TPart, TValue>(
        AnimatedValue<TPart, TValue> value, Func<float, float> ease, params (float time, TValue value)[] keys)
        where TPart : class
    {
        Tracks.Add(new ClipTrack<TPart, TValue>(value, ease, keys));
        return this;
    }

    public AnimatorClip Animate<TPart, TValue>(
        AnimatedValue<TPart, TValue> value, params (float time, TValue value)[] keys) where TPart : class =>
        Animate(value, Ease.Linear, keys);
}

internal abstract class ClipEvent(float time)
{
    public float Time { get; } = time;

    public abstract void Call(GameObject on);
}

internal sealed class ClipEvent<T>(float time, Action<T> call) : ClipEvent(time) where T : class
{
    public override void Call(GameObject on)
    {
        for (int i = 0; i < on.Components.Count; i++)
            if (on.Components[i] is T it && on.Components[i].Exists())
                try { call(it); }
                catch (Exception error) { Log.Exception(error, on); }
    }
}
