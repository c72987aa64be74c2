using System.Text;

namespace Skirmora.Content.Synthesis;

/// <param name="seconds">How long the note is held.</param>
public delegate Wave Instrument(float hertz, float seconds);

/// <summary>
/// A piece of music that has no end: whatever still sounds after the last bar sounds into the first. Notes are text,
/// one word for each step: <c>a4</c> plays, <c>-</c> holds, <c>.</c> is silent, <c>a3+c4</c> sound together, <c>x</c> is
/// for drums, and bars end with <c>|</c>.
/// </summary>
/// <param name="swing">How late every second step comes, as a share of a step.</param>
public sealed class Score(int stepsPerBar, float stepsPerMinute, float swing = 0)
{
    private readonly List<(Instrument instrument, string notes, float decibels, float pan)> lines = [];

    private float Step => 60 / stepsPerMinute;

    /// <param name="decibels">How loud it is to the ear beside the others, whatever the instrument.</param>
    /// <param name="pan">From the left (-1) to the right (1).</param>
    public Score Add(Instrument instrument, float decibels, float pan, params string[] notes)
    {
        lines.Add((instrument, string.Join(' ', notes), decibels, pan));
        return this;
    }

    /// <summary>
    /// The same figure over one chord after the other: 1, 3, 5 and 7 are its notes, 8 is an octave above 1. What sounds
    /// together stays in one hand, wherever the chord lies.
    /// </summary>
    public static string Figure(string chords, int octave, string figure)
    {
        var notes = new StringBuilder();
        foreach (string chord in chords.Split(' '))
        {
            foreach (string word in figure.Split(' '))
                notes.AppendJoin('+', word.Split('+').Select(it => char.IsAsciiDigit(it[0])
                    ? Chord.Note(chord, it[0] - '0', octave, inOneHand: word.Contains('+'))
                    : it)).Append(' ');
            notes.Append("| ");
        }
        return notes.ToString();
    }

    public string Rest(int bars) => Drums(bars, string.Join(' ', Enumerable.Repeat('.', stepsPerBar)));

    public string Drums(int bars, string bar) => string.Concat(Enumerable.Repeat(bar + " | ", bars));

    public Wave[] Play()
    {
        int steps = lines.Max(line => Words(line.notes).Count);
        var circle = new Circle(steps * Step);
        foreach ((Instrument instrument, string notes, float decibels, float pan) in lines)
        {
            float volume = 0;
            foreach ((float start, float duration, string names) in Notes(notes))
            {
                // Nobody plays like a clock.
                float late = Basics.Any(0, 0.006f), strength = Basics.Any(0.85f, 1);
                foreach (string name in names.Split('+'))
                {
                    Wave note = instrument(Chord.Hertz(name), duration);
                    if (volume == 0) volume = MathF.Pow(10, (decibels - Loudness.Loudest(0.1f, note) - 20) / 20);
                    circle.Add(start + late, note, volume * strength, pan);
                }
            }
        }
        return circle.InTheYard();
    }

    private IEnumerable<(float start, float duration, string names)> Notes(string notes)
    {
        List<string> words = Words(notes);
        for (int i = 0; i < words.Count; i++)
        {
            if (words[i] is "." or "-") continue;
            int end = i + 1;
            while (end < words.Count && words[end] == "-") end++;
            yield return (Start(i), Start(end) - Start(i), words[i]);
        }
    }

    private float Start(int step) => (step + (step % 2 == 1 ? swing : 0)) * Step;

    /// <summary>All steps; a bar with one too few or too many would shift everything after it.</summary>
    private List<string> Words(string notes)
    {
        List<string> all = [];
        foreach (string bar in notes.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] words = bar.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length != stepsPerBar) throw new FormatException($"This bar has {words.Length} steps: {bar}");
            all.AddRange(words);
        }
        return all;
    }
}

/// <summary>Names of notes and chords, as musicians write them.</summary>
internal static class Chord
{
    private const string Letters = "c d ef g a b";

    private static readonly Dictionary<string, int[]> kinds = new()
    {
        [""] = [0, 4, 7, 12], ["m"] = [0, 3, 7, 12], ["7"] = [0, 4, 7, 10],
    };

    /// <summary>a4 is 440 hertz; a drum's x has no pitch to speak of.</summary>
    public static float Hertz(string note) =>
        note == "x" ? 440 : 440 * MathF.Pow(2, (Key(note[..^1]) - 9) / 12f + (note[^1] - '4'));

    /// <param name="inOneHand">Moves it by octaves to where a hand lies that plays from f to e.</param>
    public static string Note(string chord, int degree, int octave, bool inOneHand)
    {
        int rootLength = chord.Length > 1 && chord[1] is '#' or 'b' ? 2 : 1;
        int[] notes = kinds[chord[rootLength..]];
        int key = Key(chord[..rootLength].ToLowerInvariant()) + (degree == 8 ? 12 : notes[degree / 2]);
        if (inOneHand) key = (key - 5) % 12 is var above && above < 0 ? above + 17 : above + 5;
        return Name(key % 12) + (octave + key / 12);
    }

    private static int Key(string name) =>
        Letters.IndexOf(name[0]) + name.Count(it => it == '#') - name.Skip(1).Count(it => it == 'b');

    private static string Name(int key) => Letters[key] == ' ' ? $"{Letters[key - 1]}#" : $"{Letters[key]}";
}
