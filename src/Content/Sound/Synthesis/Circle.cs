namespace Skirmora.Content.Synthesis;

/// <summary>Sound for both ears that runs in circles: what is left at its end sounds into its beginning.</summary>
public sealed class Circle(float seconds)
{
    private readonly float[] left = new float[(int)(seconds * Wave.Rate)];
    private readonly float[] right = new float[(int)(seconds * Wave.Rate)];

    /// <param name="pan">From the left (-1) to the right (1).</param>
    public Circle Add(float at, Wave sound, float volume = 1, float pan = 0)
    {
        int from = (int)(at * Wave.Rate);
        float toLeft = volume * MathF.Sqrt((1 - pan) / 2), toRight = volume * MathF.Sqrt((1 + pan) / 2);
        for (int i = 0; i < sound.Samples.Length; i++)
        {
            left[(from + i) % left.Length] += sound.Samples[i] * toLeft;
            right[(from + i) % right.Length] += sound.Samples[i] * toRight;
        }
        return this;
    }

    /// <summary>Something that never pauses, such as wind. It fades into itself.</summary>
    public Circle AddAlways(Func<float, Wave> make, float volume = 1, float pan = 0)
    {
        const float seam = 2;
        float length = seconds + seam;
        Wave sound = make(length).Shape(t => MathF.Sqrt(Math.Clamp(Math.Min(t, length - t) / seam, 0, 1)));
        return Add(0, sound, volume, pan);
    }

    public Wave[] InTheYard() => Hall.Around(left, right);
}
