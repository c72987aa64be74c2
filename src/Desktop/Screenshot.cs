using SkiaSharp;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>The window as the player sees it now.</summary>
public sealed unsafe class Screenshot
{
    /// <summary>From the lower left corner on, as the graphics card keeps them.</summary>
    private readonly uint[] pixels;

    /// <summary>Between two frames.</summary>
    public Screenshot()
    {
        (Width, Height) = (Screen.Width, Screen.Height);
        pixels = new uint[Width * Height];
        fixed (uint* first = pixels) Gl.ReadPixels(0, 0, Width, Height, Gl.RGBA, Gl.UNSIGNED_BYTE, first);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>(0, 0) is the upper left corner.</summary>
    public Color this[int x, int y]
    {
        get
        {
            uint pixel = pixels[(Height - 1 - y) * Width + x];
            return new((byte)pixel / 255f, (byte)(pixel >> 8) / 255f, (byte)(pixel >> 16) / 255f);
        }
    }

    public void Save(string file)
    {
        using var picture = new SKBitmap(Width, Height, SKColorType.Rgb888x, SKAlphaType.Opaque);
        var rows = new Span<uint>((void*)picture.GetPixels(), pixels.Length);
        for (int y = 0; y < Height; y++) pixels.AsSpan((Height - 1 - y) * Width, Width).CopyTo(rows[(y * Width)..]);
        using FileStream stream = File.Create(file);
        picture.Encode(stream, SKEncodedImageFormat.Png, quality: 100);
    }
}
