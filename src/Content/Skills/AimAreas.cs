using static Skirmora.Content.Palette;

namespace Skirmora.Content;

/// <summary>Where a shot will go, on the floor before the shooter along z.</summary>
public static class AimAreas
{
    private const float Start = .7f, Height = .04f, Strength = .3f;

    /// <summary>For what flies straight ahead.</summary>
    public static Brush Lane(float length)
    {
        const float Half = .14f;
        Color near = Text.WithAlpha(0), far = Text.WithAlpha(Strength);
        var picture = new Brush();
        picture.Quad(
            new(-Half, Height, Start), new(Half, Height, Start), new(Half, Height, length), new(-Half, Height, length),
            near, near, far, far);
        return picture;
    }

    /// <param name="angle">In degrees, from edge to edge.</param>
    public static Brush Sector(float length, float angle)
    {
        var picture = new Brush();
        picture.Ring(
            new(0, Height, 0), Start, length, Text.WithAlpha(0), Text.WithAlpha(Strength), -angle / 2, angle / 2, steps: 12);
        return picture;
    }
}
