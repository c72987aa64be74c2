/*
 * Loads a real server process with simulated clients and prints their traffic, how busy its
 * threads are and how many rooms that would allow on more cores. Run starts the server, puts a
 * counting Relay before each of its ports and adds the actors one by one; Play then drives them
 * all in real time. An Actor logs in, enters its room and, once the scene has changed, moves its
 * characters through Step. Counters are read before and after the measured stretch, so joining and
 * warming up don't count. RunFuzz is separate and sends broken messages instead.
 */
using System.Diagnostics;
using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Bench;

/// <summary>
/// Rooms of 12 players and 12 bots that run, shoot and change their minds, on a real server over real sockets.
/// </summary>
internal static class OnlineBench
{
    private const int Doors = 2, Players = 12, Seconds = 10, Cores = 8, Goal = 500;

    private static readonly Dialect words = new(
        ["Rook"], new RemoteCall("Hit", 0, ValueKind.Object, ValueKind.Object, ValueKind.Text, ValueKind.Int));

    private static int frames;

    /// <param name="roomsPerDoor">With few, the fixed work of a door makes each look dear.</param>
    public static void Run(int roomsPerDoor = 6)
    {
        using var server = new ServerProcess(":memory:", "--doors", $"{Doors}", "--door-size", $"{roomsPerDoor * Players}");
        using var http = new HttpBackend(server.Address);
        Relay[] lines = [.. server.Ports.Select((port, i) => new Relay(port, from: $"127.0.0.{i + 2}"))];

        List<Actor> actors = [];
        for (int i = 0; i < Doors * roomsPerDoor * Players; i++)
        {
            // With 12 players to a room, actors 0 to 11 get room 0 and actor 0 creates it. The
            // port is looked up only when a link is made, and is the relay's instead of the
            // server's.
            var actor = new Actor(http, () => lines[server.Ports.IndexOf(http.RoomsPort)].Port, i / Players, isFirst: i % Players == 0);
            actors.Add(actor);
            // Each actor must be ready before the next is added, so a room exists before others
            // ask to join it. Meanwhile the earlier ones play on.
            Play(actors, () => actor.IsReady);
        }
        Play(actors, Seconds); // the server's compiler swaps in the optimised code meanwhile

        long datagrams = lines.Sum(it => it.DatagramsToClients);
        long toClients = lines.Sum(it => it.BytesToClients), toServer = lines.Sum(it => it.BytesToServer);
        Dictionary<int, double> before = server.BusyThreads;
        frames = 0;
        double seconds = Play(actors, Seconds);
        // A thread missing from the first reading counts from 0. From 2 to 5 busy seconds within
        // 10 s is 0.3 of a core.
        double[] busy = [.. server.BusyThreads.Select(it => (it.Value - before.GetValueOrDefault(it.Key)) / seconds)];
        long seals = (lines.Sum(it => it.DatagramsToClients) - datagrams) * Seal.Size;
        double heard = lines.Sum(it => it.BytesToClients) - toClients, said = lines.Sum(it => it.BytesToServer) - toServer;
        foreach (Relay it in lines) it.Dispose();

        double perClient = 1024 * seconds * actors.Count;
        Console.WriteLine($"each client hears {heard / perClient:0.0} KB/s, {(heard - seals) / perClient:0.0} without seals, and says {said / perClient:0.0} KB/s");
        Console.WriteLine($"that is with {frames / seconds:0} frames a second; below 40, this machine is too busy for games to say all they have to");
        Console.WriteLine($"measured: {Doors} doors with {roomsPerDoor} rooms of {2 * Players} each take {busy.Sum():0.0%} of a core, "
            + $"the busiest thread {busy.Max():0.0%}");
        // Assumes the load grows in step with the rooms. If 6 rooms per door keep the busiest
        // thread at 0.3, 8 doors fill it at 8 × 6 / 0.3 = 160.
        Console.WriteLine($"calculated from that: with {Cores} doors on {Cores} cores, the busiest thread is full at "
            + $"{Cores * roomsPerDoor / busy.Max():0} rooms, and all cores at {Cores * Doors * roomsPerDoor / busy.Sum():0}; goal: {Goal}");
    }

    /// <summary>Breaks as many messages as fit into a coffee break.</summary>
    public static void RunFuzz()
    {
        var clock = Stopwatch.StartNew();
        // The seed comes from the clock, so runs differ. Faults and the total are checked only
        // between batches of 100,000, and the first batch with a fault is the last.
        var fuzz = new Fuzz(Environment.TickCount);
        while (fuzz.Sent < 3_000_000 && fuzz.Faults.Count == 0) fuzz.Run(100_000);
        Console.WriteLine(
            $"{fuzz.Sent} broken messages in {clock.Elapsed.TotalSeconds:0} s: {fuzz.Refused} refused, "
            + $"{fuzz.Faults.Count} faults, the others {(fuzz.IsAlive ? "play on" : "are stuck")}");
        fuzz.Faults.ForEach(Console.WriteLine);
    }

