using System.Runtime.InteropServices;
using SkiaSharp;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>
/// Paints the glyphs of labels. Where each stands is the label's own business. Small glyphs come in four versions a quarter
/// of a pixel apart, so that their distances stay even.
/// </summary>
internal sealed class Lettering(Atlas atlas, Quads quads)
{
    private const int PlacesPerPixel = 4, LargestShifted = 40;

    private static readonly Dictionary<string, SKTypeface> typefaces = [];

    private readonly Dictionary<Style, Face> faces = [];

    /// <param name="corner">The top left of the label's area, in pixels.</param>
    public void Draw(Label label, Vector2 corner, float scale, in Shade shade)
    {
        float size = MathF.Round(label.DrawnSize * scale * 2) / 2, outline = label.Outline * scale;
        if (label.Halo > 0)
        {
            var halo = new Shade(label.OutlineColor, shade.Alpha * .5f);
            Layer(label, Find(new(label.Font, size, outline, label.Halo * scale)), corner, scale, halo);
        }
        if (label.Outline > 0)
        {
            var rim = new Shade(label.OutlineColor, shade.Alpha);
            Layer(label, Find(new(label.Font, size, outline, 0)), corner, scale, rim);
        }
        Layer(label, Find(new(label.Font, size, 0, 0)), corner, scale, shade, hasTags: true);
    }

    private void Layer(
        Label label, Face face, Vector2 corner, float scale, in Shade shade, bool hasTags = false)
    {
        Matrix3x2 straight = quads.Matrix;
        float slantedLine = float.NaN;
        foreach (ref readonly Engine.Glyph it in label.Glyphs)
        {
            Vector2 pen = corner + it.Pen * scale;
            int shift = 0;
            if (straight.IsIdentity) // otherwise whole pixels mean nothing
            {
                float place = MathF.Floor(pen.X * PlacesPerPixel + .5f) / PlacesPerPixel;
                pen = new(MathF.Floor(place), MathF.Round(pen.Y));
                if (face.Size < LargestShifted) shift = (int)((place - pen.X) * PlacesPerPixel);
            }
            if (label.Slant != 0 && slantedLine != pen.Y)
            {
                slantedLine = pen.Y;
                quads.Matrix = new Matrix3x2(1, 0, -label.Slant, 1, label.Slant * slantedLine, 0) * straight;
            }

            GlyphPicture glyph = Find(face, it.Rune, shift);
            if (glyph.Sprite.Width == 0) continue;
            var rect = new Rect(pen.X + glyph.Left, pen.Y + glyph.Top, glyph.Sprite.Width, glyph.Sprite.Height);
            Shade own = hasTags ? shade.In(it.Color) : shade;
            // The gradient runs from the top of the capitals to the base line.
            float top = pen.Y - face.CapitalHeight;
            uint upper = own.At((rect.Y - top) / face.CapitalHeight), lower = own.At((rect.Bottom - top) / face.CapitalHeight);
            quads.Add(glyph.Sprite, rect, upper, lower);
        }
        quads.Matrix = straight;
    }

    private Face Find(Style style)
    {
        if (!faces.TryGetValue(style, out Face? face)) faces.Add(style, face = new(style));
        return face;
    }

    private GlyphPicture Find(Face face, int rune, int shift)
    {
        ref GlyphPicture? glyph = ref CollectionsMarshal.GetValueRefOrAddDefault(
            face.Glyphs, rune * PlacesPerPixel + shift, out _);
        return glyph ??= Paint(face, rune, shift);
    }

    private GlyphPicture Paint(Face face, int rune, int shift)
    {
        string text = char.ConvertFromUtf32(rune);
        face.Font.MeasureText(text, out SKRect bounds);
        if (bounds.IsEmpty) return new(default, 0, 0);

        float margin = 1 + face.Outline + 2 * face.Blur;
        int left = (int)MathF.Floor(bounds.Left - margin), top = (int)MathF.Floor(bounds.Top - margin);
        int width = (int)MathF.Ceiling(bounds.Right + margin + 1) - left;
        int height = (int)MathF.Ceiling(bounds.Bottom + margin) - top;
        Sprite sprite = atlas.Paint(width, height, canvas =>
        {
            using SKPaint paint = face.Outline > 0 ? Masks.WhiteLine(2 * face.Outline, face.Blur) : Masks.White(face.Blur);
            if (face.Outline > 0) paint.Style = SKPaintStyle.StrokeAndFill;
            canvas.DrawText(text, (float)shift / PlacesPerPixel - left, -top, SKTextAlign.Left, face.Font, paint);
        });
        return new(sprite, left, top);
    }

    private readonly record struct Style(Engine.Font Font, float Size, float Outline, float Blur);

    private sealed record GlyphPicture(Sprite Sprite, int Left, int Top);

    /// <summary>A font at one size, with its glyphs so far.</summary>
    private sealed class Face(Style style)
    {
        public readonly Dictionary<int, GlyphPicture?> Glyphs = [];
        public readonly float CapitalHeight = style.Font.CapitalHeight * style.Size;

        public readonly SKFont Font = new(TypefaceOf(style.Font), style.Size)
        {
            Edging = SKFontEdging.Antialias,
            Subpixel = true,
            Hinting = SKFontHinting.None,
        };

        public float Size => style.Size;
        public float Outline => style.Outline;
        public float Blur => style.Blur;

        private static SKTypeface TypefaceOf(Engine.Font font)
        {
            if (!typefaces.TryGetValue(font.Path, out SKTypeface? typeface))
                typefaces.Add(font.Path, typeface = SKTypeface.FromFile(font.Path));
            return typeface;
        }
    }
}
