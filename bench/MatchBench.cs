using System.Diagnostics;
using Skirmora.Tests.Content;

namespace Skirmora.Bench;

/// <summary>Ten minutes of the night market, with 24 characters whom nobody plays.</summary>
internal static class MatchBench
{
    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        var match = new BotMatch(folder, players: 16, pedestrians: 8);
        match.Step(10);
        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        match.Step(600);
        Console.WriteLine(
            $"24 bots: {Stopwatch.GetElapsedTime(start).TotalMilliseconds / 36000:0.000} ms a frame,"
            + $" {(GC.GetAllocatedBytesForCurrentThread() - bytes) / 36000} bytes, {match.Ask("blows")} blows, {match.Ask("deaths")} deaths");
        Console.WriteLine(match.Ask("errors"));
        Console.WriteLine(match.Ask("oddities"));
    }
}
