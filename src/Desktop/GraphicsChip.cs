using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Whether a graphics chip draws, or the processor has to. The window library tells only in its log.</summary>
internal static unsafe class GraphicsChip
{
    private static readonly string[] processorDrawers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    public static bool IsThere { get; private set; } = true;

    /// <summary>Also passes on what the window library complains about.</summary>
    public static void Listen() => Raylib.SetTraceLogCallback(&Hear);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else if (level == (int)TraceLogLevel.Warning) Log.Warning(message);
        else if (processorDrawers.Any(message.Contains)) IsThere = false;
    }
}
