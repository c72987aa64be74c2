namespace Skirmora.Online;

/// <summary>Joins two ends inside one process.</summary>
public sealed class MemoryLink : Link
{
    private MemoryLink other = null!;
    private WireWriter waiting = new(), reading = new();
    private bool isClosed;

    private MemoryLink() { }

    public static (Link, Link) Pair()
    {
        MemoryLink one = new(), two = new() { other = one };
        one.other = two;
        return (one, two);
    }

    public override bool IsConnected => !isClosed && !other.isClosed;

    /// <summary>The last words of an end that closed are still read.</summary>
    public override bool IsClosed => isClosed || other.isClosed && waiting.Length == 0;

    public override void Send(ReadOnlySpan<byte> packet, bool reliable)
    {
        if (!IsConnected) return;
        other.waiting.Fixed((uint)packet.Length);
        other.waiting.Bool(reliable);
        other.waiting.Raw(packet);
    }

    public override void Poll()
    {
        // Whatever an answer provokes waits for the next poll.
        (waiting, reading) = (reading, waiting);
        var packets = new WireReader(reading.Written);
        while (packets.HasMore && !isClosed)
        {
            int length = (int)packets.Fixed();
            bool reliable = packets.Bool();
            Received?.Invoke(packets.Raw(length), reliable);
        }
        reading.Clear();
    }

    public override void Close() => isClosed = true;
}
