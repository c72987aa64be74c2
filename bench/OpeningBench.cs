using System.Diagnostics;
using System.Globalization;
using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Gallery;

namespace Skirmora.Bench;

/// <summary>
/// How long a player waits for everything authored, and for the first picture of his first match, each time in a program that has just
/// started. The connection and the cover's own pace don't count: those are frames like any other. Players have machine code from the
/// start, so publish the bench as ./play does the game, or the compiler's time counts as well.
/// </summary>
internal static class OpeningBench
{
    private const int Starts = 9;
    private const float FrameLength = 1 / 60f;
    private const string Answer = "opening: ";

    public static void Run()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        double[] first = Milliseconds(folder);
        double[][] all = [.. Enumerable.Range(0, Starts).Select(_ => Milliseconds(folder))];
        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"The best of {Starts} starts. A match counts with three frames: the one that loads its arena, and the next two.");
        Console.WriteLine($"all content: {all.Min(it => it[0]) / 100:0.00} × the 100 ms it may take");
        if (all[0].Length == 1) Console.WriteLine("first match: needs a display");
        else
            Console.WriteLine($"first match: {all.Min(it => it[1] + it[2]) / 100:0.00} × the 100 ms it may take, "
                + $"{all.Min(it => it[1]):0} ms for the arena and {all.Min(it => it[2]):0} ms for its first picture; "
                + $"{first[1] + first[2]:0} ms when nobody has played here yet");
    }

    /// <param name="folder">The player's, who has been here before when something is in it.</param>
    public static void RunOnce(string folder)
    {
        Profile.Use(folder);
        Chapter.Play();
        long start = Stopwatch.GetTimestamp();
        GameContent.Open();
        Tell(Stopwatch.GetElapsedTime(start));
        using Window? window = Window.Open();
        if (window is null) return;

        (window.KeepsPace, window.IsHurried) = (false, true);
        _ = Figures.Prepare();
        _ = new Evening(window);
        for (int i = 0; i < 120; i++) Rest(Frame(window)); // a look around the lobby
        DataHub.Account.PlayActiveGameMode();
        TimeSpan loading = default;
        while (GameSession.Instance is not { IsSceneLoaded: true })
        {
            Rest(loading);
            loading = Frame(window);
        }
        Tell(loading);
        Tell(Frame(window) + Frame(window)); // the first still lies behind the cover
        Application.Close();
    }

    private static TimeSpan Frame(Window window)
    {
        long start = Stopwatch.GetTimestamp();
        window.Frame(FrameLength);
        return Stopwatch.GetElapsedTime(start);
    }

    /// <summary>The game keeps its pace, and what goes on beside it gets on meanwhile.</summary>
    private static void Rest(TimeSpan frame)
    {
        if (TimeSpan.FromSeconds(FrameLength) - frame is { Ticks: > 0 } rest) Thread.Sleep(rest);
    }

    private static void Tell(TimeSpan time) => Console.WriteLine(Answer + time.TotalMilliseconds.ToString(CultureInfo.InvariantCulture));

    private static double[] Milliseconds(string folder)
    {
        using Process game = Process.Start(new ProcessStartInfo("dotnet", [typeof(OpeningBench).Assembly.Location, "opening", "once", folder])
        {
            RedirectStandardOutput = true,
        })!;
        return
        [
            .. game.StandardOutput.ReadToEnd().Split('\n').Where(it => it.StartsWith(Answer, StringComparison.Ordinal))
                .Select(it => double.Parse(it[Answer.Length..], CultureInfo.InvariantCulture)),
        ];
    }
}
