/*
 * Reads pair distances from a font's positioning table. The constructor follows the kerning
 * features to their lookups and keeps the tables that Pairs lets through. Between asks these
 * tables, adds up what they say and remembers the sum. Without a positioning table no lookups
 * exist and every distance is 0.
 */
namespace Skirmora.Engine;

/// <summary>Which pairs of glyphs stand closer together or further apart than usual, in the font's own units.</summary>
internal sealed class Kerning
{
    private const int PairAdjustment = 2, Extension = 9, OnlyAdvance = 4;

    /// <summary>All adjust a pair together; of the tables within one, the first that knows the pair counts.</summary>
    private readonly List<List<FontTable>> lookups = [];
    /// <summary>
    /// Holds sums of 0 as well, so pairs without kerning are searched only once.
    /// </summary>
    private readonly Dictionary<(ushort, ushort), int> known = [];

    public Kerning(FontTable? positions)
    {
        if (positions is not { } table) return;

        FontTable features = table.Linked(6), all = table.Linked(8);
        // Several features may name the same lookup; the set keeps it from being added twice.
        var indexes = new SortedSet<int>();
        for (int i = 0; i < features.Word(0); i++)
            if (features.Long(2 + 6 * i) == ('k' << 24 | 'e' << 16 | 'r' << 8 | 'n'))
            {
                FontTable feature = features.Linked(6 + 6 * i);
                for (int k = 0; k < feature.Word(2); k++) indexes.Add(feature.Word(4 + 2 * k));
            }
        foreach (int index in indexes) lookups.Add([.. Pairs(all.Linked(2 + 2 * index))]);
    }

    public int Between(ushort left, ushort right)
    {
        if (lookups.Count == 0) return 0;
        if (known.TryGetValue((left, right), out int distance)) return distance;

        // The failed look into the cache has left distance at 0, so the sum starts there. The
        // break leaves only the inner loop, and the next lookup still adds its share.
        foreach (List<FontTable> tables in lookups)
            foreach (FontTable table in tables)
                if (Find(table, left, right) is { } found)
                {
                    distance += found;
                    break;
                }
        known.Add((left, right), distance);
        return distance;
    }

    private static IEnumerable<FontTable> Pairs(FontTable lookup)
    {
        for (int i = 0; i < lookup.Word(4); i++)
        {
            FontTable table = lookup.Linked(6 + 2 * i);
            int kind = lookup.Word(0);
            // An extension only wraps another table: it names the real kind and a 32-bit place,
            // counted from its own start.
            if (kind == Extension) (kind, table) = (table.Word(2), table.At(table.Long(4)));
            // Find relies on this filter: its fixed steps hold only if a pair stores a single
            // 2-byte advance for the left glyph and nothing for the right one.
            if (kind == PairAdjustment && table.Word(4) == OnlyAdvance && table.Word(6) == 0) yield return table;
        }
    }

    private static int? Find(FontTable table, ushort left, ushort right)
    {
        int place = Covered(table.Linked(2), left);
        if (place < 0) return null;
        // A matrix with a row per left class and a column per right class. Classes 2 and 3 with 5
        // columns read byte 16 + 2 * (2 * 5 + 3) = 42. Even a 0 found here counts as an answer and
        // ends the search in this lookup.
        if (table.Word(0) == 2) // by classes of glyphs
            return table.SignedWord(16 + 2 * (ClassOf(table.Linked(8), left) * table.Word(14) + ClassOf(table.Linked(10), right)));

        FontTable pairs = table.Linked(10 + 2 * place);
        // Pairs of a left glyph are 4 bytes each, right glyph then distance, sorted by the right
        // glyph.
        int row = Search(pairs.Word(0), i => right - pairs.Word(2 + 4 * i));
        return row < 0 ? null : pairs.SignedWord(4 + 4 * row);
    }

    /// <summary>The glyph's place in the list of those that a table is about, or -1.</summary>
    private static int Covered(FontTable coverage, ushort glyph)
    {
        if (coverage.Word(0) == 1) return Search(coverage.Word(2), i => glyph - coverage.Word(4 + 2 * i));
        int range = Range(coverage, glyph);
        // A range also holds the place of its first glyph: from 10 to 20 starting at place 5,
        // glyph 12 is at place 7.
        return range < 0 ? -1 : coverage.Word(range + 4) + glyph - coverage.Word(range);
    }

    private static int ClassOf(FontTable classes, ushort glyph)
    {
        if (classes.Word(0) == 1)
        {
            int place = glyph - classes.Word(2);
            // Glyphs that no class lists belong to class 0, which has its own row and column.
            return place >= 0 && place < classes.Word(4) ? classes.Word(6 + 2 * place) : 0;
        }
        int range = Range(classes, glyph);
        return range < 0 ? 0 : classes.Word(range + 4);
    }

    /// <summary>Where the range begins that holds the glyph: first, last, value.</summary>
    private static int Range(FontTable ranges, ushort glyph)
    {
        int found = Search(ranges.Word(2), i =>
            glyph < ranges.Word(4 + 6 * i) ? -1 : glyph > ranges.Word(6 + 6 * i) ? 1 : 0);
        return found < 0 ? -1 : 4 + 6 * found;
    }

    /// <summary>
    /// Compare must be negative when the wanted entry lies before the given one and positive when
    /// after, over sorted entries. An empty list gives -1.
    /// </summary>
    private static int Search(int count, Func<int, int> compare)
    {
        int low = 0, high = count - 1;
        while (low <= high)
        {
            int middle = (low + high) / 2, order = compare(middle);
            if (order == 0) return middle;
            if (order < 0) high = middle - 1;
            else low = middle + 1;
        }
        return -1;
    }
}
