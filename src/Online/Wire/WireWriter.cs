using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Skirmora.Online;

/// <summary>Writes values into a buffer that grows, stays, and is used again. Small numbers take few bytes.</summary>
public sealed class WireWriter
{
    private byte[] bytes = new byte[256];

    /// <summary>Texts found in here travel as numbers; both ends must use the same one.</summary>
    public Dialect? Names { get; set; }

    public int Length { get; private set; }

    public ReadOnlySpan<byte> Written => bytes.AsSpan(0, Length);

    public void Clear() => Length = 0;

    /// <summary>Forgets the first bytes. A buffer that was needed once gives its memory back.</summary>
    public void Drop(int count)
    {
        Length -= count;
        if (Length > 0) bytes.AsSpan(count, Length).CopyTo(bytes);
        else if (bytes.Length > Limits.Packet) bytes = new byte[256];
    }

    public void Byte(int value) => Take(1)[0] = (byte)value;

    public void Bool(bool value) => Byte(value ? 1 : 0);

    public void Short(int value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), (ushort)value);

    public void Fixed(uint value) => BinaryPrimitives.WriteUInt32LittleEndian(Take(4), value);

    public void Float(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    public void Double(double value) => BinaryPrimitives.WriteDoubleLittleEndian(Take(8), value);

    /// <summary>Three good digits in two bytes.</summary>
    public void Half(float value) => BinaryPrimitives.WriteHalfLittleEndian(Take(2), (Half)value);

    public void Vector(Vector3 value)
    {
        Float(value.X);
        Float(value.Y);
        Float(value.Z);
    }

    public void Rotation(Quaternion value)
    {
        Vector(new(value.X, value.Y, value.Z));
        Float(value.W);
    }

    public void Count(int value) => Long((ulong)value);

    public void Int(int value) => Signed(value);

    public void Signed(long value) => Long((ulong)(value << 1 ^ value >> 63));

    public void Text(string value)
    {
        int known = Names?.IndexOf(value) ?? -1;
        Count(known + 1);
        if (known >= 0) return;

        int length = Encoding.UTF8.GetByteCount(value);
        Count(length);
        Encoding.UTF8.GetBytes(value, Take(length));
    }

    public void Raw(ReadOnlySpan<byte> value) => value.CopyTo(Take(value.Length));

    /// <summary>Fills in a number for which room was left before.</summary>
    public void PatchShort(int at, int value) =>
        BinaryPrimitives.WriteUInt16LittleEndian(bytes.AsSpan(at), (ushort)value);

    private void Long(ulong value)
    {
        for (; value >= 0x80; value >>= 7) Byte((int)(value & 0x7F | 0x80));
        Byte((int)value);
    }

    private Span<byte> Take(int count)
    {
        if (Length + count > bytes.Length) Array.Resize(ref bytes, Math.Max(bytes.Length * 2, Length + count));
        Length += count;
        return bytes.AsSpan(Length - count, count);
    }
}
