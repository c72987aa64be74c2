namespace Skirmora.Desktop;

/// <summary>A picture on the graphics card.</summary>
internal sealed unsafe class Texture : IDisposable
{
    public Texture(int width, int height, void* pixels = null, bool isSmooth = true) : this(width, height, Gl.RGBA8, pixels, isSmooth) { }

    private Texture(int width, int height, int format, void* pixels, bool isSmooth)
    {
        (Width, Height) = (width, height);
        bool isDepth = format == Gl.DEPTH_COMPONENT;
        int filter = isSmooth ? Gl.LINEAR : Gl.NEAREST;
        Gl.BindTexture(Gl.TEXTURE_2D, ID);
        Gl.TexImage2D(
            Gl.TEXTURE_2D, 0, format, width, height, 0, isDepth ? format : Gl.RGBA, isDepth ? Gl.UNSIGNED_INT : Gl.UNSIGNED_BYTE, pixels);
        foreach ((int what, int value) in (ReadOnlySpan<(int, int)>)[
            (Gl.TEXTURE_MAG_FILTER, filter), (Gl.TEXTURE_MIN_FILTER, filter),
            (Gl.TEXTURE_WRAP_S, Gl.CLAMP_TO_EDGE), (Gl.TEXTURE_WRAP_T, Gl.CLAMP_TO_EDGE)])
            Gl.TexParameteri(Gl.TEXTURE_2D, what, value);
    }

    public int ID { get; } = Gl.New(Gl.GenTextures);
    public int Width { get; }
    public int Height { get; }

    /// <summary>How far away things are, for whoever draws into it.</summary>
    public static Texture OfDepth(int width, int height) => new(width, height, Gl.DEPTH_COMPONENT, null, isSmooth: false);

    /// <summary>Replaces whole rows.</summary>
    public void Change(int top, int height, void* pixels)
    {
        Gl.BindTexture(Gl.TEXTURE_2D, ID);
        Gl.TexSubImage2D(Gl.TEXTURE_2D, 0, 0, top, Width, height, Gl.RGBA, Gl.UNSIGNED_BYTE, pixels);
    }

    public void Dispose() => Gl.Free(Gl.DeleteTextures, ID);
}
