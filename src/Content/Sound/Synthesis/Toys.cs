using static Skirmora.Content.Synthesis.Basics;

namespace Skirmora.Content.Synthesis;

/// <summary>What lies about at the night market and makes a noise. Effects and music share it.</summary>
public static class Toys
{
    public static Wave Wood(float hertz, float seconds = 0.08f) =>
        Struck(hertz, seconds, (1, 1), (2.57f, 0.5f), (4.2f, 0.25f)) + Noise(0.006f).Low(hertz * 4).Fade(0.006f) * 0.5f;

    /// <summary>A wooden bar over a tube.</summary>
    public static Wave Bar(float hertz, float seconds = 0.5f) =>
        Struck(hertz, seconds, (1, 1), (3.93f, 0.22f), (9.2f, 0.06f)) + Noise(0.01f).Low(900).Fade(0.01f) * 0.4f;

    /// <summary>The tooth of a music box.</summary>
    public static Wave Chime(float hertz, float seconds = 1.4f) =>
        Struck(hertz, seconds, (1, 1), (2, 0.14f), (3.01f, 0.07f), (6.27f, 0.08f))
        + Noise(0.004f).Band(5000).Fade(0.004f) * 0.25f;

    /// <summary>A church bell, far too big for the street.</summary>
    public static Wave Bell(float hertz, float seconds = 3) => Struck(hertz, seconds,
        (0.5f, 0.5f), (1, 1), (1.19f, 0.6f), (1.5f, 0.3f), (2, 0.6f),
        (2.51f, 0.25f), (2.66f, 0.2f), (3.01f, 0.15f), (4.1f, 0.1f));

    /// <summary>Pots, blades and shutters.</summary>
    public static Wave Metal(float hertz, float seconds = 0.3f) => Struck(hertz, seconds,
        (1, 0.8f), (1.42f, 0.8f), (2.13f, 0.7f), (2.87f, 0.5f), (3.9f, 0.45f), (5.3f, 0.3f));

    /// <summary>Something heavy comes down.</summary>
    public static Wave Thump(float hertz, float seconds = 0.2f) =>
        Tone(seconds, Slide(hertz * 2.2f, hertz, seconds * 0.3f)).Fade(seconds).Rise(0.002f)
        + Noise(0.02f).Low(hertz * 8).Fade(0.02f) * 0.5f;

    /// <summary>Something goes through the air.</summary>
    public static Wave Whoosh(float seconds, float from, float to) =>
        Noise(seconds).Band(t => float.Lerp(from, to, MathF.Sin(t / seconds * MathF.PI)), sharpness: 1.6f).Swell(0.45f);

    /// <summary>Bubbles that rise and burst.</summary>
    public static Wave Bubbles(float seconds, float low, float high, int count)
    {
        Wave all = new([]);
        for (int i = 0; i < count; i++)
        {
            float pitch = Any(low, high), length = Any(0.03f, 0.08f);
            Wave bubble = Tone(length, Slide(pitch, pitch * 1.8f, length)).Swell(0.2f);
            all += bubble.At(Any(0, seconds - length)) * Any(0.4f, 1);
        }
        return all;
    }
}
