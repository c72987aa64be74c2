namespace Skirmora.Online;

/// <summary>How many are here from each network, so that none of them takes every place. May be asked from any thread.</summary>
public sealed class Crowd
{
    private readonly Dictionary<string, int> networks = [];

    /// <summary>False when enough are here from there. This program itself may always come.</summary>
    public bool Enter(string network)
    {
        if (network == "") return true;
        lock (networks)
        {
            int others = networks.GetValueOrDefault(network);
            if (others >= Limits.ConnectionsPerNetwork) return false;
            networks[network] = others + 1;
            return true;
        }
    }

    public void Leave(string network)
    {
        if (network == "") return;
        lock (networks)
            if (--networks[network] == 0) networks.Remove(network);
    }
}
