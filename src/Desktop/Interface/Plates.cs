using SkiaSharp;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>
/// Faces, borders and shadows of plates, in pixels. Each is painted once as a white mask, which is stretched between its
/// corners, so one serves every size.
/// </summary>
internal sealed class Plates(Atlas atlas, Quads quads)
{
    private const int Stretched = 4;

    /// <summary>Square pixels. Most of the window's darker edges are larger, most plates are smaller.</summary>
    private const float Large = 40_000;

    private readonly Dictionary<Mask, Sprite> sprites = [];
    private readonly Sprite white = PaintWhite(atlas), strip = PaintStrip(atlas);

    private enum Part { Face, Border, Shadow }

    public void Face(Rect rect, float cut, float radius, in Shade shade)
    {
        if (cut + radius > 0) Stretch(new(Part.Face, cut, radius, 0), rect, shade);
        else if (rect.Width * rect.Height > Large) quads.Fill(rect, shade);
        else if (rect is { Width: > 0, Height: > 0 }) quads.Add(white, rect, shade);
    }

    public void Border(Rect rect, float cut, float radius, float width, in Shade shade) =>
        Stretch(new(Part.Border, cut, radius, width), rect, shade, isHollow: true);

    /// <param name="isHidden">Something solid lies on top, so its middle can't be seen.</param>
    public void Shadow(Rect rect, float cut, float radius, float blur, in Shade shade, bool isHidden) =>
        Stretch(new(Part.Shadow, cut, radius, blur), rect, shade, isHidden);

    /// <summary>A face that fades towards its left and right end.</summary>
    public void Strip(Rect rect, in Shade shade) => quads.Add(strip, rect, shade);

    private void Stretch(Mask mask, Rect rect, in Shade shade, bool isHollow = false)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        if (!sprites.TryGetValue(mask, out Sprite sprite)) sprites.Add(mask, sprite = Paint(mask));

        Rect outer = rect.Shrink(-mask.Margin, -mask.Margin);
        float across = Math.Min(mask.Margin + mask.Corner, outer.Width / 2);
        float down = Math.Min(mask.Margin + mask.Corner, outer.Height / 2);
        ReadOnlySpan<float> x = [outer.X, outer.X + across, outer.Right - across, outer.Right];
        ReadOnlySpan<float> y = [outer.Y, outer.Y + down, outer.Bottom - down, outer.Bottom];
        ReadOnlySpan<float> u = [0, across, sprite.Width - across, sprite.Width];
        ReadOnlySpan<float> v = [0, down, sprite.Height - down, sprite.Height];
        uint upper = shade.At((y[0] - rect.Y) / rect.Height);
        for (int row = 0; row < 3; row++)
        {
            uint lower = shade.At((y[row + 1] - rect.Y) / rect.Height);
            for (int column = 0; column < 3; column++)
            {
                float width = x[column + 1] - x[column], height = y[row + 1] - y[row];
                if (isHollow && row == 1 && column == 1 || width < .01f || height < .01f) continue;
                quads.Add(
                    new(sprite.X + u[column], sprite.Y + v[row], u[column + 1] - u[column], v[row + 1] - v[row]),
                    new(x[column], y[row], width, height), upper, lower);
            }
            upper = lower;
        }
    }

    private Sprite Paint(Mask mask)
    {
        int size = 2 * (mask.Margin + mask.Corner) + Stretched;
        return atlas.Paint(size, size, canvas =>
        {
            using SKPath outline = Masks.CutPlate(mask.Margin, size - 2 * mask.Margin, mask.Cut, mask.Radius);
            // A border is a line of twice the width whose outer half is cut away.
            if (mask.Part == Part.Border) canvas.ClipPath(outline, SKClipOperation.Intersect, antialias: true);
            using SKPaint paint = mask.Part == Part.Border
                ? Masks.WhiteLine(2 * mask.Width)
                : Masks.White(mask.Part == Part.Shadow ? mask.Width * .6f : 0);
            canvas.DrawPath(outline, paint);
        });
    }

    /// <summary>Taken from the middle of a larger block, so that no neighbour bleeds in.</summary>
    private static Sprite PaintWhite(Atlas atlas)
    {
        Sprite block = atlas.Paint(6, 6, canvas => canvas.Clear(SKColors.White));
        return new(block.X + 2, block.Y + 2, 2, 2);
    }

    private static Sprite PaintStrip(Atlas atlas)
    {
        const int Width = 256;
        Sprite block = atlas.Paint(Width, 6, canvas =>
        {
            SKColor clear = SKColors.White.WithAlpha(0);
            using SKShader fade = SKShader.CreateLinearGradient(
                new(0, 0), new(Width, 0), [clear, SKColors.White, clear], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = fade };
            canvas.DrawPaint(paint);
        });
        return block with { Y = block.Y + 2, Height = 2 };
    }

    /// <param name="Width">That of the border, or the blur of the shadow.</param>
    private readonly record struct Mask(Part Part, float Cut, float Radius, float Width)
    {
        public int Margin => Part == Part.Shadow ? (int)MathF.Ceiling(2 * Width) : 1;

        public int Corner => (int)MathF.Ceiling(
            Math.Max(Math.Max(Cut, Radius) + 2, Part == Part.Shadow ? 1.2f * Width : Width));
    }
}
