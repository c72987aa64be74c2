using System.Buffers.Binary;
using Skirmora.Online;

namespace Skirmora.Tests.Stage;

/// <summary>
/// Two players in a room, and an endless row of third ones who log in honestly and then send broken copies of what a
/// real client says. The same seed breaks the same bytes.
/// </summary>
public sealed class Fuzz
{
    private const int PerVisitor = 60;

    private static readonly Dialect words =
        new(["Rook"], new RemoteCall("Hit", 0, ValueKind.Object, ValueKind.Int, ValueKind.Texts));

    private readonly Random random;
    private readonly Rooms rooms;
    private readonly RealtimeClient[] good;

    public Fuzz(int seed)
    {
        random = new Random(seed);
        rooms = new Rooms((_, _, _) => true, line =>
        {
            if (line.Contains("error")) Faults.Add(line);
            else Refused++;
        });
        good = [Join(rooms.Connect), Join(rooms.Connect)];
    }

    public int Sent { get; private set; }

    public int Refused { get; private set; }

    public List<string> Faults { get; } = [];

    /// <summary>The two players still reach each other.</summary>
    public bool IsAlive
    {
        get
        {
            var ear = new Ear();
            good[1].AddCallbackTarget(ear);
            NetworkObject rook = good[0].Scene.Create("Rook", default, Quaternion.Identity)!;
            good[0].Scene.Call(rook, "Hit", $"{rook.ID}", 1, new Dictionary<string, string>());
            Step(good);
            Step(good);
            return ear.Calls == 1;
        }
    }

    public void Run(int messages)
    {
        for (int target = Sent + messages; Sent < target;)
        {
            var link = new BreakingLink(rooms.Connect(), random);
            RealtimeClient visitor = Join(() => link);
            NetworkObject? rook = visitor.Scene.Create("Rook", Vector3.One, Quaternion.Identity);
            rook?.Move(Vector3.One, 90);
            rook?.Animate(new(visitor.ServerTime, AnimatorPart.State, 0, 1));
            rook?.Call("Hit", $"{rook.ID}", 5, new Dictionary<string, string> { ["a"] = "b" });
            for (int i = 0; i < 5; i++) Step([visitor, .. good]);

            for (int i = 0; i < PerVisitor && !link.IsClosed; i++, Sent++)
            {
                link.SendBroken();
                if (i % 10 == 0) Step(good);
            }
            link.Close();
        }
        Step(good);
    }

    private RealtimeClient Join(Func<Link> connect)
    {
        var client = new RealtimeClient(words, connect, error => Faults.Add($"{error}"));
        client.AddCallbackTarget(new Follower(client));
        client.ConnectUsingSettings();
        for (int i = 0; i < 12 && !client.Scene.IsReady; i++) Step([client, .. good ?? []]);
        return client;
    }

    private void Step(ReadOnlySpan<RealtimeClient> clients)
    {
        rooms.Advance(0.05);
        foreach (RealtimeClient client in clients)
        {
            client.Receive(0.05);
            client.Send();
        }
    }

    /// <summary>Goes where the others are.</summary>
    private sealed class Follower(RealtimeClient client) : IConnectionCallbacks, IMatchmakingCallbacks, ISceneCallbacks
    {
        private static readonly PropertyTable any = [];

        void IConnectionCallbacks.OnConnectedToMaster() => client.JoinRandomRoom(any);
        void IMatchmakingCallbacks.OnJoinRandomFailed(short code, string message) => client.CreateRoom(any);
        void IMatchmakingCallbacks.OnCreatedRoom() => client.Scene.LoadScene(1);
        void ISceneCallbacks.OnSceneChanged(int buildIndex) => client.Scene.ReportReady();
    }

    private sealed class Ear : ISceneCallbacks
    {
        public int Calls { get; private set; }

        void ISceneCallbacks.OnRemoteCall(NetworkObject target, string name, object?[] arguments) => Calls++;
    }

    /// <summary>Remembers each message that passes, to send it again with something wrong about it.</summary>
    private sealed class BreakingLink(Link inner, Random random) : Link
    {
        private readonly List<(byte[] message, bool reliable)> seen = [];

        public override bool IsConnected => inner.IsConnected;

        public override bool IsClosed => inner.IsClosed;

        public override void Send(ReadOnlySpan<byte> packet, bool reliable)
        {
            inner.Send(packet, reliable);
            if (!reliable) seen.Add((packet.ToArray(), false));
            else
                for (ReadOnlySpan<byte> rest = packet; rest.Length > 2; rest = rest[(2 + Length(rest))..])
                    seen.Add((rest.Slice(2, Length(rest)).ToArray(), true));
        }

        public override void Poll()
        {
            inner.Received = Received;
            inner.Poll();
        }

        public override void Close() => inner.Close();

        public void SendBroken()
        {
            (byte[] original, bool reliable) = seen[random.Next(seen.Count)];
            byte[] message = random.Next(8) switch
            {
                0 => original[..random.Next(original.Length)],
                1 => [.. original, .. original],
                2 => Noise(random.Next(64)),
                3 => [(byte)random.Next(32), .. Noise(random.Next(20))],
                _ => [.. original],
            };
            for (int flips = random.Next(4); flips > 0 && message.Length > 0; flips--)
                message[random.Next(message.Length)] = (byte)random.Next(256);

            byte[] length = new byte[2];
            int said = random.Next(20) == 0 ? random.Next(65536) : message.Length;
            BinaryPrimitives.WriteUInt16LittleEndian(length, (ushort)said);
            inner.Send(reliable ? [.. length, .. message] : message, reliable);
        }

        private byte[] Noise(int count)
        {
            byte[] noise = new byte[count];
            random.NextBytes(noise);
            return noise;
        }

        private static int Length(ReadOnlySpan<byte> packet) => BinaryPrimitives.ReadUInt16LittleEndian(packet);
    }
}
