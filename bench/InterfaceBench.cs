/*
 * Prints the median time of a frame in an empty window, then for three screens how much longer
 * theirs is and how many bytes it allocates. Time does the measuring for each, with null for the
 * empty window. It calls Menus.CloseAll once the figures are taken, before the next screen is put
 * up.
 */
using System.Diagnostics;
using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Gallery;

namespace Skirmora.Bench;

/// <summary>What a frame of whole screens costs beyond an empty window. Needs a display, even a virtual one.</summary>
internal static class InterfaceBench
{
    private const int Frames = 300;

    public static void Run()
    {
        using Window? window = Window.Open();
        if (window is null)
        {
            Console.WriteLine("interface: no display");
            return;
        }
        GameContent.Open();
        (double empty, _) = Time(window, null);
        Console.WriteLine($"empty window: {empty:0.0} ms");
        var match = new Template("match without the arena", MatchSample.Overlay);
        foreach (Template screen in (ReadOnlySpan<Template>)[KitSheet.Template, Menus.Lobby, match])
        {
            (double milliseconds, long bytes) = Time(window, screen);
            // Only the time is net of the empty window; the bytes are the whole frame's.
            Console.WriteLine($"{screen.Name}: {milliseconds - empty:0.0} ms, {bytes} bytes a frame");
        }
    }

    private static (double median, long bytes) Time(Window window, Template? screen)
    {
        screen?.Instantiate();
        window.KeepsPace = true;
        for (int i = 0; i < 120; i++) window.Frame(); // until everything has arrived
        window.KeepsPace = false;
        var times = new double[Frames];
        // Read after the array is made, so its 2400 bytes of doubles stay out of the count.
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Menus.CloseAll();
        Array.Sort(times);
        return (times[Frames / 2], bytes / Frames);
    }
}
