namespace Skirmora.Online;

/// <summary>
/// Who is on a server, whichever of its doors he came through. It is all that the doors share, and may be asked from any thread.
/// </summary>
public sealed class Attendance
{
    private readonly Lock gate = new();
    private readonly Dictionary<string, int> networks = [];
    private readonly Dictionary<string, Community> communities = [];

    /// <summary>Where each player has come last.</summary>
    private readonly Dictionary<string, Member> players = [];

    private int connections;

    /// <returns>The new connection's number, or null when enough have come from this network.</returns>
    internal int? Admit(string network)
    {
        lock (gate)
        {
            int others = networks.GetValueOrDefault(network);
            if (network != "" && others >= Limits.ConnectionsPerNetwork) return null;
            networks[network] = others + 1;
            return ++connections;
        }
    }

    /// <summary>Brings a player to those whom he can meet. Whoever came as the same player before has to go.</summary>
    /// <returns>False when nobody speaks like him, and there is no room for another dialect.</returns>
    internal bool Welcome(Member member, string player, string application, string version, ReadOnlySpan<byte> dialect)
    {
        string key = string.Join('\n', application, version, Dialect.FingerprintOf(dialect));
        lock (gate)
        {
            if (!communities.TryGetValue(key, out Community? community))
            {
                if (communities.Count >= Limits.Communities || Dialect.Read(dialect) is not { } words) return false;
                communities.Add(key, community = new Community(key, application, words));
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
        lock (gate) return communities.Values.Any(it => it != from && it.Application == from.Application);
    }

    internal void Remove(Member member)
    {
        lock (gate)
        {
            if (--networks[member.Link.Origin] == 0) networks.Remove(member.Link.Origin);
            if (member.IsReplaced) return;
            players.Remove(member.UserID);
            Leave(member);
        }
    }

    private void Leave(Member member)
    {
        if (member.Community is { } community && --community.Members == 0) communities.Remove(community.Key);
    }
}

/// <summary>Players who may meet: same application, same version, same dialect.</summary>
internal sealed class Community(string key, string application, Dialect dialect)
{
    private int rooms;

    public string Key { get; } = key;

    public string Application { get; } = application;

    public Dialect Dialect { get; } = dialect;

    public int Members { get; set; }

    public int Rooms => rooms;

    /// <summary>May be called from any thread.</summary>
    public void CountRoom(int change) => Interlocked.Add(ref rooms, change);
}
