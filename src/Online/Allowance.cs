namespace Skirmora.Online;

/// <summary>What somebody may take of something that grows back: so much a second, and so much at once.</summary>
internal struct Allowance(double perSecond, double most)
{
    private readonly double perSecond = perSecond, most = most;
    private double left = most, last;

    /// <summary>False, and nothing is taken, when there isn't enough.</summary>
    public bool Take(double now, double amount = 1)
    {
        left = Math.Min(left + (now - last) * perSecond, most);
        last = now;
        if (left < amount) return false;
        left -= amount;
        return true;
    }
}
