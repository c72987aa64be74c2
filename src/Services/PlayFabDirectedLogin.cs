namespace Quillmark.SimplePlayFab;

/// <summary>A login in whatever way the platform has, and how it ended.</summary>
public sealed class DirectedLoginRequest;
public sealed class DirectedLoginResult : LoginResult;
public sealed class DirectedLoginError : AbstractPlayFabGenericError;

/// <summary>Logs the player in as the platform calls for, tells how it went, and is gone.</summary>
public sealed class PlayFabDirectedLogin : AbstractGameEventSequencer<PlayFabDirectedLogin>
{
    private readonly string id = "";
    private readonly bool autoDispose;

    /// <param name="id">By default that of the player on this machine, who gets one when there is none yet.</param>
    /// <param name="autoDispose">False keeps it for further <see cref="DirectedLoginRequest"/>s.</param>
    public PlayFabDirectedLogin(string? id = null, bool autoDispose = true)
    {
        this.autoDispose = autoDispose;
        if (PlayFabSession.IsClientLoggedIn())
        {
            Log.Warning("Client already logged in...");
            return;
        }
        if (id is null && PlayFabSession.CustomID == "") PlayFabSession.CustomID = $"{Guid.NewGuid()}";
        this.id = id ?? PlayFabSession.CustomID; // made on this device, so it also stands for it
        Initialize();
        BroadcastGameEvent(new DirectedLoginRequest());
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<DirectedLoginRequest>(OnDirectedLoginRequest);
        SubscribeGameEvent<LoginWithAndroidDeviceIDResult>(OnSuccess);
        SubscribeGameEvent<LoginWithAndroidDeviceIDError>(OnError);
        SubscribeGameEvent<LoginWithIOSDeviceIDResult>(OnSuccess);
        SubscribeGameEvent<LoginWithIOSDeviceIDError>(OnError);
        SubscribeGameEvent<LoginWithCustomIDResult>(OnSuccess);
        SubscribeGameEvent<LoginWithCustomIDError>(OnError);
    }

    private bool OnDirectedLoginRequest(DirectedLoginRequest request)
    {
        int handlers = Application.Platform switch
        {
            Platform.Android => BroadcastGameEvent(Fill(new LoginWithAndroidDeviceIDRequest { AndroidDeviceId = id })),
            Platform.IPhone => BroadcastGameEvent(Fill(new LoginWithIOSDeviceIDRequest { DeviceId = id })),
            _ => BroadcastGameEvent(Fill(new LoginWithCustomIDRequest { CustomId = id })),
        };
        return handlers > 0;
    }

    private static TRequest Fill<TRequest>(TRequest request) where TRequest : LoginRequest
    {
        PlayFabSettingsAsset settings = PlayFabSession.Settings;
        request.TitleId = settings.TitleID;
        request.CreateAccount = settings.CreateAccount;
        if (settings.EncryptedRequest != "") request.EncryptedRequest = settings.EncryptedRequest;
        if (settings.PlayerSecret != "") request.PlayerSecret = settings.PlayerSecret;
        return request;
    }

    private bool OnSuccess(LoginResult login)
    {
        if (autoDispose) Dispose();
        BroadcastGameEvent(new DirectedLoginResult
        {
            AuthenticationContext = login.AuthenticationContext,
            Request = login.Request,
            CustomData = login.CustomData,
            EntityToken = login.EntityToken,
            LastLoginTime = login.LastLoginTime,
            NewlyCreated = login.NewlyCreated,
            PlayFabId = login.PlayFabId,
            SessionTicket = login.SessionTicket,
        });
        return true;
    }

    private bool OnError(AbstractPlayFabGenericError error)
    {
        if (autoDispose) Dispose();
        var own = new DirectedLoginError();
        own.Import(error);
        BroadcastGameEvent(own);
        return true;
    }
}
