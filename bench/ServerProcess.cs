using System.Diagnostics;
using System.Text.RegularExpressions;
using Skirmora.Server;

namespace Skirmora.Bench;

/// <summary>A server as people run it, but for this machine only, and with a clock that can be set.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process process;

    public ServerProcess(string database = ":memory:", params string[] settings)
    {
        string[] arguments = [typeof(ServerProcess).Assembly.Location, "server", "--urls", "https://127.0.0.1:0", "--port", "0", "--database", database, .. settings];
        process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardInput = true, RedirectStandardOutput = true })!;
        Match it;
        do it = Regex.Match(process.StandardOutput.ReadLine()!, @"Accounts on (\S+), rooms on UDP port ([\d, ]+)");
        while (!it.Success);
        (Address, Ports) = (new(it.Groups[1].Value), [.. it.Groups[2].Value.Split(", ").Select(int.Parse)]);
        _ = Task.Run(() =>
        {
            while (process.StandardOutput.ReadLine() is { } line) LogLength += line.Length;
        });
    }

    public Uri Address { get; }

    /// <summary>Of its doors.</summary>
    public int[] Ports { get; }

    public long LogLength { get; private set; }

    /// <summary>In megabytes.</summary>
    public long Memory
    {
        get
        {
            process.Refresh();
            return process.WorkingSet64 >> 20;
        }
    }

    /// <summary>Seconds that each thread has worked.</summary>
    public Dictionary<int, double> BusyThreads
    {
        get
        {
            process.Refresh();
            return process.Threads.Cast<ProcessThread>().ToDictionary(it => it.Id, it => it.TotalProcessorTime.TotalSeconds);
        }
    }

    /// <summary>What this process does when it is started as the server.</summary>
    public static void Run(string[] settings)
    {
        var clock = new Clock();
        using Task<GameServer> server = GameServer.Start(clock, settings);
        server.Wait();
        while (Console.ReadLine() is { } hours) clock.Change = TimeSpan.FromHours(int.Parse(hours));
    }

    /// <summary>As somebody does by mistake, or a time server.</summary>
    public void SetClock(int hours) => process.StandardInput.WriteLine(hours);

    public void Dispose()
    {
        process.Kill();
        process.Dispose();
    }

    private sealed class Clock : TimeProvider
    {
        public TimeSpan Change { get; set; }

        public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Change;
    }
}
