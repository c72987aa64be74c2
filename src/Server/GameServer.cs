using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.HttpOverrides;
using Skirmora.Online;

namespace Skirmora.Server;

/// <summary>Accounts and tokens over HTTPS, rooms over UDP, and one database file behind both.</summary>
public sealed class GameServer : IAsyncDisposable
{
    private readonly WebApplication web;
    private readonly Backend backend;
    private readonly Door[] doors;
    private readonly Crowd requests = new();
    private Allowance lines = new(Limits.LinesPerSecond, Limits.LinesAtOnce);

    private GameServer(WebApplication web, Backend backend)
    {
        (this.web, this.backend) = (web, backend);
        backend.Failed += Note;
        int port = web.Configuration.GetValue("port", ServerAddress.DefaultRoomsPort);
        int comfort = web.Configuration.GetValue("door-size", Door.Comfort);
        var attendance = new Attendance();
        IPAddress[] places = PlacesIn(web.Configuration["urls"] ?? "");
        doors = new Door[Math.Max(1, web.Configuration.GetValue("doors", 1))];
        for (int i = 0; i < doors.Length; i++)
            doors[i] = new(port == 0 ? 0 : port + i, comfort, backend, attendance, Note, places);
    }

    public string Address => web.Urls.First();

    /// <summary>Where the rooms are, at each of the doors.</summary>
    public IReadOnlyList<int> Ports => [.. doors.Select(it => it.Port)];

    /// <param name="args">--urls, --port, --doors, --door-size and --database; see README.md.</param>
    /// <exception cref="IOException">A port is taken, or the database can't be opened.</exception>
    public static Task<GameServer> Start(params string[] args) => Start(TimeProvider.System, args);

    /// <inheritdoc cref="Start(string[])"/>
    public static async Task<GameServer> Start(TimeProvider clock, params string[] args)
    {
        WebApplicationBuilder builder = WebApplication.CreateBuilder(args);
        builder.Logging.AddSimpleConsole(it => (it.SingleLine, it.TimestampFormat) = (true, "yyyy-MM-dd HH:mm:ss "));
        builder.Logging.AddFilter("Microsoft", LogLevel.Warning);
        // Whoever starts the server reads in one line what is wrong, and strangers write nothing into its log.
        builder.Logging.AddFilter("Microsoft.Extensions.Hosting", LogLevel.None);
        builder.Logging.AddFilter("Microsoft.AspNetCore.Server.Kestrel", LogLevel.None);
        builder.Services.AddRequestDecompression();
        string urls = builder.Configuration["urls"] ??= $"https://*:{ServerAddress.DefaultAccountsPort}";
        // Only for addresses among its own settings does Kestrel read a certificate again that has been renewed.
        if (!builder.Configuration.GetSection("Kestrel:Endpoints").Exists())
            foreach ((int i, string url) in urls.Split(';', StringSplitOptions.RemoveEmptyEntries).Index())
                builder.Configuration[$"Kestrel:Endpoints:{i}:Url"] = url;

        var connections = new Crowd();
        var backend = new Backend(builder.Configuration["database"] ?? "skirmora.db", clock);
        builder.WebHost.ConfigureKestrel(it =>
        {
            it.Limits.MaxRequestBodySize = Limits.Request;
            it.ConfigureEndpointDefaults(endpoint => endpoint.Use(next => connection => Admit(connection, next, connections)));
            if (!builder.Configuration.GetSection("Kestrel:Certificates:Default").Exists())
                it.ConfigureHttpsDefaults(https => https.ServerCertificate = Certificate.Of(backend));
        });

        WebApplication web = builder.Build();
        var server = new GameServer(web, backend);
        web.UseForwardedHeaders(new() { ForwardedHeaders = ForwardedHeaders.XForwardedFor }); // of a proxy on this machine
        web.UseRequestDecompression();
        web.MapPost("/{operation}", server.Answer);
        try { await web.StartAsync(); }
        catch (SocketException error) { throw new IOException($"{builder.Configuration["urls"]} can't be opened: {error.Message}.", error); }
        if (web.Urls.FirstOrDefault(it => !ServerAddress.IsSafe(new Uri(it))) is { } open)
            throw new IOException($"{open} would carry logins in plain over the network. Use https, or http://127.0.0.1 behind a proxy.");
        web.Logger.LogInformation("Accounts on {Address}, rooms on UDP port {Ports}.", server.Address, string.Join(", ", server.Ports));
        return server;
    }

