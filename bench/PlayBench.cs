using System.Diagnostics;
using Skirmora.Desktop;
using Skirmora.Tests.Gallery.Match;

namespace Skirmora.Bench;

/// <summary>Whether a real match in the real window keeps its sixty frames a second, as a human and as a zombie sees it.</summary>
internal static class PlayBench
{
    private const int Frames = 1200;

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
        QuickStart.Begin(character);
        while (Manager_Game.I is not { Characters.All.Count: > 8 }) window.Frame();

        var times = new double[Frames];
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        Console.WriteLine($"a match as {character}, {Manager_Game.I.Characters.All.Count} characters: "
            + $"{times[Frames / 2]:0.0} ms in the median frame, {times[Frames * 99 / 100]:0.0} ms in 99 of 100");
        Application.Close();
    }
}
