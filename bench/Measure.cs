using System.Diagnostics;

namespace Skirmora.Bench;

internal static class Measure
{
    private const int Rounds = 15;

    /// <summary>Prints how many times as long ours takes as a known alternative, measured in the same run.</summary>
    public static void Compare(string name, Action ours, string againstName, Action theirs)
    {
        int calls = CallsPerRound(theirs);
        CallsPerRound(ours);

        // In turns, so that both meet the same machine; the best round is the one that nothing disturbed.
        double best = double.MaxValue, bestOfTheirs = double.MaxValue;
        for (int i = 0; i < Rounds; i++)
        {
            best = Math.Min(best, Seconds(ours, calls));
            bestOfTheirs = Math.Min(bestOfTheirs, Seconds(theirs, calls));
        }
        Console.WriteLine($"{name}: {best / bestOfTheirs:0.0} × {againstName}");
    }

    /// <summary>As many calls as fill a few milliseconds. Finding out also warms the code up.</summary>
    private static int CallsPerRound(Action work)
    {
        int calls = 1;
        while (Seconds(work, calls) < 0.02) calls *= 2;
        Thread.Sleep(200); // the compiler swaps in the optimised code in the background
        return calls;
    }

    private static double Seconds(Action work, int calls)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < calls; i++) work();
        return Stopwatch.GetElapsedTime(start).TotalSeconds;
    }
}
