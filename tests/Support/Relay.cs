using System.Net;
using System.Net.Sockets;

namespace Skirmora.Tests.Support;

/// <summary>
/// Stands between clients and a server and makes the network between them worse: packets arrive late, in another
/// order, or not at all. Also counts what passes, with the 28 bytes of header that each datagram has on the way.
/// </summary>
public sealed class Relay : IDisposable
{
    private const int Header = 28;

    private readonly IPEndPoint server;
    private readonly double loss, delay, jitter;
    private readonly Random random = new(7);
    private readonly Socket front = NewSocket();
    private readonly Dictionary<EndPoint, Socket> ways = [];
    private long toClients, toServer, datagramsToClients;

    /// <param name="delay">Seconds that every packet takes.</param>
    /// <param name="jitter">Seconds that some take longer, so that others overtake them.</param>
    /// <param name="from">The address on this machine that the server sees.</param>
    public Relay(int serverPort, double loss = 0, double delay = 0, double jitter = 0, string from = "127.0.0.1")
    {
        server = new(IPAddress.Loopback, serverPort);
        (this.loss, this.delay, this.jitter) = (loss, delay, jitter);
        _ = Carry(front, (packet, sender) =>
        {
            if (!ways.TryGetValue(sender, out Socket? way))
            {
                ways.Add(sender, way = NewSocket(from));
                _ = Carry(way, (answer, _) =>
                {
                    Interlocked.Increment(ref datagramsToClients);
                    Pass(answer, front, sender, ref toClients);
                });
            }
            Pass(packet, way, server, ref toServer);
        });
    }

    public int Port => ((IPEndPoint)front.LocalEndPoint!).Port;

    /// <summary>Nothing passes any more.</summary>
    public bool IsCut { get; set; }

    /// <summary>Somebody on the way: gets each datagram, and says what arrives in its place.</summary>
    public Func<byte[], IEnumerable<byte[]>> Spy { get; set; } = it => [it];

    public long BytesToClients => Interlocked.Read(ref toClients);

    public long DatagramsToClients => Interlocked.Read(ref datagramsToClients);

    public long BytesToServer => Interlocked.Read(ref toServer);

    public void Dispose()
    {
        front.Dispose();
        foreach (Socket way in ways.Values) way.Dispose();
    }

    private void Pass(byte[] packet, Socket from, EndPoint to, ref long count)
    {
        Interlocked.Add(ref count, packet.Length + Header);
        if (IsCut) return;
        double time;
        lock (random)
        {
            if (random.NextDouble() < loss) return;
            time = delay + jitter * random.NextDouble();
        }
        if (time == 0) Send();
        else _ = Task.Delay(TimeSpan.FromSeconds(time)).ContinueWith(_ => Send());

        void Send()
        {
            try { foreach (byte[] it in Spy(packet)) from.SendTo(it, to); }
            catch (Exception error) when (error is SocketException or ObjectDisposedException) { }
        }
    }

    private static async Task Carry(Socket from, Action<byte[], EndPoint> pass)
    {
        byte[] buffer = new byte[2048];
        while (true)
            try
            {
                SocketReceiveFromResult got = await from.ReceiveFromAsync(buffer, new IPEndPoint(IPAddress.Any, 0));
                pass(buffer[..got.ReceivedBytes], got.RemoteEndPoint);
            }
            catch (ObjectDisposedException) { return; }
            catch (SocketException error) when (error.SocketErrorCode == SocketError.OperationAborted) { return; }
            catch (SocketException) { } // the other side is gone, and says so
    }

    private static Socket NewSocket(string address = "127.0.0.1")
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        socket.Bind(new IPEndPoint(IPAddress.Parse(address), 0));
        return socket;
    }
}
