using SkiaSharp;

namespace Skirmora.Desktop;

/// <summary>What painted pieces of the atlas have in common.</summary>
internal static class Masks
{
    public static SKPaint White(float blur = 0) => new()
    {
        Color = SKColors.White,
        IsAntialias = true,
        MaskFilter = blur > 0 ? SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur) : null,
    };

    public static SKPaint WhiteLine(float width, float blur = 0)
    {
        SKPaint paint = White(blur);
        (paint.IsStroke, paint.StrokeWidth) = (true, width);
        (paint.StrokeCap, paint.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
        return paint;
    }

    /// <summary>A square whose top left and bottom right corners are cut; all corners are rounded a little.</summary>
    public static SKPath CutPlate(float start, float size, float cut, float radius)
    {
        float end = start + size;
        return Rounded(cut > 0
            ?
            [
                new(start, start + cut), new(start + cut, start), new(end, start),
                new(end, end - cut), new(end - cut, end), new(start, end),
            ]
            : [new(start, start), new(end, start), new(end, end), new(start, end)], radius);
    }

    private static SKPath Rounded(ReadOnlySpan<SKPoint> corners, float radius)
    {
        using var path = new SKPathBuilder();
        for (int i = 0; i < corners.Length; i++)
        {
            SKPoint corner = corners[i], before = corners[(i + corners.Length - 1) % corners.Length];
            SKPoint after = corners[(i + 1) % corners.Length];
            float shortest = Math.Min(SKPoint.Distance(corner, before), SKPoint.Distance(corner, after));
            float reach = Math.Min(radius, shortest * .49f);
            SKPoint start = Towards(corner, before, reach);
            if (i == 0) path.MoveTo(start);
            else path.LineTo(start);
            path.QuadTo(corner, Towards(corner, after, reach));
        }
        path.Close();
        return path.Detach();
    }

    private static SKPoint Towards(SKPoint from, SKPoint to, float distance)
    {
        float part = distance / SKPoint.Distance(from, to);
        return new(from.X + (to.X - from.X) * part, from.Y + (to.Y - from.Y) * part);
    }
}
