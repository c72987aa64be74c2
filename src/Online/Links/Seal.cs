using System.Buffers.Binary;
using System.Net;
using System.Security.Cryptography;
using System.Text;

namespace Skirmora.Online;

/// <summary>
/// Closes and opens the datagrams of one connection. Without the token, from which both ends take their keys, nobody can
/// read, change or repeat one. Behind each stand the seal's name, the datagram's number and what proves all of it.
/// </summary>
internal sealed class Seal
{
    /// <summary>What a seal adds to a datagram.</summary>
    public const int Size = NameSize + sizeof(ulong) + TagSize;

    /// <summary>Addresses that begin like this lead nowhere, by agreement of the whole internet.</summary>
    private static ReadOnlySpan<byte> Nowhere => [1, 0, 0, 0, 0, 0, 0, 0];

    private const int NameSize = sizeof(ulong), KeySize = 32, TagSize = 16, NonceSize = 12;

    /// <summary>Datagrams that may overtake another one before it counts as lost.</summary>
    private const int Overtakers = 256;

    private readonly AesGcm closing, opening;
    private readonly int door;
    private readonly uint[] opened = new uint[Overtakers];

    /// <summary>Where the latest datagrams went, by their numbers.</summary>
    private readonly IPEndPoint?[] sent = new IPEndPoint?[64];

    private IPEndPoint? other;
    private uint closed, confirmed;
    private volatile uint newest;
    private long confirmedAt;

    /// <param name="keys">From <see cref="KeysOf"/>.</param>
    /// <param name="door">The server's port. What is caught on the way to one door opens no other.</param>
    public Seal(ReadOnlySpan<byte> keys, int door, bool isServer)
    {
        this.door = door;
        Name = NameIn(keys);
        Alias = new(new IPAddress([.. Nowhere, .. BitConverter.GetBytes(Name)]), port: 1);
        ReadOnlySpan<byte> toServer = keys.Slice(NameSize, KeySize), toClient = keys[(NameSize + KeySize)..];
        closing = new(isServer ? toClient : toServer, TagSize);
        opening = new(isServer ? toServer : toClient, TagSize);
    }

    /// <summary>Tells the seals of a server apart.</summary>
    public ulong Name { get; }

    /// <summary>The address under which a server's network library knows the connection, whatever way it takes.</summary>
    public IPEndPoint Alias { get; }

    /// <summary>
    /// Where the other end hears us: each of its datagrams names the newest of ours that has come. Where they come from says
    /// little, because whoever overhears a player may be quicker.
    /// </summary>
    public IPEndPoint? Place { get; private set; }

    /// <summary>In ticks of the system's clock.</summary>
    public long Heard { get; private set; } = Environment.TickCount64;

    /// <summary>The other end has lately heard something new from us, and we have heard that.</summary>
    public bool IsConfirmed => confirmed > 0 && Environment.TickCount64 - confirmedAt < Limits.Move * 1000;

    public static byte[] KeysOf(string token) => HKDF.DeriveKey(
        HashAlgorithmName.SHA256, Encoding.UTF8.GetBytes(token), NameSize + 2 * KeySize, info: "Skirmora rooms"u8.ToArray());

    public static ulong NameIn(ReadOnlySpan<byte> keys) => BinaryPrimitives.ReadUInt64LittleEndian(keys);

    /// <summary>Whose seal a datagram bears, if any.</summary>
    public static ulong NameOn(ReadOnlySpan<byte> datagram) => datagram.Length > Size ? NameIn(datagram[^Size..]) : 0;

    /// <summary>Whose alias an address is, if anybody's.</summary>
    public static ulong NameBehind(IPEndPoint alias)
    {
        Span<byte> address = stackalloc byte[16];
        return alias.Address.TryWriteBytes(address, out int length) && length == 16 && address.StartsWith(Nowhere)
            ? NameIn(address[Nowhere.Length..])
            : 0;
    }

    /// <summary>Closes the first bytes of the buffer. May be called from several threads.</summary>
    /// <returns>How many they are now.</returns>
    public int Close(Span<byte> buffer, int length)
    {
        Span<byte> content = buffer[..length], end = buffer.Slice(length, Size);
        BinaryPrimitives.WriteUInt64LittleEndian(end, Name);
        lock (closing)
        {
            ulong number = (ulong)newest << 32 | ++closed;
            BinaryPrimitives.WriteUInt64LittleEndian(end[NameSize..], number);
            closing.Encrypt(NonceOf(number, stackalloc byte[NonceSize]), content, content, end[^TagSize..]);
        }
        return length + Size;
    }

    /// <summary>
    /// Where the next datagram goes. When none has been confirmed for a while, as with a newcomer or somebody whose router has
    /// forgotten him, every other one goes to wherever else he seems to be.
    /// </summary>
    public IPEndPoint Aim()
    {
        uint next = closed + 1;
        return sent[next % sent.Length] = other is not null && !IsConfirmed && next % 2 == 0 ? other : Place!;
    }

    /// <returns>The length of what was in it; 0 when it is not ours, was changed, or has been here before.</returns>
    public int Open(Span<byte> datagram, IPEndPoint from)
    {
        if (NameOn(datagram) != Name) return 0;
        if (!from.Equals(Place) && !IsConfirmed) other = from; // even if somebody else has brought the same before
        Span<byte> content = datagram[..^Size], end = datagram[^Size..];
        ulong number = BinaryPrimitives.ReadUInt64LittleEndian(end[NameSize..]);
        (uint count, uint heard) = ((uint)number, (uint)(number >> 32));
        ref uint latest = ref opened[count % Overtakers];
        if (count <= latest) return 0;
        try { opening.Decrypt(NonceOf(number, stackalloc byte[NonceSize]), content, end[^TagSize..], content); }
        catch (AuthenticationTagMismatchException) { return 0; }

        latest = count;
        newest = Math.Max(newest, count);
        Heard = Environment.TickCount64;
        Place ??= from;
        if (heard > confirmed && heard <= closed)
        {
            (confirmed, confirmedAt) = (heard, Heard);
            if (closed - heard < sent.Length) Place = sent[heard % sent.Length] ?? Place;
        }
        return content.Length;
    }

    private ReadOnlySpan<byte> NonceOf(ulong number, Span<byte> nonce)
    {
        BinaryPrimitives.WriteUInt64LittleEndian(nonce, number);
        BinaryPrimitives.WriteInt32LittleEndian(nonce[sizeof(ulong)..], door);
        return nonce;
    }
}
