using NVorbis;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>A recording, unpacked in the background. Who plays it waits for its first second only.</summary>
internal sealed class Samples
{
    public const int PerSecond = 44100;

    private volatile short[]? data;
    private volatile int unpacked;

    public Samples(Recording recording) => Task.Run(() => Read(recording.Path));

    /// <summary>As long as the whole recording. With two channels, left and right take turns.</summary>
    public short[]? Data => data;

    /// <summary>How much of <see cref="Data"/> is there so far.</summary>
    public int Unpacked => unpacked;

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
            {
                foreach (float sample in part[..Math.Min(count, all.Length - end)]) all[end++] = (short)(sample * short.MaxValue);
                unpacked = end;
                if (end >= PerSecond * Channels) data = all;
            }
            unpacked = all.Length;
            data = all;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException or InvalidDataException)
        {
            (unpacked, data) = (0, []); // a file that can't be read is a short silence
        }
    }
}
