/*
 * Measuring and arranging share ColumnsIn and Span, so the height asked for matches the rows
 * placed when the width is the same.
 */
namespace Skirmora.Engine;

/// <summary>Cells of one size, row by row.</summary>
public sealed class Grid : Group
{
    public Vector2 CellSize { get; set => Set(ref field, value); } = new(100, 100);

    /// <summary>0 puts as many side by side as fit.</summary>
    public int Columns { get; set => Set(ref field, value); }

    public Grid() => Align = default;

    public override float MeasureWidth() => Padding.Across + Span(Columns > 0 ? Columns : Items().Count, CellSize.X);

    public override float MeasureHeight(float width)
    {
        int columns = ColumnsIn(width - Padding.Across);
        // Rounds up so that a part-filled row counts: 7 items in 3 columns give (7 + 2) / 3 = 3
        // rows.
        return Padding.Down + Span((Items().Count + columns - 1) / columns, CellSize.Y);
    }

    internal override void Arrange(Rect rect)
    {
        List<Area> items = Items();
        rect = Inner(rect);
        int columns = ColumnsIn(rect.Width);
        // Fewer items than columns are aligned by the cells they really fill.
        float left = rect.X + (rect.Width - Span(Math.Min(columns, items.Count), CellSize.X)) * Align.X;
        for (int i = 0; i < items.Count; i++)
            Put(items[i], left + i % columns * (CellSize.X + Spacing), rect.Y + i / columns * (CellSize.Y + Spacing),
                CellSize.X, CellSize.Y);
    }

    /// <summary>
    /// Each cell brings one gap, so one gap is added to the width: 316 with cells of 100 and gaps
    /// of 8 gives 324 / 108 = 3. The .01 keeps rounding from losing a column.
    /// </summary>
    private int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width + Spacing + .01f) / (CellSize.X + Spacing)));

    private float Span(int cells, float size) => Math.Max(0, cells * (size + Spacing) - Spacing);
}
