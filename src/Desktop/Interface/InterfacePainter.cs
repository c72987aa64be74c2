using Raylib_cs;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Draws everything that lies flat on the screen, as the canvases say.</summary>
internal sealed class InterfacePainter(Func<RenderTexture, Texture2D> pictureOf) : IDisposable
{
    /// <summary>Seconds for which the window's size has to rest before everything is painted anew. Until then it is stretched.</summary>
    private const float Rest = .2f;

    private readonly Quads quads = new();
    private Artwork? artwork;
    private float restingScale, rest;

    public void Draw()
    {
        if (artwork is null || IsTimeToRepaint(artwork)) artwork = StartAnew();
        Collect(artwork);
        if (artwork.IsFull) Collect(artwork = StartAnew());
        artwork.Upload();
        quads.Draw(Screen.Canvas * artwork.Scale);
    }

    public void Dispose()
    {
        artwork?.Dispose();
        quads.Dispose();
    }

    private bool IsTimeToRepaint(Artwork artwork)
    {
        if (Screen.Scale == artwork.Scale) return false;
        rest = Screen.Scale == restingScale ? rest + Time.UnscaledDelta : 0;
        restingScale = Screen.Scale;
        return rest >= Rest;
    }

    private Artwork StartAnew()
    {
        artwork?.Dispose();
        return new(Screen.Scale, quads);
    }

    private void Collect(Artwork artwork)
    {
        quads.Clear();
        for (int i = 0; i < Canvas.All.Count; i++)
            foreach (ref readonly Drawn it in Canvas.All[i].Drawn)
            {
                if (it.Alpha <= 0 || !IsSeen(it)) continue;
                Rect clip = it.Clip.Enlarge(artwork.Scale);
                if (it.Graphic is RawImage { Texture: { } texture })
                {
                    Texture2D picture = pictureOf(texture);
                    if (picture.Id == 0) continue; // nothing drawn yet
                    quads.Use(picture.Id, clip);
                    artwork.Draw(it, new Sprite(0, picture.Height, picture.Width, -picture.Height));
                }
                else
                {
                    quads.Use(artwork.Texture, clip);
                    artwork.Draw(it);
                }
            }
    }

    /// <summary>Long lists have most of their rows out of view.</summary>
    private static bool IsSeen(in Drawn it)
    {
        const float WidestRim = 40;
        Rect seen = it.Rect.Transform(it.Matrix).Shrink(-WidestRim, -WidestRim).Overlap(it.Clip);
        return seen.Width > 0 && seen.Height > 0;
    }
}
