namespace Skirmora.Engine;

/// <summary>A picture that a camera draws into. The window's program keeps the pixels.</summary>
public sealed class RenderTexture(int width, int height)
{
    public int Width { get; private set; } = width;
    public int Height { get; private set; } = height;

    /// <summary>It keeps its last picture until the camera draws again.</summary>
    public void Resize(int width, int height) => (Width, Height) = (width, height);
}
