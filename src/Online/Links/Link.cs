namespace Skirmora.Online;

public delegate void PacketHandler(ReadOnlySpan<byte> packet, bool reliable);

/// <summary>
/// One end of a connection. Reliable packets arrive once each and in order; of the others some get lost.
/// </summary>
public abstract class Link
{
    /// <summary>Called for each packet, inside the poll.</summary>
    public PacketHandler? Received { get; set; }

    /// <summary>The other end answers, so packets may be sent.</summary>
    public abstract bool IsConnected { get; }

    /// <summary>Over, for whatever reason.</summary>
    public abstract bool IsClosed { get; }

    /// <summary>Reliable packets that the other end has not confirmed yet.</summary>
    public virtual int Backlog => 0;

    /// <summary>Bytes that this end keeps until the other one sends more, or confirms them.</summary>
    public virtual int Held => 0;

    /// <summary>The network that the other end is in; empty for this program.</summary>
    public virtual string Origin => "";

    public abstract void Send(ReadOnlySpan<byte> packet, bool reliable);

    public virtual void Poll() { }

    public abstract void Close();
}
