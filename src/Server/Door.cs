using System.Diagnostics;
using System.Net;
using Skirmora.Online;

namespace Skirmora.Server;

/// <summary>One UDP port and the rooms behind it, which have a thread to themselves.</summary>
internal sealed class Door : IDisposable
{
    /// <summary>So many players keep a core of today half busy, which leaves it time for whatever else may come.</summary>
    public const int Comfort = 750;

    private static readonly TimeSpan pause = TimeSpan.FromMilliseconds(5);

    private readonly Rooms rooms;
    private readonly UdpListener listener;
    private readonly Action<string> note;
    private readonly Thread thread;
    private readonly int comfort;
    private volatile bool isClosing, wasFull;

    /// <param name="comfort">With so many players, it is time for the next door.</param>
    public Door(int port, int comfort, Backend backend, Attendance attendance, Action<string> note, IPAddress[] places)
    {
        (this.comfort, this.note) = (comfort, note);
        rooms = new(backend.SpendToken, note, attendance);
        listener = new(port, rooms.Admit, backend.KeysOf, backend.TakeKeys, places: places);
        thread = new(Serve) { Name = $"Door {Port}", IsBackground = true };
        thread.Start();
    }

    public int Port => listener.Port;

    public int Players => listener.Connections;

    /// <summary>
    /// A door that was full stays closed until a quarter has gone. Friends who come together would often be sent to two doors
    /// if it opened for each place.
    /// </summary>
    public bool HasRoom => !(wasFull = Players >= Math.Max(1, wasFull ? comfort * 3 / 4 : comfort));

    public void Dispose()
    {
        isClosing = true;
        thread.Join();
        listener.Dispose();
    }

    private void Serve()
    {
        for (long last = Stopwatch.GetTimestamp(); !isClosing; Thread.Sleep(pause))
        {
            long now = Stopwatch.GetTimestamp();
            double passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            try
            {
                listener.Poll();
                rooms.Advance(passed);
                listener.Flush();
            }
            catch (Exception error) { note($"The rooms go on after an error: {error}"); } // it may come back in every round
        }
    }
}
