using System.Buffers.Binary;
using System.Numerics;
using System.Text;

namespace Skirmora.Online;

/// <summary>
/// Reads what <see cref="WireWriter"/> wrote, from a sender who may be lying. A bad value reads as nothing and spoils
/// the rest, so whoever reads asks <see cref="IsComplete"/> once, before acting on anything.
/// </summary>
public ref struct WireReader(ReadOnlySpan<byte> bytes, Dialect? names = null)
{
    private ReadOnlySpan<byte> rest = bytes;

    /// <summary>Something could not be read.</summary>
    public bool IsBroken { get; private set; }

    /// <summary>Everything was read, and nothing was left over.</summary>
    public readonly bool IsComplete => !IsBroken && rest.IsEmpty;

    public readonly bool HasMore => !IsBroken && !rest.IsEmpty;

    public readonly ReadOnlySpan<byte> Rest => rest;

    public byte Byte() => Take(1)[0];

    public bool Bool() => Byte() != 0;

    public int Short() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

    public uint Fixed() => BinaryPrimitives.ReadUInt32LittleEndian(Take(4));

    public float Float() => (float)Finite(BinaryPrimitives.ReadSingleLittleEndian(Take(4)));

    public double Double() => Finite(BinaryPrimitives.ReadDoubleLittleEndian(Take(8)));

    public float Half() => (float)Finite((double)BinaryPrimitives.ReadHalfLittleEndian(Take(2)));

    public Vector3 Vector() => new(Float(), Float(), Float());

    public Quaternion Rotation() => new(Vector(), Float());

    /// <summary>How many follow; more than the limit counts as broken.</summary>
    public int Count(int limit)
    {
        ulong value = Long();
        if (limit >= 0 && value <= (ulong)limit) return (int)value;
        Break();
        return 0;
    }

    public int Int()
    {
        long value = Signed();
        if (value == (int)value) return (int)value;
        Break();
        return 0;
    }

    public long Signed()
    {
        ulong value = Long();
        return (long)(value >> 1) ^ -(long)(value & 1);
    }

    public string Text(int limit = Limits.Text)
    {
        int known = Count(names?.Names.Count ?? 0);
        if (IsBroken) return "";
        if (known > 0) return names!.Names[known - 1];
        return Encoding.UTF8.GetString(Raw(Count(limit)));
    }

    public void SkipText()
    {
        if (Count(names?.Names.Count ?? 0) == 0) Raw(Count(Limits.Text));
    }

    public ReadOnlySpan<byte> Raw(int length)
    {
        if (length > rest.Length) Break();
        if (IsBroken) return [];
        ReadOnlySpan<byte> taken = rest[..length];
        rest = rest[length..];
        return taken;
    }

    public void Break()
    {
        IsBroken = true;
        rest = [];
    }

    private ulong Long()
    {
        ulong value = 0;
        for (int shift = 0; shift < 64; shift += 7)
        {
            byte part = Byte();
            value |= (ulong)(part & 0x7F) << shift;
            if (part < 0x80) return value;
        }
        Break();
        return 0;
    }

    /// <summary>Infinite and undefined numbers come from nobody who means well.</summary>
    private double Finite(double value)
    {
        if (double.IsFinite(value)) return value;
        Break();
        return 0;
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        ReadOnlySpan<byte> taken = Raw(count);
        return taken.Length == count ? taken : "\0\0\0\0\0\0\0\0"u8[..count];
    }
}
