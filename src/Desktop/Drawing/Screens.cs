namespace Skirmora.Desktop;

/// <summary>Puts one picture over all of another.</summary>
internal sealed unsafe class Screens : IDisposable
{
    private readonly int nothing = Gl.New(Gl.GenVertexArrays);
    private readonly Shader copy = new("screen", "copy"), smooth = new("screen", "smooth");

    public void Copy(Texture picture) => Draw(copy, picture);

    /// <summary>Softens the steps along edges.</summary>
    public void Smooth(Texture picture) => Draw(smooth, picture);

    public void Dispose()
    {
        Gl.Free(Gl.DeleteVertexArrays, nothing);
        copy.Dispose();
        smooth.Dispose();
    }

    private void Draw(Shader shader, Texture picture)
    {
        shader.Use();
        shader["picture"u8].Set(0, picture.ID);
        shader["pixelSize"u8].Set(Vector2.One / new Vector2(picture.Width, picture.Height));
        Gl.Disable(Gl.DEPTH_TEST);
        Gl.BindVertexArray(nothing);
        Gl.DrawArrays(Gl.TRIANGLES, 0, 3);
        Gl.Enable(Gl.DEPTH_TEST);
    }
}
