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

    /// <returns>The packet, once its last piece is there.</returns>
    public ReadOnlySpan<byte> Join(ReadOnlySpan<byte> piece)
    {
        if (piece.IsEmpty) return [];
        bool isLast = piece[0] == 0;
        if (isLast && begun is null) return piece[1..];

        WireWriter packet = begun ??= new();
        packet.Raw(piece[1..]);
        if (!isLast) return [];
        begun = null;
        return packet.Written;
    }
}
