/*
 * Decides which log lines and drawn lines reach the engine. An owner supplies only a mask, and the
 * extension methods add the whole set of log calls to it. Most calls end in one of two private
 * Write methods, which test the bit of their kind before they build any text; exceptions, lines of
 * a chosen kind and drawing make that test themselves. The gate keeps no state, so a changed mask
 * counts from the next call on.
 */
namespace Quillmark.DebugUtility;

/// <summary>Which kinds of log lines an owner lets through.</summary>
[Flags]
public enum LogTypeMask
{
    /// <summary>
    /// As an owner's mask it holds back every kind. As the mask that is looked for it is in every
    /// other one, since mask &amp; 0 is 0.
    /// </summary>
    None = 0,
    /// <summary>
    /// Each single bit is 2 shifted left by the number of its LogType, so a kind can't be moved or
    /// renumbered here without breaking the conversion in Contains.
    /// </summary>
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
    /// <summary>
    /// Read at each call, so an owner may work it out or change it at any time, but it should be
    /// cheap.
    /// </summary>
    LogTypeMask LogTypeMask { get; }
}

public static class LogTypeMaskExtensions
{
    /// <summary>Every kind of the other is in this one.</summary>
    public static bool Contains(this LogTypeMask mask, LogTypeMask other) => (mask & other) == other;

    /// <summary>
    /// Turns a kind into its bit: number 0 gives 2 &lt;&lt; 0 = 2, which is Error, and number 3
    /// gives 2 &lt;&lt; 3 = 16, which is Log. The comparison comes first because higher kinds have
    /// no bit here, and C# wraps large shift counts, so that 32 would count as 0 and pass for
    /// Error.
    /// </summary>
    public static bool Contains(this LogTypeMask mask, LogType type) =>
        type <= LogType.Exception && mask.Contains((LogTypeMask)(2 << (int)type));
}

/// <summary>Texts are put together only when they will be written. Assertions are for whoever reads the code.</summary>
public static class IDebugSettingsExtensions
{
    /// <summary>Ask first where the text itself costs something.</summary>
    public static bool Passes(this IDebugSettings gate, LogType type) => gate.LogTypeMask.Contains(type);

    public static void Log(this IDebugSettings gate, object message, EngineObject? context = null) =>
        gate.Write(LogType.Log, message, context);

    public static void LogFormat(this IDebugSettings gate, string format, params object?[] values) =>
        gate.Write(LogType.Log, null, format, values);

    public static void LogFormat(
        this IDebugSettings gate, EngineObject context, string format, params object?[] values) =>
        gate.Write(LogType.Log, context, format, values);

    /// <summary>Writes a line of any kind, through the gate for ordinary ones.</summary>
    public static void LogFormat(
        this IDebugSettings gate, LogType type, EngineObject? context, string format, params object?[] values)
    {
        // Tests Log and not the given type. With a mask of Error alone, an error sent through here
        // is dropped, while LogError writes it; with Log alone it is the other way round.
        if (gate.Passes(LogType.Log)) Skirmora.Engine.Log.Write(type, string.Format(format, values), context);
    }

    public static void LogWarning(this IDebugSettings gate, object message, EngineObject? context = null) =>
        gate.Write(LogType.Warning, message, context);

    public static void LogWarningFormat(this IDebugSettings gate, string format, params object?[] values) =>
        gate.Write(LogType.Warning, null, format, values);

    public static void LogWarningFormat(
        this IDebugSettings gate, EngineObject context, string format, params object?[] values) =>
        gate.Write(LogType.Warning, context, format, values);

    public static void LogError(this IDebugSettings gate, object message, EngineObject? context = null) =>
        gate.Write(LogType.Error, message, context);

    public static void LogErrorFormat(this IDebugSettings gate, string format, params object?[] values) =>
        gate.Write(LogType.Error, null, format, values);

    public static void LogErrorFormat(
        this IDebugSettings gate, EngineObject context, string format, params object?[] values) =>
        gate.Write(LogType.Error, context, format, values);

    public static void LogException(this IDebugSettings gate, Exception error, EngineObject? context = null)
    {
        // The exception goes to the engine whole, not as text, under the Exception bit rather than
        // the Error one.
        if (gate.Passes(LogType.Exception)) Skirmora.Engine.Log.Exception(error, context);
    }

    /// <summary>
    /// Writes nothing, whatever the mask; the Assert bit doesn't change that.
    /// </summary>
    public static void LogAssertion(this IDebugSettings gate, object message, EngineObject? context = null) { }

    public static void LogAssertionFormat(this IDebugSettings gate, string format, params object?[] values) { }

    public static void LogAssertionFormat(
        this IDebugSettings gate, EngineObject context, string format, params object?[] values)
    { }

    /// <summary>
    /// Only the body is empty: the caller still evaluates the arguments, so a condition with side
    /// effects has them, and a costly message costs its time.
    /// </summary>
    public static void Assert(
        this IDebugSettings gate, bool condition, object? message = null, EngineObject? context = null)
    { }

    public static void AssertFormat(
        this IDebugSettings gate, bool condition, string format, params object?[] values)
    { }

    public static void AssertFormat(
        this IDebugSettings gate, bool condition, EngineObject context, string format, params object?[] values)
    { }

    /// <summary>Seen in development builds. White, for one frame, and behind whatever stands in front of it.</summary>
    public static void DrawLine(
        this IDebugSettings gate, Vector3 start, Vector3 end, Color? color = null, float duration = 0, bool depthTest = true)
    {
        // Drawing has no bit of its own and shares that of ordinary lines, so holding back Log
        // also hides the lines.
        if (gate.Passes(LogType.Log)) DrawnLines.Add(start, end, color ?? Color.White, duration, depthTest);
    }

    /// <param name="direction">As long as the line.</param>
    public static void DrawRay(
        this IDebugSettings gate, Vector3 start, Vector3 direction, Color? color = null, float duration = 0, bool depthTest = true) =>
        gate.DrawLine(start, start + direction, color, duration, depthTest);

    private static void Write(this IDebugSettings gate, LogType type, object message, EngineObject? context)
    {
        // The message becomes text only after the test, so ToString isn't called for a line that
        // is held back. A null message gives an empty text.
        if (gate.Passes(type)) Skirmora.Engine.Log.Write(type, $"{message}", context);
    }

    private static void Write(
        this IDebugSettings gate, LogType type, EngineObject? context, string format, object?[] values)
    {
        // A format that doesn't fit its values throws a FormatException, but only when the gate
        // lets the line through, so a mistake can stay hidden until the mask is widened. Literal
        // braces have to be doubled, even without values.
        if (gate.Passes(type)) Skirmora.Engine.Log.Write(type, string.Format(format, values), context);
    }
}
