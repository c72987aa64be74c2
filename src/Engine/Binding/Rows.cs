using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>
/// Keeps one element for each item of a list, in the list's order, below its own object. Elements of items that stay
/// are kept with their state; other children are left alone.
/// </summary>
public class Rows<T>(Binding<IReadOnlyList<T>> source, Func<Bound<T>, GameObject> build) : Component where T : class
{
    private readonly List<Bound<T>> rows = [];
    private IReadOnlyList<T>? applied;
    private Observable? watched;

    [OverloadResolutionPriority(1)] // a list also converts to a binding
    public Rows(IReadOnlyList<T> items, Func<Bound<T>, GameObject> build)
        : this(new CombinedBinding<IReadOnlyList<T>>(() => items), build) { }

    protected internal override void OnEnable()
    {
        source.Changed += Refresh;
        Refresh();
    }

    protected internal override void OnDisable()
    {
        source.Changed -= Refresh;
        Watch(null);
    }

    /// <summary>There is another list, not only a change in the one that is shown.</summary>
    protected virtual void UpdateTargetValue(IReadOnlyList<T> items) => Arrange(items);

    /// <summary>Nothing stays below this object, whoever has put it there.</summary>
    protected void Clear()
    {
        for (int i = gameObject.Children.Count - 1; i >= 0; i--) gameObject.Children[i].Destroy();
        rows.Clear();
    }

    private void Refresh()
    {
        if (!IsActiveAndEnabled) return; // whoever heard of this change earlier has hidden the list

        IReadOnlyList<T> items = source.Value;
        Watch(items as Observable);
        if (items == applied) Arrange(items);
        else UpdateTargetValue(applied = items);
    }

    private void Arrange(IReadOnlyList<T> items)
    {
        for (int i = 0; i < items.Count; i++)
        {
            int found = rows.FindIndex(i, row => row.Record == items[i]);
            if (found == i) continue;
            Bound<T> it = found < 0 ? Create(items[i]) : rows[found];
            if (found >= 0) rows.RemoveAt(found);
            rows.Insert(i, it);
        }

        for (int i = items.Count; i < rows.Count; i++) rows[i].gameObject.Destroy();
        rows.RemoveRange(items.Count, rows.Count - items.Count);
        for (int i = 1; i < rows.Count; i++)
            if (rows[i - 1].gameObject.SiblingIndex is var before && rows[i].gameObject.SiblingIndex < before)
                rows[i].gameObject.SiblingIndex = before;
    }

    private Bound<T> Create(T item)
    {
        var it = new Bound<T>(item);
        GameObject row = build(it);
        row.Add(it);
        row.Enter(gameObject);
        return it;
    }

    private void Watch(Observable? list)
    {
        if (list == watched) return;
        if (watched is not null) watched.Changed -= OnListChanged;
        watched = list;
        if (list is not null) list.Changed += OnListChanged;
    }

    private void OnListChanged(string property) => Refresh();
}
