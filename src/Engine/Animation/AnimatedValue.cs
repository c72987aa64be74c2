namespace Skirmora.Engine;

/// <summary>
/// Something that clips can change on a component: <c>new AnimatedValue&lt;Panel, float>((it, alpha) => it.Alpha =
/// alpha)</c>. Numbers, vectors and colours glide from key to key; anything else jumps.
/// </summary>
/// <param name="on">The name of an object below the animator's, when the first component found isn't the one.</param>
public sealed class AnimatedValue<TPart, TValue>(Action<TPart, TValue> write, string? on = null) where TPart : class
{
    internal void Write(TPart part, TValue value) => write(part, value);

    internal TPart? Find(GameObject root) =>
        (on is null ? root : Find(root, on))?.GetBelow<TPart>(includeInactive: true);

    private static GameObject? Find(GameObject below, string name)
    {
        foreach (GameObject child in below.Children)
            if (child.Name == name) return child;
            else if (Find(child, name) is { } found) return found;
        return null;
    }
}

/// <summary>How one clip changes one value. What it changes on which object is kept by each animator.</summary>
internal abstract class ClipTrack
{
    /// <summary>The clip begins: remembers from where the value has to blend over.</summary>
    public abstract void Begin(Animator animator);

    /// <param name="part">How much the clip has taken over from the one before.</param>
    public abstract void Write(Animator animator, float time, float part);
}

internal sealed class ClipTrack<TPart, TValue>(
    AnimatedValue<TPart, TValue> value, Func<float, float> ease, (float time, TValue value)[] keys)
    : ClipTrack where TPart : class
{
    private static readonly Func<TValue, TValue, float, TValue>? mix =
        (Delegate?)(default(TValue) switch
        {
            float => new Func<float, float, float, float>(float.Lerp),
            Vector2 => new Func<Vector2, Vector2, float, Vector2>(Vector2.Lerp),
            Vector3 => new Func<Vector3, Vector3, float, Vector3>(Vector3.Lerp),
            Color => new Func<Color, Color, float, Color>(Color.Lerp),
            _ => null,
        }) as Func<TValue, TValue, float, TValue>;

    public override void Begin(Animator animator)
    {
        Target target = Of(animator);
        target.Before = target.Current;
    }

    public override void Write(Animator animator, float time, float part)
    {
        Target target = Of(animator);
        if (target.Part is null) return;

        TValue now = At(time);
        if (part < 1 && mix is not null) now = mix(target.Before, now, part);
        target.Current = now;
        value.Write(target.Part, now);
    }

    private TValue At(float time)
    {
        int last = keys.Length - 1;
        while (last > 0 && keys[last].time > time) last--;
        if (mix is null || last + 1 == keys.Length || time < keys[last].time) return keys[last].value;

        (float start, TValue from) = keys[last];
        (float end, TValue to) = keys[last + 1];
        return mix(from, to, ease((time - start) / (end - start)));
    }

    private Target Of(Animator animator)
    {
        if (animator.Targets.TryGetValue(value, out object? known)) return (Target)known;

        var target = new Target(value.Find(animator.gameObject), keys[0].value);
        if (target.Part is null) animator.Controller.ReportMissing($"{typeof(TPart).Name} to animate", animator);
        animator.Targets.Add(value, target);
        return target;
    }

    private sealed class Target(TPart? part, TValue first)
    {
        public readonly TPart? Part = part;
        public TValue Current = first, Before = first;
    }
}
