using System.Diagnostics;
using System.Text.RegularExpressions;

namespace Skirmora.Tests.Online;

/// <summary>The server as its own process, as people run it.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class ProcessTests
{
    private readonly string database = Path.GetTempFileName();
    private readonly List<Process> started = [];

    [TearDown]
    public void Stop()
    {
        foreach (Process process in started)
        {
            if (!process.HasExited) process.Kill();
            process.Dispose();
        }
        foreach (string file in new[] { "", "-wal", "-shm" }) File.Delete(database + file);
    }

    [Test]
    public void Three_processes_play_together()
    {
        (string address, string port) = StartServer();
        string[] names = ["Ada", "Ben"];
        Process[] visitors = [.. names.Select(it => Start("Skirmora.Tests.Online", address, port, it))];
        string[] heard = [.. visitors.Select(it => it.StandardOutput.ReadToEnd().Trim())];
        Assert.That(heard, Is.EqualTo(new[] { "Ben says hello", "Ada says hello" }));
    }

    [Test]
    public void A_killed_server_keeps_what_it_had_acknowledged()
    {
        int acknowledged = 0;
        for (int life = 0; life < 3; life++)
        {
            using var http = new HttpBackend(new Uri(StartServer().address));
            Process server = started[^1];
            var client = new BackendClient(http.Send);
            Ask<LoginResult>("LoginWithCustomID", new LoginRequest { CustomId = "one of us", CreateAccount = life == 0 });
            var stored = Ask<UserDataResult>("GetUserData", new UserDataRequest());
            int last = int.Parse(stored.Data.GetValueOrDefault("n")?.Value ?? "0");
            Assert.That(last, Is.InRange(acknowledged, acknowledged + 1));

            int enough = acknowledged + 10;
            while (Ask<UserDataChangeResult>("UpdateUserData", Change(acknowledged + 1)) is not null)
                if (++acknowledged == enough) _ = Task.Run(server.Kill); // and meanwhile the player goes on
            Assert.That(acknowledged, Is.AtLeast(enough));

            T Ask<T>(string operation, BackendRequest request) where T : BackendResult
            {
                T? result = null;
                while (result is null && !server.HasExited) // a busy machine may need more than one try
                {
                    bool isAnswered = false;
                    client.Call<T>(operation, request, it => (result, isAnswered) = (it, true), _ => isAnswered = true);
                    while (!isAnswered) { Thread.Sleep(1); client.Receive(); }
                }
                return result!;
            }
        }

        static UserDataChange Change(int n) => new() { Data = { ["n"] = $"{n}" } };
    }

    private (string address, string port) StartServer()
    {
        Process server =
            Start("Skirmora.Server", "--urls", "http://127.0.0.1:0", "--port", "0", "--database", database);
        while (server.StandardOutput.ReadLine() is { } line)
            if (Regex.Match(line, @"Accounts on (\S+), rooms on UDP port (\d+)") is { Success: true } it)
            {
                _ = server.StandardOutput.ReadToEndAsync();
                return (it.Groups[1].Value, it.Groups[2].Value);
            }
        throw new AssertionException("The server did not start.");
    }

    private Process Start(string program, params string[] arguments)
    {
        string[] all = [Path.Combine(AppContext.BaseDirectory, program + ".dll"), .. arguments];
        var process = Process.Start(new ProcessStartInfo("dotnet", all) { RedirectStandardOutput = true })!;
        started.Add(process);
        return process;
    }
}
