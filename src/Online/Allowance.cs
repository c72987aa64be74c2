namespace Skirmora.Online;

/// <summary>What somebody may take of something that grows back: so much a second, and so much at once.</summary>
public struct Allowance(double perSecond, double most)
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

/// <summary>An allowance for each network, which may be asked for from any thread.</summary>
internal sealed class Allowances(double perSecond, double most)
{
    private readonly Dictionary<string, Allowance> known = [];

    /// <summary>Takes as much, or gives it back. This program itself needs no allowance.</summary>
    public bool Take(string network, double now, double amount = 1)
    {
        if (network == "") return true;
        lock (known)
        {
            if (known.Count >= Limits.Networks) known.Clear(); // nobody has to be remembered for long
            Allowance its = known.GetValueOrDefault(network, new(perSecond, most));
            bool isEnough = its.Take(now, amount);
            known[network] = its;
            return isEnough;
        }
    }
}

internal static class Clocks
{
    extension(TimeProvider clock)
    {
        /// <summary>Since whenever. They only grow, also when somebody sets the clock back.</summary>
        public double Seconds => clock.GetElapsedTime(0).TotalSeconds;
    }
}
