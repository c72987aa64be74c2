/*
 * Turns characters into glyph numbers and those into widths, as shares of the font's size. The
 * constructor finds the tables and copies the ones needed later; a missing one throws, except for
 * the kerning table. Advance then looks up glyphs through a cache, adds the kerning of the pair
 * and divides by the units per size.
 */
namespace Skirmora.Engine;

/// <summary>What an OpenType file says about widths.</summary>
internal sealed class FontMeasures
{
    private readonly FontTable advances, characters;
    private readonly int advanceCount;
    private readonly float unitsPerSize;
    private readonly Kerning kerning;
    private readonly Dictionary<int, ushort> glyphs = [];

    public FontMeasures(string path)
    {
        var file = new FontTable(File.ReadAllBytes(path));
        unitsPerSize = file.Need("head").Word(18);
        advanceCount = file.Need("hhea").Word(34);
        advances = file.Need("hmtx").Copy();
        characters = FindCharacterMap(file.Need("cmap")).Copy();
        CapitalHeight = file.Need("OS/2").Word(88) / unitsPerSize;
        kerning = new Kerning(file.Find("GPOS")?.Copy());
    }

    public float CapitalHeight { get; }

    public bool Has(int character) => GlyphOf(character) != 0;

    public float Advance(int character, int next = 0)
    {
        ushort glyph = GlyphOf(character);
        // Glyphs past the last entry share its width: with 3 entries, glyph 7 reads entry 2, at
        // byte 8.
        int units = advances.Word(4 * Math.Min(glyph, advanceCount - 1));
        if (next != 0) units += kerning.Between(glyph, GlyphOf(next));
        return units / unitsPerSize;
    }

    private ushort GlyphOf(int character)
    {
        // Missing characters are remembered too, as glyph 0.
        if (!glyphs.TryGetValue(character, out ushort glyph)) glyphs.Add(character, glyph = FindGlyph(character));
        return glyph;
    }

    /// <summary>The map holds ranges: first character, last character, first glyph.</summary>
    private ushort FindGlyph(int character)
    {
        // The binary search needs the ranges in ascending order. In a range from 65 to 90 whose
        // first glyph is 36, character 67 gives 38.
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
        // Records of 8 bytes follow a head of 4; the map's place is in a record's second half.
        for (int i = 0; i < maps.Word(2); i++)
            if (maps.At(maps.Long(8 + 8 * i)) is var map && map.Word(0) == WholeUnicode) return map;
        throw new InvalidDataException("The font has no map of all characters.");
    }
}
