/*
 * Times whole window frames at three sizes and tells what share of them is drawing. A handler on
 * Loop.Outgoing stores the moment it is raised in drawingBegan, and the measuring loop counts
 * everything from there to the end of window.Frame() as drawing. Without a display it prints a
 * line and stops before any content is opened.
 */
using System.Diagnostics;
using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Gallery;

namespace Skirmora.Bench;

/// <summary>Twenty characters walk about an arena under a full HUD, in the real window and three sizes.</summary>
internal static class DrawingBench
{
    private const int Frames = 600, People = 20;

    public static void Run()
    {
        using Window? window = Window.Open();
        if (window is null)
        {
            Console.WriteLine("drawing: needs a display");
            return;
        }
        GameContent.Open();
        GameObject arena = Promenade.Create(People).Enter(), hud = MatchSample.Overlay().Enter();
        long drawingBegan = 0;
        Action watch = () => drawingBegan = Stopwatch.GetTimestamp();
        Loop.Outgoing += watch;
        foreach ((int width, int height) in (ReadOnlySpan<(int, int)>)[(640, 360), (1280, 720), (1920, 1080)])
        {
            window.Resize(width, height);
            // Sixty unmeasured frames let the new size settle before the clock counts.
            for (int i = 0; i < 60; i++) window.Frame();
            window.KeepsPace = false;

            var times = new double[Frames];
            double drawing = 0;
            for (int i = 0; i < Frames; i++)
            {
                long start = Stopwatch.GetTimestamp();
                window.Frame();
                times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                // With Outgoing raised 10 ms into a frame of 16, 6 ms count as drawing.
                drawing += Stopwatch.GetElapsedTime(drawingBegan).TotalMilliseconds;
            }
            double share = drawing / times.Sum();
            // Sorted, index 300 holds the median and 594 the 99th percentile.
            Array.Sort(times);
            Console.WriteLine($"{People} characters at {width} × {height}: {times[Frames / 2]:0.0} ms in the median frame, "
                + $"{times[Frames * 99 / 100]:0.0} ms in 99 of 100, {share:0 %} of it drawing");
        }
        Loop.Outgoing -= watch;
        arena.Destroy();
        hud.Destroy();
    }
}
