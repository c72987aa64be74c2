using Raylib_cs;

namespace Skirmora.Desktop;

/// <summary>Puts one picture over all of another.</summary>
internal sealed class Screens : IDisposable
{
    private readonly uint nothing = Rlgl.LoadVertexArray();
    private readonly Shader copy = new("screen", "copy"), smooth = new("screen", "smooth");

    public void Copy(Texture2D picture) => Draw(copy, picture);

    /// <summary>Softens the steps along edges.</summary>
    public void Smooth(Texture2D picture) => Draw(smooth, picture);

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(nothing);
        copy.Dispose();
        smooth.Dispose();
    }

    private void Draw(Shader shader, Texture2D picture)
    {
        shader.Use();
        shader["picture"u8].Set(0, picture.Id);
        shader["pixelSize"u8].Set(Vector2.One / new Vector2(picture.Width, picture.Height));
        Rlgl.DisableDepthTest();
        Rlgl.EnableVertexArray(nothing);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableDepthTest();
    }
}
