using Raylib_cs;

namespace Skirmora.Desktop;

/// <summary>A picture to draw into, which can then be drawn itself.</summary>
internal sealed class Target : IDisposable
{
    private RenderTexture2D target;

    public Texture2D Texture => target.Texture;

    /// <summary>Draws here from now on. What it held is gone.</summary>
    public void Begin(int width, int height, Engine.Color background)
    {
        if (Texture.Width != width || Texture.Height != height)
        {
            Dispose();
            target = Raylib.LoadRenderTexture(width, height);
            Raylib.SetTextureFilter(Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(Texture, TextureWrap.Clamp);
        }
        Rlgl.EnableFramebuffer(target.Id);
        Rlgl.Viewport(0, 0, width, height);
        Clear(background);
    }

    public static void BeginWindow()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    public static void Clear(Engine.Color background)
    {
        Vector4 color = new Vector4(background.R, background.G, background.B, background.A) * 255;
        Rlgl.ClearColor((byte)color.X, (byte)color.Y, (byte)color.Z, (byte)color.W);
        Rlgl.ClearScreenBuffers();
    }

    public void Dispose()
    {
        if (target.Id != 0) Raylib.UnloadRenderTexture(target);
        target = default;
    }
}
