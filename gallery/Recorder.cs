using System.Buffers.Binary;
using System.Diagnostics;
using Skirmora.Content;
using Skirmora.Content.Synthesis;

namespace Skirmora.Gallery;

/// <summary>Makes the game's sound files from their recipes: all of them, or those with these names.</summary>
internal static class Recorder
{
    /// <summary>Decibels. Music leaves room for the rest; how loud a sound is played stands beside its recipe.</summary>
    private const float EffectLoudness = -16, LoopLoudness = -21;

    private const float HighestPeak = 0.84f;

    public static void Run(string folder, IReadOnlyCollection<string> names)
    {
        Assets.Open(typeof(Sounds));
        Directory.CreateDirectory(folder);
        Parallel.ForEach(Recipe.All.Where(it => names.Count == 0 || names.Contains(it.Name)), recipe =>
        {
            int recording = 0;
            foreach (string file in recipe.Files)
            {
                Basics.Shuffle(recipe.Name.Sum(letter => letter * 7919) + recording++);
                Wave[] channels = Level(recipe, recipe.Make());
                Write(Path.Combine(folder, file), channels);
                Console.WriteLine($"{file,-22} {channels[0].Seconds,6:0.00} s {Loudness.Average(channels),6:0.0} dB");
            }
        });
    }

    private static Wave[] Level(Recipe recipe, Wave[] channels)
    {
        float loudness = recipe.IsLoop
            ? LoopLoudness - Loudness.Average(channels)
            : EffectLoudness - Loudness.Loudest(0.1f, channels);
        float highest = channels.Max(channel => channel.Samples.Max(MathF.Abs));
        float volume = MathF.Min(MathF.Pow(10, loudness / 20), HighestPeak / highest);
        return [.. channels.Select(channel => recipe.IsLoop ? channel * volume : Trim(channel * volume))];
    }

    /// <summary>Ends where nothing is heard any more. Neither end clicks.</summary>
    private static Wave Trim(Wave it)
    {
        int end = Array.FindLastIndex(it.Samples, sample => MathF.Abs(sample) > 0.0015f) + 1;
        float length = (float)end / Wave.Rate;
        return new Wave(it.Samples[..end]).Shape(t => Math.Min(1, Math.Min(t / 0.0007f, (length - t) / 0.01f)));
    }

    private static void Write(string file, Wave[] channels)
    {
        string[] how =
        [
            "--quiet", "--quality", "5", "--raw", "--raw-rate", $"{Wave.Rate}", "--raw-chan", $"{channels.Length}",
            "--serial", "1", // the same sound, the same file
            "--output", file, "-",
        ];
        using Process encoder = Process.Start(new ProcessStartInfo("oggenc", how) { RedirectStandardInput = true })!;

        byte[] data = new byte[channels[0].Samples.Length * channels.Length * 2];
        for (int i = 0; i < data.Length / 2; i++)
        {
            float sample = channels[i % channels.Length].Samples[i / channels.Length];
            BinaryPrimitives.WriteInt16LittleEndian(data.AsSpan(i * 2), (short)(sample * short.MaxValue));
        }
        encoder.StandardInput.BaseStream.Write(data);
        encoder.StandardInput.Close();
        encoder.WaitForExit();
        if (encoder.ExitCode != 0) throw new IOException($"oggenc could not write {file}.");
    }
}
