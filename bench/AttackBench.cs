using System.Diagnostics;
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;
using LiteNetLib;
using LiteNetLib.Layers;
using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Bench;

/// <summary>
/// Players talk on a real server while somebody in another network does his worst to it, a few seconds in each way. What have
/// they lost? All of it stays on this machine.
/// </summary>
internal sealed class AttackBench : IDisposable
{
    private const int Seconds = 6, RoomSize = 4, Crowd = 95;

    private static readonly Dialect words = new(2, ["Rook"],
        new RemoteCall("Hit", 0, ValueKind.Object, ValueKind.Int), new RemoteCall("Say", RemoteCall.Anybody, ValueKind.Int),
        new RemoteCall("Shout", RemoteCall.Anybody, ValueKind.Text));

    /// <summary>Newcomers bring a version that nobody else has.</summary>
    private static readonly Dialect newWords = new(2, ["Rook", "Pip"], [.. words.Calls]);

    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
    private readonly ServerProcess server;
    private readonly Relay line;
    private readonly HttpBackend http;
    private readonly List<Talker> talkers = [];
    private readonly Stopwatch clock = Stopwatch.StartNew();
    private double last, start;
    private int accounts, networks = 1;

    /// <summary>Where the attack comes from. Each has a network to himself, because the last one's has used up its welcome.</summary>
    private string elsewhere = "";

    private Relay attackersLine = null!;
    private HttpClient attacker = null!;

    private AttackBench()
    {
        server = new(Path.Combine(folder, "accounts.db"));
        (line, http) = (new(server.Ports[0]), new(server.Address));
    }

    /// <param name="only">Part of an attack's name.</param>
    public static void Run(string only)
    {
        using var bench = new AttackBench();
        for (int i = 0; i < 2 * RoomSize; i++) bench.Enter(room: i / RoomSize);
        bench.FallSilent();
        Console.WriteLine($"{"",-36}{"unheard",10}{"thrown out",12}{"newcomers wait",16}{"memory",9}{"busiest",9}{"log",9}");
        bench.Suffer("nothing", Task.CompletedTask);
        foreach ((string name, Func<Func<bool>, Task> attack) in ((string, Func<Func<bool>, Task>)[])
            [
                ("forged and repeated datagrams", bench.Forge), ("half-open connections", bench.Knock),
                ("long requests for tokens", bench.AskForTokens), ("logins guessed", bench.Guess), ("disks filled", bench.Save),
                ("broken requests", bench.Mumble), ("rooms of many versions", bench.Multiply), ("a member of the room", bench.Cheat),
                ("beginnings of long packets", bench.Begin), ("a crowd that never stops talking", bench.Chatter),
                ("somebody who listens and is quicker", bench.Overtake), ("the clock is set back", bench.SetClock),
                ("long words to full rooms", bench.Shout), ("a version from each network", bench.Outnumber), ("objects without end", bench.Hoard),
            ])
        {
            if (!name.Contains(only)) continue;
            bench.Move();
            bench.start = 0;
            bench.Suffer(name, Task.Run(() => attack(bench.GoesOn)));
        }
    }

