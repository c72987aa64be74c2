using Skirmora.Content.Models;

namespace Skirmora.Content.Interface;

/// <summary>What lies behind windows that fill the screen.</summary>
public static class Backdrops
{
    /// <summary>The night street, out of focus.</summary>
    public static readonly Photo Street = new("Street", default, () => Studio.Place(
        Models.Street.Create(), Studio.Looking(new(.3f, 1.9f, 6.6f), new(.3f, 1.5f, 0), 42, Ambience.Studio)))
    { Blur = 3.2f, Shade = new(420, 120, 460, 220) };
}

public static partial class Kit
{
    /// <summary>A photo over the whole screen, as bright as asked for.</summary>
    public static GameObject Backdrop(Photo photo, float brightness = 1) =>
        new GameObject(new Area(), new Backdrop { Photo = photo, Color = Color.White * brightness }).Fill();
}
