using System.Buffers.Binary;

namespace Skirmora.Engine;

/// <summary>A part of a font file. Places count from its start, in bytes.</summary>
internal readonly struct FontTable(ReadOnlyMemory<byte> data)
{
    public int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.Span[at..]);

    public int SignedWord(int at) => BinaryPrimitives.ReadInt16BigEndian(data.Span[at..]);

    public int Long(int at) => BinaryPrimitives.ReadInt32BigEndian(data.Span[at..]);

    public FontTable At(int place) => new(data[place..]);

    /// <summary>The table whose place is written here.</summary>
    public FontTable Linked(int at) => At(Word(at));

    /// <summary>Keeps this part alone, so that the file around it can go.</summary>
    public FontTable Copy() => new(data.ToArray());

    /// <summary>One of the named tables of a whole file.</summary>
    public FontTable? Find(string name)
    {
        for (int i = 0; i < Word(4); i++)
        {
            int entry = 12 + 16 * i;
            if (System.Text.Encoding.ASCII.GetString(data.Span.Slice(entry, 4)) == name)
                return new(data.Slice(Long(entry + 8), Long(entry + 12)));
        }
        return null;
    }

    public FontTable Need(string name) => Find(name) ?? throw new InvalidDataException($"The font has no table {name}.");
}
