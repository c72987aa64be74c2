namespace Skirmora.Game;

/// <summary>Fills its object with children for the record above it. However often it is refreshed, they are there once.</summary>
public abstract class AbstractChildAutoSpawner : AbstractGameEventBaseComponent
{
    /// <summary>The children belong to an earlier time.</summary>
    public bool IsDirty { get; set; }

    public override void ForceRefresh()
    {
        CleanUp();
        OnForceRefresh();
        IsDirty = false;
    }

    public void CleanUp()
    {
        gameObject.DestroyChildren();
        OnCleanUp();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        IsDirty = true;
    }

    protected abstract void OnCleanUp();

    /// <summary>Puts the children there.</summary>
    protected abstract void OnForceRefresh();
}
