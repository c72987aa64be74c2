using System.Diagnostics;
using Skirmora.Online;

namespace Skirmora.Server;

/// <summary>Accounts and tokens over HTTP, rooms over UDP, and one database file behind both.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(10);

    private readonly WebApplication web;
    private readonly Backend backend;
    private readonly UdpListener door;
    private readonly Task serving;

    private GameServer(WebApplication web, Backend backend)
    {
        (this.web, this.backend) = (web, backend);
        var rooms = new Rooms(backend.SpendToken, line => web.Logger.LogInformation("{Line}", line));
        door = new UdpListener(web.Configuration.GetValue("port", ServerAddress.DefaultRoomsPort), rooms.Admit);
        serving = Task.Run(() => Serve(rooms));
    }

    public string Address => web.Urls.First();

    public int Port => door.Port;

    /// <param name="args">--urls, --port and --database; see README.md.</param>
    public static async Task<GameServer> Start(params string[] args)
    {
        WebApplicationBuilder builder = WebApplication.CreateBuilder(args);
        builder.Logging.AddFilter("Microsoft", LogLevel.Warning);
        builder.Services.AddRequestDecompression();
        builder.WebHost.ConfigureKestrel(it => it.Limits.MaxRequestBodySize = 256 * 1024);
        if (builder.Configuration["urls"] is null) builder.WebHost.UseUrls($"http://*:{ServerAddress.DefaultAccountsPort}");

        WebApplication web = builder.Build();
        var backend = new Backend(web.Configuration["database"] ?? "skirmora.db");
        var server = new GameServer(web, backend);
        web.UseRequestDecompression();
        web.MapPost("/{operation}", async (string operation, HttpRequest request, HttpResponse response) =>
        {
            using var body = new StreamReader(request.Body);
            string ticket = request.Headers.Authorization.ToString().Replace("Bearer ", "");
            BackendReply reply = backend.Answer(new(operation, ticket, await body.ReadToEndAsync()));
            response.Headers[ServerAddress.RoomsHeader] = $"{server.Port}";
            return Results.Text(reply.Body, "application/json", statusCode: reply.Status);
        });
        await web.StartAsync();
        web.Logger.LogInformation("Accounts on {Address}, rooms on UDP port {Port}.", server.Address, server.Port);
        return server;
    }

    public Task WaitForShutdown() => web.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        await web.StopAsync();
        await serving;
        door.Dispose();
        backend.Dispose();
        await web.DisposeAsync();
    }

    private async Task Serve(Rooms rooms)
    {
        long last = Stopwatch.GetTimestamp();
        while (!web.Lifetime.ApplicationStopping.IsCancellationRequested)
        {
            long now = Stopwatch.GetTimestamp();
            double passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            try
            {
                door.Poll();
                rooms.Advance(passed);
                door.Flush();
            }
            catch (Exception error) { web.Logger.LogError(error, "The rooms go on after an error."); }
            await Task.Delay(pause);
        }
    }
}
