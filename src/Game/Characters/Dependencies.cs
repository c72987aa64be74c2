namespace Skirmora.Game;

/// <summary>Lives exactly as long as something else, which ticks it.</summary>
public interface IDependency : IDisposable
{
    void UpdateState();
    void LateUpdateState();
}

/// <summary>Whatever others can live and end with.</summary>
public interface IDependencyOwner
{
    void AddDependency(IDependency it);
    void RemoveDependency(IDependency it);
}

/// <summary>All that depends on one owner, in the order in which it came.</summary>
public sealed class Dependencies
{
    private Action? onUpdate, onLateUpdate, onClear;

    public void Add(IDependency it)
    {
        onUpdate += it.UpdateState;
        onLateUpdate += it.LateUpdateState;
        onClear += it.Dispose;
    }

    public void Remove(IDependency it)
    {
        onUpdate -= it.UpdateState;
        onLateUpdate -= it.LateUpdateState;
        onClear -= it.Dispose;
    }

    public void Update() => onUpdate.RunEach();

    public void LateUpdate() => onLateUpdate.RunEach();

    /// <summary>The owner is gone: disposes of everything, once.</summary>
    public void Clear()
    {
        onUpdate = onLateUpdate = null;
        onClear.RunEach();
        onClear = null;
    }
}
