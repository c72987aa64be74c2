using NVorbis;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>A recording, unpacked in the background. Who plays it waits until that is done.</summary>
internal sealed class Samples
{
    public const int PerSecond = 44100;

    /// <summary>One after the other.</summary>
    private static readonly TaskFactory queue = new(new ConcurrentExclusiveSchedulerPair().ExclusiveScheduler);

    private volatile short[]? data;

    public Samples(Recording recording) => queue.StartNew(() => Read(recording.Path));

    /// <summary>With two channels, left and right take turns.</summary>
    public short[]? Data => data;

    public int Channels { get; private set; } = 1;

    private void Read(string path)
    {
        try
        {
            using var file = new VorbisReader(path);
            Channels = file.Channels;
            var all = new short[file.TotalSamples * Channels];
            float[] part = new float[8192];
            for (int done = 0, count; done < all.Length && (count = file.ReadSamples(part, 0, Math.Min(part.Length, all.Length - done))) > 0; done += count)
                for (int i = 0; i < count; i++) all[done + i] = (short)(part[i] * short.MaxValue);
            data = all;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            data = []; // a file that can't be read is a short silence
        }
    }
}
