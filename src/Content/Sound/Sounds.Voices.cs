/*
 * Gives humans, zombies, a stalker and a brute their cries without words. Four shared throats hold
 * the character, and each recipe calls Say with vowels, a length and a pitch curve, then shapes
 * the volume with Swell. Knocks and thumps are added with At, timed by hand against the voice.
 */
using Skirmora.Content.Synthesis;
using static Skirmora.Content.Recipe;
using static Skirmora.Content.Synthesis.Basics;
using static Skirmora.Content.Synthesis.Toys;

namespace Skirmora.Content;

/// <summary>Nobody speaks. Humans squeak like toys, zombies groan like doors.</summary>
public static partial class Sounds
{
    /// <summary>
    /// size divides the resonances of the vowels: .8 moves the lowest one of a from 800 up to 1000
    /// hertz, while the brute's 1.5 moves it down to 533.
    /// </summary>
    private static readonly Throat human = new(size: .8f);
    /// <summary>
    /// creak scales a random drift of the pitch, which human leaves at zero.
    /// </summary>
    private static readonly Throat zombie = new(size: 1.15f) { breath = .2f, creak = .5f };
    private static readonly Throat stalker = new(size: .6f) { breath = .3f, creak = .8f };
    private static readonly Throat brute = new(size: 1.5f) { breath = .25f, creak = .7f };

    public static readonly SoundManner HumanEffort = Sound(.32f, () =>
        human.Say("ao", .15f, Slide(Any(250, 290), 200, .15f)).Swell(.25f), recordings: 3);
    public static readonly SoundManner HumanHurt = Sound(.38f, () =>
        human.Say("au", .22f, Slide(Any(370, 430), 230, .2f)).Swell(.15f), recordings: 3);

    /// <summary>Down like a toy from a shelf.</summary>
    public static readonly SoundManner HumanDie = Sound(.48f, () =>
        human.Say("aou", .6f, t => Slide(480, 150, .6f)(t) * (1 + .03f * MathF.Sin(t * 38))).Swell(.12f)
        + (Wood(330, .1f) + Thump(90, .2f)).At(.55f) * .7f + Wood(390).At(.68f) * .4f
        + Wood(360).At(.76f) * .2f, recordings: 2);
    public static readonly SoundManner HumanCheer = Sound(.42f, () =>
        human.Say("uie", .3f, Slide(300, 520, .25f)).Swell(.6f)
        + human.Say("ea", .4f, Slide(600, 470, .4f)).Swell(.2f).At(.28f), recordings: 2);

    public static readonly SoundManner ZombieEffort = Sound(.36f, () =>
        zombie.Say("ua", .26f, Slide(Any(95, 115), 140, .26f)).Swell(.4f), recordings: 3);
    /// <summary>
    /// The pitch starts at 84, peaks at 106 near .46 and is back near .92, so the random length
    /// decides where the groan breaks off.
    /// </summary>
    public static readonly SoundManner ZombieGroan = Sound(.32f, () =>
        zombie.Say("uoau", Any(.8f, 1), t => 84 + 22 * MathF.Sin(t * 3.4f)).Swell(.35f), recordings: 3);
    public static readonly SoundManner ZombieHurt = Sound(.38f, () =>
        zombie.Say("eao", .24f, Slide(Any(150, 180), 100, .24f)).Swell(.12f), recordings: 3);
    /// <summary>
    /// The body lands at .78, under the last of the voice, which ends at .9.
    /// </summary>
    public static readonly SoundManner ZombieDie = Sound(.48f, () =>
        zombie.Say("aouu", .9f, Slide(165, 52, .9f)).Swell(.1f)
        + (Thump(70, .25f) + Squelch(.2f, 500, 250)).At(.78f) * .6f, recordings: 2);
    /// <summary>
    /// Each call starts .03 after the one before has ended, and climbs higher: to 130, 145 and 190.
    /// </summary>
    public static readonly SoundManner ZombieCheer = Sound(.42f, () =>
        zombie.Say("uo", .22f, Slide(100, 130, .2f)).Swell(.4f)
        + zombie.Say("uo", .22f, Slide(110, 145, .2f)).Swell(.4f).At(.25f)
        + zombie.Say("uaa", .5f, Slide(130, 190, .4f)).Swell(.4f).At(.5f), recordings: 2);

    public static readonly SoundManner BruteHurt = Sound(.45f, () =>
        brute.Say("oau", .34f, Slide(Any(95, 110), 62, .34f)).Swell(.15f), recordings: 2);
    public static readonly SoundManner StalkerHurt = Sound(.36f, () =>
        stalker.Say("iea", .2f, Slide(Any(600, 700), 380, .2f)).Swell(.15f), recordings: 2);

    /// <summary>
    /// Swell follows Drive, which would otherwise lift the quiet ends again. Room comes last, so
    /// its echoes outlast the fade.
    /// </summary>
    public static readonly SoundManner Roar = Sound(.65f, () =>
        (brute.Say("uaaao", 1.3f, t => 62 + 50 * MathF.Sin(t / 1.3f * MathF.PI)) * 1.5f).Drive(2.5f).Swell(.3f).Room());

    /// <summary>The wailer. It begins as a song.</summary>
    public static readonly SoundManner Wail = Sound(.5f, () =>
        Wailing(1.5f, 1) + Wailing(1.5f, 1.059f) * .6f
        + new Throat(.9f) { breath = .5f }.Say("uiiu", 1.5f, t => 440 + 300 * MathF.Sin(t * 2)).Swell(.6f) * .5f);

    /// <summary>
    /// Wail layers this at 1 and 1.059, about a semitone apart, so the two rub against each other.
    /// At pitch 1 it climbs from 520 to 940 halfway and returns, wavering by 2.5 percent.
    /// </summary>
    private static Wave Wailing(float seconds, float pitch) =>
        Tone(seconds, t => pitch * (520 + 420 * MathF.Sin(t / seconds * MathF.PI)) * (1
            + .025f * MathF.Sin(t * 41))).Swell(.6f).Room(.4f) * .7f;
}
