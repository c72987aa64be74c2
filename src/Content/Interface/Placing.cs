namespace Skirmora.Content.Interface;

/// <summary>Where a part of a window stands and how large it is. Without these it follows its row, column or list.</summary>
public static class Placing
{
    /// <summary>At an edge, a corner or the middle of what it lies in, so far inwards from there.</summary>
    public static GameObject At(this GameObject it, Anchors anchors, float x = 0, float y = 0)
    {
        Area area = it.Need<Area>();
        (area.Anchors, area.IsFree) = (anchors, true);
        area.Position = new(anchors.Min.X > .5f ? -x : x, anchors.Min.Y > .5f ? -y : y);
        return it;
    }

    /// <summary>All over what it lies in, but for a margin.</summary>
    public static GameObject Fill(this GameObject it, Margin margin = default)
    {
        Area area = it.Need<Area>();
        (area.Anchors, area.IsFree) = (Anchors.Fill, true);
        area.Size = new(-margin.Across, -margin.Down);
        area.Position = new((margin.Left - margin.Right) / 2, (margin.Top - margin.Bottom) / 2);
        return it;
    }

    /// <summary>Along the upper or lower edge, so far from both sides, and so far inwards.</summary>
    public static GameObject Along(this GameObject it, Anchors edge, float left, float right, float inwards, float height)
    {
        it.At(edge, 0, inwards);
        Area area = it.Need<Area>();
        area.Size = new(-left - right, height);
        area.Position += new Vector2((left - right) / 2, 0);
        return it;
    }

    /// <summary>For clips that look for it.</summary>
    public static GameObject Named(this GameObject it, string name)
    {
        it.Name = name;
        return it;
    }

    /// <summary>The point of it that stands at its place, as a share of its size.</summary>
    public static GameObject Pivoted(this GameObject it, float x, float y)
    {
        it.Need<Area>().Pivot = new(x, y);
        return it;
    }

    /// <summary>0 means as large as the content, or as the row or column allows.</summary>
    public static GameObject Sized(this GameObject it, float width, float height)
    {
        it.Need<Area>().Size = new(width, height);
        return it;
    }

    /// <summary>A wide window doesn't pull it further apart.</summary>
    public static GameObject AtMost(this GameObject it, float width)
    {
        it.Need<Area>().WidestWidth = width;
        return it;
    }

    /// <summary>Takes what room is left in its row or column.</summary>
    public static GameObject Grow(this GameObject it, float share = 1)
    {
        it.Need<Area>().Grow = share;
        return it;
    }

    /// <summary>The room between the parts of a row, column or grid.</summary>
    public static GameObject Spaced(this GameObject it, float spacing)
    {
        it.Need<Group>().Spacing = spacing;
        return it;
    }

    /// <summary>The room between the parts and the edge around them.</summary>
    public static GameObject Padded(this GameObject it, Margin padding)
    {
        it.Need<Group>().Padding = padding;
        return it;
    }

    /// <summary>Where the parts stand when there is room left, or a text in its area: (0, 0) is the top left.</summary>
    public static GameObject Aligned(this GameObject it, float x, float y = .5f)
    {
        if (it.Get<Group>() is { } group) group.Align = new(x, y);
        else it.Need<Label>().Align = new(x, y);
        return it;
    }

    public static GameObject In(this GameObject it, TextStyle style)
    {
        Label label = it.Need<Label>();
        (label.Font, label.FontSize, label.Color, label.Fit) = (style.Font, style.Size, style.Color, style.Fit);
        (label.Spacing, label.Slant, label.Outline) = (style.Spacing, style.Slant, style.Outline);
        (label.IsUpperCase, label.LineHeight) = (style.IsUpperCase, style.LineHeight);
        return it;
    }

    /// <summary>In another colour than its kind usually has.</summary>
    public static GameObject In(this GameObject it, Gradient color)
    {
        it.Need<Graphic>().Color = color;
        return it;
    }
}
