using System.Diagnostics;
using System.Net;
using LiteNetLib;

namespace Skirmora.Online;

/// <summary>
/// The door of a server on the network: whoever knocks gets a link. All its work is done by the thread that calls it.
/// </summary>
public sealed class UdpListener : IDisposable
{
    /// <summary>Its number grows when older games would misread what is said.</summary>
    public const string Greeting = "Skirmora 3";

    /// <summary>More than a full door hears between two polls. A flood doesn't keep it from everything else.</summary>
    private const int DatagramsAtOnce = 2000;

    private readonly LiteNetManager manager;
    private readonly SealedDoor seals;
    private readonly float patience;
    private long lastFlush = Stopwatch.GetTimestamp();

    /// <param name="keysOf">The keys of a seal by its name. Without a seal, only programs on this machine are heard.</param>
    /// <param name="takeKeys">Makes them this door's own. False when another one was first.</param>
    /// <param name="patience">Seconds without a word after which a client counts as gone.</param>
    /// <param name="places">The addresses of this machine at which it listens, one of each version; without one, at all.</param>
    public UdpListener(
        int port, Action<Link> admit, Func<ulong, byte[]?>? keysOf = null, Func<ulong, bool>? takeKeys = null,
        float patience = Limits.Silence, params IPAddress[] places)
    {
        this.patience = patience;
        seals = new(keysOf ?? (_ => null), takeKeys ?? (_ => true));
        var events = new EventBasedLiteNetListener();
        manager = UdpLink.NewManager(events, seals, patience);
        events.ConnectionRequestEvent += request =>
        {
            if (manager.ConnectedPeersCount < Limits.Connections) request.AcceptIfKey(Greeting);
            else request.RejectForce();
        };
        events.PeerConnectedEvent += peer =>
        {
            var link = new PeerLink(peer, ServerAddress.NetworkOf(seals.PlaceOf(peer)));
            peer.Tag = link;
            admit(link);
        };
        events.NetworkReceiveEvent += (peer, packet, method) => ((PeerLink)peer.Tag)
            .Receive(packet.GetRemainingBytesSpan(), method == DeliveryMethod.ReliableOrdered);

        if (port is < 0 or > IPEndPoint.MaxPort || !manager.StartInManualMode(Place(IPAddress.Any), Place(IPAddress.IPv6Any), port))
            throw new IOException(places.Length == 0
                ? $"UDP port {port} can't be opened."
                : $"UDP port {port} can't be opened at {string.Join<IPAddress>(" and ", places)}: it is taken, or this machine has no such address.");
        seals.Port = Port;

        IPAddress Place(IPAddress all) => places.FirstOrDefault(it => it.AddressFamily == all.AddressFamily) ?? all;
    }

    public int Port => manager.LocalPort;

    /// <summary>How many clients are connected. May be asked from any thread.</summary>
    public int Connections => manager.ConnectedPeersCount;

    /// <summary>Hears everybody.</summary>
    public void Poll()
    {
        long before, end = seals.Datagrams + DatagramsAtOnce;
        do // a datagram that the library stumbles over ends its poll, and must not keep the others waiting
        {
            before = seals.Datagrams;
            manager.PollEvents();
        }
        while (seals.Datagrams != before && seals.Datagrams < end);
        seals.Forget(patience * 4);
    }

    /// <summary>Sends all that is due.</summary>
    public void Flush()
    {
        long now = Stopwatch.GetTimestamp();
        manager.ManualUpdate((float)Stopwatch.GetElapsedTime(lastFlush, now).TotalMilliseconds);
        lastFlush = now;
    }

    public void Dispose() => manager.Stop();

    private sealed class PeerLink(LiteNetPeer peer, string origin) : Link
    {
        private readonly Pieces pieces = new();

        public override bool IsConnected => peer.ConnectionState == ConnectionState.Connected;

        public override bool IsClosed => !IsConnected;

        public override int Backlog => peer.GetPacketsCountInReliableQueue(ordered: true);

        public override int Held => Backlog * Limits.Datagram + pieces.Length;

        public override string Origin => origin;

        public void Receive(ReadOnlySpan<byte> packet, bool reliable)
        {
            if (!reliable || pieces.Join(ref packet)) Received?.Invoke(packet, reliable);
            else if (pieces.Length > Limits.Packet + Limits.Message) Close(); // no game has so much to say at once
        }

        public override void Send(ReadOnlySpan<byte> packet, bool reliable)
        {
            if (reliable) Pieces.Send(peer, packet);
            else peer.Send(packet, DeliveryMethod.Unreliable);
        }

        public override void Close() => peer.Disconnect();
    }
}
