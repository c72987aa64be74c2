using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Everything that was painted for the interface at one scale, and how graphics are put together from it.</summary>
internal sealed class Artwork : IDisposable
{
    private const float LargestScaleOfSmallAtlas = 1.3f;

    /// <summary>Taking one again takes longer than a frame, and however long a match was, its result comes at once.</summary>
    private const int BackdropsSpared = 2;

    private readonly Atlas atlas;
    private readonly Quads quads;
    private readonly Plates plates;
    private readonly Discs discs;
    private readonly Lettering lettering;
    private readonly Pictures pictures;
    private readonly Shelf<Photo, Texture> backdrops;

    public Artwork(Quads quads, Photographer photographer)
    {
        this.quads = quads;
        (Scale, Size) = (Screen.Scale, Screen.Canvas);
        atlas = new(Scale > LargestScaleOfSmallAtlas ? 4096 : 2048);
        plates = new(atlas, quads);
        discs = new(atlas, quads);
        lettering = new(atlas, quads);
        pictures = new(atlas, quads, discs, photographer, Scale);
        backdrops = new(it => photographer.TakeBackdrop(it, Scale)) { Spared = BackdropsSpared };
    }

    /// <summary>Pixels per unit of the canvas.</summary>
    public float Scale { get; }

    /// <summary>The window that it was painted for, in those units.</summary>
    public Vector2 Size { get; }

    public bool IsFull => atlas.IsFull;

    public int Texture => atlas.Texture;

    /// <summary>When all that a frame needs is painted.</summary>
    public void Upload()
    {
        atlas.Upload();
        backdrops.Tidy();
    }

    public void Dispose()
    {
        atlas.Dispose();
        backdrops.Dispose();
    }

    public Texture Find(Photo backdrop) => backdrops[backdrop];

    public void Draw(in Drawn it)
    {
        Rect rect = Place(it, isSharp: it.Graphic is not Label);
        var shade = new Shade(it.Graphic.Color, it.Alpha, it.Graphic.IsLight);
        switch (it.Graphic)
        {
            case Label label:
                Draw(label, rect.Corner, shade);
                break;
            case Plate plate:
                Draw(plate, rect, shade);
                break;
            case Bar bar:
                Draw(bar, rect, shade);
                break;
            case Disc disc:
                Draw(disc, rect, shade);
                break;
            case Rings rings:
                discs.Rings(rect, rect.At(rings.Centre), rings.Radius * Scale, shade);
                break;
            case Stroke stroke:
                Draw(stroke, rect.Corner, shade);
                break;
            case Image image:
                pictures.Draw(image, rect, shade);
                break;
        }
    }

    /// <summary>A picture from a texture of its own.</summary>
    public void Draw(in Drawn it, Sprite picture) =>
        quads.Add(picture, Place(it, isSharp: true), new Shade(it.Graphic.Color, it.Alpha, it.Graphic.IsLight));

    /// <summary>
    /// Where the graphic is in pixels. What neither turns nor stretches gets whole ones, which keeps edges sharp.
    /// </summary>
    private Rect Place(in Drawn it, bool isSharp)
    {
        Rect rect = it.Rect.Enlarge(Scale);
        Matrix3x2 motion = it.Matrix;
        motion.Translation *= Scale;
        bool isStill = motion is { M11: 1, M12: 0, M21: 0, M22: 1 };
        quads.Matrix = isStill ? Matrix3x2.Identity : motion;
        if (!isStill) return rect;

        Vector2 from = rect.Corner + motion.Translation, to = from + rect.Size;
        if (isSharp) (from, to) = (Vector2.Round(from), Vector2.Max(Vector2.Round(from) + Vector2.One, Vector2.Round(to)));
        return new(from.X, from.Y, to.X - from.X, to.Y - from.Y);
    }

    private void Draw(Label it, Vector2 corner, in Shade shade)
    {
        lettering.Draw(it, corner, Scale, shade);
        foreach (ref readonly InlineIcon icon in it.Icons) pictures.Draw(icon, corner, shade);
    }

