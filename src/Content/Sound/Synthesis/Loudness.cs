namespace Skirmora.Content.Synthesis;

/// <summary>How loud something is to an ear, which is deaf to deep bass and keen on treble (ITU-R BS.1770).</summary>
public static class Loudness
{
    /// <summary>Decibels below full scale, over everything.</summary>
    public static float Average(params ReadOnlySpan<Wave> channels) => Loudest(channels[0].Seconds, channels);

    /// <summary>The same for the loudest stretch of some seconds. Shorter sounds count as if silence followed.</summary>
    public static float Loudest(float seconds, params ReadOnlySpan<Wave> channels)
    {
        int window = (int)(seconds * Wave.Rate);
        double[] energy = new double[channels[0].Samples.Length];
        foreach (Wave channel in channels)
        {
            float[] heard = AsHeard(channel).Samples;
            for (int i = 0; i < heard.Length; i++) energy[i] += heard[i] * heard[i];
        }

        double sum = 0, most = 1e-12;
        for (int i = 0; i < energy.Length; i++)
        {
            sum += energy[i] - (i >= window ? energy[i - window] : 0);
            most = Math.Max(most, sum);
        }
        return (float)(10 * Math.Log10(most / window)) - 0.7f;
    }

    private static Wave AsHeard(Wave it) => (it + it.High(1500) * 0.58f).High(38, 0.5f);
}
