/*
 * Gives a part of the program its own static log, so that callers need no gate in their hands. The
 * write, assert and draw calls are passed on unchanged to the current gate, whose extension
 * methods test its mask and only then reach the engine. The settings are static in a generic type,
 * so each derived log that names itself as TDebug has a gate apart from the others. The console
 * and the engine logger are reached directly, whatever the gate says.
 */
using System.Diagnostics;

namespace Quillmark.DebugUtility;

/// <summary>
/// The log of one part of the program. It writes everything until somebody sets its gate. To have one, derive from it:
/// <c>class Debug : Debug&lt;Debug&gt;</c>.
/// </summary>
public abstract class Debug<TDebug>
{
    private static readonly IDebugSettings open = new OpenGate();

    /// <summary>
    /// May be replaced while the program runs, since the gate is looked up anew at each call. Null
    /// brings back the open gate and so lets everything through; to silence a log, give it settings
    /// whose mask is None.
    /// </summary>
    public static IDebugSettings? Settings { get; set; }

    public static bool IsInitialized => Settings is not null;

    /// <summary>A development build, which draws lines and shows developers' tools.</summary>
    public static bool isDebugBuild => Application.IsDebugBuild;

    /// <summary>The developers' console is open.</summary>
    public static bool developerConsoleVisible => Skirmora.Engine.Log.IsConsoleVisible;

    /// <summary>Writes past every gate.</summary>
    public static Logger engineLogger => Skirmora.Engine.Log.Write;

    /// <summary>
    /// Never null, so the methods below need no check and can be called before anybody has set the
    /// gate.
    /// </summary>
    private static IDebugSettings Gate => Settings ?? open;

    public static void Log(object message, EngineObject? context = null) => Gate.Log(message, context);

    public static void LogFormat(string format, params object?[] values) => Gate.LogFormat(format, values);

    public static void LogFormat(EngineObject context, string format, params object?[] values) =>
        Gate.LogFormat(context, format, values);

    /// <summary>
    /// The type only labels the line. Whether it is written depends on the gate's Log bit, even for
    /// an error.
    /// </summary>
    public static void LogFormat(LogType type, EngineObject? context, string format, params object?[] values) =>
        Gate.LogFormat(type, context, format, values);

    public static void LogWarning(object message, EngineObject? context = null) => Gate.LogWarning(message, context);

    public static void LogWarningFormat(string format, params object?[] values) =>
        Gate.LogWarningFormat(format, values);

    public static void LogWarningFormat(EngineObject context, string format, params object?[] values) =>
        Gate.LogWarningFormat(context, format, values);

    public static void LogError(object message, EngineObject? context = null) => Gate.LogError(message, context);

    public static void LogErrorFormat(string format, params object?[] values) => Gate.LogErrorFormat(format, values);

    public static void LogErrorFormat(EngineObject context, string format, params object?[] values) =>
        Gate.LogErrorFormat(context, format, values);

    /// <summary>
    /// Has a bit of its own in the mask: a gate that lets errors through may still hold exceptions
    /// back.
    /// </summary>
    public static void LogException(Exception error, EngineObject? context = null) =>
        Gate.LogException(error, context);

    public static void LogAssertion(object message, EngineObject? context = null) =>
        Gate.LogAssertion(message, context);

    public static void LogAssertionFormat(string format, params object?[] values) =>
        Gate.LogAssertionFormat(format, values);

    public static void LogAssertionFormat(EngineObject context, string format, params object?[] values) =>
        Gate.LogAssertionFormat(context, format, values);

    /// <summary>
    /// A false condition neither writes nor throws, because the gate's method is empty. Code after
    /// it runs on and can't count on the condition.
    /// </summary>
    public static void Assert(bool condition, object? message = null, EngineObject? context = null) =>
        Gate.Assert(condition, message, context);

    public static void AssertFormat(bool condition, string format, params object?[] values) =>
        Gate.AssertFormat(condition, format, values);

    public static void AssertFormat(
        bool condition, EngineObject context, string format, params object?[] values) =>
        Gate.AssertFormat(condition, context, format, values);

    /// <summary>
    /// A null color is passed on as it is; the gate's method turns it into white.
    /// </summary>
    public static void DrawLine(
        Vector3 start, Vector3 end, Color? color = null, float duration = 0, bool depthTest = true) =>
        Gate.DrawLine(start, end, color, duration, depthTest);

    public static void DrawRay(
        Vector3 start, Vector3 direction, Color? color = null, float duration = 0, bool depthTest = true) =>
        Gate.DrawRay(start, direction, color, duration, depthTest);

    /// <summary>
    /// Clears the engine's console, which the logs of all parts share.
    /// </summary>
    public static void ClearDeveloperConsole() => Skirmora.Engine.Log.ClearConsole();

    /// <summary>Stops the program where it stands, for whoever debugs it. Nobody else notices.</summary>
    public static void DebugBreak()
    {
        // Without this check, a run that has no debugger attached could be interrupted.
        if (Debugger.IsAttached) Debugger.Break();
    }

    public static void Break() => DebugBreak();

    private sealed class OpenGate : IDebugSettings
    {
        /// <summary>
        /// 2 + 4 + 8 + 16 + 32 = 62, so the test for each kind succeeds.
        /// </summary>
        public LogTypeMask LogTypeMask => LogTypeMask.All;
    }
}
