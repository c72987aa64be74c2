namespace Quillmark.DebugUtility;

/// <summary>
/// The log of one part of the program. It writes everything until somebody sets its gate. To have one, derive from it:
/// <c>class Debug : Debug&lt;Debug&gt;</c>.
/// </summary>
public abstract class Debug<TDebug>
{
    private static readonly IDebugSettings open = new OpenGate();

    public static IDebugSettings? Settings { get; set; }

    private static IDebugSettings Gate => Settings ?? open;

    public static void Log(object message, object? context = null) => Gate.Log(message, context);

    public static void LogFormat(string format, params object?[] values) => Gate.LogFormat(format, values);

    public static void LogWarning(object message, object? context = null) => Gate.LogWarning(message, context);

    public static void LogWarningFormat(string format, params object?[] values) =>
        Gate.LogWarningFormat(format, values);

    public static void LogError(object message, object? context = null) => Gate.LogError(message, context);

    public static void LogErrorFormat(string format, params object?[] values) => Gate.LogErrorFormat(format, values);

    public static void LogException(Exception error, object? context = null) => Gate.LogException(error, context);

    private sealed class OpenGate : IDebugSettings
    {
        public LogTypeMask LogTypeMask => LogTypeMask.All;
    }
}
