using System.Buffers.Binary;

namespace Skirmora.Online;

/// <summary>Gathers the reliable messages of one end until they leave together.</summary>
internal sealed class Outbox
{
    private readonly WireWriter writer = new();
    private int last = -1;

    public Dialect? Names { set => writer.Names = value; }

    /// <summary>Opens a message. It ends where the next one begins.</summary>
    public WireWriter Begin(Message message)
    {
        End();
        last = writer.Length;
        writer.Short(0);
        writer.Byte((byte)message);
        return writer;
    }

    /// <summary>Bytes that have not left yet.</summary>
    public int Length => writer.Length;

    /// <summary>As much as the other end keeps up with; the rest waits for the next time.</summary>
    public void Send(Link to)
    {
        End();
        int sent = 0;
        for (ReadOnlySpan<byte> rest = writer.Written; !rest.IsEmpty && to.Backlog < Limits.Backlog; rest = writer.Written[sent..])
        {
            int length = 0;
            while (length < rest.Length && length < Limits.Packet)
                length += 2 + BinaryPrimitives.ReadUInt16LittleEndian(rest[length..]);
            to.Send(rest[..length], reliable: true);
            sent += length;
        }
        writer.Drop(sent);
    }

    public void Clear()
    {
        last = -1;
        writer.Clear();
    }

    private void End()
    {
        if (last >= 0) writer.PatchShort(last, writer.Length - last - 2);
        last = -1;
    }
}

/// <summary>Takes apart what an <see cref="Outbox"/> sent.</summary>
internal ref struct Inbox(ReadOnlySpan<byte> packet)
{
    private WireReader rest = new(packet);

    public ReadOnlySpan<byte> Current { get; private set; }

    /// <summary>False at the end. A length that makes no sense yields one last, empty message.</summary>
    public bool Next()
    {
        if (!rest.HasMore) return false;
        Current = rest.Raw(rest.Short());
        if (Current.IsEmpty) rest.Break();
        return true;
    }
}
