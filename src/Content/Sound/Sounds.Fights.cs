using Skirmora.Content.Synthesis;
using static Skirmora.Content.Recipe;
using static Skirmora.Content.Synthesis.Basics;
using static Skirmora.Content.Synthesis.Toys;

namespace Skirmora.Content;

/// <summary>Blows, shots, skills and what they leave behind.</summary>
public static partial class Sounds
{
    // Through the air
    public static readonly SoundManner Swing = Sound(.36f, () => Whoosh(.2f, 350, Any(1300, 1700)), recordings: 3);
    public static readonly SoundManner HeavySwing = Sound(.42f, () =>
        Whoosh(.34f, 160, Any(600, 760)) + Whoosh(.3f, 500, 1500) * .3f, recordings: 3);
    public static readonly SoundManner BladeSwing = Sound(.36f, () =>
        Whoosh(.2f, 700, 2600) + Metal(2300, .2f).Rise(.05f) * .07f, recordings: 3);
    public static readonly SoundManner ClawSwing = Sound(.36f, () =>
        Whoosh(.1f, 900, 2600) + Whoosh(.1f, 1000, 3000).At(.035f) + Whoosh(.11f, 1100, 3300).At(.07f), recordings: 3);

    // Where they land
    public static readonly SoundManner HitBlunt = Sound(.6f, () =>
        Thump(Any(85, 105), .16f) + Wood(Any(250, 320), .1f) * .8f
        + Noise(.05f).Low(2200).Fade(.05f) * .5f, recordings: 3);
    public static readonly SoundManner HitBlade = Sound(.55f, () =>
        Thump(110, .12f) * .8f + Noise(.07f).Band(2600).Fade(.08f)
        + Metal(Any(1500, 1800), .22f) * .14f, recordings: 3);
    public static readonly SoundManner HitClaw = Sound(.55f, () =>
        Thump(120, .1f) * .7f
        + (Crackle(.13f, 2600) * 1.6f + Noise(.13f)).Band(Slide(3400, 1100, .13f), 1.3f).Fade(.18f), recordings: 3);
    public static readonly SoundManner HitBullet = Sound(.55f, () =>
        Noise(.03f).Band(3000).Fade(.03f) + Thump(130, .1f) + Wood(480, .05f) * .5f, recordings: 3);
    public static readonly SoundManner HitAcid = Sound(.5f, () =>
        Squelch(.16f, 900, 300) + Bubbles(.5f, 500, 1400, 9) * .25f
        + (Noise(.6f).Band(4600) * .5f + Crackle(.6f, 700).Band(3500) * 2).Fade(.7f).Rise(.03f).At(.05f), recordings: 2);

    // Shots
    public static readonly SoundManner Rifle = Sound(.62f, () =>
        (Noise(.012f) * 1.4f + Noise(.5f).Low(Slide(5000, 400, .2f)).Fade(.45f) * 1.3f
            + Thump(75, .3f)).Drive(2).Room(.5f), recordings: 2);

    /// <summary>A syringe, blown rather than shot.</summary>
    public static readonly SoundManner Dart = Sound(.45f, () =>
        Noise(.14f).Band(Slide(3800, 1100, .1f), 1.5f).Fade(.16f) + Wood(620, .05f) * .6f, recordings: 2);
    public static readonly SoundManner Spit = Sound(.5f, () =>
        Squelch(.12f, 260, 800) + Noise(.1f).Band(2200).Fade(.12f).At(.08f) * .7f
        + Whoosh(.25f, 500, 900).At(.1f) * .4f, recordings: 2);

