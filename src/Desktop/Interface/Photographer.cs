using SkiaSharp;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Takes photos: the sharp ones larger than needed, then reduced, which smooths every edge.</summary>
internal sealed unsafe class Photographer(WorldPainter world)
{
    /// <summary>Halves a picture as well as the smooth way does, in a fraction of its time.</summary>
    private static readonly SKSamplingOptions halved = new(SKFilterMode.Linear);
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly Dictionary<Photo, SKBitmap> portraits = [];
    private float scaleOfPortraits;

    /// <summary>Takes one portrait in a frame, so that a page full of them doesn't stop the game.</summary>
    public bool IsReady { get; set; }

    /// <summary>Null while others are being photographed.</summary>
    /// <param name="scale">Pixels per unit of the canvas.</param>
    public SKBitmap? FindPortrait(Photo it, float scale)
    {
        if (scale != scaleOfPortraits) Forget();
        scaleOfPortraits = scale;
        if (!portraits.TryGetValue(it, out SKBitmap? picture) && IsReady)
        {
            IsReady = false;
            portraits.Add(it, picture = Take(it, scale));
        }
        return picture;
    }

    /// <summary>A blur smooths enough by itself, and the game stands still while a processor takes a photo of the window's size.</summary>
    private static float EnlargementOf(Photo it) => it.Size != default ? 4 : it.Blur > 0 ? 1 : GraphicsChip.IsThere ? 2 : 1.5f;

    private void Forget()
    {
        foreach (SKBitmap it in portraits.Values) it.Dispose();
        portraits.Clear();
    }

    private SKBitmap Take(Photo it, float scale)
    {
        bool coversWindow = it.Size == default;
        Vector2 size = Vector2.Round((coversWindow ? Screen.Canvas : it.Size) * scale);
        GameObject scene = it.Stage();
        using SKImage large = Shoot(scene.GetBelow<Camera>()!, Vector2.Round(size * EnlargementOf(it)));
        scene.Destroy();

        var picture = new SKBitmap((int)size.X, (int)size.Y, SKColorType.Rgba8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(picture);
        using var paint = new SKPaint();
        float blur = it.Blur * scale;
        if (blur > 0) paint.ImageFilter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp);
        if (it.IsRound) canvas.ClipRoundRect(new(new(0, 0, size.X, size.Y), size.X / 2), antialias: true);
        canvas.Save();
        canvas.Scale(1, -1, 0, size.Y / 2);
        canvas.DrawImage(large, new SKRect(0, 0, size.X, size.Y), coversWindow ? halved : smooth, paint);
        canvas.Restore();
        Darken(canvas, size, it.Shade, scale);
        if (it.Other is { } other) DrawRightOf(it.Seam * scale, canvas, size, Take(other, scale));
        return picture;
    }

    private static void DrawRightOf(Vector2 seam, SKCanvas canvas, Vector2 size, SKBitmap picture)
    {
        using var outline = new SKPathBuilder();
        outline.AddPoly([new(size.X / 2 + seam.X, 0), new(size.X, 0), new(size.X, size.Y), new(size.X / 2 + seam.Y, size.Y)]);
        using SKPath path = outline.Detach();
        canvas.ClipPath(path, SKClipOperation.Intersect, antialias: true);
        canvas.DrawBitmap(picture, 0, 0, SKSamplingOptions.Default);
        picture.Dispose();
    }

    /// <summary>A photo of the window's size, with a texture of its own.</summary>
    public Texture TakeBackdrop(Photo it, float scale)
    {
        using SKBitmap picture = Take(it, scale);
        return new(picture.Width, picture.Height, (void*)picture.GetPixels(), isSmooth: false);
    }

    /// <summary>Upside down, as the graphics card keeps it.</summary>
    private SKImage Shoot(Camera camera, Vector2 size)
    {
        camera.targetTexture = new((int)size.X, (int)size.Y);
        using var picture = new SKBitmap(camera.targetTexture.Width, camera.targetTexture.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        world.Photograph(camera, (void*)picture.GetPixels());
        picture.SetImmutable(); // or the image would be a copy
        return SKImage.FromBitmap(picture);
    }

    /// <summary>Here it is for free; layers over the picture would cost time in every frame.</summary>
    private static void Darken(SKCanvas canvas, Vector2 size, Margin shade, float scale)
    {
        Darken(new(0, 0, shade.Left * scale, size.Y), new(0, 0), new(shade.Left * scale, 0));
        Darken(new(size.X - shade.Right * scale, 0, size.X, size.Y), new(size.X, 0), new(size.X - shade.Right * scale, 0));
        Darken(new(0, 0, size.X, shade.Top * scale), new(0, 0), new(0, shade.Top * scale));
        Darken(new(0, size.Y - shade.Bottom * scale, size.X, size.Y), new(0, size.Y), new(0, size.Y - shade.Bottom * scale));

        void Darken(SKRect band, SKPoint edge, SKPoint end)
        {
            if (band.IsEmpty) return;
            SKColor ink = new(0x0E, 0x11, 0x16, 200);
            using var gradient = SKShader.CreateLinearGradient(edge, end, [ink, ink.WithAlpha(0)], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { Shader = gradient, IsDither = true };
            canvas.DrawRect(band, paint);
        }
    }
}
