namespace Skirmora.Desktop;

/// <summary>Puts one picture over all of another.</summary>
internal sealed unsafe class Screens : IDisposable
{
    private readonly int nothing = Gl.New(Gl.GenVertexArrays);
    private readonly Shader copy = new("screen", "copy"), smooth = new("screen", "smooth");
    private readonly Uniform copied, smoothed, pixelSize;

    public Screens() => (copied, smoothed, pixelSize) = (copy["picture"u8], smooth["picture"u8], smooth["pixelSize"u8]);

    public void Copy(Texture picture)
    {
        copy.Use();
        copied.Set(0, picture.ID);
        Fill();
    }

    /// <summary>Softens the steps along edges.</summary>
    public void Smooth(Texture picture)
    {
        smooth.Use();
        smoothed.Set(0, picture.ID);
        pixelSize.Set(Vector2.One / new Vector2(picture.Width, picture.Height));
        Fill();
    }

    public void Dispose()
    {
        Gl.Free(Gl.DeleteVertexArrays, nothing);
        copy.Dispose();
        smooth.Dispose();
    }

    private void Fill()
    {
        Gl.Disable(Gl.DEPTH_TEST);
        Gl.BindVertexArray(nothing);
        Gl.DrawArrays(Gl.TRIANGLES, 0, 3);
        Gl.Enable(Gl.DEPTH_TEST);
    }
}