    // Getting about
    public static readonly SoundManner Dash = Sound(.45f, () => Whoosh(.32f, 300, 1900) + Shoe(130, .07f));
    public static readonly SoundManner Roll = Sound(.42f, () =>
        Scrape(.3f, 700, 1500) * .6f + Shoe(120, .07f) + Shoe(105, .08f).At(.17f) + Shoe(135, .06f).At(.34f) * .7f);
    public static readonly SoundManner Charge = Sound(.55f, () =>
        Tone(.7f, Slide(48, 96, .7f), Timbre.Saw).Low(Slide(200, 900, .7f), 1.5f).Tremble(17, .6f).Swell(.75f)
        + Whoosh(.7f, 200, 900) * .7f);
    public static readonly SoundManner FullSwing = Sound(.5f, () =>
        Whoosh(.26f, 250, 1100) + Whoosh(.26f, 300, 1300).At(.2f) + Whoosh(.34f, 350, 1700).At(.4f));
    public static readonly SoundManner Slam = Sound(.75f, () =>
        (Thump(55, .5f) * 1.4f + Thump(150, .22f) + Noise(.3f).Band(450).Fade(.3f) * 4).Drive(3)
        + Crackle(.6f, 300).Band(1500).Fade(.6f).At(.05f) * 1.5f);
    public static readonly SoundManner Teleport = Sound(.45f, () =>
        Tone(.3f, Slide(300, 2400, .3f)).Tremble(38, .8f).Swell(.8f) * .6f + Chime(2349, .9f).At(.28f) * .7f
        + Whoosh(.3f, 600, 3000) * .5f);

    // What skills and charms do to their bearer
    public static readonly SoundManner Heal = Sound(.45f, () =>
        Run(.07f, 784, 988, 1175, 1568) + Whoosh(.4f, 1200, 3600) * .15f);
    public static readonly SoundManner Cure = Sound(.45f, () =>
        Bubbles(.35f, 500, 1100, 8) * .5f + Run(.08f, 1175, 1568).At(.25f));
    public static readonly SoundManner Vaccine = Sound(.45f, () =>
        Wood(700, .05f) + Noise(.25f).Band(Slide(900, 2600, .25f), 3).Swell(.8f).At(.03f)
        + Chime(1319, .8f).At(.28f) * .8f);
    public static readonly SoundManner Haste = Sound(.42f, () =>
        Wood(500) + Wood(600).At(.09f) + Wood(720).At(.16f) + Wood(860).At(.215f) + Wood(1030).At(.26f)
        + Whoosh(.3f, 800, 2800).At(.2f) * .5f);
    public static readonly SoundManner Shield = Sound(.45f, () =>
        Metal(523, .9f).Rise(.02f) * .35f + Chime(1047, 1.2f) + Chime(1568, 1.2f).At(.02f) * .6f);
    public static readonly SoundManner Frenzy = Sound(.55f, () =>
        Thump(62, .16f) + Thump(55, .2f).At(.14f) * .7f + Thump(64, .16f).At(.42f) + Thump(57, .2f).At(.54f) * .7f
        + Thump(66, .2f).At(.76f));
    public static readonly SoundManner Poison = Sound(.4f, () =>
        Bubbles(.8f, 260, 800, 16) * .8f + Tone(.8f, Slide(330, 233, .8f)).Tremble(9, .7f).Swell(.3f) * .25f);
    public static readonly SoundManner Burn = Sound(.4f, () =>
        (Noise(.8f).Low(700) * .7f + Crackle(.8f, 90).Band(2600) * 4).Tremble(11, .4f).Swell(.25f));
    public static readonly SoundManner Bleed = Sound(.35f, () =>
        Squelch(.1f, 800, 300) + Bubbles(.25f, 700, 1100, 2).At(.12f) * .6f);

    /// <summary>Little birds around the head.</summary>
    public static readonly SoundManner Stun = Sound(.42f, () =>
        Wood(300, .12f) + Bird(2300).At(.1f) + Bird(2650).At(.27f) + Bird(2200).At(.44f) + Bird(2500).At(.61f) * .7f);
    public static readonly SoundManner Silence = Sound(.45f, () =>
        Tone(.45f, Slide(620, 130, .4f), Timbre.Triangle).Low(Slide(2400, 200, .4f)).Fade(.6f).Rise(.01f));
    public static readonly SoundManner Flash = Sound(.5f, () =>
        Wood(1100, .05f) + Noise(.3f).High(2500).Fade(.25f) * .7f + Tone(.7f, Slide(2200, 4800, .7f)).Swell(.2f) * .1f);
    public static readonly SoundManner Reveal = Sound(.42f, () =>
        Tone(.9f, 1397).Fade(.9f).Rise(.004f) + Tone(.6f, 1397).Fade(.7f).Rise(.004f).At(.32f) * .35f);

    private static Wave Bird(float hertz) => Tone(.12f, t => hertz * (1 + .18f * MathF.Sin(t * 52))).Swell(.3f) * .4f;
}
