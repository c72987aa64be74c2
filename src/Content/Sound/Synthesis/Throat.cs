namespace Skirmora.Content.Synthesis;

/// <summary>Sings, groans and squeaks: a buzz, shaped by a mouth that moves from one vowel to the next.</summary>
/// <param name="size">1 is a grown human's. Smaller ones sound like a toy, larger ones like a cellar.</param>
public sealed class Throat(float size)
{
    /// <summary>Where a mouth lets the most through, in hertz.</summary>
    private static readonly Dictionary<char, float[]> vowels = new()
    {
        ['a'] = [800, 1200, 2600],
        ['e'] = [480, 1900, 2600],
        ['i'] = [300, 2300, 3000],
        ['o'] = [460, 820, 2600],
        ['u'] = [320, 700, 2500],
    };

    private static readonly float[] volumes = [1, 0.6f, 0.25f];

    /// <summary>How much breath and how much creaking there is beside the voice.</summary>
    public float breath = 0.08f, creak;

    /// <param name="mouth">The vowels it goes through.</param>
    public Wave Say(string mouth, float seconds, Func<float, float> hertzAt)
    {
        float unsteady = 0;
        Wave buzz = Basics.Tone(seconds, t =>
        {
            unsteady += (Basics.Any(-1, 1) - unsteady * 0.02f) * 0.02f;
            return hertzAt(t) * (1 + creak * unsteady);
        }, Timbre.Saw).Low(3000) + Basics.Noise(seconds) * breath;

        Wave all = new([]);
        for (int i = 0; i < volumes.Length; i++)
        {
            int formant = i;
            all += buzz.Band(t => Formant(mouth, formant, t / seconds) / size, sharpness: 4) * volumes[i];
        }
        return all;
    }

    private static float Formant(string mouth, int formant, float at)
    {
        float place = Math.Clamp(at, 0, 1) * (mouth.Length - 1);
        int from = (int)place, to = Math.Min(from + 1, mouth.Length - 1);
        return float.Lerp(vowels[mouth[from]][formant], vowels[mouth[to]][formant], place - from);
    }
}