    public void Dispose()
    {
        server.Dispose();
        line.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>An attack is ready when it asks for the first time.</summary>
    private bool GoesOn()
    {
        if (start == 0) start = clock.Elapsed.TotalSeconds;
        return clock.Elapsed.TotalSeconds < start + Seconds;
    }

    private void Move()
    {
        string address = elsewhere = $"127.0.0.{++networks}";
        attackersLine = new(server.Ports[0], from: elsewhere);
        var handler = new SocketsHttpHandler { ConnectCallback = (to, cancel) => Connect(address, to, cancel), MaxConnectionsPerServer = 50 };
        handler.SslOptions.RemoteCertificateValidationCallback = static (_, _, _, _) => true;
        attacker = new(handler) { BaseAddress = server.Address, Timeout = TimeSpan.FromSeconds(60) };
    }

    /// <summary>Plays on until the attack is over, while newcomers arrive.</summary>
    private void Suffer(string name, Task attack)
    {
        // Nothing is on its way now, so all that is heard from here on has been said from here on.
        int said = talkers.Sum(it => it.Said), heard = talkers.Sum(it => it.Heard), there = talkers.Count(it => it.IsThere);
        while (start == 0 && !attack.IsCompleted) Step();
        long log = server.LogLength, memory = 0;
        Dictionary<int, double> before = server.BusyThreads;
        double end = clock.Elapsed.TotalSeconds + Seconds, longest = 0;
        while (clock.Elapsed.TotalSeconds < end)
        {
            longest = Math.Max(longest, Enter(room: 9 + talkers.Count, newWords));
            talkers[^1].Leave();
            talkers.RemoveAt(talkers.Count - 1);
            for (double next = clock.Elapsed.TotalSeconds + 1; clock.Elapsed.TotalSeconds < next;) Step();
            memory = Math.Max(memory, server.Memory);
        }
        double busy = server.BusyThreads.Max(it => it.Value - before.GetValueOrDefault(it.Key)) / Seconds;
        attack.Wait();
        line.Spy = static it => [it];
        FallSilent();

        int unheard = (talkers.Sum(it => it.Said) - said) * RoomSize - (talkers.Sum(it => it.Heard) - heard);
        Console.WriteLine($"{name,-36}{unheard,10}{there - talkers.Count(it => it.IsThere),12}{longest,14:0.0} s"
            + $"{memory,6} MB{busy,9:0%}{(server.LogLength - log) / 1024,6} KB");
    }

    /// <summary>Until all that was said has arrived.</summary>
    private void FallSilent()
    {
        foreach (Talker it in talkers) it.IsSilent = true;
        for (double next = clock.Elapsed.TotalSeconds + 2; clock.Elapsed.TotalSeconds < next;) Step();
        foreach (Talker it in talkers) it.IsSilent = false;
    }

    /// <returns>Seconds from the login until the room stands.</returns>
    private double Enter(int room, Dialect? dialect = null)
    {
        var it = new Talker(http.Send, line.Port, server.Ports[0], room, dialect);
        talkers.Add(it);
        double start = clock.Elapsed.TotalSeconds;
        while (!it.IsThere && clock.Elapsed.TotalSeconds < start + 10) Step();
        return clock.Elapsed.TotalSeconds - start;
    }

    private void Step()
    {
        double now = clock.Elapsed.TotalSeconds;
        foreach (Talker it in talkers) it.Step(now - last);
        last = now;
        Thread.Sleep(5);
    }

    /// <summary>As if they came from the players, whose addresses are known.</summary>
    private async Task Forge(Func<bool> goesOn)
    {
        var random = new Random(1);
        line.Spy = it =>
        {
            byte[] noise = [.. it], leave = [1, 9];
            noise[random.Next(it.Length)]++;
            return [leave, noise, it, it, leave, noise];
        };
        while (goesOn()) await Task.Delay(10);
    }

    /// <summary>The first datagram of a connection, from thousands of addresses.</summary>
    private async Task Knock(Func<bool> goesOn)
    {
        byte[] first = [];
        using var ear = new Relay(server.Ports[0]) { Spy = it => { first = first.Length == 0 ? it : first; return []; } };
        var link = new UdpLink("127.0.0.1", ear.Port);
        while (first.Length == 0 && goesOn()) await Task.Delay(10);
        link.Close();
        var target = new IPEndPoint(IPAddress.Loopback, server.Ports[0]);
        for (int i = 0; i < 5000 * Seconds && goesOn(); i++)
        {
            using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
            socket.Bind(new IPEndPoint(new IPAddress([127, (byte)(1 + (i >> 16)), (byte)(i >> 8), (byte)i]), 0));
            socket.SendTo(first, target);
            if (i % 50 == 49) await Task.Delay(10);
        }
    }

    private async Task AskForTokens(Func<bool> goesOn)
    {
        string ticket = await LogIn();
        string body = BackendJson.Write(new RealtimeTokenRequest { PhotonApplicationId = new('x', 125_000) });
        await InParallel(goesOn, () => Post("GetPhotonAuthenticationToken", body, ticket));
    }

    private Task Guess(Func<bool> goesOn)
    {
        int guesses = 0;
        return InParallel(goesOn, () => Post("LoginWithCustomID",
            BackendJson.Write(new LoginRequest { CustomId = $"guess number {Interlocked.Increment(ref guesses)}" })));
    }

    private async Task Save(Func<bool> goesOn)
    {
        string[] tickets = [await LogIn(), await LogIn(), await LogIn()];
        int saves = 0;
        await InParallel(goesOn, () =>
        {
            int number = Interlocked.Increment(ref saves);
            var change = new UserDataChange { Data = { [$"{number % 90}"] = new('x', 20_000) } };
            return Post("UpdateUserData", BackendJson.Write(change), tickets[number % tickets.Length]);
        });
    }

    private Task Mumble(Func<bool> goesOn) => InParallel(goesOn, async () =>
    {
        await Post("UpdateUserData", """{"Data":null}""");
        using var torn = new ByteArrayContent([1, 2, 3]) { Headers = { ContentEncoding = { "gzip" } } };
        (await attacker.PostAsync("GetTime", torn)).Dispose();
    });

    /// <summary>Many accounts, and then one, each time with a version of its own and a long list of words.</summary>
    private async Task Multiply(Func<bool> goesOn)
    {
        List<Talker> all = [];
        for (double before = clock.Elapsed.TotalSeconds; goesOn(); await Task.Delay(10))
        {
            int number = all.Count;
            string name = number < Crowd ? $"one of many {number}" : "one and the same";
            if (number < 300)
                all.Add(new(Send, attackersLine.Port, server.Ports[0], number, new(
                    Enumerable.Range(0, 900).Select(it => $"{number} {it} of so many"), words.Calls[0], words.Calls[1]), name));
            double now = clock.Elapsed.TotalSeconds;
            foreach (Talker it in all) it.Step(now - before);
            before = now;
        }
        foreach (Talker it in all) it.Leave();
    }

    /// <summary>Claims to be quick, leads nowhere, hits without being there, and brings an army.</summary>
    private async Task Cheat(Func<bool> goesOn)
    {
        var cheat = new Talker(Send, attackersLine.Port, server.Ports[0], room: 0) { IsSilent = true };
        for (double before = clock.Elapsed.TotalSeconds; goesOn(); await Task.Delay(20))
        {
            cheat.Cheat();
            cheat.Step(clock.Elapsed.TotalSeconds - before);
            before = clock.Elapsed.TotalSeconds;
        }
        cheat.Leave();
    }

    /// <summary>Fills the server with packets that never end.</summary>
    private async Task Begin(Func<bool> goesOn)
    {
        byte[] packet = new byte[95 * 950], beginning = new byte[Limits.Datagram];
        beginning[0] = 1; // more will follow
        string[] tokens = await Task.WhenAll(Enumerable.Range(0, Crowd).Select(async _ => BackendJson.Read<RealtimeTokenResult>(
            await Post("GetPhotonAuthenticationToken", "{}", await LogIn()))!.PhotonCustomAuthenticationToken));
        List<LiteNetManager> all = [];
        foreach (string token in tokens)
        {
            var events = new EventBasedLiteNetListener();
            LiteNetManager it = UdpLink.NewManager(events, new Unfinished(new(Seal.KeysOf(token), server.Ports[0], isServer: false)), Limits.Silence);
            it.MaxFragmentsCount = ushort.MaxValue;
            it.UnsyncedEvents = true;
            events.PeerConnectedEvent += peer =>
            {
                for (int j = 0; j < Limits.Packet / Limits.Datagram; j++) peer.Send(beginning, DeliveryMethod.ReliableOrdered);
                for (int j = 0; j < 64; j++) peer.Send(packet, DeliveryMethod.ReliableOrdered);
            };
            it.Start(IPAddress.Parse(elsewhere), IPAddress.IPv6Any, 0);
            it.Connect("127.0.0.1", server.Ports[0], UdpListener.Greeting);
            all.Add(it);
        }
        while (goesOn()) await Task.Delay(10);
        foreach (LiteNetManager it in all) it.Stop();
    }

    /// <summary>Each changes a property 600 times a second.</summary>
    private async Task Chatter(Func<bool> goesOn)
    {
        Talker[] all = [.. Enumerable.Range(0, Crowd).Select(
            it => new Talker(Send, attackersLine.Port, server.Ports[0], 5000 + it / 24, name: $"one of a crowd {it}") { IsSilent = true })];
        double due = 0;
        for (double before = clock.Elapsed.TotalSeconds; !all.All(it => it.IsThere) || goesOn(); await Task.Delay(10))
        {
            double now = clock.Elapsed.TotalSeconds;
            due += Math.Min(now - before, .1) * 600;
            foreach (Talker it in all)
            {
                if (it.IsThere) it.Chatter((int)due);
                else it.Step(now - before);
            }
            due -= (int)due;
            before = now;
        }
        foreach (Talker it in all) it.Leave();
    }

    /// <summary>Whatever the players send comes from another address first.</summary>
    private async Task Overtake(Func<bool> goesOn)
    {
        using var thief = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        thief.Bind(new IPEndPoint(IPAddress.Parse(elsewhere), 0));
        var target = new IPEndPoint(IPAddress.Loopback, server.Ports[0]);
        line.Spy = it =>
        {
            thief.SendTo(it, target);
            Thread.Sleep(1);
            return [it];
        };
        while (goesOn()) await Task.Delay(10);
        line.Spy = static it => [it];
    }

    private async Task SetClock(Func<bool> goesOn)
    {
        server.SetClock(hours: -1);
        while (goesOn()) await Task.Delay(10);
        server.SetClock(hours: 0);
    }

    /// <summary>Each says 8 KB three times a second, and 23 others have to hear it.</summary>
    private Task Shout(Func<bool> goesOn)
    {
        Talker[] all = [.. Enumerable.Range(0, Crowd).Select(it => Accomplice(room: 6000 + it / 24))];
        return Drive(all, goesOn, timesPerSecond: 3, static it => it.Shout());
    }

    /// <summary>More versions than there is room for, and no network has brought more than that of the players.</summary>
    private async Task Outnumber(Func<bool> goesOn)
    {
        Talker[] all = [.. Enumerable.Range(0, Limits.Communities + 5).Select(it =>
        {
            Move();
            return Accomplice(room: 0, new(2, [$"version {it}"], [.. words.Calls]));
        })];
        await Drive(all, goesOn, timesPerSecond: 0, static _ => { }, headStart: 3);
    }

    /// <summary>Ten networks, in which each leads a room alone and fills it, as quickly as nobody is thrown out for.</summary>
    private async Task Hoard(Func<bool> goesOn)
    {
        List<Talker> all = [];
        for (int i = 0; i < 10 * Crowd; i++)
        {
            if (i % Crowd == 0) Move();
            all.Add(Accomplice(room: 7000 + i));
        }
        await Drive([.. all], goesOn, timesPerSecond: 4, static it => it.Hoard(), headStart: 90);
    }

    private Talker Accomplice(int room, Dialect? dialect = null)
    {
        HttpClient from = attacker;
        return new(call => Send(call, from), attackersLine.Port, server.Ports[0], room, dialect) { IsSilent = true };
    }

    /// <summary>Lets them come, and then has each do something again and again.</summary>
    /// <param name="headStart">Seconds of that before anything is measured.</param>
    private async Task Drive(Talker[] all, Func<bool> goesOn, double timesPerSecond, Action<Talker> act, double headStart = 0)
    {
        double before = clock.Elapsed.TotalSeconds, begun = before + 10, due = 0;
        for (int turn = 0; before < begun + headStart || goesOn(); await Task.Delay(10))
        {
            double now = clock.Elapsed.TotalSeconds;
            if (all.All(it => it.IsThere)) begun = Math.Min(begun, now);
            if (now >= begun) due += Math.Min(now - before, 1) * timesPerSecond * all.Length;
            for (; due >= 1; due--) act(all[turn++ % all.Length]);
            foreach (Talker it in all) it.Step(now - before);
            before = now;
        }
        Parallel.ForEach(all, it => it.Leave());
    }

    private static Task InParallel(Func<bool> goesOn, Func<Task> attack) =>
        Task.WhenAll(Enumerable.Range(0, 50).Select(async _ =>
        {
            while (goesOn())
                try { await attack(); }
                catch (Exception error) when (error is HttpRequestException or TaskCanceledException or IOException)
                {
                    await Task.Delay(10);
                }
        }));

    private async Task<string> LogIn()
    {
        var who = new LoginRequest { CustomId = $"attacker number {Interlocked.Increment(ref accounts)}", CreateAccount = true };
        return BackendJson.Read<LoginResult>(await Post("LoginWithCustomID", BackendJson.Write(who)))!.SessionTicket;
    }

    private async Task<string> Post(string operation, string body, string ticket = "") => (await Send(new(operation, ticket, body))).Body;

    private Task<BackendReply> Send(BackendCall call) => Send(call, attacker);

    private static async Task<BackendReply> Send(BackendCall call, HttpClient attacker)
    {
        using var packed = new MemoryStream();
        using (var packing = new GZipStream(packed, CompressionLevel.Fastest, leaveOpen: true))
            packing.Write(Encoding.UTF8.GetBytes(call.Body));
        using var request = new HttpRequestMessage(HttpMethod.Post, call.Operation)
        {
            Content = new ByteArrayContent(packed.ToArray()) { Headers = { ContentEncoding = { "gzip" } } },
            Headers = { Authorization = new("Bearer", call.Ticket) },
        };
        using HttpResponseMessage reply = await attacker.SendAsync(request);
        return new((int)reply.StatusCode, await reply.Content.ReadAsStringAsync());
    }

    private static async ValueTask<Stream> Connect(string from, SocketsHttpConnectionContext to, CancellationToken cancel)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Bind(new IPEndPoint(IPAddress.Parse(from), 0));
        await socket.ConnectAsync(to.DnsEndPoint, cancel);
        return new NetworkStream(socket, ownsSocket: true);
    }

