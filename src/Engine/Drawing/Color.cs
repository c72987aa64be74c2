using System.Globalization;

namespace Skirmora.Engine;

/// <summary>Red, green, blue and opacity from 0 to 1, without a gamma step.</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    /// <summary>"#RRGGBB" or "#RRGGBBAA", with or without the "#".</summary>
    public static Color Hex(string text) =>
        TryHex(text, out Color color) ? color : throw new FormatException($"\"{text}\" is no colour.");

    public static bool TryHex(string text, out Color color)
    {
        string digits = text.TrimStart('#');
        if (digits.Length == 6) digits += "FF";
        bool isColor = uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)
            && digits.Length == 8;
        color = new((value >> 24) / 255f, (value >> 16 & 255) / 255f, (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return isColor;
    }

    public Vector3 Rgb => new(R, G, B);

    /// <summary>A byte each, red first in memory, as graphics cards like it.</summary>
    public uint Pack() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public static Color Unpack(uint packed) =>
        new((packed & 255) / 255f, (packed >> 8 & 255) / 255f, (packed >> 16 & 255) / 255f, (packed >> 24) / 255f);

    private static uint Byte(float value) => (uint)(Math.Clamp(value, 0, 1) * 255 + .5f);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color Lerp(Color from, Color to, float part) => new(
        float.Lerp(from.R, to.R, part), float.Lerp(from.G, to.G, part),
        float.Lerp(from.B, to.B, part), float.Lerp(from.A, to.A, part));

    public static Color operator *(Color color, float brightness) =>
        new(color.R * brightness, color.G * brightness, color.B * brightness, color.A);

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
}
