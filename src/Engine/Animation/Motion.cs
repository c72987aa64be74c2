namespace Skirmora.Engine;

/// <param name="Moment">What happens right then, for example "Hit": clips place their events by it.</param>
public readonly record struct KeyPose(float Time, Pose Pose, string? Moment = null);

/// <summary>
/// Key poses over time, in seconds, from the first at 0. Between them the figure moves slow at both ends. A motion that
/// loops goes from its last key back to the first; any other holds its last.
/// </summary>
public sealed class Motion(float length, bool loops, params KeyPose[] keys)
{
    public float Length { get; } = length;

    public bool Loops { get; } = loops;

    public IReadOnlyList<KeyPose> Keys => keys;

    public Pose At(float seconds)
    {
        seconds = Loops ? seconds - MathF.Floor(seconds / Length) * Length : Math.Clamp(seconds, 0, Length);
        int last = keys.Length - 1;
        while (last > 0 && keys[last].Time > seconds) last--;

        ref readonly KeyPose from = ref keys[last];
        if (last + 1 < keys.Length) return Between(from, keys[last + 1].Time, keys[last + 1].Pose, seconds);
        return Loops ? Between(from, Length, keys[0].Pose, seconds) : from.Pose;
    }

    private static Pose Between(in KeyPose from, float end, in Pose to, float seconds) =>
        Pose.Lerp(from.Pose, to, Space.SmoothStep(from.Time, end, seconds));
}
