using System.Text;

namespace Skirmora.Engine;

/// <summary>One line of text with a caret. What lies between the caret and the anchor is selected.</summary>
internal sealed class TextEdit
{
    private readonly List<Rune> letters = [], composed = [];
    private int anchor;

    /// <summary>In characters; 0 sets no limit.</summary>
    public int MaxLength { get; set; }
    public int Caret { get; private set; }
    public int From => Math.Min(anchor, Caret);
    public int To => Math.Max(anchor, Caret);
    public string Text => string.Concat(letters);
    public string Selected => string.Concat(letters[From..To]);

    /// <summary>Stands at the caret until it is typed, and is no part of the text.</summary>
    public string Composed => string.Concat(composed);
    public int ComposedEnd => Caret + composed.Count;

    /// <summary>Where the next letter will appear in <see cref="Shown"/>.</summary>
    public int Pen { get => Caret + field; private set; }
    public string Shown => composed.Count == 0 ? Text : string.Concat(letters[..Caret].Concat(composed).Concat(letters[Caret..]));

    public void Set(string text)
    {
        int caret = Caret;
        SelectAll();
        Insert(text);
        MoveTo(caret);
    }

    /// <summary>Puts the text in place of what is selected, as much of it as there is room for.</summary>
    public void Insert(string text)
    {
        letters.RemoveRange(From, To - From);
        MoveTo(From);
        foreach (Rune rune in text.EnumerateRunes())
            if (!Rune.IsControl(rune) && rune != Rune.ReplacementChar && (MaxLength == 0 || letters.Count < MaxLength))
                letters.Insert(Caret++, rune);
        anchor = Caret;
    }

    /// <summary>Like typing, it takes the place of what is selected, and only as much room as there is.</summary>
    /// <param name="pen">Less than 0 means behind it.</param>
    public void Compose(string text, int pen)
    {
        if (text != "" && anchor != Caret) Insert("");
        composed.Clear();
        foreach (Rune rune in text.EnumerateRunes())
            if (MaxLength == 0 || letters.Count + composed.Count < MaxLength) composed.Add(rune);
        Pen = pen < 0 ? composed.Count : Math.Min(pen, composed.Count);
    }

    /// <summary>Takes out what is selected, or else the character before (-1) or behind (1) the caret.</summary>
    public void Erase(int direction)
    {
        if (anchor == Caret) MoveTo(Caret + direction, isSelecting: true);
        Insert("");
    }

    /// <summary>Moves by a character, or to the end of what was selected.</summary>
    public void Step(int direction, bool isSelecting)
    {
        if (isSelecting || anchor == Caret) MoveTo(Caret + direction, isSelecting);
        else MoveTo(direction < 0 ? From : To);
    }

    public void MoveTo(int place, bool isSelecting = false)
    {
        Caret = Math.Clamp(place, 0, letters.Count);
        if (!isSelecting) anchor = Caret;
    }

    public void SelectAll() => (anchor, Caret) = (0, letters.Count);
}
