using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

public static class CompiledCode
{
    /// <summary>For what runs a hundred thousand times at once, before the runtime finds out by itself: a match waits for it.</summary>
    public const MethodImplOptions FastAtOnce = MethodImplOptions.AggressiveOptimization;
}
