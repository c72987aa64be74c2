namespace Quillmark;

public readonly record struct TextColorSet(Color face, Color outline, Color shadow);

/// <summary>The colours of a text in each of its states.</summary>
public readonly record struct TextColorContext(TextColorSet normal, TextColorSet enabled, TextColorSet disabled);

public static class TextColorExtensions
{
    /// <summary>"RRGGBBAA", as colour tags in texts take it.</summary>
    public static string ToHtml(this Color color)
    {
        return Byte(color.R) + Byte(color.G) + Byte(color.B) + Byte(color.A);

        static string Byte(float value) => $"{(int)MathF.Round(Math.Clamp(value, 0, 1) * 255):X2}";
    }
}
