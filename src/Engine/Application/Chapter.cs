using System.Runtime;

namespace Skirmora.Engine;

/// <summary>
/// A part of the game that begins with a moment in which the player waits anyway, such as a match. That is the time for what would
/// otherwise hold up its first frames.
/// </summary>
public static class Chapter
{
    private static readonly HashSet<string> begun = [];
    private static bool isPlayed;

    /// <summary>For programs that players start. In all others a beginning costs nothing.</summary>
    public static void Play()
    {
        isPlayed = true;
        ProfileOptimization.SetProfileRoot(Profile.Folder);
        Begin("start");
    }

    /// <summary>
    /// Beside the game, what the chapter before has left behind is cleared away. Part of the code is compiled when it first runs: what this
    /// chapter needed in the last session, as noted in the player's folder, is compiled already. Only its first time in a session counts,
    /// later there is next to nothing to compile.
    /// </summary>
    public static void Begin(string name)
    {
        if (!isPlayed) return;
        bool isNew = begun.Add(name);
        Task.Run(() =>
        {
            if (isNew && Profile.HasRoom) ProfileOptimization.StartProfile($"compiled-{name}");
            GC.Collect();
        });
    }
}
