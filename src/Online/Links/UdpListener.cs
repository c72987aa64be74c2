using LiteNetLib;

namespace Skirmora.Online;

/// <summary>The door of a server on the network: whoever knocks gets a link.</summary>
public sealed class UdpListener : IDisposable
{
    /// <summary>Its number grows when older games would misread what is said.</summary>
    internal const string Greeting = "Skirmora 2";

    private readonly LiteNetManager manager;
    private readonly SealedDoor seals;
    private readonly float patience;

    /// <param name="findKeys">The keys of a seal by its name. Without a seal, only programs on this machine are heard.</param>
    /// <param name="patience">Seconds without a word after which a client counts as gone.</param>
    public UdpListener(int port, Action<Link> admit, Func<ulong, byte[]?>? findKeys = null, float patience = Limits.Silence)
    {
        this.patience = patience;
        seals = new(findKeys ?? (_ => null));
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
            .Received?.Invoke(packet.GetRemainingBytesSpan(), method == DeliveryMethod.ReliableOrdered);

        if (!manager.Start(port)) throw new IOException($"UDP port {port} can't be opened.");
    }

    public int Port => manager.LocalPort;

    public void Poll()
    {
        manager.PollEvents();
        seals.Forget(patience * 4);
    }

    /// <summary>Sends what is due without waiting for the next round of the sending thread.</summary>
    public void Flush() => manager.TriggerUpdate();

    public void Dispose() => manager.Stop();

    private sealed class PeerLink(LiteNetPeer peer, string origin) : Link
    {
        public override bool IsConnected => peer.ConnectionState == ConnectionState.Connected;

        public override bool IsClosed => !IsConnected;

        public override int Backlog => peer.GetPacketsCountInReliableQueue(ordered: true);

        public override string Origin => origin;

        public override void Send(ReadOnlySpan<byte> packet, bool reliable) =>
            peer.Send(packet, reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);

        public override void Close() => peer.Disconnect();
    }
}
