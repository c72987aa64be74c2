using System.Diagnostics;
using Skirmora.Desktop;

namespace Skirmora.Bench;

/// <summary>A hundred whole matches, through every end that a match can have. Nothing should be left of any.</summary>
internal static class RoundBench
{
    private const int Rounds = 100;

    /// <summary>In frames.</summary>
    private const int PictureInterval = 240;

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
    /// <summary>Ten matches of somebody who aims, or flees: how long he lives, and what he earns.</summary>
    /// <param name="album">With a display, gets a picture every few seconds of the first ones.</param>
    public static void PlayAs(string mode, string character, string manner, string? album = null)
    {
        using Window? window = album is null ? null : Window.Open();
        if (window is not null) window.KeepsPace = false;
        int frames = 0;
        var player = new Contender(
            Directory.CreateTempSubdirectory("skirmora-").FullName, mode, character, flees: manner == "flees", window is null ? null : seconds =>
            {
                window.Frame(seconds);
                if (++frames % PictureInterval == 0) new Screenshot().Save(Path.Combine(album!, $"{frames / PictureInterval:000}.png"));
            });
        for (int i = 0; i < (window is null ? 10 : 2); i++) player.Step(300);
        Console.WriteLine($"{mode} as {character}, who {manner}\n{player.Ask("lines")}\n{player.Ask("errors")}");
    }
}
