using System.Text;

namespace Skirmora.Engine;

/// <summary>One line of text with a caret. What lies between the caret and the anchor is selected.</summary>
internal sealed class TextEdit
{
    private readonly List<Rune> letters = [];
    private int anchor;

    /// <summary>In characters; 0 sets no limit.</summary>
    public int MaxLength { get; set; }
    public int Caret { get; private set; }
    public int From => Math.Min(anchor, Caret);
    public int To => Math.Max(anchor, Caret);
    public string Text => string.Concat(letters);
    public string Selected => string.Concat(letters[From..To]);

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
