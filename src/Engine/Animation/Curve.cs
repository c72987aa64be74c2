namespace Skirmora.Engine;

/// <param name="In">The slope with which the curve arrives; 0 is flat.</param>
/// <param name="Out">The slope with which it goes on.</param>
public readonly record struct CurveKey(float Time, float Value, float In = 0, float Out = 0);

/// <summary>A value drawn over time: a cubic through its keys, level before the first and after the last.</summary>
public sealed class Curve(params CurveKey[] keys)
{
    public IReadOnlyList<CurveKey> Keys => keys;

    public static Curve Linear(float fromTime, float fromValue, float toTime, float toValue)
    {
        float slope = (toValue - fromValue) / (toTime - fromTime);
        return new(new(fromTime, fromValue, slope, slope), new(toTime, toValue, slope, slope));
    }

    public float Evaluate(float time)
    {
        if (keys.Length == 0) return 0;
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Value;
        if (next == keys.Length) return keys[^1].Value;

        CurveKey from = keys[next - 1], to = keys[next];
        float length = to.Time - from.Time, rise = to.Value - from.Value;
        float t = (time - from.Time) / length, rest = 1 - t;
        // A straight line, which stays exact, and how far the slopes at both ends bend it.
        return from.Value + rise * t + t * rest * (rest * (from.Out * length - rise) - t * (to.In * length - rise));
    }
}
