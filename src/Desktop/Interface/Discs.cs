using SkiaSharp;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Discs, rings, parts of them, lines, and rings of sound, in pixels.</summary>
internal sealed class Discs(Atlas atlas, Quads quads)
{
    private const float WedgesPerTurn = 24;

    /// <summary>Whatever is softer is painted small and enlarged.</summary>
    private const float LargestSharpBlur = 5;

    private const int RingsSize = 256;

    private readonly Dictionary<Mask, Sprite> sprites = [];
    private readonly Dictionary<float, Sprite> lines = [];
    private Sprite rings;

    /// <param name="ring">The width of a ring, or 0 for a full disc.</param>
    public void Draw(Vector2 middle, float diameter, float ring, float blur, in Shade shade)
    {
        var mask = new Mask(diameter, ring, blur);
        float half = mask.Extent / 2f;
        quads.Add(Find(mask), new(middle.X - half, middle.Y - half, mask.Extent, mask.Extent), shade);
    }

    /// <summary>From one angle to another, in turns clockwise from the top.</summary>
    public void Draw(Vector2 middle, float diameter, float ring, float blur, float from, float to, in Shade shade)
    {
        var mask = new Mask(diameter, ring, blur);
        Wedge(Find(mask), middle, new(mask.Extent), from, to, shade);
    }

    /// <summary>A part of any picture, cut like a cake.</summary>
    public void Wedge(Sprite sprite, Vector2 middle, Vector2 size, float from, float to, in Shade shade)
    {
        int steps = (int)MathF.Ceiling((to - from) * WedgesPerTurn);
        Vector2 spriteSize = new(sprite.Width, sprite.Height), start = OnSquare(from);
        uint color = shade.At(.5f);
        for (int i = 1; i <= steps; i++)
        {
            Vector2 end = OnSquare(float.Lerp(from, to, (float)i / steps));
            quads.Add(
                [middle, middle, middle + end * size, middle + start * size],
                [sprite.Middle, sprite.Middle, sprite.Middle + end * spriteSize, sprite.Middle + start * spriteSize],
                color);
            start = end;
        }
    }

    public void Line(Vector2 from, Vector2 to, float width, in Shade shade)
    {
        if (from == to) return;
        if (!lines.TryGetValue(width, out Sprite sprite)) lines.Add(width, sprite = PaintLine(width));
        Vector2 along = Vector2.Normalize(to - from), half = new Vector2(-along.Y, along.X) * sprite.Height / 2;
        float x = sprite.Middle.X, lower = sprite.Y + sprite.Height;
        quads.Add(
            [from - half, from + half, to + half, to - half],
            [new(x, sprite.Y), new(x, lower), new(x, lower), new(x, sprite.Y)], shade.At(.5f));
    }

    /// <summary>Rings that run out of a point, cut off at the edges of the area.</summary>
    public void Rings(Rect area, Vector2 middle, float radius, in Shade shade)
    {
        var whole = new Rect(middle.X - radius, middle.Y - radius, 2 * radius, 2 * radius);
        Rect seen = whole.Overlap(area);
        if (seen.Width <= 0 || seen.Height <= 0) return;
        if (rings == default) rings = PaintRings();
        float scale = rings.Width / whole.Width;
        quads.Add(
            new(rings.X + (seen.X - whole.X) * scale, rings.Y + (seen.Y - whole.Y) * scale,
                seen.Width * scale, seen.Height * scale), seen, shade);
    }

    /// <summary>The point in a direction on a square of size 1, so that soft rims are kept.</summary>
    private static Vector2 OnSquare(float turn)
    {
        (float sin, float cos) = MathF.SinCos(turn * MathF.Tau);
        return new Vector2(sin, -cos) / (2 * Math.Max(MathF.Abs(sin), MathF.Abs(cos)));
    }

    private Sprite Find(Mask mask)
    {
        if (!sprites.TryGetValue(mask, out Sprite sprite)) sprites.Add(mask, sprite = Paint(mask));
        return sprite;
    }

    private Sprite Paint(Mask mask)
    {
        float scale = Math.Min(1, LargestSharpBlur / Math.Max(mask.Blur, 1));
        int size = (int)MathF.Ceiling(mask.Extent * scale);
        return atlas.Paint(size, size, canvas =>
        {
            float blur = mask.Blur * scale * .7f;
            using SKPaint paint = mask.Ring > 0 ? Masks.WhiteLine(mask.Ring * scale, blur) : Masks.White(blur);
            canvas.DrawCircle(size / 2f, size / 2f, (mask.Diameter - mask.Ring) * scale / 2, paint);
        });
    }

    private Sprite PaintLine(float width)
    {
        int height = (int)MathF.Ceiling(width) + 2;
        return atlas.Paint(4, height, canvas =>
        {
            using SKPaint paint = Masks.White();
            canvas.DrawRect(0, (height - width) / 2, 4, width, paint);
        });
    }

    private Sprite PaintRings() => atlas.Paint(RingsSize, RingsSize, canvas =>
    {
        const int Count = 8;
        for (int i = 1; i <= Count; i++)
        {
            float distance = i / (Count + 1f);
            // Uneven gaps look like sound; even ones look like a target.
            float unevenness = .02f * (i % 3);
            using SKPaint paint = Masks.WhiteLine(1.1f + i * .12f);
            paint.Color = SKColors.White.WithAlpha((byte)(255 * MathF.Pow(1 - distance, 1.1f)));
            canvas.DrawCircle(RingsSize / 2f, RingsSize / 2f, RingsSize / 2f * (distance + unevenness), paint);
        }
    });

    private readonly record struct Mask(float Diameter, float Ring, float Blur)
    {
        /// <summary>With its soft rim. Even, so that a middle between two pixels stays there.</summary>
        public int Extent => 2 * (int)MathF.Ceiling(Diameter / 2 + 1 + 2 * Blur);
    }
}
