using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Draws everything that lies flat on the screen, as the canvases say.</summary>
internal sealed class InterfacePainter(WorldPainter world) : IDisposable
{
    /// <summary>
    /// Seconds for which the window's size has to rest before everything is painted anew. Until then it is stretched.
    /// </summary>
    private const float Rest = .2f;

    private readonly Quads quads = new();
    private readonly Photographer photographer = new(world);
    private Artwork? artwork;
    private Vector2 restingSize;
    private float rest;

    /// <param name="isAlone">There is no world behind it.</param>
    public void Draw(bool isAlone)
    {
        photographer.IsReady = true;
        if (artwork is null || IsTimeToRepaint(artwork)) artwork = StartAnew();
        Collect(artwork);
        if (artwork.IsFull) Collect(artwork = StartAnew());
        artwork.Upload();
        if (!Fits(artwork)) quads.ForgetChanges();
        quads.Draw(Vector2.Round(Screen.Canvas * artwork.Scale), isAlone);
    }

    public void Dispose()
    {
        artwork?.Dispose();
        quads.Dispose();
    }

    private bool IsTimeToRepaint(Artwork artwork)
    {
        if (Fits(artwork)) return false;
        var size = new Vector2(Screen.Width, Screen.Height);
        rest = size == restingSize ? rest + Time.UnscaledDelta : 0;
        restingSize = size;
        return rest >= Rest;
    }

    private static bool Fits(Artwork artwork) => Screen.Canvas == artwork.Size && Screen.Scale == artwork.Scale;

    private Artwork StartAnew()
    {
        artwork?.Dispose();
        quads.Forget();
        return new(quads, photographer);
    }

    private void Collect(Artwork artwork)
    {
        quads.Clear();
        for (int i = 0; i < Canvas.All.Count; i++)
            foreach (ref readonly Drawn it in Canvas.All[i].Drawn)
            {
                if (it.Alpha <= 0 || !IsSeen(it)) continue;
                Rect clip = it.Clip.Enlarge(artwork.Scale);
                switch (it.Graphic)
                {
                    case Backdrop backdrop:
                        Texture photo = artwork.Find(backdrop.Photo);
                        quads.Use(photo.ID, clip, isOpaque: it.Alpha == 1);
                        quads.Begin(null);
                        artwork.Draw(it, Middle(new(photo.Width, photo.Height), it.Rect.Size));
                        break;
                    case RawImage { Texture: { } texture } when world.PictureOf(texture) is { } picture:
                        quads.Use(picture.ID, clip, isAlive: IsDrawnNow(texture));
                        quads.Begin(null);
                        artwork.Draw(it, new Sprite(0, picture.Height, picture.Width, -picture.Height));
                        break;
                    default:
                        quads.Use(artwork.Texture, clip);
                        quads.Begin(it.Graphic);
                        artwork.Draw(it);
                        break;
                }
            }
    }

    /// <summary>While the window changes its shape, a photo loses its edges rather than its proportions.</summary>
    private static Sprite Middle(Vector2 photo, Vector2 place)
    {
        Vector2 size = Vector2.Round(place * MathF.Min(photo.X / place.X, photo.Y / place.Y)), corner = (photo - size) / 2;
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    private static bool IsDrawnNow(RenderTexture texture)
    {
        for (int i = 0; i < Camera.All.Count; i++)
            if (Camera.All[i].targetTexture == texture) return true;
        return false;
    }

    /// <summary>Long lists have most of their rows out of view.</summary>
    private static bool IsSeen(in Drawn it)
    {
        const float WidestRim = 40;
        Rect seen = it.Rect.Transform(it.Matrix).Shrink(-WidestRim, -WidestRim).Overlap(it.Clip);
        return seen.Width > 0 && seen.Height > 0;
    }
}
