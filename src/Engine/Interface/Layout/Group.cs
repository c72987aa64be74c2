namespace Skirmora.Engine;

/// <summary>Room kept free inside an edge. A single number means all four.</summary>
public readonly record struct Margin(float Left, float Top, float Right, float Bottom)
{
    public float Across => Left + Right;
    public float Down => Top + Bottom;

    public static implicit operator Margin(float all) => new(all, all, all, all);
}

/// <summary>Places the areas right below its own, and is as large as they need.</summary>
public abstract class Group : Element, IContent
{
    private readonly List<Area> items = [];

    public Margin Padding { get; set => Set(ref field, value); }
    public float Spacing { get; set => Set(ref field, value); } = 8;

    /// <summary>Where the items stand when there is room left: (0, 0) is the top left, (0.5, 0.5) the middle.</summary>
    public Vector2 Align { get; set => Set(ref field, value); } = new(0, .5f);

    public abstract float MeasureWidth();

    public abstract float MeasureHeight(float width);

    internal abstract void Arrange(Rect rect);

    /// <summary>The areas to place, in order. The list is good until the next call.</summary>
    private protected List<Area> Items()
    {
        items.Clear();
        foreach (GameObject child in gameObject.ChildList)
            if (child is { ActiveSelf: true, IsLeavingItself: false } && child.Get<Area>() is { Enabled: true, IsFree: false } area)
                items.Add(area);
        return items;
    }

    private protected Rect Inner(Rect rect) =>
        new(rect.X + Padding.Left, rect.Y + Padding.Top, rect.Width - Padding.Across, rect.Height - Padding.Down);

    private protected static void Put(Area item, float x, float y, float width, float height) =>
        item.Arrange(new(x, y, width, height));
}

/// <summary>
/// Items side by side. Those with a share in <see cref="Area.Grow"/> take what room is left, or give way when there is
/// too little. An item without a height of its own is as high as the row.
/// </summary>
public sealed class Row : Group
{
    private readonly List<float> widths = [];

    public override float MeasureWidth()
    {
        List<Area> items = Items();
        float width = Padding.Across + Spacing * Math.Max(0, items.Count - 1);
        foreach (Area item in items) width += item.WantedWidth();
        return width;
    }

    public override float MeasureHeight(float width)
    {
        List<Area> items = Items();
        Share(items, width - Padding.Across);
        float height = 0;
        for (int i = 0; i < items.Count; i++) height = Math.Max(height, items[i].WantedHeight(widths[i]));
        return height + Padding.Down;
    }

    internal override void Arrange(Rect rect)
    {
        List<Area> items = Items();
        rect = Inner(rect);
        float x = rect.X + Share(items, rect.Width) * Align.X;
        for (int i = 0; i < items.Count; i++)
        {
            float height = items[i].Size.Y == 0 ? rect.Height : items[i].Size.Y;
            Put(items[i], x, rect.Y + (rect.Height - height) * Align.Y, widths[i], height);
            x += widths[i] + Spacing;
        }
    }

    /// <returns>What nobody took.</returns>
    private float Share(List<Area> items, float width)
    {
        widths.Clear();
        foreach (Area item in items) widths.Add(item.WantedWidth());
        return Shares.Fit(items, widths, width - Spacing * (items.Count - 1));
    }
}

/// <summary>
/// Items below each other. Those with a share in <see cref="Area.Grow"/> take what room is left. An item without a
/// width of its own is as wide as the column.
/// </summary>
public sealed class Column : Group
{
    private readonly List<float> heights = [];

    public Column() => Align = new(.5f, 0);

    public override float MeasureWidth()
    {
        float width = 0;
        foreach (Area item in Items()) width = Math.Max(width, item.WantedWidth());
        return width + Padding.Across;
    }

    public override float MeasureHeight(float width)
    {
        List<Area> items = Items();
        float height = Padding.Down + Spacing * Math.Max(0, items.Count - 1);
        foreach (Area item in items) height += item.WantedHeight(WidthOf(item, width - Padding.Across));
        return height;
    }

    internal override void Arrange(Rect rect)
    {
        List<Area> items = Items();
        rect = Inner(rect);
        heights.Clear();
        foreach (Area item in items) heights.Add(item.WantedHeight(WidthOf(item, rect.Width)));
        float y = rect.Y + Shares.Fit(items, heights, rect.Height - Spacing * (items.Count - 1)) * Align.Y;
        for (int i = 0; i < items.Count; i++)
        {
            float width = WidthOf(items[i], rect.Width);
            Put(items[i], rect.X + (rect.Width - width) * Align.X, y, width, heights[i]);
            y += heights[i] + Spacing;
        }
    }

    private static float WidthOf(Area item, float room) => item.Size.X == 0 ? room : item.Size.X;
}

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
        return Padding.Down + Span((Items().Count + columns - 1) / columns, CellSize.Y);
    }

    internal override void Arrange(Rect rect)
    {
        List<Area> items = Items();
        rect = Inner(rect);
        int columns = ColumnsIn(rect.Width);
        float left = rect.X + (rect.Width - Span(Math.Min(columns, items.Count), CellSize.X)) * Align.X;
        for (int i = 0; i < items.Count; i++)
            Put(items[i], left + i % columns * (CellSize.X + Spacing), rect.Y + i / columns * (CellSize.Y + Spacing),
                CellSize.X, CellSize.Y);
    }

    private int ColumnsIn(float width) =>
        Columns > 0 ? Columns : Math.Max(1, (int)((width + Spacing + .01f) / (CellSize.X + Spacing)));

    private float Span(int cells, float size) => Math.Max(0, cells * (size + Spacing) - Spacing);
}

internal static class Shares
{
    /// <summary>Lets the growing items take or give what the others leave over.</summary>
    /// <returns>The room that is still left.</returns>
    public static float Fit(List<Area> items, List<float> lengths, float room)
    {
        float shares = 0;
        for (int i = 0; i < items.Count; i++)
        {
            room -= lengths[i];
            shares += items[i].Grow;
        }
        if (shares == 0) return room;
        for (int i = 0; i < items.Count; i++) lengths[i] = Math.Max(0, lengths[i] + room * items[i].Grow / shares);
        return 0;
    }
}
