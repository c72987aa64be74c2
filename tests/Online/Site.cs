using System.Diagnostics;
using System.Runtime.CompilerServices;
using Skirmora.Server;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Online;

public enum Way { Embedded, Sockets, BadNetwork }

/// <summary>
/// A server, and the players who meet there: inside one process on a clock of its own, or over real sockets.
/// </summary>
public sealed class Site : IDisposable
{
    private const double Frame = 1 / 60.0;

    /// <summary>Seconds after which something has failed, however busy the machine is.</summary>
    private const int Patience = 60;

    private readonly Way way;
    private readonly List<Guest> guests = [];
    private readonly Backend? backend;
    private readonly Rooms? rooms;
    private readonly GameServer? server;
    private readonly HttpBackend? http;
    private readonly List<Relay> lines = [];
    private long last = Stopwatch.GetTimestamp();

    /// <param name="settings">More of them for a server with sockets.</param>
    public Site(Way way, params string[] settings)
    {
        this.way = way;
        if (way == Way.Embedded)
        {
            backend = new Backend(":memory:");
            rooms = new Rooms(backend.SpendToken, Log.Add);
        }
        else
        {
            server = GameServer.Start(["--urls", "https://127.0.0.1:0", "--port", "0", "--database", ":memory:", .. settings]).Result;
            http = new HttpBackend(new Uri(server.Address));
        }
    }

    /// <summary>What the embedded server had to say.</summary>
    public List<string> Log { get; } = [];

    public Func<BackendCall, Task<BackendReply>> Backend =>
        backend is null ? http!.Send : call => Task.FromResult(backend.Answer(call));

    /// <summary>Where a server with sockets has its accounts, and the rooms to which it sends players now.</summary>
    public Uri Address => new(server!.Address);

    public int Port => http!.RoomsPort;

    public IReadOnlyList<int> Doors => server!.Ports;

    /// <summary>Who has come to the server over sockets, in that order.</summary>
    public IReadOnlyList<Relay> Lines => lines;

    /// <summary>Sits on the lines of those who come from now on.</summary>
    public Func<byte[], IEnumerable<byte[]>> Spy { get; set; } = it => [it];

    /// <summary>The players' ends of their connections, in the order in which they came.</summary>
    public List<Link> Links { get; } = [];

    public Link Connect(string? token = null)
    {
        if (rooms is null)
            lines.Add(way == Way.BadNetwork ? new Relay(Port, loss: 0.1, delay: 0.1) : new Relay(Port) { Spy = Spy });
        Links.Add(rooms?.Connect() ?? new UdpLink("127.0.0.1", lines[^1].Port, token, Patience, Port));
        return Links[^1];
    }

    /// <summary>Somebody who has an account but is not connected yet.</summary>
    public Guest Invite(string name)
    {
        var guest = new Guest(this, name);
        guests.Add(guest);
        return guest;
    }

    /// <summary>Logged in, with a token, and connected.</summary>
    public Guest Welcome(string name)
    {
        Guest guest = Invite(name);
        guest.Login();
        guest.Connect(guest.GetToken());
        Until(() => guest.Client.IsConnectedToMaster);
        return guest;
    }

    /// <summary>All in one room and one scene; the first is the master.</summary>
    public Guest[] Gather(params string[] names)
    {
        Guest[] all = [.. names.Select(Welcome)];
        all[0].Client.CreateRoom(new PropertyTable { ["m"] = "arena" });
        Until(() => all[0].Client.IsInRoom);
        foreach (Guest guest in all[1..])
        {
            guest.Client.JoinRandomRoom(new PropertyTable { ["m"] = "arena" });
            Until(() => guest.Client.IsInRoom);
        }
        Until(() => all.All(it => it.Client.CurrentRoom!.Players.Count == all.Length));
        all[0].Client.Scene.LoadScene(3);
        Until(() => all.All(it => it.Client.Scene.IsReady));
        // What follows on the report has arrived, so the server has heard the report too.
        foreach (Guest guest in all) guest.Client.LocalPlayer.SetProperties(new PropertyTable { ["ready"] = true });
        Until(() => all.All(
            it => it.Client.CurrentRoom!.Players.Values.All(player => player.Properties.ContainsKey("ready"))));
        return all;
    }

    public void Step()
    {
        if (rooms is null) Thread.Sleep(5);
        long now = Stopwatch.GetTimestamp();
        double passed = rooms is null ? Stopwatch.GetElapsedTime(last, now).TotalSeconds : Frame;
        last = now;
        rooms?.Advance(passed);
        foreach (Guest guest in guests) guest.Step(passed);
    }

    public void Step(double seconds)
    {
        if (rooms is null)
            for (var clock = Stopwatch.StartNew(); clock.Elapsed.TotalSeconds < seconds;) Step();
        else
            for (; seconds > 0; seconds -= Frame) Step();
    }

    /// <summary>Lets time pass until it is so, and fails when that takes too long.</summary>
    public void Until(
        Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var clock = Stopwatch.StartNew();
        for (int frames = 0; !condition(); frames++)
        {
            if (rooms is null ? clock.Elapsed.TotalSeconds > Patience : frames > 1200)
                Assert.Fail($"Waited in vain for {what}\n{string.Join('\n', guests)}");
            Step();
        }
    }

    public void Dispose()
    {
        foreach (Guest guest in guests) guest.Client.Disconnect();
        Step();
        foreach (Relay line in lines) line.Dispose();
        http?.Dispose();
        server?.DisposeAsync().AsTask().Wait();
        backend?.Dispose();
    }
}
