using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Skirmora.Desktop;

/// <summary>What stands for the game in a list of windows: a noise in the dark.</summary>
internal static unsafe class WindowIcon
{
    private const int Size = 64, Rings = 4;

    private static readonly SKColor night = new(0x0E, 0x11, 0x16), noise = new(0x5C, 0xE1, 0xE6);

    public static void Show(SDL_Window* window)
    {
        using var pixels = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var canvas = new SKCanvas(pixels);
        using var paint = new SKPaint { IsAntialias = true, Color = night };
        canvas.Clear(SKColors.Transparent);
        canvas.DrawRoundRect(SKRect.Create(Size, Size), 14, 14, paint);
        canvas.ClipRoundRect(new(SKRect.Create(Size, Size), 14), antialias: true);

        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, 5);
        for (int ring = 1; ring <= Rings; ring++)
        {
            paint.Color = noise.WithAlpha((byte)(255 - 50 * ring));
            canvas.DrawCircle(20, 44, ring * 12, paint);
        }
        (paint.Style, paint.Color) = (SKPaintStyle.Fill, noise);
        canvas.DrawCircle(20, 44, 6, paint);
        SDL_Surface* icon = SDL_CreateSurfaceFrom(Size, Size, SDL_PIXELFORMAT_RGBA32, pixels.GetPixels(), pixels.RowBytes);
        SDL_SetWindowIcon(window, icon);
        SDL_DestroySurface(icon);
    }
}
