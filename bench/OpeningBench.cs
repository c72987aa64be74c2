using System.Diagnostics;
using Skirmora.Content;

namespace Skirmora.Bench;

/// <summary>How long a player waits for everything authored.</summary>
internal static class OpeningBench
{
    public static void Run()
    {
        long start = Stopwatch.GetTimestamp();
        GameContent.Open();
        Console.WriteLine($"all content: {Stopwatch.GetElapsedTime(start).TotalMilliseconds / 100:0.0} × the 100 ms it may take");
    }
}
