using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Skirmora.Online;

/// <summary>
/// Accounts, what their players have stored, and the tokens that let them into rooms. Login ids, tickets and tokens are
/// kept as hashes only, and appear in no message. May be called from any thread.
/// </summary>
public sealed class Backend : IDisposable
{
    private const string TooMuch = "Too much has come from this network. Try again later.";

    private static readonly TimeSpan session = TimeSpan.FromDays(1);

    private readonly Lock gate = new();
    private readonly Database database;
    private readonly TimeProvider clock;
    private readonly byte[] pepper;
    private readonly RoomTokens tokens;
    private readonly Dictionary<string, Func<BackendCall, BackendResult>> operations;
    private readonly Allowances calls = new(Limits.CallsPerSecond, Limits.CallsAtOnce);
    private readonly Allowances strangers = new(Limits.StrangersPerSecond, Limits.StrangersAtOnce);
    private readonly Allowances stored = new(Limits.StoredPerSecond, Limits.StoredAtOnce);

    /// <param name="path">The database file, or ":memory:".</param>
    /// <exception cref="IOException">It holds something else, or nothing can be stored there.</exception>
    public Backend(string path, TimeProvider? clock = null)
    {
        database = new Database(path);
        this.clock = clock ?? TimeProvider.System;
        tokens = new(this.clock);
        try { pepper = Convert.FromHexString(Keep("pepper", NewSecret)); }
        catch
        {
            database.Dispose();
            throw;
        }
        operations = new()
        {
            ["LoginWithAndroidDeviceID"] = Anybody<LoginRequest>((call, it) => Login(call, "android", it.AndroidDeviceId, it)),
            ["LoginWithIOSDeviceID"] = Anybody<LoginRequest>((call, it) => Login(call, "ios", it.DeviceId, it)),
            ["LoginWithCustomID"] = Anybody<LoginRequest>((call, it) => Login(call, "custom", it.CustomId, it)),
            ["GetTime"] = Anybody<BackendRequest>((_, _) => new TimeResult { Time = Now.UtcDateTime }),
            ["GetUserData"] = Player<UserDataRequest>((_, account, it) => GetUserData(account, it)),
            ["UpdateUserData"] = Player<UserDataChange>(UpdateUserData),
            ["GetPhotonAuthenticationToken"] = Player<RealtimeTokenRequest>((_, account, it) => IssueToken(account, it)),
        };
    }

    /// <summary>Hears why nothing can be read or stored, for whoever keeps the server.</summary>
    public event Action<string>? Failed;

    private DateTimeOffset Now => clock.GetUtcNow();

    /// <summary>Serves one call. Whatever it reports as done is on the disk.</summary>
    public BackendReply Answer(BackendCall call)
    {
        if (!operations.TryGetValue(call.Operation, out Func<BackendCall, BackendResult>? operation))
            return Refuse(call.Operation, 501, BackendErrorCode.NotOffered, "This server doesn't offer that.");
        try
        {
            lock (gate) return new(200, BackendJson.Write(operation(call)));
        }
        catch (Refusal refusal) { return Refuse(call.Operation, refusal.Status, refusal.Code, refusal.Message); }
        catch (JsonException) { return Refuse(call.Operation); }
        catch (SqliteException error)
        {
            Failed?.Invoke($"Nobody can log in or store anything: {error.Message}");
            return Refuse(call.Operation, 503, BackendErrorCode.CantStore, "The server can't store anything now.");
        }
    }

    /// <summary>False when a network calls too often. Asked before anything of a call is read.</summary>
    public bool MayCall(string network) => calls.Take(network, clock.Seconds);

