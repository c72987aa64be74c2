using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Skirmora.Engine;

/// <summary>Says which kinds of components take the time and the memory of the frames while it runs.</summary>
public sealed class Meter
{
    private readonly Dictionary<Type, Share> shares = [];

    /// <summary>The one that is running; usually none is.</summary>
    public static Meter? Current { get; set; }

    /// <summary>What their hooks have taken, those that they call included.</summary>
    public IReadOnlyDictionary<Type, Share> Shares => shares;

    internal static (long time, long bytes) Start() =>
        Current is null ? default : (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());

    internal static void Stop(Component it, (long time, long bytes) start)
    {
        if (Current is null || start.time == 0) return;
        ref Share share = ref CollectionsMarshal.GetValueRefOrAddDefault(Current.shares, it.GetType(), out _);
        share = new(share.Time + Stopwatch.GetElapsedTime(start.time), share.Bytes + GC.GetAllocatedBytesForCurrentThread() - start.bytes);
    }

    public readonly record struct Share(TimeSpan Time, long Bytes);
}
