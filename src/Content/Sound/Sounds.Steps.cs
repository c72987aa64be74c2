using Skirmora.Content.Synthesis;
using static Skirmora.Content.Recipe;
using static Skirmora.Content.Synthesis.Basics;
using static Skirmora.Content.Synthesis.Toys;

namespace Skirmora.Content;

/// <summary>Feet on paving at night. A zombie player knows everybody by these, so no two kinds sound alike.</summary>
public static partial class Sounds
{
    /// <summary>Heel and sole.</summary>
    public static readonly SoundManner HumanStep = Sound(.3f, () =>
        Shoe(Any(150, 185), .05f) + Noise(.035f).Band(Any(1500, 2100)).Swell(.2f).At(.03f) * .35f, recordings: 4);

    /// <summary>Boots: of the chief, the ranger, the cook.</summary>
    public static readonly SoundManner BootStep = Sound(.34f, () =>
        Shoe(Any(100, 120), .08f) + Noise(.05f).Band(Any(900, 1200)).Swell(.2f).At(.04f) * .4f, recordings: 4);

    /// <summary>One foot lands, the other follows on its side.</summary>
    public static readonly SoundManner ZombieStep = Sound(.32f, () =>
        Shoe(Any(95, 120), .07f) * .7f + Scrape(Any(.2f, .27f), 500, 1100).At(.05f), recordings: 4);

    /// <summary>The brute. Windows rattle.</summary>
    public static readonly SoundManner BruteStep = Sound(.55f, () =>
        (Thump(Any(58, 68), .26f) + Shoe(Any(150, 175), .14f) * 1.3f).Drive(2.5f) + Noise(.14f).Band(450).Fade(.14f) * 4
        + Crackle(.22f, 160).Band(1800).Fade(.25f).At(.04f) * 1.2f,
        recordings: 3);

    /// <summary>The stalker: claws, three or four, hardly any weight.</summary>
    public static readonly SoundManner StalkerStep = Sound(.14f, () =>
        Claw() + Claw().At(Any(.018f, .03f)) * .8f + Claw().At(Any(.045f, .06f)) * .6f
        + Claw().At(Any(.07f, .1f)) * .3f,
        recordings: 4);

    /// <summary>The wailer: a hem that sweeps the stones.</summary>
    public static readonly SoundManner WailerStep = Sound(.24f, () =>
        Noise(.3f).Band(t => 2400 + 1800 * MathF.Sin(t * 11), 1.2f).Swell(.4f) + Shoe(140, .05f) * .2f, recordings: 3);

    /// <summary>The spitter: too much water in the shoes.</summary>
    public static readonly SoundManner SpitterStep = Sound(.32f, () =>
        Shoe(Any(100, 120), .07f) * .8f + Squelch(.13f, 380, 900).At(.02f) * .8f, recordings: 4);

    private static Wave Shoe(float hertz, float seconds) =>
        Tone(seconds, Slide(hertz * 1.6f, hertz, seconds)).Fade(seconds).Rise(.002f)
        + Noise(.02f).Low(1100).Fade(.025f) * .8f;

    private static Wave Scrape(float seconds, float from, float to) =>
        (Noise(seconds) + Crackle(seconds, 500) * 3).Band(t => float.Lerp(from, to, t / seconds), 1.1f).Swell(.3f) * .8f;

    private static Wave Claw() => Wood(Any(2300, 3400), .025f);

    private static Wave Squelch(float seconds, float from, float to) =>
        (Noise(seconds).Band(Slide(from, to, seconds), 4) * 1.6f).Swell(.35f) + Bubbles(seconds, from, to, 3) * .6f;
}
