/*
 * Plays a match of bots and prints its cost per frame, then plays on for a minute with a Meter and
 * lists the twelve types that took most time. The first 30 seconds go unmeasured. The meter is set
 * only after the long run, so its own cost stays out of those figures.
 */
using System.Diagnostics;

namespace Skirmora.Bench;

/// <summary>Ten minutes of the night market, with two dozen characters whom nobody plays.</summary>
internal static class MatchBench
{
    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        var match = new BotMatch(folder, "NightMarket", players: 20, pedestrians: 10);
        match.Step(30);
        (double time, long bytes) = Play(match, seconds: 600);
        Console.WriteLine(
            $"{match.Ask("average")} bots: {time:0.000} ms a frame, {bytes} bytes; {match.Ask("blows")} blows, {match.Ask("deaths")} deaths"
            + $"\n{match.Ask("errors")}\n{match.Ask("oddities")}");

        Meter.Current = new();
        (time, _) = Play(match, seconds: 60);
        foreach ((Type part, Meter.Share share) in Meter.Current.Shares.OrderByDescending(it => it.Value.Time).Take(12))
            Console.WriteLine($"{share.Time.TotalMilliseconds / 3600 / time,5:0%} {share.Bytes / 3600,5} bytes  {part.Name}");
        Meter.Current = null;
    }

    /// <returns>Milliseconds and bytes for each frame.</returns>
    private static (double time, long bytes) Play(BotMatch match, int seconds)
    {
        long bytes = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
        match.Step(seconds);
        int frames = seconds * 60;
        return (Stopwatch.GetElapsedTime(start).TotalMilliseconds / frames, (GC.GetAllocatedBytesForCurrentThread() - bytes) / frames);
    }
}
