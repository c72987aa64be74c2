using System.Diagnostics;
using System.Globalization;
using Skirmora.Content;

namespace Skirmora.Bench;

/// <summary>How long a player waits for everything authored, each time in a program that has just started.</summary>
internal static class OpeningBench
{
    private const int Starts = 9;

    public static void Run() => Console.WriteLine(
        $"all content: {Enumerable.Range(0, Starts).Min(_ => Milliseconds()) / 100:0.00} × the 100 ms it may take");

    public static void RunOnce()
    {
        long start = Stopwatch.GetTimestamp();
        GameContent.Open();
        Console.WriteLine(Stopwatch.GetElapsedTime(start).TotalMilliseconds.ToString(CultureInfo.InvariantCulture));
    }

    private static double Milliseconds()
    {
        using Process game = Process.Start(new ProcessStartInfo("dotnet", [typeof(OpeningBench).Assembly.Location, "opening", "once"])
        {
            RedirectStandardOutput = true,
        })!;
        return double.Parse(game.StandardOutput.ReadToEnd(), CultureInfo.InvariantCulture);
    }
}
