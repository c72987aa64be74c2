using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>What went wrong since the last start, for players whose system gives the game no terminal to say it on.</summary>
internal static class LogFile
{
    /// <summary>Whatever goes wrong in every frame soon needs no more room.</summary>
    private const int LongestFile = 1 << 20;

    private static readonly string path = Path.Combine(Application.DataPath, "log.txt");

    private static bool isEnding;

    public static void Begin()
    {
        Write(static () => File.Delete(path));
        AppDomain.CurrentDomain.UnhandledException += static (_, end) => Tell(end.ExceptionObject);
        Log.Written += static (line, trace, type) =>
        {
            if (type != LogType.Log)
                Write(() =>
                {
                    if (new FileInfo(path) is not { Exists: true, Length: > LongestFile }) File.AppendAllLines(path, [line, trace]);
                });
        };
    }

    private static void Tell(object fault)
    {
        // Threads may fall together: the first one's box ends the game for all.
        if (Interlocked.Exchange(ref isEnding, true)) Thread.Sleep(Timeout.Infinite);
        Write(() => File.AppendAllText(path, $"{fault}"));
        Window.Say($"Something went wrong, and the game has to close. What it was stands in {path}.");
    }

    /// <summary>A full disk is no reason to stop the game.</summary>
    private static void Write(Action write)
    {
        try { write(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }
}
