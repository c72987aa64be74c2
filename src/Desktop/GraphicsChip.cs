using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Whether a graphics chip draws, or the processor has to. The window library tells only in its log.</summary>
internal static unsafe partial class GraphicsChip
{
    private static readonly string[] processorDrawers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    /// <summary>How the window library says that there is no OpenGL, none of this version, or none for this screen.</summary>
    private static readonly string[] noDriver = ["Error: 65542", "Error: 65543", "Error: 65545"];

    private static readonly delegate* unmanaged[Cdecl]<void>* flush = Find("glad_glFlush"), finish = Find("glad_glFinish");

    public static bool IsThere { get; private set; } = true;

    /// <summary>Whether a picture still stands in the window after it was shown. Then only changes need drawing.</summary>
    public static bool KeepsPicture { get; private set; }

    /// <summary>Once, when the window has just opened.</summary>
    public static void Try()
    {
        if (IsThere) return;
        Raylib.ClearBackground(new(0, 0, 9, 255));
        Raylib.SwapScreenBuffer();
        KeepsPicture = new Screenshot()[0, 0].B > 0;
    }

    /// <summary>Has the processor's other cores begin with what was asked for so far. A chip begins by itself.</summary>
    public static void Begin() => Call(flush);

    /// <summary>Waits for the processor's other cores. Never for a chip.</summary>
    public static void Finish() => Call(finish);

    /// <summary>
    /// Before the window opens. Also passes on what the window library complains about, and keeps a quarter of the cores free of
    /// drawing: if the game itself and the desktop had to wait for one, every hundredth frame would come far too late.
    /// </summary>
    public static void Listen()
    {
        Raylib.SetTraceLogCallback(&Hear);
        int cores = Environment.ProcessorCount;
        if (OperatingSystem.IsLinux()) SetVariable("LP_NUM_THREADS", $"{cores - cores / 4}", replaces: 0);
    }

    /// <summary>The runtime's own call would tell only the runtime, and no driver.</summary>
    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replaces);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (noDriver.Any(message.Contains) && !Raylib.IsWindowReady())
        {
            // The library goes on without a window, and crashes.
            Console.Error.WriteLine("Skirmora needs OpenGL 3.3; is a graphics driver installed?");
            Environment.Exit(1);
        }
        if (level >= (int)TraceLogLevel.Error) Log.Error(message);
        else if (level == (int)TraceLogLevel.Warning) Log.Warning(message);
        else if (processorDrawers.Any(message.Contains)) IsThere = false;
    }

    /// <summary>The window library has looked these up already, but offers no call of its own.</summary>
    private static delegate* unmanaged[Cdecl]<void>* Find(string name) =>
        NativeLibrary.TryLoad("raylib", typeof(Raylib).Assembly, null, out nint library)
        && NativeLibrary.TryGetExport(library, name, out nint place) ? (delegate* unmanaged[Cdecl]<void>*)place : null;

    private static void Call(delegate* unmanaged[Cdecl]<void>* function)
    {
        if (!IsThere && function != null) (*function)();
    }
}
