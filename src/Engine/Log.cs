namespace Skirmora.Engine;

public enum LogType { Error, Assert, Warning, Log, Exception }

/// <summary>What went wrong or is worth knowing. Whoever wants to keep or show it listens to <see cref="Written"/>.</summary>
public static class Log
{
    /// <summary>Message, stack trace (empty but for exceptions), kind.</summary>
    public static event Action<string, string, LogType>? Written;

    public static void Info(string message, object? context = null) => Write(LogType.Log, message, context);

    public static void Warning(string message, object? context = null) => Write(LogType.Warning, message, context);

    public static void Error(string message, object? context = null) => Write(LogType.Error, message, context);

    public static void Exception(Exception error, object? context) =>
        Write(LogType.Exception, $"{error.GetType().Name}: {error.Message}", context, error.ToString());

    public static void Write(LogType type, string message, object? context = null, string trace = "")
    {
        string line = context is null ? message : $"{context}: {message}";
        (type is LogType.Log ? Console.Out : Console.Error).WriteLine(trace == "" ? line : $"{line}\n{trace}");
        Written?.Invoke(line, trace, type);
    }
}
