namespace Skirmora.Engine;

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
        Fit(items, width - Padding.Across);
        float height = 0;
        for (int i = 0; i < items.Count; i++) height = Math.Max(height, items[i].WantedHeight(widths[i]));
        return height + Padding.Down;
    }

    internal override void Arrange(Rect rect)
    {
        List<Area> items = Items();
        rect = Inner(rect);
        float x = rect.X + Fit(items, rect.Width) * Align.X;
        for (int i = 0; i < items.Count; i++)
        {
            float height = items[i].Size.Y == 0 ? rect.Height : items[i].Size.Y;
            Put(items[i], x, rect.Y + (rect.Height - height) * Align.Y, widths[i], height);
            x += widths[i] + Spacing;
        }
    }

    /// <returns>What nobody took.</returns>
    private float Fit(List<Area> items, float width)
    {
        widths.Clear();
        foreach (Area item in items) widths.Add(item.WantedWidth());
        return Share(items, widths, width - Spacing * (items.Count - 1));
    }
}
