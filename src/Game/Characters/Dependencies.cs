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
    /// <summary>A change makes another array, so each pass visits whoever was there when it began.</summary>
    private IDependency[] all = [];

    public void Add(IDependency it) => all = [.. all, it];

    public void Remove(IDependency it)
    {
        int place = Array.LastIndexOf(all, it);
        if (place >= 0) all = [.. all.AsSpan(0, place), .. all.AsSpan(place + 1)];
    }

    public void Update() => Each(all, static it => it.UpdateState());

    public void LateUpdate() => Each(all, static it => it.LateUpdateState());

    /// <summary>The owner is gone: disposes of everything, once.</summary>
    public void Clear()
    {
        IDependency[] gone = all;
        all = [];
        Each(gone, static it => it.Dispose());
    }

    private static void Each(IDependency[] all, Action<IDependency> call)
    {
        foreach (IDependency it in all)
            try { call(it); }
            catch (Exception error) { Log.Exception(error, it); }
    }
}
