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

    /// <summary>Lets the growing items take or give what the others leave over.</summary>
    /// <returns>The room that is still left.</returns>
    private protected static float Share(List<Area> items, List<float> lengths, float room)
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
