using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>A picture to draw into, which can then be drawn itself; or only how far away everything in it is.</summary>
internal sealed unsafe class Target(bool hasPicture = true, bool hasDepth = true) : IDisposable
{
    private int buffer;

    /// <summary>Null as long as nobody has drawn.</summary>
    public Texture? Picture { get; private set; }

    /// <inheritdoc cref="Picture"/>
    public Texture? Depth { get; private set; }

    /// <summary>Draws here from now on. In another size than before, what it held is gone.</summary>
    public void Begin(int width, int height)
    {
        if ((Picture ?? Depth) is not { } old || old.Width != width || old.Height != height) Make(width, height);
        Gl.BindFramebuffer(Gl.FRAMEBUFFER, buffer);
        Gl.Viewport(0, 0, width, height);
    }

    /// <summary>On a new picture.</summary>
    public void Begin(int width, int height, Color background)
    {
        Begin(width, height);
        Clear(background);
    }

    public static void BeginWindow()
    {
        Gl.BindFramebuffer(Gl.FRAMEBUFFER, 0);
        Gl.Viewport(0, 0, Screen.Width, Screen.Height);
    }

    public static void Clear(Color background)
    {
        Gl.ClearColor(background.R, background.G, background.B, background.A);
        Gl.Clear(Gl.COLOR_BUFFER_BIT | Gl.DEPTH_BUFFER_BIT);
    }

    public void Dispose()
    {
        if (buffer != 0) Gl.Free(Gl.DeleteFramebuffers, buffer);
        Picture?.Dispose();
        Depth?.Dispose();
        (buffer, Picture, Depth) = (0, null, null);
    }

    private void Make(int width, int height)
    {
        Dispose();
        buffer = Gl.New(Gl.GenFramebuffers);
        Gl.BindFramebuffer(Gl.FRAMEBUFFER, buffer);
        if (hasPicture) Attach(Gl.COLOR_ATTACHMENT0, Picture = new(width, height));
        else
        {
            Gl.DrawBuffer(Gl.NONE); // OpenGL 3.3 draws nothing at all where it expects a picture that isn't there
            Gl.ReadBuffer(Gl.NONE);
        }
        if (hasDepth) Attach(Gl.DEPTH_ATTACHMENT, Depth = Texture.OfDepth(width, height));
    }

    private static void Attach(int place, Texture texture) =>
        Gl.FramebufferTexture2D(Gl.FRAMEBUFFER, place, Gl.TEXTURE_2D, texture.ID, 0);
}
