using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Skirmora.Desktop;

/// <summary>Whether a graphics chip draws, or the processor has to.</summary>
internal static unsafe class GraphicsChip
{
    private static readonly string[] processorDrawers = ["llvmpipe", "softpipe", "swrast", "SwiftShader", "GDI Generic"];

    public static bool IsThere { get; internal set; } = true;

    /// <summary>Whether a picture still stands in the window after it was shown. Then only changes need drawing.</summary>
    public static bool KeepsPicture { get; private set; }

    /// <summary>
    /// Before the window opens. Keeps a quarter of the cores free of drawing: if the game itself and the desktop had to wait for one, every
    /// hundredth frame would come far too late. And has Linux keep the memory of old pictures for new ones, as it does once something
    /// large was freed: to get it anew would hold up the first picture of each match.
    /// </summary>
    public static void Prepare()
    {
        const int LargestThatIsKept = 30 << 20;
        NativeMemory.Free(NativeMemory.Alloc(LargestThatIsKept));
        int cores = Environment.ProcessorCount;
        SDL_setenv_unsafe("LP_NUM_THREADS", $"{cores - cores / 4}", overwrite: 0); // the runtime's own call would tell no driver
    }

    /// <summary>Once, when the window has just opened.</summary>
    public static void Try(SDL_Window* window)
    {
        string driver = Marshal.PtrToStringUTF8((nint)Gl.GetString(Gl.RENDERER)) ?? "";
        IsThere = !processorDrawers.Any(driver.Contains);
        if (IsThere) return;
        Target.Clear(new(0, 0, .04f));
        SDL_GL_SwapWindow(window);
        // Only one pixel: a tiling desktop may just be making the window smaller, and the driver would read beyond it.
        uint first;
        Gl.ReadPixels(0, 0, 1, 1, Gl.RGBA, Gl.UNSIGNED_BYTE, &first);
        KeepsPicture = (byte)(first >> 16) > 0;
    }

    /// <summary>Has the processor's other cores begin with what was asked for so far. A chip begins by itself.</summary>
    public static void Begin()
    {
        if (!IsThere) Gl.Flush();
    }

    /// <summary>Waits for the processor's other cores. Never for a chip.</summary>
    public static void Finish()
    {
        if (!IsThere) Gl.Finish();
    }
}
