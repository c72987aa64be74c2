using LiteNetLib;

namespace Skirmora.Online;

/// <summary>
/// What is longer than a datagram travels in pieces. The network library can do that, too, but would keep thousands of them for
/// whoever never sends the last one.
/// </summary>
internal sealed class Pieces
{
    private WireWriter? begun;

    /// <summary>Bytes that wait for the rest of their packet.</summary>
    public int Length => begun?.Length ?? 0;

    public static void Send(LiteNetPeer to, ReadOnlySpan<byte> packet)
    {
        Span<byte> piece = stackalloc byte[Limits.Datagram];
        do
        {
            int length = Math.Min(packet.Length, piece.Length - 1);
            packet[..length].CopyTo(piece[1..]);
            packet = packet[length..];
            piece[0] = (byte)(packet.IsEmpty ? 0 : 1); // 1: more will follow
            to.Send(piece[..(1 + length)], DeliveryMethod.ReliableOrdered);
        }
        while (!packet.IsEmpty);
    }

    /// <summary>Turns the last piece of a packet into all of it. A short one is always the last, so nobody sends endless crumbs.</summary>
    /// <returns>False when there is more to come.</returns>
    public bool Join(ref ReadOnlySpan<byte> piece)
    {
        bool isLast = piece.Length < Limits.Datagram || piece[0] == 0;
        if (!piece.IsEmpty) piece = piece[1..];
        if (isLast && begun is null) return true;

        WireWriter packet = begun ??= new();
        packet.Raw(piece);
        if (!isLast) return false;
        begun = null;
        piece = packet.Written;
        return true;
    }
}
