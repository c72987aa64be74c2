using System.Diagnostics;
using System.Globalization;
using Skirmora.Content;
using Skirmora.Desktop;
using Skirmora.Gallery;

namespace Skirmora.Bench;

/// <summary>
/// Whether a real match in the real window keeps its sixty frames a second, as a human and as a zombie sees it. "play" measures this
/// build; "play --against FOLDER" also another one, whose bench lies there. Both play the same match and take turns of a second, so
/// they meet the same machine. What other machines can be compared by is the multiple of a fixed piece of drawing.
/// </summary>
internal static class PlayBench
{
    private const int Turns = 24, Frames = 60, FramesToWarmUp = 400, FramesToSettle = 20, People = 24, LongestWait = 4000;
    private const string Answer = "play: ";

    public static void Run(string? otherBuild)
    {
        foreach (string character in (ReadOnlySpan<string>)["Pip", "Biter"])
        {
            using Player ours = new(AppContext.BaseDirectory, character);
            using Player? theirs = otherBuild is null ? null : new(otherBuild, character);
            for (int i = 0; i < Turns; i++)
                foreach (Player? it in i % 2 == 0 ? (ReadOnlySpan<Player?>)[ours, theirs] : [theirs, ours])
                    it?.TakeTurn();
            Console.WriteLine($"A match as {character}: {ours.Summary}");
            if (theirs is null) continue;
            Console.WriteLine($"  {otherBuild}: {theirs.Summary}");
            Console.WriteLine($"  this build takes {Ratio(it => it.Frame):0.00} × the time, {Ratio(it => it.Main):0.00} × that of the "
                + $"main thread's processor, {Ratio(it => it.Cores):0.00} × that of all cores");

            double Ratio(Func<Turn, double> part) => Median(ours.Turns.Zip(theirs.Turns, (a, b) => part(a) / part(b)));
        }
    }

    /// <summary>Plays a turn for each line that it reads, and answers with what it took.</summary>
    public static unsafe void RunAs(string character)
    {
        using Window? window = Window.Open();
        if (window is null)
        {
            Console.Error.WriteLine("play: needs a display");
            return;
        }
        using var screens = new Screens();
        using var picture = new Texture(256, 256, isSmooth: false);
        window.KeepsPace = false; // or the pause until the next frame counts as work
        Luck.Begin(0);
        QuickStart.Begin(character, Modes.NightMarket.Name);
        Crowd(Modes.NightMarket);
        for (int i = 0; i < LongestWait && Manager_Game.I is not { Characters: { MyCharacter: { }, All.Count: >= People } }; i++)
            Frame(.05f);
        if (Manager_Game.I.Characters.All.Count < People) Console.Error.WriteLine($"play: fewer than {People} have come");

        for (int i = 0; i < FramesToWarmUp; i++) Frame(1 / 60f); // until everything is compiled for good
        Console.WriteLine(Answer);
        for (int i = 0; Console.ReadLine() is not null; i++)
        {
            window.Raise(); // if it were covered, it would cost less
            Console.WriteLine(Answer + Play(i, () => DrawUnit(screens, picture)));
        }
        Application.Close();
    }

    /// <summary>Everybody begins a turn in the same place, whatever happened before.</summary>
    private static Turn Play(int number, Func<double> drawUnit)
    {
        Luck.Begin(number);
        foreach (CharacterControl it in Manager_Game.I.Characters.All)
        {
            it.Health = it.MaxHealth;
            Wonders.Warp(it);
        }
        for (int i = 0; i < FramesToSettle; i++) Frame(1 / 60f);

        double unit = Median(Enumerable.Range(0, 9).Select(_ => drawUnit()));
        var times = new double[Frames];
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        (double main, double cores) = Busy();
        for (int i = 0; i < Frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            Frame(1 / 60f); // the same work on any machine
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        (double mainAfter, double coresAfter) = Busy();
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        return new(unit, (mainAfter - main) / Frames, (coresAfter - cores) / Frames, bytes / Frames, times);
    }

    /// <summary>Milliseconds for one picture over the whole window.</summary>
    private static unsafe double DrawUnit(Screens screens, Texture picture)
    {
        const int Layers = 8;
        long start = Stopwatch.GetTimestamp();
        Gl.Enable(Gl.BLEND);
        Gl.BlendFunc(Gl.SRC_ALPHA, Gl.ONE_MINUS_SRC_ALPHA);
        for (int i = 0; i < Layers; i++) screens.Copy(picture);
        Gl.Finish();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds / Layers;
    }

    /// <summary>Milliseconds that the main thread and that all cores have worked.</summary>
    private static (double main, double cores) Busy()
    {
        using var me = Process.GetCurrentProcess();
        ProcessThread? main = me.Threads.Cast<ProcessThread>().FirstOrDefault(it => it.Id == me.Id);
        return (main?.TotalProcessorTime.TotalMilliseconds ?? 0, me.TotalProcessorTime.TotalMilliseconds);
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

    private static double Median(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }

    /// <summary>A second of the match, in milliseconds for each frame.</summary>
    private sealed record Turn(double Unit, double Main, double Cores, long Bytes, double[] Times)
    {
        public double Frame { get; } = Median(Times);

        public override string ToString() => string.Join(' ',
            ((double[])[Unit, Main, Cores, Bytes, .. Times]).Select(it => it.ToString(CultureInfo.InvariantCulture)));

        public static Turn Parse(string line)
        {
            double[] all = [.. line.Split(' ').Select(it => double.Parse(it, CultureInfo.InvariantCulture))];
            return new(all[0], all[1], all[2], (long)all[3], all[4..]);
        }
    }

    /// <summary>One build's game.</summary>
    private sealed class Player : IDisposable
    {
        private readonly DirectoryInfo profiles = Directory.CreateTempSubdirectory(); // two games can't share one
        private readonly Process game;

        /// <summary>Returns when the match is running, so that nobody else's turn is disturbed.</summary>
        public Player(string folder, string character)
        {
            game = Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(folder, "Skirmora.Bench.dll"), "play", character])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true, Environment = { ["TMPDIR"] = profiles.FullName },
            })!;
            Hear();
        }

        public List<Turn> Turns { get; } = [];

        public string Summary
        {
            get
            {
                double[] times = [.. Turns.SelectMany(it => it.Times).Order()];
                return $"{Median(times):0.0} ms in the median frame, {times[times.Length * 99 / 100]:0.0} ms in 99 of 100; "
                    + $"{Median(Turns.Select(it => it.Frame / it.Unit)):0.0} × a picture over the whole window "
                    + $"({Median(Turns.Select(it => it.Unit)):0.00} ms); processor time {Turns.Average(it => it.Main):0.0} ms of the main "
                    + $"thread, {Turns.Average(it => it.Cores):0.0} ms of all cores; {Median(Turns.Select(it => (double)it.Bytes))} bytes";
            }
        }

        public void TakeTurn()
        {
            game.StandardInput.WriteLine();
            Turns.Add(Turn.Parse(Hear()));
        }

        public void Dispose()
        {
            game.StandardInput.Close();
            game.WaitForExit();
            game.Dispose();
            profiles.Delete(recursive: true);
        }

        /// <summary>Its log comes the same way.</summary>
        private string Hear()
        {
            while (game.StandardOutput.ReadLine() is { } line)
                if (line.StartsWith(Answer, StringComparison.Ordinal)) return line[Answer.Length..];
            throw new InvalidOperationException("The game has ended too early.");
        }
    }
}