    private void Draw(Plate it, Rect rect, in Shade shade)
    {
        if (it.FadesToSides)
        {
            plates.Strip(rect, shade);
            return;
        }
        float cut = it.Cut * Scale, radius = it.Radius * Scale, lip = MathF.Round(it.Lip * Scale);
        Rect whole = rect with { Height = rect.Height + lip };
        bool isSolid = it.Color.Top.A * shade.Alpha > .9f;
        Draw(it.Shadow, whole, cut, radius, shade with { IsLight = false }, isSolid);
        Draw(it.Halo, whole, cut, radius, shade with { IsLight = true }, isSolid);
        if (lip > 0) plates.Face(rect with { Y = rect.Y + lip }, cut, radius, shade with { Color = it.LipColor });
        if (it.Color.IsVisible) plates.Face(rect, cut, radius, shade);
        if (it.Border.IsVisible) plates.Border(rect, cut, radius, it.BorderWidth * Scale, shade with { Color = it.Border });
    }

    private void Draw(Shadow it, Rect rect, float cut, float radius, in Shade shade, bool isHidden)
    {
        if (it.Color.A <= 0) return;
        rect = rect with { Y = rect.Y + MathF.Round(it.Down * Scale) };
        plates.Shadow(rect, cut, radius, it.Blur * Scale, shade with { Color = it.Color }, isHidden);
    }

    private void Draw(Bar it, Rect rect, in Shade shade)
    {
        float radius = Math.Min(3 * Scale, rect.Height / 2), line = MathF.Round(Scale), inset = MathF.Round(2 * Scale);
        plates.Face(rect, 0, radius, shade with { Color = it.Track });
        plates.Border(rect, 0, radius, line, shade with { Color = it.Border });

        Rect track = rect.Shrink(inset, inset);
        radius = Math.Min(2 * Scale, track.Height / 2);
        if (it.Ghost > it.Value)
            plates.Face(track with { Width = track.Width * it.Ghost }, 0, radius, shade with { Color = it.GhostColor });
        if (it.Value > 0)
        {
            Rect fill = track with { Width = Math.Max(2 * radius, track.Width * it.Value) };
            plates.Face(fill, 0, radius, shade);
            Rect light = fill.Shrink(inset, line) with { Height = Math.Max(line, MathF.Round(fill.Height * .22f)) };
            plates.Face(light, 0, 0, shade with { Color = Color.White.WithAlpha(.28f) });
        }
        for (int i = 1; i < it.Parts; i++)
        {
            float x = MathF.Round(track.X + track.Width * i / it.Parts);
            plates.Face(track with { X = x, Width = line }, 0, 0, shade with { Color = it.Track });
        }
    }

    private void Draw(Disc it, Rect rect, in Shade shade)
    {
        float diameter = Math.Min(rect.Width, rect.Height) - 2 * it.Inset * Scale, ring = it.Ring * Scale;
        Draw(it.Shadow, rect.Middle, diameter, shade with { IsLight = false });
        Draw(it.Halo, rect.Middle, diameter, shade with { IsLight = true });
        if (it is { From: 0, To: 1 }) discs.Draw(rect.Middle, diameter, ring, it.Blur * Scale, shade);
        else discs.Draw(rect.Middle, diameter, ring, it.Blur * Scale, it.From, it.To, shade);
    }

    private void Draw(Shadow it, Vector2 middle, float diameter, in Shade shade)
    {
        if (it.Color.A > 0)
            discs.Draw(middle + new Vector2(0, it.Down * Scale), diameter, 0, it.Blur * Scale, shade with { Color = it.Color });
    }

    private void Draw(Stroke it, Vector2 corner, in Shade shade)
    {
        Vector2 from = corner + it.From * Scale, way = (it.To - it.From) * Scale;
        float length = way.Length(), dash = it.Dash > 0 ? it.Dash * Scale : length;
        for (float start = 0; start < length; start += 2 * dash)
            discs.Line(
                from + way * (start / length), from + way * (Math.Min(length, start + dash) / length),
                it.Width * Scale, shade);
    }
}
