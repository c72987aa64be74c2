using Skirmora.Services;

namespace Quillmark.SimplePlayFabPhotonIntegration;

public static class Module
{
    public const string Name = "Accounts open the rooms";
}

/// <summary>Asks the backend for a token that opens the rooms. Whoever wants the answer hears it on the bus.</summary>
public abstract class AbstractPlayFabPhotonIntegration : AbstractGameEventSequencer<AbstractPlayFabPhotonIntegration>
{
    protected AbstractPlayFabPhotonIntegration(string photonApplicationId, bool autoInitialize, bool autoDispose)
    {
        (PhotonApplicationId, AutoInitialize, AutoDispose) = (photonApplicationId, autoInitialize, autoDispose);
        if (autoInitialize) Initialize();
    }

    public string PhotonApplicationId { get; }

    public bool AutoInitialize { get; }

    /// <summary>It is done as soon as a request is out.</summary>
    public bool AutoDispose { get; }

    public override void Initialize()
    {
        base.Initialize();
        BroadcastGameEvent(new GetPhotonAuthenticationTokenRequest { PhotonApplicationId = PhotonApplicationId });
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<GetPhotonAuthenticationTokenRequest>(OnGetPhotonAuthenticationTokenRequest);
        SubscribeGameEvent<GetPhotonAuthenticationTokenResult>(OnGetPhotonAuthenticationTokenResult);
        SubscribeGameEvent<GetPhotonAuthenticationTokenError>(OnGetPhotonAuthenticationTokenError);
    }

    protected virtual bool OnGetPhotonAuthenticationTokenRequest(GetPhotonAuthenticationTokenRequest request) => End();

    protected virtual bool OnGetPhotonAuthenticationTokenResult(GetPhotonAuthenticationTokenResult result) => End();

    protected virtual bool OnGetPhotonAuthenticationTokenError(GetPhotonAuthenticationTokenError error) => End();

    private bool End()
    {
        if (AutoDispose) Dispose();
        return true;
    }
}

/// <summary>All it takes to connect to the rooms.</summary>
/// <param name="AuthType">0 is a token from the backend.</param>
public readonly record struct PlayFabIntegratedPhotonConnectRequest(
    string PlayFabID, string PhotonAuthenticationToken, string GameVersion, byte AuthType, bool AutomaticallySyncScene)
{
    /// <summary>Keeps the token out of every log.</summary>
    public override string ToString() => nameof(PlayFabIntegratedPhotonConnectRequest);

    /// <summary>With the address that the realtime client has in its settings.</summary>
    public bool Connect()
    {
        RealtimeClient client = OnlineService.Realtime;
        client.Settings.GameVersion = GameVersion;
        client.AutomaticallySyncScene = AutomaticallySyncScene;
        client.Authentication = new AuthenticationValues(AuthType);
        client.Authentication.AddParameter("username", PlayFabID);
        client.Authentication.AddParameter("token", PhotonAuthenticationToken);
        return client.ConnectUsingSettings();
    }
}

public readonly record struct PlayFabIntegratedPhotonConnectResult;
public readonly record struct PlayFabIntegratedPhotonConnectError;

/// <summary>Connects the realtime client whenever somebody asks for it on the bus.</summary>
public class PlayFabPhotonConnector : AbstractGameEventSequencer<PlayFabPhotonConnector>
{
    public PlayFabPhotonConnector(PlayFabIntegratedPhotonConnectRequest request, bool autoInitialize, bool autoDispose)
    {
        (Request, AutoInitialize, AutoDispose) = (request, autoInitialize, autoDispose);
        if (autoInitialize) Initialize();
    }

    public PlayFabIntegratedPhotonConnectRequest Request { get; }

    public bool AutoInitialize { get; }

    public bool AutoDispose { get; }

    public override void Initialize()
    {
        base.Initialize();
        BroadcastGameEvent(Request);
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<PlayFabIntegratedPhotonConnectRequest>(OnPlayFabIntegratedPhotonConnectRequest);
        SubscribeGameEvent<PlayFabIntegratedPhotonConnectResult>(OnPlayFabIntegratedPhotonConnectResult);
        SubscribeGameEvent<PlayFabIntegratedPhotonConnectError>(OnPlayFabIntegratedPhotonConnectError);
    }

    protected virtual bool OnPlayFabIntegratedPhotonConnectRequest(PlayFabIntegratedPhotonConnectRequest request)
    {
        request.Connect();
        return true;
    }

    protected virtual bool OnPlayFabIntegratedPhotonConnectResult(PlayFabIntegratedPhotonConnectResult result) => End();

    protected virtual bool OnPlayFabIntegratedPhotonConnectError(PlayFabIntegratedPhotonConnectError error) => End();

    private bool End()
    {
        if (AutoDispose) Dispose();
        return true;
    }
}

/// <summary>A session that connects as soon as there is a token, and ends when there is none.</summary>
public abstract class AbstractPhotonGameSession<TSession> : AbstractGameEventBaseComponent, IDisposable
    where TSession : AbstractPhotonGameSession<TSession>
{
    private bool isDisposed;

    protected PlayFabPhotonConnector? PlayFabPhotonConnector { get; private set; }

    protected abstract string PhotonGameVersion { get; }

    public virtual void Dispose()
    {
        if (PlayFabPhotonConnector is { AutoDispose: false } connector) connector.Dispose();
        if (!isDisposed) gameObject.Destroy();
        isDisposed = true;
        GC.SuppressFinalize(this);
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<GetPhotonAuthenticationTokenResult>(OnToken);
        SubscribeGameEvent<GetPhotonAuthenticationTokenError>(_ => GiveUp());
        SubscribeGameEvent<PlayFabIntegratedPhotonConnectResult>(_ => true);
        SubscribeGameEvent<PlayFabIntegratedPhotonConnectError>(_ => GiveUp());
        SubscribeGameEvent<PhotonConnectedToMaster>(OnPhotonConnectedToMaster);
        SubscribeGameEvent<PhotonJoinedLobby>(OnPhotonJoinedLobby);
        SubscribeGameEvent<PhotonJoinRandomFailed>(OnPhotonJoinRandomFailed);
        SubscribeGameEvent<PhotonJoinedRoomSuccess>(OnPhotonJoinedRoomSuccess);
        SubscribeGameEvent<PhotonCreateRoomFailed>(OnPhotonCreateRoomFailed);
    }

    protected abstract PlayFabPhotonConnector GetPlayFabPhotonConnector(PlayFabIntegratedPhotonConnectRequest request);
    protected abstract bool OnPhotonConnectedToMaster(PhotonConnectedToMaster it);
    protected abstract bool OnPhotonJoinedLobby(PhotonJoinedLobby it);
    protected abstract bool OnPhotonJoinRandomFailed(PhotonJoinRandomFailed it);
    protected abstract bool OnPhotonJoinedRoomSuccess(PhotonJoinedRoomSuccess it);
    protected abstract bool OnPhotonCreateRoomFailed(PhotonCreateRoomFailed it);

    private void OnToken(GetPhotonAuthenticationTokenResult result)
    {
        PlayFabPhotonConnector = GetPlayFabPhotonConnector(new(
            result.Request?.AuthenticationContext?.PlayFabId ?? "", result.PhotonCustomAuthenticationToken,
            PhotonGameVersion, AuthType: 0, AutomaticallySyncScene: true));
    }

    private void GiveUp()
    {
        BroadcastGameEvent(new DestroySceneLoader(null));
        Dispose();
    }
}
