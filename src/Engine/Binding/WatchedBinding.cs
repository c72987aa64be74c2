namespace Skirmora.Engine;

/// <summary>A value that nobody announces, such as somebody's health: looked at in every frame while somebody listens.</summary>
internal sealed class WatchedBinding<T>(Func<T> read) : Binding<T>, IWatched
{
    private T last = default!;

    public override T Value => read();

    public void Look()
    {
        T now = read();
        if (EqualityComparer<T>.Default.Equals(now, last)) return;
        last = now;
        SignalChange();
    }

    protected override void StartListening()
    {
        last = read();
        IWatched.All.Add(this);
    }

    protected override void StopListening() => IWatched.All.Remove(this);
}

internal interface IWatched
{
    static readonly List<IWatched> All = [];

    void Look();

    /// <summary>After the late hooks, so that the picture shows this frame's values.</summary>
    static void LookAtAll()
    {
        // Backwards, because a change may add some and take others away.
        for (int i = All.Count - 1; i >= 0; i--)
            try { if (i < All.Count) All[i].Look(); }
            catch (Exception error) { Log.Exception(error, null); }
    }
}
