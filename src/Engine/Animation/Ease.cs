namespace Skirmora.Engine;

/// <summary>How interface motion starts and ends: each takes and gives a part from 0 to 1.</summary>
public static class Ease
{
    public static float Linear(float t) => t;

    /// <summary>Starts fast and settles: for what comes in.</summary>
    public static float Out(float t) => 1 - (1 - t) * (1 - t) * (1 - t);

    /// <summary>Starts slowly: for what leaves.</summary>
    public static float In(float t) => t * t * t;

    /// <summary>Shoots a little past its end and returns.</summary>
    public static float Back(float t) => 1 + (2.7f * (t - 1) + 1.7f) * (t - 1) * (t - 1);
}

public static class Tween
{
    /// <summary>What moves often has just been built, which takes time; a slow frame must not swallow the motion.</summary>
    internal const float LongestStep = .04f;

    /// <summary>
    /// A routine that moves something from 0 to 1, on the menus' clock:
    /// <c>StartRoutine(Tween.Over(0.24f, Ease.Out, t => panel.Alpha = t))</c>.
    /// </summary>
    public static IEnumerator Over(float seconds, Func<float, float> ease, Action<float> set)
    {
        for (float time = 0; time < seconds; time += Math.Min(Time.UnscaledDelta, LongestStep))
        {
            set(ease(time / seconds));
            yield return null;
        }
        set(ease(1));
    }

    /// <summary>A wait on the menus' clock, to yield in a routine.</summary>
    public static IEnumerator Pause(float seconds)
    {
        for (float time = 0; time < seconds; time += Time.UnscaledDelta) yield return null;
    }
}
