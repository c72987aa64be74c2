namespace Skirmora.Online;

/// <summary>Guesses the server's time from how long questions to it take. It never runs backwards.</summary>
internal sealed class ServerClock
{
    private double offset, quickest, latest;
    private int heard;

    /// <summary>Seconds from a question to its answer, lately.</summary>
    public double RoundTrip { get; private set; }

    public void Start(double serverTime, double now)
    {
        (offset, quickest) = (serverTime - now, 1);
        latest = RoundTrip = heard = 0;
    }

    public void Hear(double asked, double serverTime, double now)
    {
        double took = now - asked;
        RoundTrip = RoundTrip == 0 ? took : RoundTrip + (took - RoundTrip) * 0.2;

        // Slow answers say little about the time; what counts as slow follows the connection.
        quickest = Math.Min(quickest + 0.001, took);
        if (took > quickest + 0.02) return;
        double error = serverTime + took / 2 - (now + offset);
        offset += error * Math.Max(0.2, 1.0 / ++heard);
    }

    public double At(double now) => latest = Math.Max(latest, now + offset);
}
