/*
 * Looks up the sprite for a name and queues it as quads or disc wedges. Both Draw methods pass a
 * rectangle to Find, which returns the sprite and fits the rectangle to it. Icons are painted into
 * the atlas once per name and pixel size, photos once per name when the photographer has them.
 * Until then, and for unknown names, Find returns a default sprite and nothing is drawn.
 */
using System.Globalization;
using System.Xml.Linq;
using SkiaSharp;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Pictures by their name. Icons are painted at the exact size in which they are shown.</summary>
internal sealed class Pictures(Atlas atlas, Quads quads, Discs discs, Photographer photographer, float scale)
{
    private static readonly Dictionary<string, Icon> icons = ReadIcons("Icons/icons.svg");
    private static readonly HashSet<string> missing = [];

    private readonly Dictionary<(string name, int size), Sprite> sprites = [];
    private readonly Dictionary<string, Sprite> photos = [];

    /// <summary>Within a text. Icons have its colour, photos their own.</summary>
    public void Draw(InlineIcon it, Vector2 corner, in Shade shade)
    {
        Rect rect = it.Rect.Enlarge(scale);
        rect = rect with { X = corner.X + rect.X, Y = corner.Y + rect.Y };
        Sprite sprite = Find(it.Sprite, ref rect);
        if (sprite == default) return;
        // A tag's own colour wins. Otherwise a photo gets white in place of the text's colour, and
        // an icon gets null, for which In keeps the shade as it is.
        quads.Add(sprite, rect, shade.In(it.Color ?? (photos.ContainsKey(it.Sprite) ? Engine.Color.White : null)));
    }

    public void Draw(Image it, Rect rect, in Shade shade)
    {
        if (it.Sprite is not { } name) return;
        var tile = new Rect(rect.X, rect.Y, rect.Width / it.Tiles.X, rect.Height / it.Tiles.Y);
        Sprite sprite = Find(name, ref tile);
        if (sprite == default) return;
        // Starts at the right edge and runs back: X 10 and width 20 become 30 and -20. The crops
        // in DrawPart still hold, as they multiply by the signed width.
        if (it.IsFlipped) sprite = sprite with { X = sprite.X + sprite.Width, Width = -sprite.Width };
        if (it.Tiles == Vector2.One) DrawPart(it, sprite, tile, shade);
        else
            for (int y = 0; y < it.Tiles.Y; y++)
                for (int x = 0; x < it.Tiles.X; x++)
                {
                    // Steps by the whole cell, since Find has shrunk the tile. An icon tiled twice
                    // across a 100 by 40 area is 40 wide, at 5 and 55.
                    Vector2 corner = tile.Corner + new Vector2(x, y) * rect.Size / it.Tiles;
                    quads.Add(sprite, tile with { X = corner.X, Y = corner.Y }, shade);
                }
    }

    private void DrawPart(Image it, Sprite sprite, Rect rect, in Shade shade)
    {
        float part = it.Fill == FillKind.Whole ? 1 : it.FillAmount, rest = 1 - part;
        if (part <= 0) return;
        switch (it.Fill)
        {
            case FillKind.Clockwise:
                discs.Wedge(sprite, rect.Middle, rect.Size, 0, part, shade);
                return;
            case FillKind.CounterClockwise:
                discs.Wedge(sprite, rect.Middle, rect.Size, rest, 1, shade);
                return;
            case FillKind.FromLeft or FillKind.FromRight:
                // The share skipped before the visible part. Sprite and rectangle are cut alike,
                // so the picture is cropped, not squeezed: FromRight at .25 skips .75 of both.
                float left = it.Fill == FillKind.FromLeft ? 0 : rest;
                sprite = sprite with { X = sprite.X + left * sprite.Width, Width = part * sprite.Width };
                rect = rect with { X = rect.X + left * rect.Width, Width = part * rect.Width };
                break;
            case FillKind.FromTop or FillKind.FromBottom:
                float top = it.Fill == FillKind.FromTop ? 0 : rest;
                sprite = sprite with { Y = sprite.Y + top * sprite.Height, Height = part * sprite.Height };
                rect = rect with { Y = rect.Y + top * rect.Height, Height = part * rect.Height };
                break;
        }
        quads.Add(sprite, rect, shade);
    }

