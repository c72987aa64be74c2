using Skirmora.Online;

namespace Skirmora.Tests.Stage;

/// <summary>
/// A client's line to a server in the same process, as bad as a test wants it, on the test's own clock: packets take their time,
/// and what gets lost is sent again, or not.
/// </summary>
public sealed class BadLine(Link inner, Func<double> clock, double loss, double delay, Random random) : Link
{
    private readonly Queue toServer = new(clock, loss, delay, random), toClient = new(clock, loss, delay, random);

    public override bool IsConnected => inner.IsConnected;

    public override bool IsClosed => inner.IsClosed;

    public override void Send(ReadOnlySpan<byte> packet, bool reliable) => toServer.Add(packet, reliable);

    public override void Poll()
    {
        inner.Received = toClient.Add;
        toServer.Deliver(inner.Send);
        inner.Poll();
        toClient.Deliver((packet, reliable) => Received?.Invoke(packet, reliable));
    }

    public override void Close() => inner.Close();

    private sealed class Queue(Func<double> clock, double loss, double delay, Random random)
    {
        private readonly List<(double time, byte[] packet, bool reliable)> waiting = [];
        private double last;

        public void Add(ReadOnlySpan<byte> packet, bool reliable)
        {
            double time = clock() + delay * (1 + .2 * random.NextDouble());
            while (random.NextDouble() < loss)
            {
                if (!reliable) return;
                time += 2.5 * delay; // until the sender misses the answer
            }
            if (reliable) last = time = Math.Max(time, last); // in the order sent
            waiting.Add((time, packet.ToArray(), reliable));
        }

        public void Deliver(PacketHandler to)
        {
            foreach (var it in waiting.Where(it => it.time <= clock()).OrderBy(it => it.time).ToArray())
            {
                waiting.Remove(it);
                to(it.packet, it.reliable);
            }
        }
    }
}
