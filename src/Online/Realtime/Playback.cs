namespace Skirmora.Online;

/// <summary>
/// The moment at which a player's objects are shown: 100 ms ago, or as much earlier as their news take to arrive, so
/// that there is always a next pose to go to.
/// </summary>
internal sealed class Playback
{
    private const double Behind = 0.1, Interval = 0.05;

    /// <summary>The share of the delay that is given up again in each second, so that one hitch isn't felt for long.</summary>
    private const double Forgetting = 0.1;

    private double late;

    public double Time { get; private set; }

    public void Hear(double time, double now) => late = Math.Max(late, Math.Min(now - time + Interval, 1));

    public void Advance(double now, double passed)
    {
        late = Math.Max(Behind, late - late * passed * Forgetting);
        double error = now - late - (Time + passed);

        // Runs a little faster or slower to get where it should be; nobody sees that.
        Time += passed + (Math.Abs(error) > 0.5 ? error : Math.Clamp(error, -passed * 0.1, passed * 0.1));
    }
}
