using Skirmora.Services;

namespace Quillmark.SimplePlayFab;

/// <summary>How the game logs in.</summary>
public sealed class PlayFabSettingsAsset : Asset
{
    public string TitleID = "";
    public bool CreateAccount = true;
    public string EncryptedRequest = "";
    public string PlayerSecret = "";

    /// <summary>Asks new players who they are. Without it the game logs in by itself.</summary>
    public Template? CustomIDFormPrefab;
}

/// <summary>The player's account on the backend.</summary>
public static class PlayFabSession
{
    private const string CustomIDKey = "CustomID";
    private const float RetryPause = 3;

    public static PlayFabSettingsAsset Settings =>
        field ??= Assets.Load<PlayFabSettingsAsset>("PlayFab Settings") ?? new PlayFabSettingsAsset();

    /// <summary>
    /// What this player logs in with. Whoever knows it is this player, so it is shown and logged nowhere.
    /// </summary>
    public static string CustomID
    {
        get => Preferences.GetString(CustomIDKey);
        set => Preferences.SetString(CustomIDKey, value);
    }

    public static bool IsClientLoggedIn() => OnlineService.Backend.IsClientLoggedIn;

    public static bool IsEntityLoggedIn() => OnlineService.Backend.IsEntityLoggedIn;

    /// <summary>Starts a login and returns at once.</summary>
    public static void Login()
    {
        if (Settings.CustomIDFormPrefab is { } form) form.Instantiate();
        else _ = new PlayFabDirectedLogin();
    }

    /// <summary>Ends when the player is logged in. When that fails, it says so and tries again.</summary>
    public static IEnumerator LoginRoutine()
    {
        if (Settings.CustomIDFormPrefab is not null) return WaitForForm();
        return TryUntilLoggedIn();
    }

    private static IEnumerator WaitForForm()
    {
        if (!IsClientLoggedIn()) Login();
        while (!IsClientLoggedIn()) yield return null;
    }

    private static IEnumerator TryUntilLoggedIn()
    {
        while (!IsClientLoggedIn())
        {
            bool hasFailed = false;
            var attempt = new GameEventSubscriptions();
            attempt.Add<DirectedLoginError>(_ => hasFailed = true);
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
