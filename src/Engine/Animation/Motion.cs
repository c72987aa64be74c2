namespace Skirmora.Engine;

/// <param name="Moment">What happens right then, for example "Hit": clips place their events by it.</param>
public sealed record KeyPose(float Time, Pose Pose, string? Moment = null);

/// <summary>
/// Key poses over time, in seconds, from the first at 0. A motion that loops flows through its keys and back to the
/// first one; any other stops at each for a moment and holds its last.
/// </summary>
public sealed class Motion(float length, bool loops, params KeyPose[] keys)
{
    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    public IReadOnlyList<KeyPose> Keys => keys;

    /// <summary>The same some times over, and then it holds.</summary>
    public Motion Repeated(int times) => new(Length * times, loops: false,
        [.. Enumerable.Range(0, times * keys.Length).Select(i => new KeyPose(TimeOf(i), PoseOf(i)))]);

    public Pose At(float seconds)
    {
        if (Loops) seconds -= MathF.Floor(seconds / Length) * Length;
        int last = keys.Length - 1;
        while (last > 0 && keys[last].Time > seconds) last--;
        if (Loops) return Flow(last, seconds);
        if (last + 1 == keys.Length) return keys[last].Pose;

        KeyPose from = keys[last], to = keys[last + 1];
        return Pose.Lerp(from.Pose, to.Pose, Space.SmoothStep(from.Time, to.Time, seconds));
    }

    /// <summary>On a curve whose direction at each key is the one from the key before to the key after.</summary>
    private Pose Flow(int key, float seconds)
    {
        float start = TimeOf(key), length = TimeOf(key + 1) - start;
        float t = (seconds - start) / length, rest = 1 - t;
        float arrive = t * t * (3 - 2 * t);
        float before = t * rest * rest * length / (TimeOf(key + 1) - TimeOf(key - 1));
        float after = -t * t * rest * length / (TimeOf(key + 2) - start);
        return PoseOf(key - 1) * -before + PoseOf(key) * (1 - arrive - after)
            + PoseOf(key + 1) * (arrive + before) + PoseOf(key + 2) * after;
    }

    private Pose PoseOf(int key) => keys[(key + keys.Length) % keys.Length].Pose;

    private float TimeOf(int key) =>
        keys[(key + keys.Length) % keys.Length].Time + (key < 0 ? -Length : key / keys.Length * Length);
}