    /// <summary>Says of every packet that there is more to come.</summary>
    private sealed class Unfinished(Seal seal) : PacketLayerBase(Seal.Size)
    {
        private readonly SealLayer layer = new(seal);

        public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length) =>
            layer.ProcessInboundPacket(ref endPoint, ref data, ref length);

        public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
        {
            if (data[offset] >= 0x80) data[offset + 8] = 97; // pieces, as the network library writes it
            layer.ProcessOutBoundPacket(ref endPoint, ref data, ref offset, ref length);
        }
    }

    /// <summary>Says a number ten times a second, and counts what is said in his room.</summary>
    private sealed class Talker : IConnectionCallbacks, IMatchmakingCallbacks, ISceneCallbacks
    {
        private readonly BackendClient backend;
        private readonly RealtimeClient client;
        private readonly PropertyTable room;
        private double pause;
        private int hoarded;

        public Talker(Func<BackendCall, Task<BackendReply>> accounts, int port, int door, int room, Dialect? dialect = null, string? name = null)
        {
            this.room = new() { ["t"] = room };
            backend = new(accounts);
            client = new(dialect ?? words, () => new UdpLink("127.0.0.1", port, client!.Authentication!.Token, door: door), static _ => { });
            client.AddCallbackTarget(this);
            client.LogIn(backend, name ?? $"{Guid.NewGuid()}", static _ => { });
        }

        public int Said { get; private set; }

        public int Heard { get; private set; }

        public bool IsSilent { get; set; }

        public bool IsThere => client.Scene.IsReady;

        public void Step(double seconds)
        {
            backend.Receive();
            client.Receive(seconds);
            pause -= seconds;
            if (IsThere && !IsSilent && pause <= 0 && client.Scene.Call(client.Scene.Find(1)!, "Say", Said))
            {
                Said++;
                pause = .1;
            }
            client.Send();
        }

        public void Leave()
        {
            client.Disconnect();
            client.Receive(0);
        }

        public void Cheat()
        {
            if (!IsThere) return;
            client.LocalPlayer.SetProperties(new PropertyTable { [Player.Latency] = -1, [Player.Paused] = client.LocalPlayer.IsMaster });
            for (int i = 0; i < 5; i++) client.Scene.Create("Rook", default, Quaternion.Identity);
            foreach (NetworkObject it in client.Scene.Objects.ToArray()) client.Scene.Call(it, "Hit", $"{it.ID}", int.MaxValue);
        }

        /// <summary>Without listening to anybody.</summary>
        public void Chatter(int times)
        {
            for (int i = 0; i < times; i++) client.LocalPlayer.SetProperties(new PropertyTable { ["chat"] = i });
            client.Send();
        }

        public void Shout()
        {
            if (IsThere) client.Scene.Call(client.Scene.Find(1)!, "Shout", new string('a', 8000));
        }

        /// <summary>Twelve messages: things of the scene, one with long names, and news of its animator.</summary>
        public void Hoard()
        {
            if (!IsThere || client.Scene.Objects.Count > 1400) return;
            for (int i = 0; i < 3; i++) client.Scene.Find(hoarded++ % 999 + 1)!.Registers[0] = hoarded;
            string name = $"{hoarded}".PadRight(Limits.Name, 'x');
            NetworkObject it = client.Scene.Create(name, default, Quaternion.Identity, isOfRoom: true, name)!;
            for (int i = 0; i < 8; i++) it.Animate(new(client.ServerTime, AnimatorPart.Parameter, i, 0));
        }

        void IConnectionCallbacks.OnConnectedToMaster() => client.JoinOrCreateRoom(room);

        void IMatchmakingCallbacks.OnCreatedRoom() => client.Scene.LoadScene(1);

        void ISceneCallbacks.OnSceneChanged(int buildIndex) => client.Scene.ReportReady();

        void ISceneCallbacks.OnRemoteCall(NetworkObject target, string call, object?[] arguments)
        {
            if (call == "Say") Heard++;
        }
    }
}