    /// <summary>Shrinks the rectangle to the picture's proportions. A photo that isn't taken yet has nothing to show.</summary>
    private Sprite Find(string name, ref Rect rect)
    {
        if (photos.TryGetValue(name, out Sprite sprite))
        {
            // The tighter side decides: a 200 by 100 photo in a 100 by 100 area gets .5 and
            // becomes 100 by 50.
            float fit = Math.Min(rect.Width / sprite.Width, rect.Height / sprite.Height);
            rect = Around(rect.Middle, new Vector2(sprite.Width, sprite.Height) * fit);
            return sprite;
        }

        // Rounded up, so 23.4 gives a square of 24 pixels, which may reach slightly beyond the
        // given area.
        int side = (int)MathF.Ceiling(Math.Min(rect.Width, rect.Height));
        rect = Around(rect.Middle, new(side));
        if (sprites.TryGetValue((name, side), out sprite)) return sprite;
        if (icons.TryGetValue(name, out Icon? icon)) sprites.Add((name, side), sprite = Paint(icon, side));
        else if (Assets.Load<Photo>(name) is { } photo) Take(photo);
        else if (missing.Add(name)) Log.Warning($"There is no picture \"{name}\".");
        return sprite;
    }

    private static Rect Around(Vector2 middle, Vector2 size)
    {
        Vector2 corner = Vector2.Round(middle - size / 2);
        return new(corner.X, corner.Y, size.X, size.Y);
    }

    /// <summary>It is seen from the next frame on.</summary>
    private void Take(Photo photo)
    {
        // Nothing is stored on null, so the next Find for this name asks again.
        if (photographer.FindPortrait(photo, scale) is not { } picture) return;
        photos.Add(photo.Name, atlas.Paint(
            picture.Width, picture.Height, canvas => canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default)));
    }

    private Sprite Paint(Icon icon, int size) => atlas.Paint(size, size, canvas =>
    {
        // Line widths grow with the path: an icon of size 24 painted at 48 pixels is scaled by 2,
        // and a line of 2 becomes 4 wide.
        canvas.Scale(size / icon.Size);
        using SKPaint paint = icon.Line > 0 ? Masks.WhiteLine(icon.Line) : Masks.White();
        canvas.DrawPath(icon.Path, paint);
    });

    /// <summary>
    /// The children need distinct ids, or ToDictionary throws.
    /// </summary>
    private static Dictionary<string, Icon> ReadIcons(string file) =>
        XElement.Load(Path.Combine(AppContext.BaseDirectory, file)).Elements()
            .ToDictionary(symbol => symbol.Attribute("id")!.Value, symbol => new Icon(symbol));

    /// <summary>A single-coloured drawing: one path, filled or drawn as a line.</summary>
    private sealed class Icon
    {
        public Icon(XElement symbol)
        {
            Path = SKPath.ParseSvgPathData(symbol.Elements().Single().Attribute("d")!.Value)
                ?? throw new FormatException($"The icon \"{symbol.Attribute("id")!.Value}\" can't be drawn.");
            if (symbol.Attribute("fill-rule")?.Value == "evenodd") Path.FillType = SKPathFillType.EvenOdd;
            // The width from the viewBox serves for both directions, so a drawing has to be square
            // and start at 0, 0 to fill its sprite.
            Size = Number(symbol.Attribute("viewBox")!.Value.Split(' ')[2]);
            Line = Number(symbol.Attribute("stroke-width")?.Value ?? "0");
        }

        public SKPath Path { get; }
        public float Size { get; }
        public float Line { get; }

        /// <summary>
        /// Reads "1.5" the same where the system's decimal sign is a comma.
        /// </summary>
        private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    }
}
