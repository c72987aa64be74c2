using System.Text.Json.Serialization;

namespace Skirmora.Online;

/// <summary>Who asks. The client fills in what a request leaves open.</summary>
public sealed class AuthenticationContext
{
    public string? PlayFabId { get; set; }

    public string? SessionTicket { get; set; }

    public string? EntityID { get; set; }

    public string? EntityType { get; set; }

    public string? EntityToken { get; set; }

    /// <summary>Keeps the ticket out of every log.</summary>
    public override string ToString() => $"Player {PlayFabId}";

    /// <summary>Takes from another what this one lacks.</summary>
    internal void FillIn(AuthenticationContext? from)
    {
        PlayFabId = Or(PlayFabId, from?.PlayFabId);
        SessionTicket = Or(SessionTicket, from?.SessionTicket);
        EntityID = Or(EntityID, from?.EntityID);
        EntityType = Or(EntityType, from?.EntityType);
        EntityToken = Or(EntityToken, from?.EntityToken);

        static string? Or(string? own, string? other) => string.IsNullOrEmpty(own) ? other : own;
    }
}

public class BackendRequest
{
    /// <summary>Null: whoever is logged in.</summary>
    [JsonIgnore]
    public AuthenticationContext? AuthenticationContext { get; set; }

    /// <summary>Comes back with the answer.</summary>
    [JsonIgnore]
    public object? CustomData { get; set; }

    [JsonIgnore]
    public Dictionary<string, string>? ExtraHeaders { get; set; }
}

public class BackendResult
{
    /// <summary>What this answers.</summary>
    [JsonIgnore]
    public BackendRequest? Request { get; set; }

    [JsonIgnore]
    public object? CustomData { get; set; }
}

public enum BackendErrorCode
{
    /// <summary>The server's disk is full, or its database broken.</summary>
    CantStore = 1,
    ConnectionError = 2,

    /// <summary>Somebody else answers in the server's place.</summary>
    StrangeServer = 3,

    /// <summary>The server's rooms wouldn't understand this game.</summary>
    OtherVersion = 4,

    InvalidRequest = 1000,
    AccountNotFound = 1001,
    NotLoggedIn = 1100,

    /// <summary>The new account's login id is too easy to guess.</summary>
    WeakLogin = 1101,

    /// <summary>Too much has come from this network lately.</summary>
    TooManyRequests = 1199,
    NotOffered = 1200,
}

public class BackendError
{
    public string ApiEndpoint { get; set; } = "";

    public int HttpCode { get; set; }

    public string HttpStatus { get; set; } = "";

    public BackendErrorCode Error { get; set; }

    public string ErrorMessage { get; set; } = "";

    public Dictionary<string, List<string>>? ErrorDetails { get; set; }

    [JsonIgnore]
    public object? CustomData { get; set; }

    /// <summary>The whole error as text, for a log.</summary>
    public string Report => string.Join(
        '\n', [ErrorMessage, .. ErrorDetails?.Select(it => $"{it.Key}: {string.Join(", ", it.Value)}") ?? []]);

    public override string ToString() => $"{ApiEndpoint}: {Report}";
}

/// <summary>One of the three ids says who logs in.</summary>
public class LoginRequest : BackendRequest
{
    /// <summary>An id opens its account, so a new one has to be as hard to guess as a password.</summary>
    public const int ShortestID = 8;

    public string? TitleId { get; set; }

    public bool? CreateAccount { get; set; }

    public string? EncryptedRequest { get; set; }

    public string? PlayerSecret { get; set; }

    public string? AndroidDeviceId { get; set; }

    public string? DeviceId { get; set; }

    public string? CustomId { get; set; }
}

public class LoginResult : BackendResult
{
    public AuthenticationContext? AuthenticationContext { get; set; }

    public string PlayFabId { get; set; } = "";

    public string SessionTicket { get; set; } = "";

    public string EntityToken { get; set; } = "";

    public bool NewlyCreated { get; set; }

    public DateTime? LastLoginTime { get; set; }

    // What another backend may have to say about the player.
    public Dictionary<string, string>? InfoResultPayload { get; set; }

    public Dictionary<string, string>? SettingsForUser { get; set; }

    public Dictionary<string, string>? TreatmentAssignment { get; set; }
}

public class UserDataRequest : BackendRequest
{
    /// <summary>Null asks for all.</summary>
    public List<string>? Keys { get; set; }
}

public class UserDataRecord
{
    public string Value { get; set; } = "";

    public DateTime LastUpdated { get; set; }
}

public class UserDataResult : BackendResult
{
    public Dictionary<string, UserDataRecord> Data { get; set; } = [];

    public uint DataVersion { get; set; }
}

public class UserDataChange : BackendRequest
{
    /// <summary>A null removes the key.</summary>
    public Dictionary<string, string?> Data { get; set; } = [];
}

public class UserDataChangeResult : BackendResult
{
    public uint DataVersion { get; set; }
}

public class RealtimeTokenRequest : BackendRequest
{
    public string PhotonApplicationId { get; set; } = "";
}

public class RealtimeTokenResult : BackendResult
{
    public string PhotonCustomAuthenticationToken { get; set; } = "";
}

public class TimeResult : BackendResult
{
    public DateTime Time { get; set; }
}
