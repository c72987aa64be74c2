namespace Skirmora.Engine;

/// <summary>
/// Callback lists are plain delegates: they run over a snapshot, and removing takes out the last equal entry.
/// Run them through here, and an error in one is logged and keeps nobody else from hearing.
/// </summary>
public static class Callbacks
{
    public static void RunEach(this Action? list) => list.RunEach(static (it, _) => it(), 0);

    public static void RunEach<T>(this Action<T>? list, T value) => list.RunEach(static (it, value) => it(value), value);

    public static void RunEach<TCallback, TState>(this TCallback? list, Action<TCallback, TState> call, TState state)
        where TCallback : Delegate
    {
        if (list is null) return;
        foreach (TCallback callback in Delegate.EnumerateInvocationList(list))
            try { call(callback, state); }
            catch (Exception error) { Log.Exception(error, callback.Target); }
    }
}
