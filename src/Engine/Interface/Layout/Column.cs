namespace Skirmora.Engine;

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
        float y = rect.Y + Share(items, heights, rect.Height - Spacing * (items.Count - 1)) * Align.Y;
        for (int i = 0; i < items.Count; i++)
        {
            float width = WidthOf(items[i], rect.Width);
            Put(items[i], rect.X + (rect.Width - width) * Align.X, y, width, heights[i]);
            y += heights[i] + Spacing;
        }
    }

    private static float WidthOf(Area item, float room) => item.Size.X == 0 ? room : item.Size.X;
}
