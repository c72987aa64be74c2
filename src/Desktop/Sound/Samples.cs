using NVorbis;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>A recording, unpacked in the background. Who plays it waits until that is done.</summary>
internal sealed class Samples
{
    public const int PerSecond = 44100;

    private volatile short[]? data;

    public Samples(Recording recording) => Task.Run(() => Read(recording.Path));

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
            Span<float> part = stackalloc float[1024];
            int end = 0;
            while (end < all.Length && file.ReadSamples(part) is > 0 and var count)
                foreach (float sample in part[..Math.Min(count, all.Length - end)]) all[end++] = (short)(sample * short.MaxValue);
            data = all;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            data = []; // a file that can't be read is a short silence
        }
    }
}
