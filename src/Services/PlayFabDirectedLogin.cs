namespace Quillmark.SimplePlayFab;

/// <summary>A login in whatever way the platform has, and how it ended.</summary>
public sealed class DirectedLoginRequest : BackendRequest, IPlayFabRequestWrapper;
public sealed class DirectedLoginResult : LoginResult;
public sealed class DirectedLoginError : AbstractPlayFabGenericError;

/// <summary>Logs the player in as the platform calls for, tells how it went, and is gone.</summary>
public sealed class PlayFabDirectedLogin : AbstractGameEventSequencer<PlayFabDirectedLogin>
{
    private readonly string? id;
    private readonly bool autoDispose;

    /// <param name="id">By default that of the player on this machine, who gets one when there is none yet.</param>
    /// <param name="autoDispose">False keeps it for further <see cref="DirectedLoginRequest"/>s.</param>
    public PlayFabDirectedLogin(string? id = null, bool autoDispose = true)
    {
        (this.id, this.autoDispose) = (id, autoDispose);
        Initialize();
    }

    public override void Initialize()
    {
        if (PlayFabSession.IsClientLoggedIn())
        {
            Log.Warning("Client already logged in...");
            if (!autoDispose) return;
            Log.Info("Auto disposing...");
            Dispose();
            return;
        }
        if (id is null && PlayFabSession.CustomID == "") PlayFabSession.CustomID = $"{Guid.NewGuid()}";
        base.Initialize();
        Log.Info("Starting directed login...");
        BroadcastGameEvent(new DirectedLoginRequest());
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<DirectedLoginRequest>(OnDirectedLoginRequest);
        SubscribeGameEvent<DirectedLoginResult>(OnDirectedLoginSuccess);
        SubscribeGameEvent<DirectedLoginError>(OnDirectedLoginFailure);
        SubscribeGameEvent<LoginWithAndroidDeviceIDResult>(OnSuccess);
        SubscribeGameEvent<LoginWithAndroidDeviceIDError>(OnError);
        SubscribeGameEvent<LoginWithIOSDeviceIDResult>(OnSuccess);
        SubscribeGameEvent<LoginWithIOSDeviceIDError>(OnError);
        SubscribeGameEvent<LoginWithCustomIDResult>(OnSuccess);
        SubscribeGameEvent<LoginWithCustomIDError>(OnError);
    }

    private void OnDirectedLoginRequest(DirectedLoginRequest request)
    {
        Log.Info("Trying Engine Social Authenticate...");
        Application.Authenticate(OnEngineSocialAuthenticate);
    }

    /// <param name="isKnown">Makes no difference: our own backend decides.</param>
    private void OnEngineSocialAuthenticate(bool isKnown)
    {
        string own = id ?? PlayFabSession.CustomID; // made on this device, so it also stands for it
        switch (Application.Platform)
        {
            case Platform.Android:
                Log.Info("Requesting Login with Android Device ID...");
                BroadcastGameEvent(Fill(new LoginWithAndroidDeviceIDRequest { AndroidDeviceId = own }));
                break;
            case Platform.IPhone:
                Log.Info("Requesting Login with IOS Device ID...");
                BroadcastGameEvent(Fill(new LoginWithIOSDeviceIDRequest { DeviceId = own }));
                break;
            default:
                OnCustomAuthenticate(own);
                break;
        }
    }

    private void OnCustomAuthenticate(string own)
    {
        Log.Info("Requesting Login with Custom ID => "); // which one is nobody's business
        if (own != "") BroadcastGameEvent(Fill(new LoginWithCustomIDRequest { CustomId = own }));
        else BroadcastGameEvent(
            new LoginWithCustomIDError { Error = BackendErrorCode.AccountNotFound, ErrorMessage = "Custom ID Not Found." });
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

    private void OnSuccess(LoginResult login) => BroadcastGameEvent(login.As<DirectedLoginResult>());

    private void OnError(AbstractPlayFabGenericError error)
    {
        var own = new DirectedLoginError();
        own.Import(error);
        BroadcastGameEvent(own);
    }

    private void OnDirectedLoginSuccess(DirectedLoginResult login) => End();

    private void OnDirectedLoginFailure(DirectedLoginError error)
    {
        Log.Error($"[{error.Error}({error.Error})] {error.Report}");
        End();
    }

    private void End()
    {
        if (autoDispose) Dispose();
    }
}
