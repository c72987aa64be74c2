using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Skirmora.Bench;

/// <summary>A server as people run it, but for this machine only.</summary>
internal sealed class ServerProcess : IDisposable
{
    private readonly Process process;

    public ServerProcess(string database = ":memory:", params string[] settings)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Skirmora.Server.dll");
        string[] arguments = [program, "--urls", "https://127.0.0.1:0", "--port", "0", "--database", database, .. settings];
        process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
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

    public void Dispose()
    {
        process.Kill();
        process.Dispose();
    }
}
