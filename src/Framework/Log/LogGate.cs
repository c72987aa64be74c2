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

    /// <summary>Puts the text together only when it will be written, like the other Format forms.</summary>
    public static void LogFormat(this IDebugSettings gate, string format, params object?[] values) =>
        gate.WriteFormat(LogType.Log, format, values);

    public static void LogWarningFormat(this IDebugSettings gate, string format, params object?[] values) =>
        gate.WriteFormat(LogType.Warning, format, values);

    public static void LogErrorFormat(this IDebugSettings gate, string format, params object?[] values) =>
        gate.WriteFormat(LogType.Error, format, values);

    public static void LogException(this IDebugSettings gate, Exception error, object? context = null)
    {
        if (gate.Passes(LogType.Exception)) Skirmora.Engine.Log.Exception(error, context);
    }

    private static void Write(this IDebugSettings gate, LogType type, object message, object? context)
    {
        if (gate.Passes(type)) Skirmora.Engine.Log.Write(type, $"{message}", context);
    }

    private static void WriteFormat(this IDebugSettings gate, LogType type, string format, object?[] values)
    {
        if (gate.Passes(type)) Skirmora.Engine.Log.Write(type, string.Format(format, values));
    }
}
