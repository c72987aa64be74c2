using LiteNetLib;

namespace Skirmora.Online;

/// <summary>The door of a server on the network: whoever knocks gets a link.</summary>
public sealed class UdpListener : IDisposable
{
    internal const string Greeting = "Skirmora 1";

    private readonly LiteNetManager manager;

    /// <param name="patience">Seconds without a word after which a client counts as gone.</param>
    public UdpListener(int port, Action<Link> admit, float patience = UdpLink.Patience)
    {
        var events = new EventBasedLiteNetListener();
        manager = new LiteNetManager(events)
        {
            AutoRecycle = true,
            DisconnectTimeout = (int)(patience * 1000),
            MaxFragmentsCount = (Limits.Packet + Limits.Message) / 500,
        };
        events.ConnectionRequestEvent += request =>
        {
            if (manager.ConnectedPeersCount < Limits.Connections) request.AcceptIfKey(Greeting);
            else request.RejectForce();
        };
        events.PeerConnectedEvent += peer =>
        {
            var link = new PeerLink(peer);
            peer.Tag = link;
            admit(link);
        };
        events.NetworkReceiveEvent += (peer, packet, method) => ((PeerLink)peer.Tag)
            .Received?.Invoke(packet.GetRemainingBytesSpan(), method == DeliveryMethod.ReliableOrdered);

        if (!manager.Start(port)) throw new IOException($"UDP port {port} can't be opened.");
    }

    public int Port => manager.LocalPort;

    public void Poll() => manager.PollEvents();

    /// <summary>Sends what is due without waiting for the next round of the sending thread.</summary>
    public void Flush() => manager.TriggerUpdate();

    public void Dispose() => manager.Stop();

    private sealed class PeerLink(LiteNetPeer peer) : Link
    {
        public override bool IsConnected => peer.ConnectionState == ConnectionState.Connected;

        public override bool IsClosed => !IsConnected;

        public override int Backlog => peer.GetPacketsCountInReliableQueue(ordered: true);

        public override void Send(ReadOnlySpan<byte> packet, bool reliable) =>
            peer.Send(packet, reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);

        public override void Close() => peer.Disconnect();
    }
}
