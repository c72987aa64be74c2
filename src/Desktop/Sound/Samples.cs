using Raylib_cs;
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

    private unsafe void Read(string path)
    {
        Wave wave = Raylib.LoadWave(path);
        Channels = Math.Max(1, (int)wave.Channels); // a file that can't be read is a short silence
        data = new ReadOnlySpan<short>(wave.Data, (int)(wave.SampleCount * wave.Channels)).ToArray();
        Raylib.UnloadWave(wave);
    }
}
