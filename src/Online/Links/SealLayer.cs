using System.Net;
using LiteNetLib.Layers;

namespace Skirmora.Online;

/// <summary>
/// Seals all that a client says to its server. As long as the server confirms nothing, each datagram goes to the next of its
/// addresses: a router may let no answer through from the first, or the player has left the network that led there.
/// </summary>
/// <param name="others">The server's addresses beside the one that the network library knows.</param>
internal sealed class SealLayer(Seal seal, params IPAddress[] others) : PacketLayerBase(Seal.Size)
{
    private IPEndPoint? server;

    /// <summary>0 is the address that the library knows, and the others follow.</summary>
    private int way = -1;

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        length = seal.Open(data.AsSpan(0, length), endPoint);
        if (length == 0 || server is null) return;
        way = WayBackTo(endPoint.Address, server);
        endPoint = server;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        server = endPoint;
        length = seal.Close(data.AsSpan(offset), length);
        int next = seal.IsConfirmed ? way : (way + 1) % (1 + others.Length);
        if (next > 0) endPoint = new(others[next - 1], server.Port);
        way = next;
    }

    /// <summary>A machine with several addresses answers from whichever it likes, even from one that nobody has named.</summary>
    private int WayBackTo(IPAddress place, IPEndPoint server)
    {
        int other = Array.IndexOf(others, place);
        if (other < 0 && place.AddressFamily != server.AddressFamily)
            other = Array.FindIndex(others, it => it.AddressFamily == place.AddressFamily);
        return 1 + other;
    }
}

/// <summary>
/// The server's side of every seal. Whoever brings none is not heard at all, unless it is a program on this machine. The
/// network library knows a sealed connection by an address made from the seal's name, so nobody who forges his sender can
/// pass for another player.
/// </summary>
/// <param name="keysOf">The keys of a seal that nobody has taken yet, by its name.</param>
/// <param name="takeKeys">False when another door was first.</param>
internal sealed class SealedDoor(Func<ulong, byte[]?> keysOf, Func<ulong, bool> takeKeys) : PacketLayerBase(Seal.Size)
{
    private readonly Dictionary<ulong, Seal> seals = [];

    /// <summary>The door's own port.</summary>
    public int Port { get; set; }

    /// <summary>How many have come in, good or bad.</summary>
    public long Datagrams { get; private set; }

    public override void ProcessInboundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int length)
    {
        Datagrams++;
        Span<byte> datagram = data.AsSpan(0, length);
        if (Find(Seal.NameOn(datagram)) is { } seal)
        {
            length = seal.Open(datagram, endPoint);
            // Whoever has only overheard the name can't keep its owner out.
            if (length > 0 && !seals.ContainsKey(seal.Name))
                if (takeKeys(seal.Name)) seals.Add(seal.Name, seal);
                else length = 0;
            if (length > 0) endPoint = seal.Alias;
        }
        else if (!ServerAddress.IsThisMachine(endPoint.Address)) length = 0;
    }

    public override void ProcessOutBoundPacket(ref IPEndPoint endPoint, ref byte[] data, ref int offset, ref int length)
    {
        if (Find(endPoint) is not { } seal) return;
        endPoint = seal.Aim();
        length = seal.Close(data.AsSpan(offset), length);
    }

    /// <summary>Where somebody really is.</summary>
    public IPAddress PlaceOf(IPEndPoint endPoint) => (Find(endPoint)?.Place ?? endPoint).Address;

    /// <summary>Seals that have not been heard for so many seconds are no longer needed.</summary>
    public void Forget(float silence)
    {
        foreach ((ulong name, Seal seal) in seals)
            if (Environment.TickCount64 - seal.Heard > silence * 1000) seals.Remove(name);
    }

    private Seal? Find(IPEndPoint endPoint) => seals.GetValueOrDefault(Seal.NameBehind(endPoint));

    private Seal? Find(ulong name)
    {
        if (name == 0) return null;
        if (seals.TryGetValue(name, out Seal? known)) return known;
        return keysOf(name) is { } keys ? new Seal(keys, Port, isServer: true) : null;
    }
}
