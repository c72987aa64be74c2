namespace Skirmora.Engine;

/// <summary>A picture that a camera draws into. The window's program keeps the pixels.</summary>
public sealed class RenderTexture(int width, int height)
{
    public int Width { get; } = width;
    public int Height { get; } = height;
}
