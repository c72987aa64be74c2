namespace Skirmora.Engine;

/// <summary>A component that belongs to an area on the same object.</summary>
public abstract class Element : Component
{
    public Area Area => field ??= gameObject.Need<Area>();

    /// <summary>For properties that the layout depends on.</summary>
    private protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Change();
    }

    private protected void Change()
    {
        OnContentChanged();
        if (IsActiveAndEnabled) Area.Changed();
    }

    private protected virtual void OnContentChanged() { }
}
