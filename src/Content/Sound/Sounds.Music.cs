using Skirmora.Content.Synthesis;
using static Skirmora.Content.Recipe;
using static Skirmora.Content.Synthesis.Band;
using static Skirmora.Content.Synthesis.Score;

namespace Skirmora.Content;

/// <summary>
/// One tune for the whole game. It climbs up a chord and slips on the step just below the top. The title plays it as a
/// waltz, the match in a hurry, the zombies upside down, and who wins hears it in major.
/// </summary>
public static partial class Sounds
{
    private const string Verse = "Am Am Dm Dm E7 Am B7 E7", Chorus = "F C Dm Am F C B7 E7";

    private const string VerseTune = """
        a4 . c5 . e5 . d#5 e5 | . . c5 . a4 . . . | d5 . f5 . a5 . g#5 a5 | . . f5 . d5 . . . |
        e5 . g#5 . b5 . a5 g#5 | a5 . e5 . c5 . . . | d#5 . f#5 . a5 . f#5 d#5 | e5 - - . b4 . g#4 . |
        """;

    private const string ChorusTune = """
        a5 - - - g5 - f5 - | e5 - - - g5 - - - | f5 - - - e5 - d5 - | c5 - - - e5 - - - |
        a4 - c5 - f5 - a5 - | g5 - - - e5 - c5 - | d#5 - - - f#5 - a5 - | g#5 - - - b5 - - - |
        """;

    public static readonly SoundManner TitleMusic = Loop(1, () =>
    {
        const string tune = """
            a4 . c5 . e5 . | d#5 . e5 . c5 . | d5 . f5 . a5 . | g#5 . a5 . f5 . |
            e5 . g#5 . b5 . | a5 . e5 . c5 . | d#5 . f#5 . a5 . | g#5 - - - . . |
            """;
        const string song = """
            a5 - - - g5 f5 | e5 - - - c5 - | f5 - - - e5 d5 | c5 - - - a4 - |
            a4 - c5 - f5 - | g5 - - - e5 - | f#5 - d#5 - a5 - | g#5 - - - - . |
            """;
        const string below = """
            e4 - - - - - | e4 - - - c4 - | d4 - - - - - | f4 - - - d4 - |
            d4 - - - b3 - | c4 - - - - - | d#4 - - - f#4 - | e4 - - - . . |
            """;
        const string end = "a5 - - - - . | . . . . . . | e5 . d#5 . e5 . | a4 - - - - . |", endChords = "Am Am Am Am";

        var score = new Score(stepsPerBar: 6, stepsPerMinute: 196);
        return score
            .Add(MusicBox, 0, .15f, tune, tune, score.Rest(8), tune, end)
            .Add(Saw, -4, -.25f, score.Rest(16), song, score.Rest(12))
            .Add(Clarinet, -6, .35f, score.Rest(24), below, score.Rest(4))
            .Add(Bass, -5, 0, score.Rest(8), Figure($"{Verse} {Chorus} {Verse} {endChords}", 2, "1 - - . . ."))
            .Add(Strings, -9, -.4f,
                score.Rest(8), Figure(Verse, 3, ". . 3+5 . 3+5 ."),
                score.Rest(8), Figure($"{Verse} {endChords}", 3, ". . 3+5 . 3+5 ."))
            .Add(Accordion, -12, .45f, score.Rest(16), Figure(Chorus, 3, ". . 3+5 - 3+5 ."), score.Rest(12))
            .Add(MusicBox, -10, .6f, score.Rest(16), Figure(Chorus, 5, "1 3 5 8 5 3"), score.Rest(12))
            .Play();
    });

    /// <summary>Between two matches there is time for a tea.</summary>
    public static readonly SoundManner LobbyMusic = Loop(1, () =>
    {
        const string chords = "Dm Dm Gm Gm A7 Dm Bb7 A7", bridge = "F C7 F F Bb F E7 A7";
        const string tune = """
            . d5 f5 a5 . g#5 a5 . | f5 . . d5 . . . . | . g5 bb5 d6 . c#6 d6 . | bb5 . . g5 . . . . |
            a5 . g5 . e5 . c#5 . | f5 . . d5 . . a4 . | bb4 . d5 . f5 . g#5 . | a5 - - . . . . . |
            """;
        const string song = """
            c5 - - a4 c5 - f5 - | e5 - - g5 - - bb4 - | a4 - - c5 f5 - a5 - | g5 - f5 - c5 - - - |
            d5 - - bb4 d5 - f5 - | a5 - - f5 - - c5 - | g#5 - - e5 - - d5 - | c#5 - e5 - g5 - - . |
            """;

        var score = new Score(stepsPerBar: 8, stepsPerMinute: 188, swing: .32f);
        return score
            .Add(Marimba, 0, .2f, tune, tune, score.Rest(8), tune)
            .Add(Clarinet, -4, -.3f, score.Rest(16), song, score.Rest(8))
            .Add(Saw, -9, .5f, score.Rest(8), Figure(chords, 4, "3 - - - - - - ."), score.Rest(16))
            .Add(Bass, -4, 0, Figure($"{chords} {chords} {bridge} {chords}", 2, "1 . . 1 5 . 3 ."))
            .Add(Guitar, -9, -.45f,
                Figure($"{chords} {chords}", 3, ". . 3+5+7 . . . 3+5+7 ."),
                Figure(bridge, 3, "1 . 5 . 3+7 . 5 ."),
                Figure(chords, 3, ". . 3+5+7 . . . 3+5+7 ."))
            .Add(Accordion, -12, .5f,
                score.Rest(16), Figure(bridge, 4, "1+3 - - - . . 3+5 ."), Figure(chords, 4, ". . . 3+5 . . . ."))
            .Add(Brush, -12, .1f, score.Drums(32, ". . x . . . x x"))
            .Add(Drum, -5, 0, score.Drums(32, "x . . . . x . ."))
            .Add(Tick, -15, -.6f, score.Rest(8), score.Drums(24, ". . . x . . . ."))
            .Play();
    });

