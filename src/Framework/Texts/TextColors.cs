namespace Quillmark;

/// <summary>A colour, and how colour tags in texts write it.</summary>
public readonly record struct ColorSwatch(Color rgba)
{
    /// <summary>"RRGGBBAA"</summary>
    public string html => rgba.ToHtml();
}

/// <summary>The layers of a text, as authored.</summary>
public readonly record struct TextColorSetSource(Color face, Color outline, Color shadow);

public readonly record struct TextColorSet(ColorSwatch face, ColorSwatch outline, ColorSwatch shadow);

/// <summary>The colours of a text in each of its states, as authored.</summary>
public readonly record struct TextColorContextSource(
    TextColorSetSource normal, TextColorSetSource enabled, TextColorSetSource disabled);

public readonly record struct TextColorContext(TextColorSet normal, TextColorSet enabled, TextColorSet disabled);

public static class TextColorExtensions
{
    public static TextColorSet Parse(this TextColorSetSource source) =>
        new(new(source.face), new(source.outline), new(source.shadow));

    public static TextColorContext Parse(this TextColorContextSource source) =>
        new(source.normal.Parse(), source.enabled.Parse(), source.disabled.Parse());

    /// <summary>"RRGGBBAA"</summary>
    public static string ToHtml(this Color color)
    {
        return Byte(color.R) + Byte(color.G) + Byte(color.B) + Byte(color.A);

        static string Byte(float value) => $"{(int)Math.Clamp(MathF.Round(value * 255), 0, 255):X2}";
    }
}
