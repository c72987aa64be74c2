using System.Buffers.Binary;

namespace Skirmora.Engine;

/// <summary>A sound file (Ogg Vorbis) in the program's folder. Its length is known without playing it.</summary>
public sealed class Recording(string path)
{
    private float? length;

    public string Path { get; } = System.IO.Path.Combine(AppContext.BaseDirectory, path);

    /// <summary>In seconds; 0 for a file that can't be read.</summary>
    public float Length => length ??= Measure();

    private float Measure()
    {
        try
        {
            using FileStream file = File.OpenRead(Path);
            Span<byte> start = stackalloc byte[44];
            file.ReadExactly(start);
            int samplesPerSecond = BinaryPrimitives.ReadInt32LittleEndian(start[40..]);

            // The file is a chain of pages, and the header of each tells how many samples there are up to its end.
            const int longestPage = 65307;
            file.Seek(-Math.Min(file.Length, longestPage), SeekOrigin.End);
            byte[] end = new byte[file.Length - file.Position];
            file.ReadExactly(end);
            long samples = BinaryPrimitives.ReadInt64LittleEndian(end.AsSpan(end.AsSpan().LastIndexOf("OggS"u8) + 6));
            return (float)samples / samplesPerSecond;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Can't read the sound {Path}: {error.Message}");
            return 0;
        }
    }
}
