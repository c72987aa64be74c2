using static Skirmora.Content.Synthesis.Basics;
using static Skirmora.Content.Synthesis.Toys;

namespace Skirmora.Content.Synthesis;

/// <summary>Who plays at the night market. Everybody owns an instrument, nobody owns a good one.</summary>
public static class Band
{
    public static Wave MusicBox(float hertz, float seconds) => Chime(hertz);

    public static Wave Marimba(float hertz, float seconds) => Bar(hertz, 0.7f);

    /// <summary>A xylophone, better not asked of what.</summary>
    public static Wave Bones(float hertz, float seconds) => Wood(hertz, 0.4f) + Wood(hertz * 2, 0.08f) * 0.2f;

    public static Wave Strings(float hertz, float seconds) =>
        Pluck(hertz, 0.6f, 0.35f).Low(hertz * 6).High(hertz * 0.7f);

    public static Wave Guitar(float hertz, float seconds) => Pluck(hertz, 1.6f, 0.6f);

    /// <summary>A double bass: more thump than string.</summary>
    public static Wave Bass(float hertz, float seconds) =>
        Pluck(hertz, 1, 0.25f).Low(700) + Tone(0.7f, hertz).Fade(0.7f).Rise(0.008f) * 0.8f;

    public static Wave Accordion(float hertz, float seconds) => Held(seconds, rise: 0.06f, length =>
        (Tone(length, hertz * 0.997f, Timbre.Square) + Tone(length, hertz * 1.004f, Timbre.Saw)).Low(1500));

    public static Wave Clarinet(float hertz, float seconds) => Held(seconds, rise: 0.035f, length =>
        Tone(length, Sung(hertz, 0.004f), Timbre.Square).Low(hertz * 3.5f));

    /// <summary>A saw that sings when it is bent. It never quite finds the note at once.</summary>
    public static Wave Saw(float hertz, float seconds)
    {
        Func<float, float> sung = Sung(hertz, 0.011f);
        return Held(seconds, rise: 0.12f, length => Tone(length, t => sung(t) * (1 - 0.045f * MathF.Exp(-t * 14))));
    }

    public static Wave Tuba(float hertz, float seconds) => Held(seconds, rise: 0.03f, length =>
        Tone(length, hertz, Timbre.Saw).Low(t => 180 + 700 * MathF.Exp(-t * 9), 0.9f));

    public static Wave Drum(float hertz, float seconds) => Thump(58, 0.28f);
    public static Wave Tom(float hertz, float seconds) => Thump(92, 0.3f) + Noise(0.05f).Low(800).Fade(0.06f) * 0.4f;
    public static Wave Brush(float hertz, float seconds) => Noise(0.16f).Band(3200, 0.8f).Fade(0.2f).Rise(0.004f);
    public static Wave Shaker(float hertz, float seconds) => Noise(0.07f).Band(6500, 1.2f).Swell(0.35f);
    public static Wave Tick(float hertz, float seconds) => Wood(1250, 0.05f);
    public static Wave Tock(float hertz, float seconds) => Wood(930, 0.06f);
    public static Wave Heart(float hertz, float seconds) => Thump(50, 0.2f) + Thump(45, 0.24f).At(0.17f) * 0.7f;

    /// <summary>A long note begins to tremble.</summary>
    private static Func<float, float> Sung(float hertz, float depth) =>
        t => hertz * (1 + depth * Math.Clamp(t * 3 - 0.4f, 0, 1) * MathF.Sin(t * 34));

    /// <summary>Sounds for as long as the note is held, and the moment longer that it takes to stop.</summary>
    private static Wave Held(float seconds, float rise, Func<float, Wave> play)
    {
        const float stop = 0.11f;
        float length = seconds + stop;
        return play(length).Shape(t => Math.Min(1, t / rise) * Math.Clamp((length - t) / stop, 0, 1));
    }
}
