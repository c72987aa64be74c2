namespace Skirmora.Engine;

/// <summary>
/// The content of a <see cref="ScrollList"/> with many items: it has cells only for those in view, and uses a cell that
/// left the view for the next item of the same template.
/// </summary>
public sealed class CellList : Element
{
    private readonly List<float> ends = [];
    private readonly Dictionary<int, (Template template, GameObject it)> cells = [];
    private readonly Dictionary<Template, Stack<GameObject>> spare = [];
    private (int first, int last) shown = (0, -1);

    /// <summary>The cell for an item. Its template's size is the item's size.</summary>
    public required Func<int, Template> TemplateOf { get; init; }

    /// <summary>Makes a cell show an item, whatever it showed before.</summary>
    public required Action<GameObject, int> Fill { get; init; }

    public required ScrollList View { get; init; }

    public bool IsHorizontal { get; init; }
    public float Spacing { get; init; } = 8;

    /// <summary>How far beyond the view there are cells, for those that reach out of their own area.</summary>
    public float Reach { get; init; }

    public int Count => ends.Count;

    /// <summary>Shows so many items anew, from the first on.</summary>
    public void Reload(int count)
    {
        Recycle(0, -1);
        ends.Clear();
        float end = -Spacing;
        for (int i = 0; i < count; i++) ends.Add(end += Spacing + Along(SizeOf(i)));
        Area.Size = IsHorizontal ? Area.Size with { X = end } : Area.Size with { Y = end };
        Area.Rebuild();
        View.Offset = default;
        Refresh();
    }

    /// <summary>Puts the item at the start of the view, or as near as the list's end allows.</summary>
    public void JumpTo(int index)
    {
        float start = StartOf(index);
        View.Offset = IsHorizontal ? new(start, 0) : new(0, start);
        Refresh();
    }

    /// <summary>Goes there only if it isn't all in view.</summary>
    public void Show(int index)
    {
        float from = Along(View.Offset), to = from + Along(View.Area.Rect.Size);
        if (StartOf(index) < from || ends[index] > to) JumpTo(index);
    }

    protected internal override void OnLateFrame() => Refresh();

    private void Refresh()
    {
        float from = Along(View.Offset) - Reach, to = from + Along(View.Area.Rect.Size) + 2 * Reach;
        int first = 0;
        while (first < Count && ends[first] <= from) first++;
        int last = first;
        while (last < Count && StartOf(last) < to) last++;
        if ((first, last - 1) == shown) return;

        Recycle(first, last - 1);
        for (int i = first; i < last; i++)
            if (!cells.ContainsKey(i)) cells.Add(i, Take(i));
    }

    private void Recycle(int first, int last)
    {
        shown = (first, last);
        foreach (var (index, cell) in cells)
            if (index < first || index > last)
            {
                cell.it.SetActive(false);
                spare[cell.template].Push(cell.it);
                cells.Remove(index);
            }
    }

    private (Template, GameObject) Take(int index)
    {
        Template template = TemplateOf(index);
        if (!spare.TryGetValue(template, out Stack<GameObject>? unused)) spare.Add(template, unused = []);
        if (!unused.TryPop(out GameObject? cell)) cell = template.Instantiate(gameObject);

        var area = cell.Need<Area>();
        area.Anchors = Anchors.TopLeft;
        area.Position = IsHorizontal ? new(StartOf(index), 0) : new(0, StartOf(index));
        Fill(cell, index);
        cell.SetActive(true);
        return (template, cell);
    }

    private float StartOf(int index) => index == 0 ? 0 : ends[index - 1] + Spacing;

    private Vector2 SizeOf(int index) => TemplateOf(index).Sample.Need<Area>().Size;

    private float Along(Vector2 size) => IsHorizontal ? size.X : size.Y;
}
