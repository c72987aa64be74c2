namespace Skirmora.Online;

/// <summary>
/// The memory for the objects behind one door, in bytes. Each scene has enough of its own for a match, whatever others do. What it
/// needs beyond that is lent to the network of whoever asks, until the scene ends.
/// </summary>
internal sealed class ObjectBudget
{
    private readonly Dictionary<string, int> networks = [];
    private int together;

    private bool Lend(string network, int bytes)
    {
        int lent = networks.GetValueOrDefault(network) + bytes;
        if (lent > Limits.ObjectBytesPerNetwork || together + bytes > Limits.ObjectBytesTogether) return false;
        networks[network] = lent;
        together += bytes;
        return true;
    }

    private void TakeBack(string network, int bytes)
    {
        if ((networks[network] -= bytes) == 0) networks.Remove(network);
        together -= bytes;
    }

    /// <summary>That of one scene.</summary>
    public sealed class Share(ObjectBudget door)
    {
        private readonly Dictionary<string, int> borrowed = [];
        private int free = Limits.ObjectBytesPerRoom;

        /// <summary>False, and nothing is taken, when there isn't enough.</summary>
        public bool Take(Member from, int bytes)
        {
            if (bytes - free is > 0 and var missing)
            {
                string network = from.Link.Origin;
                if (!door.Lend(network, missing)) return false;
                borrowed[network] = borrowed.GetValueOrDefault(network) + missing;
            }
            free = Math.Max(free - bytes, 0);
            return true;
        }

        public void Free(int bytes) => free += bytes;

        public void End()
        {
            foreach ((string network, int bytes) in borrowed) door.TakeBack(network, bytes);
            borrowed.Clear();
        }
    }
}