    /// <summary>Humans: something walks behind you, so walk faster.</summary>
    public static readonly SoundManner HumanMusic = Loop(.6f, () =>
    {
        var score = new Score(stepsPerBar: 8, stepsPerMinute: 232, swing: .12f);
        return score
            .Add(Strings, -6, -.3f, Figure($"{Verse} {Verse} {Chorus} {Verse}", 3, "1 . 5 8 . 5 3 5"))
            .Add(Bass, -4, 0, Figure($"{Verse} {Verse} {Chorus} {Verse}", 2, "1 . . 1 . . 5 ."))
            .Add(Marimba, 0, .25f, score.Rest(8), VerseTune, score.Rest(8), VerseTune)
            .Add(Clarinet, -5, -.15f, score.Rest(16), ChorusTune, score.Rest(8))
            .Add(Accordion, -11, .5f,
                Figure(Verse, 4, ". . . 1+3 . . 1+3 ."), score.Rest(8),
                Figure(Chorus, 4, "1+3 - - - 3+5 - - ."), Figure(Verse, 4, ". . . 1+3 . . 1+3 ."))
            .Add(MusicBox, -9, .6f, score.Rest(24), Figure(Verse, 5, "8 . 5 . 3 . 5 ."))
            .Add(Drum, -4, 0, score.Drums(32, "x . . . x . . ."))
            .Add(Brush, -12, .15f, score.Drums(32, ". . x . . . x ."))
            .Add(Shaker, -17, -.5f, score.Rest(8), score.Drums(24, "x x x x x x x x"))
            .Add(Tock, -14, .4f, score.Drums(32, ". . . x . . x ."))
            .Play();
    });

    /// <summary>The last seconds: a clock joins the band.</summary>
    public static readonly SoundManner HumanSpurtMusic = Loop(.7f, () =>
    {
        var score = new Score(stepsPerBar: 8, stepsPerMinute: 304);
        return score
            .Add(Strings, -7, -.3f, Figure($"{Verse} {Chorus} {Verse}", 3, "1 8 5 8 3 8 5 8"))
            .Add(Bass, -4, 0, Figure($"{Verse} {Chorus} {Verse}", 2, "1 . 1 . 5 . 1 ."))
            .Add(Marimba, 0, .25f, VerseTune, score.Rest(8), VerseTune)
            .Add(MusicBox, -1, .35f, score.Rest(8), ChorusTune, VerseTune)
            .Add(Accordion, -11, .5f, Figure($"{Verse} {Chorus} {Verse}", 4, ". . 1+3 . . . 1+3 ."))
            .Add(Drum, -3, 0, score.Drums(24, "x . . . x . x ."))
            .Add(Brush, -11, .15f, score.Drums(24, ". . x . . . x x"))
            .Add(Shaker, -17, -.5f, score.Drums(24, "x x x x x x x x"))
            .Add(Tick, -11, .4f, score.Drums(24, "x . . . x . . ."))
            .Add(Tock, -11, .4f, score.Drums(24, ". . x . . . x ."))
            .Play();
    });

    private const string Lair = "Am Bb Am Bb Dm Bb E7 Am";

    private const string LairTune = """
        a4 . . e4 . . d#4 e4 | . . f4 . d4 . . . | a4 . . c5 . . b4 c5 | . . bb4 . f4 . . . |
        d5 . . a4 . . g#4 a4 | . . f4 . d4 . . . | e4 . g#4 . b4 . d5 . | c5 . . a4 . . . . |
        """;

