using System.Text;

namespace Skirmora.Engine;

/// <summary>One character or inline icon of a text, with the colour that a tag gave it.</summary>
internal readonly record struct Letter(int Rune, string? Icon, Color? Color);

/// <summary>
/// The tags that a text may carry: &lt;color=red&gt;, &lt;color=#RRGGBB&gt; or &lt;color=#RRGGBBAA&gt; up to
/// &lt;/color&gt;, and &lt;sprite name=coin&gt;. Whatever else stands between angle brackets is shown as it is.
/// </summary>
public static class Markup
{
    private const string ColorTag = "color=", ColorEnd = "/color", SpriteTag = "sprite name=";

    private static readonly Dictionary<string, Color> names = new()
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["grey"] = Color.Hex("808080"),
        ["red"] = Color.Hex("FF0000"),
        ["green"] = Color.Hex("008000"),
        ["blue"] = Color.Hex("0000FF"),
        ["yellow"] = Color.Hex("FFFF00"),
        ["orange"] = Color.Hex("FFA500"),
        ["purple"] = Color.Hex("800080"),
    };

    private static readonly Stack<Color> colors = new();

    /// <summary>For what players wrote: shows its tags rather than obeying them.</summary>
    public static string Escape(string text) => text.Replace("<", "<<");

    internal static void Read(ReadOnlySpan<char> text, bool hasTags, List<Letter> letters)
    {
        colors.Clear();
        for (int i = 0; i < text.Length;)
        {
            Color? color = colors.TryPeek(out Color top) ? top : null;
            if (hasTags && text[i] == '<')
            {
                if (i + 1 < text.Length && text[i + 1] == '<')
                {
                    letters.Add(new('<', null, color));
                    i += 2;
                    continue;
                }
                int end = text[i..].IndexOf('>');
                if (end > 0 && Obey(text.Slice(i + 1, end - 1), color, letters))
                {
                    i += end + 1;
                    continue;
                }
            }

            Rune.DecodeFromUtf16(text[i..], out Rune rune, out int length);
            if (rune.Value != '\r') letters.Add(new(rune.Value, null, color));
            i += length;
        }
    }

    private static bool Obey(ReadOnlySpan<char> tag, Color? color, List<Letter> letters)
    {
        if (tag.SequenceEqual(ColorEnd)) return colors.TryPop(out _);
        if (tag.StartsWith(SpriteTag))
        {
            letters.Add(new(0, tag[SpriteTag.Length..].Trim('"').ToString(), color));
            return true;
        }
        if (!tag.StartsWith(ColorTag)) return false;

        string name = tag[ColorTag.Length..].Trim('"').ToString();
        if (!names.TryGetValue(name, out Color found) && !(name.StartsWith('#') && Color.TryHex(name, out found))) return false;
        colors.Push(found);
        return true;
    }
}
