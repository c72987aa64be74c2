using Skirmora.Services;

namespace Quillmark.SimplePlayFab;

/// <summary>How the game logs in, and what it asks of the backend.</summary>
public sealed class PlayFabSettingsAsset : Asset
{
    public string TitleID = "";
    public bool CreateAccount = true;

    /// <summary>Stands on every item of an exported catalogue.</summary>
    public string CatalogVersion = "";
    public string EncryptedRequest = "";
    public string PlayerSecret = "";

    /// <summary>Whoever sets up a backend may note these. The game sends every request, and logs what it always logs.</summary>
    public bool PreventDuplicatedRequest = true, customIDOnEditor;
    public LogType LogTypeMask = LogType.Error;

    /// <summary>Asks new players who they are. Without it the game logs in by itself, as it does on a phone.</summary>
    public Template? CustomIDFormPrefab;
}

/// <summary>The player's account on the backend. Its first use makes all backend requests live.</summary>
public static class PlayFabSession
{
    private const string CustomIDKey = "CustomID";
    private const float RetryPause = 3;

    public static PlayFabSettingsAsset Settings =>
        field ??= Assets.Load<PlayFabSettingsAsset>("PlayFab Settings") ?? new PlayFabSettingsAsset();

    public static PlayFabClient Client { get; } = new();

    public static PlayFabData Data { get; } = new();

    /// <summary>
    /// What this player logs in with. Whoever knows it is this player, so it is shown and logged nowhere.
    /// </summary>
    public static string CustomID
    {
        get => Preferences.GetString(CustomIDKey);
        set => Preferences.SetString(CustomIDKey, value);
    }

    private static Template? Form =>
        Application.Platform is Platform.Android or Platform.IPhone ? null : Settings.CustomIDFormPrefab;

    public static bool IsClientLoggedIn() => Client.IsLoggedIn();

    public static bool IsEntityLoggedIn() => Data.IsLoggedIn();

    public static bool PhotonAuthenticationTokenExists() => Client.PhotonAuthenticationTokenExists();

    /// <summary>Starts a login and returns at once.</summary>
    public static void Login()
    {
        if (Form is { } form) form.Instantiate();
        else _ = new PlayFabDirectedLogin();
    }

    /// <summary>Ends when the player is logged in. The form sees to failures; without one, this says so and tries again.</summary>
    public static IEnumerator LoginRoutine()
    {
        while (!IsClientLoggedIn())
        {
            bool hasFailed = false;
            var attempt = new GameEventSubscriptions();
            attempt.Add<DirectedLoginError>(_ => hasFailed = Form is null);
            try
            {
                Login();
                while (!IsClientLoggedIn() && !hasFailed) yield return null;
            }
            finally { attempt.Drop(); }
            if (!hasFailed) yield break;

            GameEvent.Broadcast(new SystemMessageRequest("Message.Login.Failed"));
            yield return new Seconds(RetryPause);
        }
    }
}

/// <summary>Everything that a player can ask of the backend, by what it is about.</summary>
public sealed class PlayFabClient
{
    public PlayFabClient_GameAPI Game { get; } = new();
    public PlayFabClient_ItemAPI Item { get; } = new();
    public PlayFabClient_LeaderboardAPI Leaderboard { get; } = new();
    public PlayFabClient_PaymentAPI Payment { get; } = new();
    public PlayFabClient_PlatformAPI Platform { get; } = new();
    public PlayFabClient_PlayerAPI Player { get; } = new();
    public PlayFabClient_PlayerCharacterAPI PlayerCharacter { get; } = new();
    public PlayFabClient_CurrencyAPI PlayerCurrency { get; } = new();
    public PlayFabClient_PlayerGroupAPI PlayerGroup { get; } = new();
    public PlayFabClient_SocialAPI Social { get; } = new();
    public PlayFabClient_TitleDataAPI Title { get; } = new();
    public PlayFabClient_UserAPI User { get; } = new();
    public PlayFabClient_CredentialAPI Credential { get; } = new();

    public bool IsLoggedIn() => OnlineService.Backend.IsClientLoggedIn;

    public bool PhotonAuthenticationTokenExists() => Credential.PhotonAuthenticationTokenExists();
}

/// <summary>Objects and files that the backend keeps.</summary>
public sealed class PlayFabData
{
    public PlayFabData_CredentialAPI Credential { get; } = new();
    public PlayFabData_FileAPI File { get; } = new();
    public PlayFabData_ObjectAPI Object { get; } = new();

    public bool IsLoggedIn() => OnlineService.Backend.IsEntityLoggedIn;
}
