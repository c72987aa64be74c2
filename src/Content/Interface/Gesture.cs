namespace Skirmora.Content.Interface;

/// <summary>Moves something once, as soon as no other window lies over its own.</summary>
public sealed class Gesture(float seconds, Func<float, float> ease, Action<float> move, float delay) : Component
{
    protected override void OnEnable()
    {
        move(0);
        StartRoutine(Play());
    }

    private IEnumerator Play()
    {
        Canvas window = gameObject.GetAbove<Canvas>()!;
        do yield return null;
        while (EventSystem.Window != window);
        yield return Tween.Pause(delay);
        yield return Tween.Over(seconds, ease, move);
    }
}

/// <summary>Takes no clicks and keys at first.</summary>
public sealed class Awakening(float seconds) : Component
{
    protected override void OnEnable() => StartRoutine(Wake());

    private IEnumerator Wake()
    {
        var group = gameObject.Need<CanvasGroup>();
        group.Interactable = false;
        yield return Tween.Pause(seconds);
        group.Interactable = true;
    }
}

public static class GestureExtensions
{
    /// <summary>Switched off until the player has seen it.</summary>
    public static GameObject Wakes(this GameObject it, float after)
    {
        it.Add(new CanvasGroup());
        it.Add(new Awakening(after));
        return it;
    }

    /// <param name="move">Gets the part of the way, from 0 to 1.</param>
    public static GameObject Plays(this GameObject it, float seconds, Func<float, float> ease, Action<float> move, float delay = 0)
    {
        it.Add(new Gesture(seconds, ease, move, delay));
        return it;
    }

    /// <summary>Grows or shrinks to its size.</summary>
    public static GameObject Pops(this GameObject it, float from, float seconds = .3f, float delay = 0) =>
        it.Plays(seconds, Ease.Back, t => it.Need<Area>().Scale = new(float.Lerp(from, 1, t)), delay);

    /// <summary>A ring that runs out of the middle of something.</summary>
    public static GameObject Ripple(Color color, float to = 1.6f, float seconds = .35f, float delay = 0)
    {
        var ring = new Disc { Color = color, IsLight = true, Ring = 3 };
        GameObject it = new(new Area(), ring);
        return it.Fill().Plays(seconds, Ease.Out, t =>
            (it.Need<Area>().Scale, ring.Alpha) = (new(float.Lerp(.6f, to, t)), t > 0 ? 1 - t : 0), delay);
    }
}
