using Skirmora.Content.Synthesis;
using static Skirmora.Content.Recipe;
using static Skirmora.Content.Synthesis.Basics;
using static Skirmora.Content.Synthesis.Toys;

namespace Skirmora.Content;

/// <summary>Menus and messages: small things of wood, and a music box for what is worth a smile.</summary>
public static partial class Sounds
{
    public static readonly SoundManner Hover = Sound(.16f, () => Wood(1900, .04f));
    public static readonly SoundManner Click = Sound(.4f, () => Wood(880) + Wood(1320, .05f).At(.012f) * .4f);

    /// <summary>A letter of a dialogue.</summary>
    public static readonly SoundManner Letter = Sound(.14f, () => Wood(Any(1000, 1350), .035f), recordings: 4);

    /// <summary>The drawer of an old till.</summary>
    public static readonly SoundManner Buy = Sound(.5f, () =>
        Wood(420, .06f) + Metal(1500, .1f).At(.03f) * .25f + Noise(.09f).Band(2400).Swell().At(.05f) * .3f
        + Run(.05f, 1568, 2093).At(.14f));

    public static readonly SoundManner Toast = Sound(.4f, () => Bar(659, .45f) + Bar(988, .6f).At(.1f));
    public static readonly SoundManner LevelUp = Sound(.5f, () => Run(.075f, 880, 1109, 1319, 1245, 1319, 1760));

    /// <summary>A latch, and what was behind it.</summary>
    public static readonly SoundManner Unlock = Sound(.5f, () =>
        Metal(620, .08f) * .5f + Wood(330, .1f).At(.05f) + Run(.09f, 659, 988, 1319, 1976).At(.16f) * .8f);

    /// <summary>A lid that nobody has oiled.</summary>
    public static readonly SoundManner ChestOpen = Sound(.55f, () =>
        Wood(240, .12f) + Creak(.55f, 70, 170).At(.08f) * .5f + (Thump(95, .22f) + Wood(300, .12f)).At(.62f));

    public static readonly SoundManner ChestReveal = Sound(.5f, () => Run(.05f, 1047, 1319, 1568, 2093, 2637, 1568));
    public static readonly SoundManner Countdown = Sound(.5f, () => Bar(440, .35f) + Wood(880, .06f) * .4f);
    public static readonly SoundManner CountdownEnd = Sound(.55f, () =>
        Bar(880, .8f) + Bar(1319, .8f) * .6f + Wood(880) * .4f);

    public static readonly SoundManner MatchStart = Sound(.6f, () =>
        Thump(70, .4f) + Bell(440, 2.2f) * .6f + Run(.08f, 440, 659, 880) * .5f);

    /// <summary>The street's clock strikes.</summary>
    public static readonly SoundManner MatchEnd = Sound(.6f, () => Bell(294, 2.6f) + Bell(294, 3).At(.9f) * .8f);

    /// <summary>One less.</summary>
    public static readonly SoundManner Kill = Sound(.5f, () =>
        Bar(659, .3f) + Bar(622, .3f).At(.08f) + (Bar(330, .6f) + Thump(80, .25f)).At(.16f));

    /// <summary>A music box, one note after the other.</summary>
    private static Wave Run(float step, params ReadOnlySpan<float> notes)
    {
        Wave all = new([]);
        for (int i = 0; i < notes.Length; i++) all += Chime(notes[i], .9f).At(i * step);
        return all;
    }

    /// <summary>Wood that sticks and slips.</summary>
    private static Wave Creak(float seconds, float from, float to)
    {
        Wave slips = Tone(seconds, t => float.Lerp(from, to, t / seconds) * Any(.8f, 1.25f), Timbre.Saw);
        return (slips.Band(900, 3) + slips.Band(1700, 4) * .6f).Swell(.3f);
    }
}
