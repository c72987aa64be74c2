namespace Skirmora.Content.Synthesis;

/// <summary>A stretch of sound for one ear. A recipe makes some, bends them and adds them up.</summary>
public sealed partial class Wave(float[] samples)
{
    public const int Rate = 44100;

    public float[] Samples { get; } = samples;

    public float Seconds => (float)Samples.Length / Rate;

    /// <summary>One value for each moment, which is given in seconds.</summary>
    public static Wave Of(float seconds, Func<float, float> valueAt)
    {
        float[] samples = new float[(int)(seconds * Rate)];
        for (int i = 0; i < samples.Length; i++) samples[i] = valueAt((float)i / Rate);
        return new(samples);
    }

    public static Wave operator +(Wave one, Wave other)
    {
        float[] sum = new float[Math.Max(one.Samples.Length, other.Samples.Length)];
        one.Samples.CopyTo(sum, 0);
        for (int i = 0; i < other.Samples.Length; i++) sum[i] += other.Samples[i];
        return new(sum);
    }

    public static Wave operator *(Wave it, float volume) => it.Shape(_ => volume);

    /// <summary>Starts later.</summary>
    public Wave At(float seconds) => new([.. new float[(int)(seconds * Rate)], .. Samples]);

    /// <summary>The volume at each moment.</summary>
    public Wave Shape(Func<float, float> volumeAt) =>
        new([.. Samples.Select((it, i) => it * volumeAt((float)i / Rate))]);

    /// <summary>Dies away like a bell or a drum, down to a thousandth after this time.</summary>
    public Wave Fade(float seconds) => Shape(t => MathF.Exp(-6.9f * t / seconds));

    /// <summary>Comes up from nothing.</summary>
    public Wave Rise(float seconds) => Shape(t => Math.Min(1, t / seconds));

    /// <summary>Comes up and goes down again, like a breath; the peak is a share of the length.</summary>
    public Wave Swell(float peak = 0.4f)
    {
        float length = Seconds;
        return Shape(t => t / length is var at && at < peak
            ? MathF.Sin(at / peak * MathF.PI / 2)
            : MathF.Pow(MathF.Cos((at - peak) / (1 - peak) * MathF.PI / 2), 2));
    }

    /// <summary>Rounds off the peaks, which adds body and a little dirt.</summary>
    public Wave Drive(float amount) => new([.. Samples.Select(it => MathF.Tanh(it * amount) / MathF.Tanh(amount))]);

    /// <summary>Trembles, so many times a second.</summary>
    public Wave Tremble(float timesPerSecond, float depth) =>
        Shape(t => 1 - depth * (0.5f + 0.5f * MathF.Sin(MathF.Tau * timesPerSecond * t)));

    /// <summary>A few dull reflections from walls nearby.</summary>
    public Wave Room(float share = 0.25f)
    {
        Wave dull = Low(2500), all = this;
        foreach (float delay in (ReadOnlySpan<float>)[0.013f, 0.021f, 0.034f, 0.049f, 0.071f])
            all += dull.At(delay) * (share * MathF.Exp(-delay * 18));
        return all;
    }
}
