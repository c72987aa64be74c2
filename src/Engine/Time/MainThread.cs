using System.Collections.Concurrent;

namespace Skirmora.Engine;

/// <summary>Where other threads leave their results. They are handed over at the start of the next frame.</summary>
public static class MainThread
{
    private static readonly ConcurrentQueue<Action> waiting = new();

    public static void Post(Action work) => waiting.Enqueue(work);

    internal static void Run()
    {
        for (int i = waiting.Count; i > 0 && waiting.TryDequeue(out Action? work); i--)
            try { work(); }
            catch (Exception error) { Log.Exception(error, null); }
    }
}
