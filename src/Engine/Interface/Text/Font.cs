namespace Skirmora.Engine;

/// <summary>
/// The measures of a font file (OpenType), so that a text is as wide without a window as with one.
/// Lengths are shares of the text's size.
/// </summary>
public sealed class Font
{
    private static readonly Dictionary<string, Font?> known = [];

    private readonly FontTable advances, characters;
    private readonly int advanceCount;
    private readonly float unitsPerSize;
    private readonly Kerning kerning;
    private readonly Dictionary<int, ushort> glyphs = [];

    private Font(string path)
    {
        Path = path;
        var file = new FontTable(File.ReadAllBytes(path));
        unitsPerSize = file.Need("head").Word(18);
        advanceCount = file.Need("hhea").Word(34);
        advances = file.Need("hmtx").Copy();
        characters = FindCharacterMap(file.Need("cmap")).Copy();
        CapitalHeight = file.Need("OS/2").Word(88) / unitsPerSize;
        kerning = new Kerning(file.Find("GPOS")?.Copy());
    }

    /// <summary>For labels that name no font. The program sets it before the first text.</summary>
    public static Font Standard
    {
        get => field ?? throw new InvalidOperationException("Font.Standard is not set.");
        set;
    }

    public string Path { get; }
    public float CapitalHeight { get; }

    /// <summary>The font in a file, named in full or from the program's folder; null when there is no such file.</summary>
    public static Font? Find(string path)
    {
        string full = System.IO.Path.Combine(AppContext.BaseDirectory, path);
        if (!known.TryGetValue(full, out Font? font))
            known.Add(full, font = File.Exists(full) ? new Font(full) : null);
        return font;
    }

    public static Font Load(string path) => Find(path) ?? throw new FileNotFoundException($"There is no font {path}.");

    /// <summary>False for what the font could only draw as an empty box.</summary>
    public bool Has(int character) => GlyphOf(character) != 0;

    /// <summary>How far to go from one character to the next, which may nestle up to it.</summary>
    public float Advance(int character, int next = 0)
    {
        ushort glyph = GlyphOf(character);
        int units = advances.Word(4 * Math.Min(glyph, advanceCount - 1));
        if (next != 0) units += kerning.Between(glyph, GlyphOf(next));
        return units / unitsPerSize;
    }

    private ushort GlyphOf(int character)
    {
        if (!glyphs.TryGetValue(character, out ushort glyph)) glyphs.Add(character, glyph = FindGlyph(character));
        return glyph;
    }

    /// <summary>The map holds ranges: first character, last character, first glyph.</summary>
    private ushort FindGlyph(int character)
    {
        int low = 0, high = characters.Long(12) - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2, range = 16 + 12 * middle;
            if (character < characters.Long(range)) high = middle - 1;
            else if (character > characters.Long(range + 4)) low = middle + 1;
            else return (ushort)(characters.Long(range + 8) + character - characters.Long(range));
        }
        return 0;
    }

    private FontTable FindCharacterMap(FontTable maps)
    {
        const int WholeUnicode = 12;
        for (int i = 0; i < maps.Word(2); i++)
            if (maps.At(maps.Long(8 + 8 * i)) is var map && map.Word(0) == WholeUnicode) return map;
        throw new InvalidDataException($"{Path} has no map of all characters.");
    }
}
