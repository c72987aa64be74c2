using System.Runtime.InteropServices;
using System.Text;

namespace Skirmora.Engine;

/// <summary>What a label does when it is wider than its area.</summary>
public enum TextFit
{
    /// <summary>Shrinks to 85 %, then breaks into lines.</summary>
    Shrink,
    Wrap,

    /// <summary>Ends with "…".</summary>
    Cut,
    Overflow,
}

/// <param name="Pen">Its left end on the base line, from the top left corner of the label's area.</param>
/// <param name="Color">From a tag; it replaces the label's own.</param>
public readonly record struct Glyph(int Rune, Vector2 Pen, Color? Color);

/// <param name="Rect">From the top left corner of the label's area.</param>
public readonly record struct InlineIcon(string Sprite, Rect Rect, Color? Color);

/// <summary>A text, which may carry the tags of <see cref="Markup"/>.</summary>
public sealed class Label : Graphic, IContent
{
    private const float SmallestScale = .85f;
    private const int LongestNumber = 64;

    private readonly TextLayout layout = new();
    private bool isStale = true;
    private Vector2 size;

    /// <summary>Missing while <see cref="number"/> holds what <see cref="Write"/> has written, until somebody asks for it.</summary>
    private string? text = "";
    private char[] number = [];
    private int numberLength;
    private CompositeFormat? format;

    public string Text { get => text ??= Shown.ToString(); set => Set(ref text, value); }
    public Font Font { get => field ?? Font.Standard; set => Set(ref field, value); }
    public float FontSize { get; set => Set(ref field, value); } = 16;

    /// <summary>Extra room between characters.</summary>
    public float Spacing { get; set => Set(ref field, value); }

    /// <summary>From one line to the next, as a share of the font's size.</summary>
    public float LineHeight { get; set => Set(ref field, value); } = 1.45f;
    public TextFit Fit { get; set => Set(ref field, value); }

    /// <summary>Where the text stands in its area: (0, 0) is the top left, (0.5, 0.5) the middle.</summary>
    public Vector2 Align { get; set => Set(ref field, value); } = new(0, .5f);

    /// <summary>False shows tags instead of obeying them.</summary>
    public bool HasTags { get; set => Set(ref field, value); } = true;

    /// <summary>Shows small letters as capitals.</summary>
    public bool IsUpperCase { get; set => Set(ref field, value); }

    /// <summary>How far it leans over per unit of height.</summary>
    public float Slant { get; set; }
    public float Outline { get; set; }
    public Color OutlineColor { get; set; } = Engine.Color.Hex("0E1116D9");

    /// <summary>The blur of the outline's colour behind the text.</summary>
    public float Halo { get; set; }

    /// <summary>The font's size after shrinking.</summary>
    public float DrawnSize { get { Lay(); return FontSize * layout.Scale; } }

    public ReadOnlySpan<Glyph> Glyphs { get { Lay(); return CollectionsMarshal.AsSpan(layout.Glyphs); } }

    private ReadOnlySpan<char> Shown => text is null ? number.AsSpan(0, numberLength) : text;

    public ReadOnlySpan<InlineIcon> Icons { get { Lay(); return CollectionsMarshal.AsSpan(layout.Icons); } }

    /// <summary>Where a character of a text without breaks begins, from the left edge of the area.</summary>
    internal float PenAt(int letter)
    {
        Lay();
        return layout.PenAt(letter, size.X, Align.X);
    }

    /// <summary>
    /// Shows what <see cref="string.Format(string, object)"/> makes of a value. Clocks and scores may write in every frame: it leaves no
    /// garbage, and as long as it reads the same, nothing happens.
    /// </summary>
    public void Write<T>(string format, T value)
    {
        if (this.format?.Format != format) this.format = CompositeFormat.Parse(format);
        Span<char> now = stackalloc char[LongestNumber];
        if (!now.TryWrite(null, this.format, out int length, value)) Text = string.Format(null, this.format, value);
        else if (!now[..length].SequenceEqual(Shown))
        {
            if (number.Length == 0) number = new char[LongestNumber];
            now[..length].CopyTo(number);
            (text, numberLength) = (null, length);
            Change();
        }
    }

    /// <summary>The place between two characters that is nearest to a point.</summary>
    internal int LetterAt(float x)
    {
        int letter = 0;
        while (letter < layout.Length && (PenAt(letter) + PenAt(letter + 1)) / 2 < x) letter++;
        return letter;
    }

    public float MeasureWidth()
    {
        Read();
        return layout.WidestLine;
    }

    public float MeasureHeight(float width)
    {
        Read();
        Break(width);
        size = default;
        return layout.LineCount * FontSize * layout.Scale * LineHeight;
    }

    private void Lay()
    {
        if (!isStale && size == Area.Rect.Size) return;
        Read();
        size = Area.Rect.Size;
        Break(size.X);
        layout.Place(size, Align, LineHeight);
    }

    private void Read()
    {
        if (!isStale) return;
        isStale = false;
        size = default;
        layout.Read(Shown, HasTags, IsUpperCase, Font, FontSize, Spacing);
    }

    private void Break(float width)
    {
        float needed = layout.WidestLine;
        const float Rounding = .01f;
        if (needed <= width + Rounding || Fit == TextFit.Overflow) layout.Break(float.PositiveInfinity, 1);
        else if (Fit == TextFit.Cut) layout.Cut(width);
        else if (Fit == TextFit.Wrap || width < needed * SmallestScale) layout.Break(width, Fit == TextFit.Wrap ? 1 : SmallestScale);
        else layout.Break(float.PositiveInfinity, width / needed);
    }

    private protected override void OnContentChanged() => isStale = true;
}
