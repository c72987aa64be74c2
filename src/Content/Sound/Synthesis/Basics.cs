namespace Skirmora.Content.Synthesis;

public enum Timbre { Sine, Triangle, Saw, Square }

/// <summary>What every sound begins with: tones, noise, things struck and plucked, and throats.</summary>
public static class Basics
{
    [ThreadStatic] private static Random? chance;

    /// <summary>Chance is the same each time a sound is made, and another for each of its recordings.</summary>
    public static void Shuffle(int seed) => chance = new Random(seed);

    /// <summary>Somewhere between the two.</summary>
    public static float Any(float from, float to) => float.Lerp(from, to, (chance ??= new Random(0)).NextSingle());

    public static Wave Noise(float seconds) => Wave.Of(seconds, _ => Any(-1, 1));

    /// <summary>Single ticks at random, as of leaves, gravel and old records.</summary>
    public static Wave Crackle(float seconds, float timesPerSecond) =>
        Wave.Of(seconds, _ => Any(0, 1) < timesPerSecond / Wave.Rate ? Any(-1, 1) : 0);

    public static Wave Tone(float seconds, float hertz, Timbre timbre = Timbre.Sine) =>
        Tone(seconds, _ => hertz, timbre);

    public static Wave Tone(float seconds, Func<float, float> hertzAt, Timbre timbre = Timbre.Sine)
    {
        float phase = 0;
        return Wave.Of(seconds, t =>
        {
            float step = hertzAt(t) / Wave.Rate;
            phase = (phase + step) % 1;
            return timbre switch
            {
                Timbre.Sine => MathF.Sin(MathF.Tau * phase),
                Timbre.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
                Timbre.Saw => 2 * phase - 1 - Corner(phase, step),
                _ => (phase < 0.5f ? 1 : -1) + Corner(phase, step) - Corner((phase + 0.5f) % 1, step),
            };
        });
    }

    /// <summary>From one pitch to another, as a slide on a string.</summary>
    public static Func<float, float> Slide(float from, float to, float seconds) =>
        t => from * MathF.Pow(to / from, Math.Min(1, t / seconds));

    /// <summary>
    /// Something hard that was hit: partials at multiples of the pitch. The higher ones fade sooner. What the multiples
    /// are makes it a bar, a bell or a pot.
    /// </summary>
    public static Wave Struck(float hertz, float seconds, params ReadOnlySpan<(float multiple, float volume)> partials)
    {
        Wave all = new([]);
        foreach ((float multiple, float volume) in partials)
            if (hertz * multiple < 16000)
                all += Tone(seconds, hertz * multiple).Fade(seconds / MathF.Pow(multiple, 0.7f)) * volume;
        return all.Rise(0.001f);
    }

    /// <summary>A string, from dull (0) to bright (1).</summary>
    public static Wave Pluck(float hertz, float seconds, float brightness = 0.5f)
    {
        // The shape of a string that is pulled aside runs around in a loop, and loses its edges on the way.
        float swing = Wave.Rate / hertz - 0.5f, pulled = float.Lerp(0.4f, 0.06f, brightness);
        int length = (int)(swing - 0.3f);
        float[] loop = new float[length];
        for (int i = 0; i < length; i++)
        {
            float place = (float)i / length;
            loop[i] = (place < pulled ? place / pulled : (1 - place) / (1 - pulled)) * 2 - 1;
        }
        float rest = swing - length, keep = MathF.Pow(0.001f, 1 / (hertz * seconds)), last = 0, tuned = 0;
        int at = 0;
        return Wave.Of(seconds, _ =>
        {
            float now = loop[at];
            float soft = (now + last) / 2 * keep;
            last = now;
            // An all-pass filter holds the sound back by the fraction of a sample that tuning needs.
            float share = (1 - rest) / (1 + rest);
            float next = share * soft + tuned;
            tuned = soft - share * next;
            loop[at] = next;
            at = (at + 1) % length;
            return now;
        }).Rise(0.002f);
    }

    /// <summary>Takes the steps out of saws and squares, which would whistle otherwise.</summary>
    private static float Corner(float phase, float step)
    {
        if (phase < step) return phase / step is var at ? at + at - at * at - 1 : 0;
        if (phase > 1 - step) return (phase - 1) / step is var at ? at * at + at + at + 1 : 0;
        return 0;
    }
}
