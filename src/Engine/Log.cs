namespace Skirmora.Engine;

public enum LogType { Error, Assert, Warning, Log, Exception }

/// <summary>Writes a line into the log.</summary>
public delegate void Logger(LogType type, string message, object? context = null, string trace = "");

/// <summary>What went wrong or is worth knowing. Whoever wants to keep or show it listens to <see cref="Written"/>.</summary>
public static class Log
{
    /// <summary>Players see nothing unless something is wrong. <c>SKIRMORA_LOG=1 ./play</c> prints the rest too.</summary>
    private static readonly bool isTalkative = Environment.GetEnvironmentVariable("SKIRMORA_LOG") is "1";

    /// <summary>Message, stack trace (empty but for exceptions), kind.</summary>
    public static event Action<string, string, LogType>? Written;

    /// <summary>For whoever shows the log on the screen: forget what was written.</summary>
    public static event Action? Cleared;

    /// <summary>Somebody shows the log on the screen.</summary>
    public static bool IsConsoleVisible { get; set; }

    public static void ClearConsole() => Cleared.RunEach();

    public static void Info(string message, object? context = null) => Write(LogType.Log, message, context);

    public static void Warning(string message, object? context = null) => Write(LogType.Warning, message, context);

    public static void Error(string message, object? context = null) => Write(LogType.Error, message, context);

    public static void Exception(Exception error, object? context) =>
        Write(LogType.Exception, $"{error.GetType().Name}: {error.Message}", context, error.ToString());

    public static void Write(LogType type, string message, object? context = null, string trace = "")
    {
        string line = context is null ? message : $"{context}: {message}";
        if (type is not LogType.Log) Console.Error.WriteLine(trace == "" ? line : $"{line}\n{trace}");
        else if (isTalkative) Console.WriteLine(line);
        Written?.Invoke(line, trace, type);
    }
}
