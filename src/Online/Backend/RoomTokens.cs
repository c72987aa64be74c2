namespace Skirmora.Online;

/// <summary>The tokens that open the rooms: each works once, for one player and one application, and soon ends.</summary>
internal sealed class RoomTokens(TimeProvider clock)
{
    private readonly Lock gate = new();

    /// <summary>The oldest come first.</summary>
    private readonly List<(string hash, string account, string application, DateTimeOffset ends)> open = [];

    public string Issue(string account, string application)
    {
        string token = Backend.NewSecret();
        DateTimeOffset now = clock.GetUtcNow();
        lock (gate)
        {
            open.RemoveAll(it => it.ends < now);
            if (open.Count(it => it.account == account) == Limits.TokensPerAccount)
                open.RemoveAt(open.FindIndex(it => it.account == account));
            open.Add((Backend.HashOf(token), account, application, now + TimeSpan.FromSeconds(Limits.TokenLife)));
        }
        return token;
    }

    /// <summary>
    /// True once for each token, and only for the player and the application it was issued to. Never waits for the disk.
    /// </summary>
    public bool Spend(string application, string player, string token)
    {
        string hash = Backend.HashOf(token);
        lock (gate)
        {
            int index = open.FindIndex(it => it.hash == hash);
            if (index < 0) return false;
            var it = open[index];
            open.RemoveAt(index);
            return it.account == player && it.application == application && it.ends > clock.GetUtcNow();
        }
    }
}