    /// <summary>Something that this server makes once, and then has for good.</summary>
    /// <exception cref="IOException">It can't be stored.</exception>
    public string Keep(string name, Func<string> make)
    {
        lock (gate)
            try
            {
                if (Find() is { } kept) return kept;
                database.Run("INSERT INTO settings VALUES (@0, @1)", name, make());
                database.Run("PRAGMA wal_checkpoint(TRUNCATE)"); // whoever copies the one file only has it, too
                return Find()!;
            }
            catch (SqliteException error) { throw new IOException($"The database can't store anything: {error.Message}", error); }

        string? Find() => database.Read("SELECT value FROM settings WHERE name = @0", row => row.GetString(0), name).FirstOrDefault();
    }

    /// <inheritdoc cref="RoomTokens.Spend"/>
    public bool SpendToken(string application, string player, string token) => tokens.Spend(application, player, token);

    /// <inheritdoc cref="RoomTokens.KeysOf"/>
    public byte[]? KeysOf(ulong seal) => tokens.KeysOf(seal);

    /// <inheritdoc cref="RoomTokens.TakeKeys"/>
    public bool TakeKeys(ulong seal) => tokens.TakeKeys(seal);

    public void Dispose() => database.Dispose();

    /// <summary>The answer to something that makes no sense.</summary>
    public static BackendReply Refuse(string operation) =>
        Refuse(operation, 400, BackendErrorCode.InvalidRequest, "The request can't be read.");

    /// <summary>The answer to a network that calls too often.</summary>
    public static BackendReply RefuseMore(string operation) => Refuse(operation, 429, BackendErrorCode.TooManyRequests, TooMuch);

    internal static BackendReply Refuse(string operation, int status, BackendErrorCode code, string message) =>
        new(status, BackendJson.Write(new BackendError
        {
            ApiEndpoint = operation,
            HttpCode = status,
            HttpStatus = $"{(HttpStatusCode)status}",
            Error = code,
            ErrorMessage = message,
        }));

    private static Func<BackendCall, BackendResult> Anybody<TRequest>(Func<BackendCall, TRequest, BackendResult> answer) =>
        call => answer(call, Read<TRequest>(call.Body));

    private Func<BackendCall, BackendResult> Player<TRequest>(Func<BackendCall, string, TRequest, BackendResult> answer) =>
        call => answer(call, AccountOf(call.Ticket), Read<TRequest>(call.Body));

    private static TRequest Read<TRequest>(string body) =>
        BackendJson.Read<TRequest>(body)
        ?? throw new Refusal(400, BackendErrorCode.InvalidRequest, "The request is empty.");

    private void Spend(Allowances allowance, BackendCall call, double amount = 1)
    {
        if (!allowance.Take(call.Origin, clock.Seconds, amount)) throw new Refusal(429, BackendErrorCode.TooManyRequests, TooMuch);
    }

    private string AccountOf(string ticket)
    {
        List<string> found = database.Read(
            "SELECT account FROM sessions WHERE ticket = @0 AND ends > @1",
            row => row.GetString(0), HashOf(ticket), Now.Ticks);
        return found.Count > 0 ? found[0] : throw new Refusal(401, BackendErrorCode.NotLoggedIn, "This needs a login.");
    }

