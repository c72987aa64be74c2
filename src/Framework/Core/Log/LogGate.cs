namespace Quillmark.DebugUtility;

/// <summary>Which kinds of log lines an owner lets through.</summary>
[Flags]
public enum LogTypeMask
{
    None = 0,
    Error = 2,
    Assert = 4,
    Warning = 8,
    Log = 16,
    Exception = 32,
    All = Error | Assert | Warning | Log | Exception,
}

/// <summary>Owns a log gate: settings assets and services do.</summary>
public interface IDebugSettings
{
    LogTypeMask LogTypeMask { get; }
}

public static class LogTypeMaskExtensions
{
    public static bool Contains(this LogTypeMask mask, LogTypeMask other) => (mask & other) == other;

    public static bool Contains(this LogTypeMask mask, LogType type) =>
        type <= LogType.Exception && ((int)mask & 2 << (int)type) != 0;
}

public static class IDebugSettingsExtensions
{
    /// <summary>Ask first where the text itself costs something.</summary>
    public static bool Passes(this IDebugSettings gate, LogType type) => gate.LogTypeMask.Contains(type);

    public static void Log(this IDebugSettings gate, object message, object? context = null) =>
        gate.Write(LogType.Log, message, context);

    public static void LogWarning(this IDebugSettings gate, object message, object? context = null) =>
        gate.Write(LogType.Warning, message, context);

    public static void LogError(this IDebugSettings gate, object message, object? context = null) =>
        gate.Write(LogType.Error, message, context);

    public static void LogException(this IDebugSettings gate, Exception error, object? context = null)
    {
        if (gate.Passes(LogType.Exception)) Skirmora.Engine.Log.Exception(error, context);
    }

    private static void Write(this IDebugSettings gate, LogType type, object message, object? context)
    {
        if (gate.Passes(type)) Skirmora.Engine.Log.Write(type, $"{message}", context);
    }
}
