using System.Diagnostics;
using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Gallery;

namespace Skirmora.Bench;

/// <summary>Whether a real match in the real window keeps its sixty frames a second, as a human and as a zombie sees it.</summary>
internal static class PlayBench
{
    private const int Frames = 1200, People = 24;

    public static void Run()
    {
        foreach (string character in (ReadOnlySpan<string>)["Pip", "Biter"])
            using (Process match = Process.Start("dotnet", [typeof(PlayBench).Assembly.Location, "play", character]))
                match.WaitForExit();
    }

    public static void RunAs(string character)
    {
        using Window? window = Window.Open();
        if (window is null)
        {
            Console.WriteLine("play: needs a display");
            return;
        }
        window.KeepsPace = false; // or the pause until the next frame counts as work
        QuickStart.Begin(character, Modes.NightMarket.Name);
        Crowd(Modes.NightMarket);
        while (Manager_Game.I is not { Characters: { MyCharacter: { }, All.Count: >= People } }) Frame(.05f);

        var times = new double[Frames];
        var garbage = new long[Frames];
        long lives = 0;
        TimeSpan busy = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp(), bytes = GC.GetAllocatedBytesForCurrentThread();
            Frame(1 / 60f); // the same work on any machine
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - bytes;
            lives += Manager_Game.I.Characters.All.Count;
        }
        busy = Environment.CpuUsage.TotalTime - busy;
        Array.Sort(times);
        Array.Sort(garbage);
        Console.WriteLine($"a match as {character}, {lives / Frames} characters: "
            + $"{times[Frames / 2]:0.0} ms in the median frame, {times[Frames * 99 / 100]:0.0} ms in 99 of 100, "
            + $"{busy.TotalMilliseconds / Frames:0.0} ms of all cores together; "
            + $"{garbage[Frames / 2]} bytes in the median frame, {garbage.Sum() / Frames} on average");
        Application.Close();
    }

    /// <summary>Whoever is measured stays on his feet.</summary>
    private static void Frame(float seconds)
    {
        Loop.Frame(seconds);
        if (Manager_Game.I.Characters.MyCharacter is { HealthNormal: < .7f } me) me.Health = me.MaxHealth;
    }

    /// <summary>Calls in as many as fit into the busiest match. Some always wait for their turn.</summary>
    private static void Crowd(GameModeData mode)
    {
        SceneBalanceData balance = mode.availableScenes[0].balance;
        (balance.pseudoPlayerCount, balance.creepCount) = (People / 2 + 4, People / 2 + 4);
        SlotDataCategory places = mode.slot.category!;
        places.Database = [.. places, .. Enumerable.Repeat(Color.White, Math.Max(People - places.Count, 0))];
    }
}
