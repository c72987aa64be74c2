/*
 * Wraps another link and delays only what comes in; sending, closing and the state go straight
 * through. Poll counts the frames, so it has to be called once in each.
 */
using Skirmora.Online;

namespace Skirmora.Tests.Stage;

/// <summary>Hands over what arrives so many frames later.</summary>
public sealed class SlowLink : Link
{
    private readonly Link line;
    private readonly int frames;
    private readonly Queue<(int due, byte[] packet, bool reliable)> onTheWay = new();
    private int now;

    public SlowLink(Link line, int frames)
    {
        (this.line, this.frames) = (line, frames);
        // Copied, because the packet waits here beyond this call. With a delay of 3, one that
        // arrives in poll 5 is handed over in poll 8.
        line.Received = (packet, reliable) => onTheWay.Enqueue((now + this.frames, packet.ToArray(), reliable));
    }

    public override bool IsConnected => line.IsConnected;
    public override bool IsClosed => line.IsClosed;
    public override int Backlog => line.Backlog;

    public override void Send(ReadOnlySpan<byte> packet, bool reliable) => line.Send(packet, reliable);

    public override void Poll()
    {
        now++;
        line.Poll();
        while (onTheWay.TryPeek(out var next) && next.due <= now)
        {
            onTheWay.Dequeue();
            Received?.Invoke(next.packet, next.reliable);
        }
    }

    public override void Close() => line.Close();
}