    public Task WaitForShutdown() => web.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        await web.StopAsync();
        foreach (Door door in doors) door.Dispose();
        backend.Dispose();
        await web.DisposeAsync();
    }

    /// <summary>
    /// The rooms listen where the accounts do, or a machine with several addresses answers from another than was asked. There is
    /// one socket for each version, so several addresses are as good as all; and one of this machine's own stands behind a proxy.
    /// </summary>
    private static IPAddress[] PlacesIn(string urls)
    {
        IPAddress[] named = [.. urls.Split(';', StringSplitOptions.RemoveEmptyEntries)
            .Select(it => PlaceOf(BindingAddress.Parse(it).Host)).Where(it => !IPAddress.IsLoopback(it)).Distinct()];
        return named.Contains(IPAddress.Any) || named.Contains(IPAddress.IPv6Any) ? []
            : [.. named.GroupBy(it => it.AddressFamily).Where(it => it.Count() == 1).Select(it => it.First())];

        static IPAddress PlaceOf(string host) =>
            host.Equals("localhost", StringComparison.OrdinalIgnoreCase) ? IPAddress.Loopback
            : IPAddress.TryParse(host, out IPAddress? place) ? place : IPAddress.Any;
    }

    /// <summary>Whoever only holds connections open leaves room for the others. A proxy on this machine brings them all.</summary>
    private static async Task Admit(ConnectionContext connection, ConnectionDelegate next, Crowd connections)
    {
        IPAddress? address = (connection.RemoteEndPoint as IPEndPoint)?.Address;
        string network = ServerAddress.IsThisMachine(address) ? "" : ServerAddress.NetworkOf(address);
        if (!connections.Enter(network)) return;
        try { await next(connection); }
        finally { connections.Leave(network); }
    }

    private async Task<IResult> Answer(string operation, HttpRequest request, HttpResponse response)
    {
        string network = ServerAddress.NetworkOf(request.HttpContext.Connection.RemoteIpAddress);
        BackendReply reply = Backend.RefuseMore(operation);
        if (requests.Enter(network))
            try
            {
                using var body = new StreamReader(request.Body);
                string ticket = request.Headers.Authorization.ToString().Replace("Bearer ", "");
                if (backend.MayCall(network)) reply = backend.Answer(new(operation, ticket, await body.ReadToEndAsync(), Origin: network));
            }
            // Too long, too slow, broken off, or packed in a way that nobody knows.
            catch (Exception error) when (error is IOException or InvalidDataException) { reply = Backend.Refuse(operation); }
            finally { requests.Leave(network); }
        // Of whoever has an account: strangers write nothing into the log.
        if (operation.StartsWith("LoginWith") && reply.Status == StatusCodes.Status200OK
            && !ServerAddress.IsOurGreeting(request.Headers[ServerAddress.GreetingHeader]))
            Note($"Somebody from {network} plays another version than this server, and can't enter its rooms.");
        response.Headers[ServerAddress.GreetingHeader] = UdpListener.Greeting;
        response.Headers[ServerAddress.RoomsHeader] = $"{Entrance.Port}";
        return Results.Text(reply.Body, "application/json", statusCode: reply.Status);
    }

    /// <summary>Where players go now. They gather at one door as long as it has room, so that they meet.</summary>
    private Door Entrance => doors.FirstOrDefault(it => it.HasRoom) ?? doors.MinBy(it => it.Players)!;

    /// <summary>May be called from any thread.</summary>
    private void Note(string line)
    {
        bool isEnough;
        lock (doors) isEnough = lines.Take(Environment.TickCount64 / 1000.0);
        if (isEnough) web.Logger.LogInformation("{Line}", line);
    }
}
