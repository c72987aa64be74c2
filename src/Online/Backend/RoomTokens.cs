using System.Security.Cryptography;

namespace Skirmora.Online;

/// <summary>
/// The tokens that open the rooms: each works once, for one player and one application, and soon ends. Only the keys of its
/// seal are kept of a token.
/// </summary>
internal sealed class RoomTokens(TimeProvider clock)
{
    private readonly Lock gate = new();

    /// <summary>By the names of their seals.</summary>
    private readonly OrderedDictionary<ulong, Token> open = [];

    public string Issue(string account, string application)
    {
        string token = Backend.NewSecret();
        byte[] keys = Seal.KeysOf(token);
        double now = clock.Seconds;
        lock (gate)
        {
            while (open.Count > 0 && open.GetAt(0).Value.Ends < now) open.RemoveAt(0);
            if (open.Values.Count(it => it.Account == account) == Limits.TokensPerAccount)
                open.Remove(open.First(it => it.Value.Account == account).Key);
            open.Add(Seal.NameIn(keys), new(keys, account, application, now + Limits.TokenLife));
        }
        return token;
    }

    /// <summary>The keys of a seal that nobody has taken yet.</summary>
    public byte[]? KeysOf(ulong seal)
    {
        lock (gate) return open.TryGetValue(seal, out Token? it) && !it.IsTaken ? it.Keys : null;
    }

    /// <summary>True for the first who asks: no second door, and no later visit, may close datagrams with the same keys.</summary>
    public bool TakeKeys(ulong seal)
    {
        lock (gate) return open.TryGetValue(seal, out Token? it) && !it.IsTaken && (it.IsTaken = true);
    }

    /// <summary>
    /// True once for each token, and only for the player and the application it was issued to. Never waits for the disk.
    /// </summary>
    public bool Spend(string application, string player, string token)
    {
        byte[] keys = Seal.KeysOf(token);
        lock (gate)
            return open.Remove(Seal.NameIn(keys), out Token? it) && CryptographicOperations.FixedTimeEquals(it.Keys, keys)
                && it.Account == player && it.Application == application && it.Ends > clock.Seconds;
    }

    private sealed record Token(byte[] Keys, string Account, string Application, double Ends)
    {
        public bool IsTaken { get; set; }
    }
}
