using System.Runtime;
using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>
/// Part of the code is compiled when it first runs, and a match begins with much that has never run. What a stretch of the game
/// needed is noted in the player's folder: in the next session it is compiled beside the game as soon as that stretch begins.
/// </summary>
public static class CompiledCode
{
    /// <summary>For what runs a hundred thousand times at once, before the runtime finds out by itself: a match waits for it.</summary>
    public const MethodImplOptions FastAtOnce = MethodImplOptions.AggressiveOptimization;

    private static readonly HashSet<string> begun = [];

    /// <summary>For programs that players start; in all others nothing is noted.</summary>
    public static void Remember()
    {
        ProfileOptimization.SetProfileRoot(Profile.Folder);
        Begin("start");
    }

    /// <summary>The stretch before ends here. Only its first time in a session counts: later there is next to nothing to compile.</summary>
    public static void Begin(string stretch)
    {
        if (begun.Add(stretch)) ProfileOptimization.StartProfile($"compiled-{stretch}");
    }
}
