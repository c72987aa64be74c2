namespace Skirmora.Game;

/// <summary>Fills its object with children for the record above it. However often it is refreshed, they are there once.</summary>
public abstract class AbstractChildAutoSpawner : AbstractGameEventBaseComponent
{
    /// <summary>There are children, which the next refresh replaces.</summary>
    public bool IsDirty { get; set; }

    public override void ForceRefresh()
    {
        if (IsDirty) CleanUp();
        OnForceRefresh();
        IsDirty = true;
    }

    public void CleanUp()
    {
        gameObject.DestroyChildren();
        OnCleanUp();
    }

    protected abstract void OnCleanUp();

    /// <summary>Puts the children there.</summary>
    protected abstract void OnForceRefresh();
}
