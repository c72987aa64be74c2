using System.Net;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Skirmora.Online;

/// <summary>
/// Accounts, what their players have stored, and the tokens that let them into rooms. Login ids, tickets and tokens are
/// kept as hashes only, and appear in no message. May be called from any thread.
/// </summary>
public sealed class Backend : IDisposable
{
    private static readonly TimeSpan session = TimeSpan.FromDays(1);

    private readonly Lock gate = new();
    private readonly Database database;
    private readonly TimeProvider clock;
    private readonly byte[] pepper;
    private readonly RoomTokens tokens;
    private readonly Dictionary<string, Func<string, string, BackendResult>> operations;

    /// <param name="path">The database file, or ":memory:".</param>
    public Backend(string path, TimeProvider? clock = null)
    {
        database = new Database(path);
        this.clock = clock ?? TimeProvider.System;
        tokens = new(this.clock);
        pepper = Convert.FromHexString(Keep("pepper", NewSecret));
        operations = new()
        {
            ["LoginWithAndroidDeviceID"] = Anybody<LoginRequest>(it => Login("android", it.AndroidDeviceId, it)),
            ["LoginWithIOSDeviceID"] = Anybody<LoginRequest>(it => Login("ios", it.DeviceId, it)),
            ["LoginWithCustomID"] = Anybody<LoginRequest>(it => Login("custom", it.CustomId, it)),
            ["GetTime"] = Anybody<BackendRequest>(_ => new TimeResult { Time = Now.UtcDateTime }),
            ["GetUserData"] = Player<UserDataRequest>(GetUserData),
            ["UpdateUserData"] = Player<UserDataChange>(UpdateUserData),
            ["GetPhotonAuthenticationToken"] = Player<RealtimeTokenRequest>(IssueToken),
        };
    }

    private DateTimeOffset Now => clock.GetUtcNow();

    /// <summary>Serves one call. Whatever it reports as done is on the disk.</summary>
    public BackendReply Answer(BackendCall call)
    {
        if (!operations.TryGetValue(call.Operation, out Func<string, string, BackendResult>? operation))
            return Refuse(call.Operation, 501, BackendErrorCode.NotOffered, "This server doesn't offer that.");
        try
        {
            lock (gate) return new(200, BackendJson.Write(operation(call.Ticket, call.Body)));
        }
        catch (Refusal refusal) { return Refuse(call.Operation, refusal.Status, refusal.Code, refusal.Message); }
        catch (JsonException) { return Refuse(call.Operation); }
    }

    /// <summary>Something that this server makes once, and then has for good.</summary>
    public string Keep(string name, Func<string> make)
    {
        lock (gate)
        {
            if (Find() is { } kept) return kept;
            database.Run("INSERT INTO settings VALUES (@0, @1)", name, make());
            return Find()!;
        }

        string? Find() => database.Read("SELECT value FROM settings WHERE name = @0", row => row.GetString(0), name).FirstOrDefault();
    }

    /// <inheritdoc cref="RoomTokens.Spend"/>
    public bool SpendToken(string application, string player, string token) => tokens.Spend(application, player, token);

    /// <inheritdoc cref="RoomTokens.FindKeys"/>
    public byte[]? FindKeys(ulong seal) => tokens.FindKeys(seal);

    public void Dispose() => database.Dispose();

    /// <summary>The answer to something that makes no sense.</summary>
    public static BackendReply Refuse(string operation) =>
        Refuse(operation, 400, BackendErrorCode.InvalidRequest, "The request can't be read.");

    internal static BackendReply Refuse(string operation, int status, BackendErrorCode code, string message) =>
        new(status, BackendJson.Write(new BackendError
        {
            ApiEndpoint = operation,
            HttpCode = status,
            HttpStatus = $"{(HttpStatusCode)status}",
            Error = code,
            ErrorMessage = message,
        }));

    private static Func<string, string, BackendResult> Anybody<TRequest>(Func<TRequest, BackendResult> answer) =>
        (_, body) => answer(Read<TRequest>(body));

    private Func<string, string, BackendResult> Player<TRequest>(Func<string, TRequest, BackendResult> answer) =>
        (ticket, body) => answer(AccountOf(ticket), Read<TRequest>(body));

    private static TRequest Read<TRequest>(string body) =>
        BackendJson.Read<TRequest>(body)
        ?? throw new Refusal(400, BackendErrorCode.InvalidRequest, "The request is empty.");

    private string AccountOf(string ticket)
    {
        List<string> found = database.Read(
            "SELECT account FROM sessions WHERE ticket = @0 AND ends > @1",
            row => row.GetString(0), HashOf(ticket), Now.Ticks);
        return found.Count > 0 ? found[0] : throw new Refusal(401, BackendErrorCode.NotLoggedIn, "This needs a login.");
    }

    private LoginResult Login(string kind, string? id, LoginRequest request)
    {
        if (id is not { Length: > 0 and <= Limits.Key })
            throw new Refusal(400, BackendErrorCode.InvalidRequest, "The login id is missing or too long.");

        string login = Convert.ToHexString(HMACSHA256.HashData(pepper, Encoding.UTF8.GetBytes($"{kind}:{id}")));
        List<(string id, DateTime seen)> known = database.Read(
            "SELECT id, seen FROM accounts WHERE login = @0",
            row => (row.GetString(0), TimeOf(row.GetInt64(1))), login);
        if (known.Count == 0 && request.CreateAccount != true)
            throw new Refusal(404, BackendErrorCode.AccountNotFound, "There is no such account.");

        string account = known.Count > 0 ? known[0].id : NewSecret()[..16], ticket = NewSecret();
        database.Together(() =>
        {
            database.Run(
                "INSERT INTO accounts VALUES (@0, @1, @2, 0) ON CONFLICT (id) DO UPDATE SET seen = @2",
                account, login, Now.Ticks);
            database.Run("DELETE FROM sessions WHERE ends < @0", Now.Ticks);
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

    private UserDataChangeResult UpdateUserData(string account, UserDataChange request)
    {
        if (request.Data.Any(it => it.Key.Length > Limits.Key || it.Value?.Length > Limits.StoredValue))
            throw new Refusal(400, BackendErrorCode.InvalidRequest, "A key or a value is too long.");

        database.Together(() =>
        {
            foreach ((string key, string? value) in request.Data)
                if (value is null) database.Run("DELETE FROM data WHERE account = @0 AND key = @1", account, key);
                else database.Run("REPLACE INTO data VALUES (@0, @1, @2, @3)", account, key, value, Now.Ticks);

            if (GetUserData(account, new UserDataRequest()).Data.Count > Limits.Keys)
                throw new Refusal(400, BackendErrorCode.InvalidRequest, "There are too many keys.");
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