    /// <returns>How long it really took.</returns>
    private static double Play(List<Actor> actors, double seconds)
    {
        var clock = Stopwatch.StartNew();
        Play(actors, () => clock.Elapsed.TotalSeconds > seconds);
        return clock.Elapsed.TotalSeconds;
    }

    private static void Play(List<Actor> actors, Func<bool> isOver)
    {
        var clock = Stopwatch.StartNew();
        // Actors get the real time since the last step, so a slow machine makes longer steps, not
        // slower play. The sleep keeps steps at least about 10 ms apart.
        for (double last = 0; !isOver(); Thread.Sleep(10))
        {
            double now = clock.Elapsed.TotalSeconds;
            Parallel.ForEach(actors, actor => actor.Step(now - last));
            last = now;
            frames++;
        }
    }

    private sealed class Actor : IConnectionCallbacks, IMatchmakingCallbacks, ISceneCallbacks
    {
        private readonly BackendClient backend;
        private readonly RealtimeClient client;
        private readonly PropertyTable room;
        private readonly bool isFirst;
        private readonly Random random = new(1);
        private readonly List<(NetworkObject it, Vector3 place, float yaw)> characters = [];

        public Actor(HttpBackend http, Func<int> port, int room, bool isFirst)
        {
            (this.isFirst, this.room) = (isFirst, new() { ["t"] = room });
            // Each room's players come from another network, or their logins would look like the guesses of one attacker.
            var network = new Dictionary<string, string> { ["X-Forwarded-For"] = $"10.0.0.{room}" };
            backend = new BackendClient(call => http.Send(call with { Headers = network }));
            client = new RealtimeClient(words, () => new UdpLink("127.0.0.1", port(), client!.Authentication!.Token, door: http.RoomsPort), Console.WriteLine);
            client.AddCallbackTarget(this);
            client.LogIn(backend, $"{Guid.NewGuid()}", Console.WriteLine);
        }

        public bool IsReady => characters.Count > 0;

        public void Step(double seconds)
        {
            backend.Receive();
            client.Receive(seconds);
            // The tuples are values, so Live's result has to be written back.
            for (int i = 0; i < characters.Count; i++) characters[i] = Live(characters[i], (float)seconds);
            client.Send();
        }

        private (NetworkObject, Vector3, float) Live(
            (NetworkObject it, Vector3 place, float yaw) character, float seconds)
        {
            (NetworkObject it, Vector3 place, float yaw) = character;
            // Turns by up to 90 degrees a second and walks 5 units a second; yaw 90 leads along
            // +x.
            yaw += random.Next(-90, 91) * seconds;
            place += new Vector3(MathF.Sin(yaw * MathF.PI / 180), 0, MathF.Cos(yaw * MathF.PI / 180)) * 5 * seconds;
            it.Move(place, yaw);
            if (Happens(2)) it.Animate(new(client.ServerTime, AnimatorPart.State, 0, random.Next(20), 0.1f));
            if (Happens(1)) it.Registers[random.Next(7)] = random.Next(1000);
            if (Happens(1)) client.Scene.Call(it, "Hit", $"{it.ID}", $"{it.ID}", "Rook", random.Next(100));
            return (it, place, yaw);

            // The chance grows with the step: twice a second in a step of 0.01 s is 0.02. One step
            // brings at most one event of a kind.
            bool Happens(double timesPerSecond) => random.NextDouble() < timesPerSecond * seconds;
        }

        void IConnectionCallbacks.OnConnectedToMaster()
        {
            // The others look for the same value of "t" that the first one gave its room.
            if (isFirst) client.CreateRoom(room, Players);
            else client.JoinRandomRoom(room, Players);
        }

        void IMatchmakingCallbacks.OnCreatedRoom() => client.Scene.LoadScene(1);

        void ISceneCallbacks.OnSceneChanged(int buildIndex)
        {
            client.Scene.ReportReady();
            // The first actor makes 12 bots for the room and, at bots = 0, its own character, 13
            // in all; the others start at 0 and make just one.
            for (int bots = isFirst ? Players : 0; bots >= 0; bots--)
            {
                NetworkObject it = client.Scene.Create("Rook", default, Quaternion.Identity, isOfRoom: bots > 0)!;
                characters.Add((it, default, 0));
            }
        }
    }
}
