using System.Net;
using System.Net.Sockets;
using LiteNetLib;
using LiteNetLib.Layers;

namespace Skirmora.Online;

/// <summary>A client's connection to a server on the network.</summary>
public sealed class UdpLink : Link
{
    private readonly LiteNetManager manager;
    private readonly List<byte[]> firstWords = [];
    private readonly Pieces pieces = new();
    private bool isHeard;
    private LiteNetPeer? server;
    private volatile bool isClosed;

    /// <param name="token">Seals all that is said; without one it is said in plain, which only this machine hears.</param>
    /// <param name="patience">Seconds without a word after which the server counts as gone.</param>
    /// <param name="door">The server's own port, when another one leads there.</param>
    /// <param name="others">More addresses of the server, in case that one leads nowhere. They need a token.</param>
    public UdpLink(
        string host, int port, string? token = null, float patience = Limits.Silence, int? door = null, params IPAddress[] others)
    {
        var events = new EventBasedLiteNetListener();
        events.PeerConnectedEvent += peer =>
        {
            server = peer;
            foreach (byte[] packet in firstWords) Pieces.Send(peer, packet);
        };
        events.PeerDisconnectedEvent += (peer, why) =>
        {
            // A busy server lets us in a moment before it knows us, and sends away whoever is quicker than that.
            if (why.Reason == DisconnectReason.PeerNotFound && !isHeard) manager!.Connect(peer, UdpListener.Greeting);
            else isClosed = true;
        };
        events.NetworkReceiveEvent += (_, packet, method) =>
        {
            isHeard = true;
            firstWords.Clear();
            bool reliable = method == DeliveryMethod.ReliableOrdered;
            ReadOnlySpan<byte> content = packet.GetRemainingBytesSpan();
            if (!reliable || pieces.Join(ref content)) Received?.Invoke(content, reliable);
        };

        Seal? seal = token is null ? null : new(Seal.KeysOf(token), door ?? port, isServer: false);
        manager = NewManager(events, seal is null ? null : new SealLayer(seal, others), patience);
        manager.MaxConnectAttempts = 1 + (int)(patience * 2);
        isClosed = !manager.Start();
        _ = Connect(host, port, TimeSpan.FromSeconds(patience));
    }

    public override bool IsConnected => server is not null && !isClosed;

    public override bool IsClosed => isClosed;

    public override void Send(ReadOnlySpan<byte> packet, bool reliable)
    {
        if (reliable && !isHeard) firstWords.Add(packet.ToArray());
        if (server is not null && reliable) Pieces.Send(server, packet);
        else server?.Send(packet, DeliveryMethod.Unreliable);
        manager.TriggerUpdate();
    }

    public override void Poll() => manager.PollEvents();

    public override void Close()
    {
        isClosed = true;
        manager.Stop();
    }

    /// <summary>The network library, as both ends use it.</summary>
    internal static LiteNetManager NewManager(ILiteNetEventListener events, PacketLayerBase? layer, float patience)
    {
        NetDebug.Logger ??= new Silence();
        return new(events, layer)
        {
            AutoRecycle = true,
            DisconnectTimeout = (int)(patience * 1000),
            MaxFragmentsCount = 0, // see Pieces
        };
    }

    /// <summary>Finding the address of a name takes its time, and where no name server answers, far too much.</summary>
    private async Task Connect(string host, int port, TimeSpan patience)
    {
        try
        {
            await Task.Run(() => manager.Connect(host, port, UdpListener.Greeting)).WaitAsync(patience).ConfigureAwait(false);
        }
        catch (Exception error) when
            (error is SocketException or ArgumentException or InvalidOperationException or TimeoutException)
        {
            isClosed = true;
        }
    }

    /// <summary>The library would write a line for each senseless datagram, as many as somebody cares to send.</summary>
    private sealed class Silence : INetLogger
    {
        public void WriteNet(NetLogLevel level, string str, params object[] args) { }
    }
}
