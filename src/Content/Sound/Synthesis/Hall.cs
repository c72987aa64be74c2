namespace Skirmora.Content.Synthesis;

/// <summary>The air around the players: a small yard at night.</summary>
internal static class Hall
{
    private const float Share = 0.05f, Echo = 0.74f, Dullness = 0.5f;

    /// <summary>In samples. None is a multiple of another, so that no pitch stands out.</summary>
    private static readonly int[] walls = [1116, 1277, 1422, 1557, 1687], corners = [556, 225];

    /// <summary>For music that runs in circles: the air is already full when it starts.</summary>
    public static Wave[] Around(float[] left, float[] right) => [Around(left, wider: 0), Around(right, wider: 23)];

    private static Wave Around(float[] dry, int wider)
    {
        float[] wet = new float[dry.Length];
        foreach (int wall in walls)
        {
            float dull = 0;
            Circle(dry, wet, wall + wider, (sound, back) =>
            {
                dull += (back - dull) * (1 - Dullness);
                return (back, sound + dull * Echo);
            });
        }
        foreach (int corner in corners)
        {
            float[] smooth = new float[dry.Length];
            Circle(wet, smooth, corner + wider, (sound, back) => (back - sound * 0.5f, sound + back * 0.5f));
            wet = smooth;
        }
        return new Wave(dry) + new Wave(wet) * Share;
    }

    /// <summary>Sends the sound along a delay twice, and adds up what comes out the second time.</summary>
    /// <param name="meet">From the sound and what comes back: what is heard, and what goes on its way.</param>
    private static void Circle(
        float[] sound, float[] heard, int delay, Func<float, float, (float heard, float onward)> meet)
    {
        float[] air = new float[delay];
        for (int i = 0; i < sound.Length * 2; i++)
        {
            int at = i % sound.Length;
            (float now, air[i % delay]) = meet(sound[at], air[i % delay]);
            if (i >= sound.Length) heard[at] += now;
        }
    }
}
