using System.Text;

namespace Skirmora.Engine;

/// <summary>Breaks a text into lines and gives each character its place. Its lists stay, so quiet texts cost nothing.</summary>
internal sealed class TextLayout
{
    /// <summary>An inline icon's side, as a share of the font's size.</summary>
    private const float IconSize = 1.15f;

    /// <summary>These never begin a line.</summary>
    private const string Closing = "!%),.:;?]}…、。」』】〉》）！？：；・ーぁぃぅぇぉっゃゅょァィゥェォッャュョ";

    private readonly List<Letter> letters = [];
    private readonly List<float> advances = [];
    private readonly List<(int start, int end, float width)> lines = [];
    private Font font = null!;
    private float fontSize;
    private Letter? dots;

    public List<Glyph> Glyphs { get; } = [];
    public List<InlineIcon> Icons { get; } = [];
    public float Scale { get; private set; } = 1;
    public float WidestLine { get; private set; }
    public int LineCount => lines.Count;
    public int Length => letters.Count;

    public void Read(ReadOnlySpan<char> text, bool hasTags, bool isUpperCase, Font font, float fontSize, float spacing)
    {
        (this.font, this.fontSize) = (font, fontSize);
        letters.Clear();
        advances.Clear();
        Markup.Read(text, hasTags, letters);
        for (int i = 0; isUpperCase && i < letters.Count; i++)
            letters[i] = letters[i] with { Rune = Rune.ToUpperInvariant(new(letters[i].Rune)).Value };
        for (int i = 0; i < letters.Count; i++)
        {
            int next = i + 1 < letters.Count ? letters[i + 1].Rune : 0;
            float advance = letters[i] switch
            {
                { Icon: not null } => IconSize,
                { Rune: '\n' } => 0,
                { Rune: var rune } => font.Advance(rune, next == '\n' ? 0 : next),
            };
            advances.Add(advance * fontSize + (advance == 0 ? 0 : spacing));
        }

        Break(float.PositiveInfinity, 1);
        WidestLine = 0;
        foreach (var line in lines) WidestLine = Math.Max(WidestLine, line.width);
    }

    public void Break(float width, float scale)
    {
        Scale = scale;
        dots = null;
        lines.Clear();
        width /= scale;
        int start = 0, chance = 0;
        float pen = 0;
        for (int i = 0; i < letters.Count; i++)
        {
            if (letters[i].Rune == '\n')
            {
                AddLine(start, i);
                start = chance = i + 1;
                pen = 0;
                continue;
            }
            if (i > start && MayBreakBefore(i)) chance = i;
            if (pen + advances[i] > width && letters[i].Rune != ' ' && i > start)
            {
                if (chance <= start) chance = i;
                AddLine(start, chance);
                start = chance;
                pen = 0;
                for (int k = start; k < i; k++) pen += advances[k];
            }
            pen += advances[i];
        }
        AddLine(start, letters.Count);
    }

    /// <summary>Keeps one line and as much of it as fits before a "…".</summary>
    public void Cut(float width)
    {
        Break(float.PositiveInfinity, 1);
        float pen = font.Advance('…') * fontSize;
        int end = 0;
        while (end < lines[0].end && pen + advances[end] <= width) pen += advances[end++];
        while (end > 0 && letters[end - 1].Rune == ' ') pen -= advances[--end];
        lines.Clear();
        lines.Add((0, end, pen));
        dots = new('…', null, end > 0 ? letters[end - 1].Color : null);
    }

    public void Place(Vector2 area, Vector2 align, float lineHeight)
    {
        Glyphs.Clear();
        Icons.Clear();
        float size = fontSize * Scale, step = size * lineHeight, capital = font.CapitalHeight * size;
        float baseLine = (area.Y - step * lines.Count) * align.Y + (step + capital) / 2;
        foreach (var (start, end, width) in lines)
        {
            float x = (area.X - width * Scale) * align.X;
            for (int i = start; i < end; i++)
            {
                Letter letter = letters[i];
                if (letter.Icon is not null)
                {
                    float side = IconSize * size;
                    Icons.Add(new(letter.Icon, new(x, baseLine - (capital + side) / 2, side, side), letter.Color));
                }
                else if (letter.Rune != ' ') Glyphs.Add(new(letter.Rune, new(x, baseLine), letter.Color));
                x += advances[i] * Scale;
            }
            if (dots is { } last) Glyphs.Add(new(last.Rune, new(x, baseLine), last.Color));
            baseLine += step;
        }
    }

    /// <summary>Where a character of a single line begins.</summary>
    public float PenAt(int letter, float width, float align)
    {
        float x = (width - WidestLine) * align;
        for (int i = 0; i < letter; i++) x += advances[i];
        return x;
    }

    private void AddLine(int start, int end)
    {
        float width = 0;
        int last = end;
        while (last > start && letters[last - 1].Rune == ' ') last--;
        for (int i = start; i < last; i++) width += advances[i];
        lines.Add((start, end, width));
    }

    private bool MayBreakBefore(int i)
    {
        int before = letters[i - 1].Rune, after = letters[i].Rune;
        if (before is ' ' or '-') return after != ' ';
        return (IsIdeograph(before) || IsIdeograph(after)) && after != ' ' && !(after < 0x10000 && Closing.Contains((char)after));
    }

    /// <summary>Kana and Chinese characters, which are written without blanks.</summary>
    private static bool IsIdeograph(int rune) => rune is >= 0x3000 and <= 0x30FF or >= 0x3400 and <= 0x9FFF or >= 0x20000 and < 0x30000;
}
