/*
 * Builds the waves for coins, a pickup, a kiosk shutter and a looping night. The fields hand
 * recipes to Sound or Loop, and the private helpers mix tones and knocks for them. Any draws from
 * one running sequence of chance, so a draw added to a recipe shifts the ones after it.
 */
using Skirmora.Content.Synthesis;
using static Skirmora.Content.Recipe;
using static Skirmora.Content.Synthesis.Basics;
using static Skirmora.Content.Synthesis.Toys;

namespace Skirmora.Content;

/// <summary>The night market and what lies about in it.</summary>
public static partial class Sounds
{
    public static readonly SoundManner Coin = Sound(.38f, () =>
        Tin(Any(1950, 2050)) + Tin(2640).At(.06f), recordings: 3);
    public static readonly SoundManner Pickup = Sound(.42f, () =>
        Bar(523, .25f) + Bar(784, .4f).At(.06f) + Wood(1040, .04f) * .4f);

    /// <summary>A shutter goes up, and a small bell says that somebody is in.</summary>
    public static readonly SoundManner KioskOpen = Sound(.45f, () =>
        Shutter(.4f, 14, 26) + Tin(1760).At(.4f) + Tin(2217).At(.5f));
    /// <summary>
    /// The slam comes at .32, the length given to Shutter, so change both together.
    /// </summary>
    public static readonly SoundManner KioskClose = Sound(.45f, () =>
        Shutter(.32f, 28, 18) + (Metal(300, .2f) * .4f + Thump(100, .18f)).At(.32f));

    /// <summary>Nobody notices it until it stops: a hum, some wind, crickets, now and then something far away.</summary>
    public static readonly SoundManner Night = Loop(.25f, () => new Circle(32)
        .AddAlways(length => Noise(length).Low(t => 260 + 120 * MathF.Sin(t * .7f)).High(60), .5f, -.4f)
        .AddAlways(length => Noise(length).Low(t => 300 + 140 * MathF.Sin(t * .45f + 2)).High(60), .5f, .4f)
        .AddAlways(length => Tone(length, 100) * .5f + Tone(length, 200, Timbre.Triangle) * .2f, .05f, .2f)
        .Add(0, Cricket(32, 4300), .03f, -.7f)
        .Add(.4f, Cricket(32, 3900), .02f, .8f)
        .Add(7, Bell(233, 4).Low(700), .05f, .5f)
        .Add(15, (Run(.42f, 880, 1319, 1245, 1319, 1047) + Run(.42f, 988, 1047, 880).At(2.52f)).Low(1500), .045f, -.6f)
        .Add(25.5f, Owl(.35f).At(0) + Owl(.9f).At(.7f), .05f, .7f)
        .InTheYard());

    private static Wave Tin(float hertz) => Struck(hertz, .35f, (1, 1), (1.52f, .35f), (2.76f, .4f), (4.1f, .15f));

    private static Wave Shutter(float seconds, float from, float to)
    {
        Wave all = new([]);
        // The rates are strikes per second: from 14 to 26, the gap shrinks from 71 towards 38
        // milliseconds.
        for (float t = 0; t < seconds; t += 1 / float.Lerp(from, to, t / seconds))
            all += (Metal(Any(480, 560), .09f) * .3f + Wood(210, .05f) * .6f).At(t);
        return all;
    }

    private static Wave Cricket(float seconds, float hertz)
    {
        Wave all = new([]);
        // Stopping a second early keeps the last chirp inside the length, even when Night adds it
        // at .4. Past the end it would wrap into the loop's beginning.
        for (float t = 0; t < seconds - 1; t += Any(0, 1) < .15f ? Any(1.5f, 3) : Any(.6f, .8f))
        {
            // The squared sine peaks 30 times a second, so a chirp of .3 has nine pulses.
            Wave chirp = Tone(.3f, hertz).Shape(it => MathF.Pow(MathF.Sin(it * 30 * MathF.PI), 2)).Swell(.7f);
            all += chirp.At(t) * Any(.5f, 1);
        }
        return all;
    }

    /// <summary>
    /// The pitch bows from 410 up to 435 halfway and back.
    /// </summary>
    private static Wave Owl(float seconds) =>
        Tone(seconds, t => 410 + 25 * MathF.Sin(t / seconds * MathF.PI)).Low(600).Swell(.3f);
}
