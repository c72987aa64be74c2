namespace Skirmora.Online;

/// <summary>
/// Who is on a server, whichever of its doors he came through. It is all that the doors share, and may be asked from any thread.
/// </summary>
public sealed class Attendance
{
    private readonly Lock gate = new();
    private readonly Crowd crowd = new();
    private readonly Dictionary<string, Community> communities = [];

    /// <summary>Where each player has come last.</summary>
    private readonly Dictionary<string, Member> players = [];

    private int connections;
    private long lastCommunity;

    /// <returns>The new connection's number, or null when enough have come from this network.</returns>
    internal int? Admit(string network) => crowd.Enter(network) ? Interlocked.Increment(ref connections) : null;

    /// <summary>Brings a player to those whom he can meet. Whoever came as the same player before has to go.</summary>
    /// <returns>False when nobody speaks like him, and his network has brought enough dialects.</returns>
    internal bool Welcome(Member member, string player, string application, string version, ReadOnlySpan<byte> dialect)
    {
        string key = string.Join('\n', application, version, Dialect.FingerprintOf(dialect));
        lock (gate)
        {
            if (!communities.TryGetValue(key, out Community? community))
            {
                if (HasBrought(member.Link.Origin) >= Limits.CommunitiesPerNetwork || Dialect.Read(dialect) is not { } words) return false;
                if (communities.Count >= Limits.Communities) MakeRoom();
                communities.Add(key, community = new Community(key, application, words, member.Link.Origin, ++lastCommunity));
            }
            community.Members++;
            (member.Community, member.UserID) = (community, player);

            if (player == "") return true;
            if (players.TryGetValue(player, out Member? before))
            {
                Leave(before);
                before.IsReplaced = true;
            }
            players[player] = member;
            return true;
        }
    }

    /// <summary>Somebody is there who plays the same, but not as this community does.</summary>
    internal bool AreOthersApart(Community from)
    {
        lock (gate)
            foreach (Community it in communities.Values) // asked twice a second for each player
                if (it != from && it.Application == from.Application) return true;
        return false;
    }

    internal void Remove(Member member)
    {
        crowd.Leave(member.Link.Origin);
        lock (gate)
        {
            if (member.IsReplaced) return;
            players.Remove(member.UserID);
            Leave(member);
        }
    }

    private int HasBrought(string network) => network == "" ? 0 : communities.Values.Count(it => it.Network == network);

    /// <summary>Of what the networks with most versions have brought, that goes which fewest play; of those, the latest.</summary>
    private void MakeRoom()
    {
        Dictionary<string, int> brought = communities.Values.CountBy(it => it.Network).ToDictionary();
        Community least = communities.Values.MaxBy(it => (brought[it.Network], -it.Members, it.Number))!;
        communities.Remove(least.Key);
        least.IsClosed = true;
    }

    private void Leave(Member member)
    {
        if (member.Community is { } it && --it.Members == 0 && !it.IsClosed) communities.Remove(it.Key);
    }
}

/// <summary>Players who may meet: same application, same version, same dialect.</summary>
/// <param name="network">From where the first of them came.</param>
/// <param name="number">Later ones have higher numbers.</param>
internal sealed class Community(string key, string application, Dialect dialect, string network, long number)
{
    private volatile bool isClosed;
    private int rooms;

    public string Key { get; } = key;

    public string Application { get; } = application;

    public Dialect Dialect { get; } = dialect;

    public string Network { get; } = network;

    public long Number { get; } = number;

    public int Members { get; set; }

    /// <summary>Another one has got its place, so those who are here have to go.</summary>
    public bool IsClosed { get => isClosed; set => isClosed = value; }

    public int Rooms => rooms;

    /// <summary>May be called from any thread.</summary>
    public void CountRoom(int change) => Interlocked.Add(ref rooms, change);
}
