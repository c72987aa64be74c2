using System.Diagnostics;
using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Gallery;

namespace Skirmora.Bench;

/// <summary>Ten minutes of opening and closing scenes in the real window. Nothing should pile up.</summary>
internal static class ScenesBench
{
    private const float Minutes = 10;

    /// <summary>Lists and buffers keep the size of their busiest moment, so the memory wavers by some megabytes.</summary>
    private const double MostGrowth = .1;

    /// <summary>Without a sound card nothing would be unpacked, so a silent one takes its place.</summary>
    public static void Run()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(ScenesBench).Assembly.Location, "scenes", "inside"]);
        start.Environment["SDL_AUDIO_DRIVER"] = "dummy";
        using Process evening = Process.Start(start)!;
        evening.WaitForExit();
    }

    public static void RunInside()
    {
        using Window? window = Window.Open(640, 360); // the smallest picture holds as much as the largest
        if (window is null)
        {
            Console.WriteLine("scenes: needs a display");
            return;
        }
        window.KeepsPace = false;
        Profile.Use(Directory.CreateTempSubdirectory("skirmora-").FullName);
        GameContent.Open();
        var evening = new Evening(window);
        for (int i = 0; i < Cast.Playable.Length || !evening.IsEven; i++) evening.Round(); // everybody has been seen once
        Holdings first = Look("at the start"), middle = Play(), last = Play();
        double growth = last.Memory / middle.Memory - 1;
        bool holds = last.IsNoMoreThan(first) && growth < MostGrowth;
        Console.WriteLine($"{(holds ? "It holds" : "SOMETHING PILES UP")}: {growth:0.0 %} more memory after the second half");
        Application.Close();

        Holdings Play()
        {
            float end = evening.Time + Minutes * 60 / 2;
            int matches = 0;
            for (; evening.Time < end || !evening.IsEven; matches++) evening.Round();
            return Look($"after {matches} matches");
        }

        Holdings Look(string when)
        {
            evening.Rest();
            Holdings now = Holdings.Count(window);
            Console.WriteLine($"{when}: {now}");
            return now;
        }
    }
}