    /// <summary>Zombies: they listen, so there is little to hear, and much room between.</summary>
    public static readonly SoundManner ZombieMusic = Loop(.6f, () =>
    {
        const string song = """
            e5 - - - - - - - | f5 - - - d5 - - - | e5 - - - - - - - | d5 - - - - - . . |
            f5 - - - a5 - - - | f5 - - - d5 - - - | e5 - - - g#5 - - - | a5 - - - - - . . |
            """;
        var score = new Score(stepsPerBar: 8, stepsPerMinute: 168);
        return score
            .Add(Bones, -2, .25f, LairTune, score.Rest(8), LairTune)
            .Add(Saw, -7, -.35f,
                score.Rest(8), song, score.Rest(4), "a4 - - - - - - - | bb4 - - - - - . . |", score.Rest(2))
            .Add(Bass, -4, 0, Figure($"{Lair} {Lair} {Lair}", 2, "1 . . . . . 5 ."))
            .Add(Tuba, -10, .15f, score.Rest(8), Figure($"{Lair} {Lair}", 2, "1 - . . . . . ."))
            .Add(Strings, -9, -.5f, score.Rest(16), Figure(Lair, 3, ". . 3 . . 5 . ."))
            .Add(Heart, -8, 0, score.Drums(24, "x . . . . . . ."))
            .Add(Tock, -14, .5f, score.Drums(24, ". . . . x . . x"))
            .Play();
    });

    public static readonly SoundManner ZombieSpurtMusic = Loop(.7f, () =>
    {
        var score = new Score(stepsPerBar: 8, stepsPerMinute: 264);
        return score
            .Add(Bones, -2, .25f, LairTune, LairTune, LairTune)
            .Add(Bass, -4, 0, Figure($"{Lair} {Lair} {Lair}", 2, "1 . 1 . 1 . 5 ."))
            .Add(Tuba, -8, .1f, Figure($"{Lair} {Lair} {Lair}", 2, "1 - . 1 . . 5 ."))
            .Add(Strings, -8, -.4f, score.Rest(8), Figure($"{Lair} {Lair}", 3, "1 3 5 3 1 3 5 3"))
            .Add(Saw, -6, -.2f, score.Rest(16), Figure(Lair, 4, "5 - - - - - - ."))
            .Add(Tom, -5, -.2f, score.Drums(24, "x . . x . . x ."))
            .Add(Drum, -7, .1f, score.Drums(24, "x . . . x . . ."))
            .Add(Tick, -11, .4f, score.Drums(24, "x . . . x . . ."))
            .Add(Tock, -11, .4f, score.Drums(24, ". . x . . . x ."))
            .Play();
    });

    public static readonly SoundManner VictoryMusic = Loop(.9f, () =>
    {
        const string chords = "A A D D E7 A Bm E7", tune = """
            a4 . c#5 . e5 . d#5 e5 | . . c#5 . a4 . . . | d5 . f#5 . a5 . g#5 a5 | . . f#5 . d5 . . . |
            e5 . g#5 . b5 . a5 g#5 | a5 . e5 . c#5 . . . | d5 . f#5 . b5 . a5 f#5 | g#5 . b5 . e5 . . . |
            """;
        var score = new Score(stepsPerBar: 8, stepsPerMinute: 264);
        return score
            .Add(Accordion, -5, .2f,
                "a4+c#5 . a4+c#5 a4+c#5 c#5+e5 . e5+a5 . | c#5+e5+a5 - - - - - . . |",
                Figure($"{chords} {chords}", 4, ". . 1+3 . . . 1+3 ."))
            .Add(Clarinet, -1, -.2f, score.Rest(2), tune, score.Rest(8))
            .Add(MusicBox, 0, .3f, score.Rest(10), tune)
            .Add(Marimba, -8, -.45f, score.Rest(10), Figure(chords, 3, "1 5 3 5 8 5 3 5"))
            .Add(Tuba, -3, 0,
                "a2 . . . e2 . . . | a2 - - . a2 . e2 . |", Figure($"{chords} {chords}", 2, "1 - . . 5 - . ."))
            .Add(Drum, -4, 0, score.Drums(18, "x . . . x . . ."))
            .Add(Brush, -11, .1f, score.Drums(18, ". . x . . . x ."))
            .Play();
    });

    /// <summary>A tuba shrugs.</summary>
    public static readonly SoundManner DefeatMusic = Loop(.9f, () =>
    {
        const string chords = "Am F Dm E7 Am B7 E7 Am", tune = """
            e5 - - - d#5 - | e5 - - - c5 - | d5 - - - c#5 - | d5 - - - b4 - |
            c5 - - - b4 - | a4 - - - f#4 - | g#4 - - - b4 - | a4 - - - - . |
            """;
        var score = new Score(stepsPerBar: 6, stepsPerMinute: 168);
        return score
            .Add(Saw, -1, -.2f, tune, score.Rest(8))
            .Add(MusicBox, 0, .25f, score.Rest(8), tune)
            .Add(Tuba, -3, 0, Figure($"{chords} {chords}", 2, "1 - . . . ."))
            .Add(Strings, -9, .35f, Figure($"{chords} {chords}", 3, ". . 3+5 . 3+5 ."))
            .Add(Brush, -14, -.1f, score.Rest(8), score.Drums(8, ". . x . x ."))
            .Play();
    });
}
