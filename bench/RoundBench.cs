using System.Diagnostics;

namespace Skirmora.Bench;

/// <summary>A hundred whole matches, through every end that a match can have. Nothing should be left of any.</summary>
internal static class RoundBench
{
    private const int Rounds = 100;

    public static void Run()
    {
        var player = new Regular(Directory.CreateTempSubdirectory("skirmora-").FullName);
        for (int i = 0; i < 20; i++) player.Step(0);
        long before = GC.GetTotalMemory(forceFullCollection: true), start = Stopwatch.GetTimestamp();
        for (int i = 0; i < Rounds; i++) player.Step(0);
        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine(
            $"{Rounds} matches: {seconds / Rounds:0.00} s each, {(GC.GetTotalMemory(forceFullCollection: true) - before) / Rounds / 1024.0:0.0} KB left of each,"
            + $" {player.Ask("remnants")} remnants, in the lobby {player.Ask("lobby")}");
        Console.WriteLine(player.Ask("errors"));
    }
}
