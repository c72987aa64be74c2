using Raylib_cs;

namespace Skirmora.Desktop;

/// <summary>The window as the player sees it now.</summary>
public sealed class Screenshot
{
    private readonly Raylib_cs.Color[] pixels;

    /// <summary>Between two frames.</summary>
    public unsafe Screenshot()
    {
        (Width, Height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        byte* read = (byte*)Rlgl.ReadScreenPixels(Width, Height);
        pixels = new Span<Raylib_cs.Color>(read, Width * Height).ToArray();
        Raylib.MemFree(read);
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>(0, 0) is the upper left corner.</summary>
    public Engine.Color this[int x, int y]
    {
        get
        {
            Raylib_cs.Color pixel = pixels[y * Width + x];
            return new(pixel.R / 255f, pixel.G / 255f, pixel.B / 255f);
        }
    }

    public unsafe void Save(string file)
    {
        fixed (Raylib_cs.Color* data = pixels)
            Raylib.ExportImage(new Image
            {
                Data = data,
                Width = Width,
                Height = Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            }, file);
    }
}
