using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>An arena's ground, whose light lies in its picture.</summary>
internal sealed class Floor : IDisposable
{
    public unsafe Floor(FloorRenderer it, FloorArea area, uint[] colors)
    {
        Vector3 back = area.ToWorld(0, 0), front = area.ToWorld(area.PixelWidth, area.PixelHeight);
        float height = it.transform.Position.Y;
        Area = new(back.X, back.Z, front.X - back.X, front.Z - back.Z);
        Geometry = new(
            [
                new(new(back.X, height, back.Z), 0), new(new(back.X, height, front.Z), 0),
                new(new(front.X, height, front.Z), 0), new(new(front.X, height, back.Z), 0),
            ],
            [0, 1, 2, 0, 2, 3]);
        fixed (uint* pixels = colors)
            Picture = new(area.PixelWidth, area.PixelHeight, pixels);
    }

    /// <summary>Its back left corner and its size, in x and z.</summary>
    public Vector4 Area { get; }
    public Geometry Geometry { get; }
    public Texture Picture { get; }

    public void Dispose()
    {
        Geometry.Dispose();
        Picture.Dispose();
    }
}