    private LoginResult Login(BackendCall call, string kind, string? id, LoginRequest request)
    {
        if (id is not { Length: > 0 and <= Limits.Key })
            throw new Refusal(400, BackendErrorCode.InvalidRequest, "The login id is missing or too long.");

        Spend(strangers, call); // before it turns out whether the guess was right
        string login = Convert.ToHexString(HMACSHA256.HashData(pepper, Encoding.UTF8.GetBytes($"{kind}:{id}")));
        List<(string id, DateTime seen)> known = database.Read(
            "SELECT id, seen FROM accounts WHERE login = @0",
            row => (row.GetString(0), TimeOf(row.GetInt64(1))), login);
        if (known.Count == 0 && request.CreateAccount != true)
            throw new Refusal(404, BackendErrorCode.AccountNotFound, "There is no such account.");
        if (known.Count == 0 && id.Length < LoginRequest.ShortestID)
            throw new Refusal(400, BackendErrorCode.WeakLogin, "The login id is too easy to guess.");
        if (known.Count > 0) Spend(strangers, call, -1);

        string account = known.Count > 0 ? known[0].id : NewSecret()[..16], ticket = NewSecret();
        database.Together(() =>
        {
            database.Run(
                "INSERT INTO accounts VALUES (@0, @1, @2, 0) ON CONFLICT (id) DO UPDATE SET seen = @2",
                account, login, Now.Ticks);
            database.Run("DELETE FROM sessions WHERE ends < @0", Now.Ticks);
            database.Run(
                """
                DELETE FROM sessions WHERE ticket IN
                    (SELECT ticket FROM sessions WHERE account = @0 ORDER BY ends DESC LIMIT -1 OFFSET @1)
                """, account, Limits.SessionsPerAccount - 1);
            database.Run("INSERT INTO sessions VALUES (@0, @1, @2)", HashOf(ticket), account, (Now + session).Ticks);
        });
        return new LoginResult
        {
            PlayFabId = account,
            SessionTicket = ticket,
            EntityToken = ticket,
            NewlyCreated = known.Count == 0,
            LastLoginTime = known.Count > 0 ? known[0].seen : null,
            AuthenticationContext = new()
            {
                PlayFabId = account,
                SessionTicket = ticket,
                EntityID = account,
                EntityType = "player",
                EntityToken = ticket,
            },
        };
    }

    private UserDataResult GetUserData(string account, UserDataRequest request) => new()
    {
        DataVersion = VersionOf(account),
        Data = database
            .Read("SELECT key, value, changed FROM data WHERE account = @0",
                row => (key: row.GetString(0), value: row.GetString(1), changed: TimeOf(row.GetInt64(2))), account)
            .Where(it => request.Keys?.Contains(it.key) ?? true)
            .ToDictionary(it => it.key, it => new UserDataRecord { Value = it.value, LastUpdated = it.changed }),
    };

    private UserDataChangeResult UpdateUserData(BackendCall call, string account, UserDataChange request)
    {
        if (request.Data.Any(it => it.Key.Length > Limits.Key || it.Value?.Length > Limits.StoredValue))
            throw new Refusal(400, BackendErrorCode.InvalidRequest, "A key or a value is too long.");
        Spend(stored, call, request.Data.Sum(it => it.Key.Length + (it.Value?.Length ?? 0)));

        database.Together(() =>
        {
            foreach ((string key, string? value) in request.Data)
                if (value is null) database.Run("DELETE FROM data WHERE account = @0 AND key = @1", account, key);
                else database.Run("REPLACE INTO data VALUES (@0, @1, @2, @3)", account, key, value, Now.Ticks);

            Dictionary<string, UserDataRecord> all = GetUserData(account, new UserDataRequest()).Data;
            if (all.Count > Limits.Keys || all.Values.Sum(it => it.Value.Length) > Limits.StoredTotal)
                throw new Refusal(400, BackendErrorCode.InvalidRequest, "That is more than an account may store.");
            database.Run("UPDATE accounts SET version = version + 1 WHERE id = @0", account);
        });
        return new UserDataChangeResult { DataVersion = VersionOf(account) };
    }

    private uint VersionOf(string account) =>
        database.Read("SELECT version FROM accounts WHERE id = @0", row => (uint)row.GetInt64(0), account)[0];

    private RealtimeTokenResult IssueToken(string account, RealtimeTokenRequest request)
    {
        if (request.PhotonApplicationId.Length > Limits.Key)
            throw new Refusal(400, BackendErrorCode.InvalidRequest, "The application's name is too long.");
        return new() { PhotonCustomAuthenticationToken = tokens.Issue(account, request.PhotonApplicationId) };
    }

    private static DateTime TimeOf(long ticks) => new(ticks, DateTimeKind.Utc);

    internal static string NewSecret() => Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    internal static string HashOf(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    private sealed class Refusal(int status, BackendErrorCode code, string message) : Exception(message)
    {
        public int Status => status;

        public BackendErrorCode Code => code;
    }
}
