namespace Skirmora.Game;

/// <summary>Opens the line to the rooms when the player enters a match, unless it is still open.</summary>
public sealed class GameSessionPlayFabPhotonIntegration : AbstractGameSessionChildComponent
{
    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<ConfirmActiveGameSessionEnter>(it => it.session == Session, _ => OnEnter());
        SubscribeGameEvent<GetPhotonAuthenticationTokenResult>(OnToken);
        SubscribeGameEvent<GetPhotonAuthenticationTokenError>(it => Session.GiveUp(it.Error switch
        {
            BackendErrorCode.OtherVersion => "Message.Match.Updated",
            BackendErrorCode.StrangeServer => "Message.Match.Strange",
            BackendErrorCode.TooManyRequests => "Login.Busy",
            _ => "Message.Match.Offline",
        }));
    }

    private void OnEnter()
    {
        if (OnlineService.Realtime.IsConnectedToMaster) Session.JoinOrCreateRoom();
        else _ = new PlayFabPhotonIntegration(AppSettings.I.photon.appID_Realtime);
    }

    private bool OnToken(GetPhotonAuthenticationTokenResult it)
    {
        if (GameSession.Instance != Session) return false; // the player has left meanwhile

        AppSettings.Photon settings = AppSettings.I.photon;
        OnlineService.Realtime.Settings.ApplicationID = settings.appID_Realtime;
        OnlineService.Realtime.Settings.ChatApplicationID = settings.appID_Chat;
        new PlayFabIntegratedPhotonConnectRequest(
            it.Request?.AuthenticationContext?.PlayFabId ?? "", it.PhotonCustomAuthenticationToken, settings.gameVersion,
            AuthType: 0, AutomaticallySyncScene: true).Connect();
        return true;
    }

    /// <summary>Asks for the token, and is done.</summary>
    private sealed class PlayFabPhotonIntegration(string applicationID)
        : AbstractPlayFabPhotonIntegration(applicationID, autoInitialize: true, autoDispose: true);
}

// What the realtime client tells, and what it means for the session.

public sealed class GameSessionPhotonConnectionCallbacks : AbstractGameSessionChildComponent, IConnectionCallbacks
{
    public void OnConnectedToMaster() => Session.JoinOrCreateRoom();

    public void OnOthersApart() => Session.TellOfOthers();

    public void OnDisconnected(DisconnectCause cause)
    {
        if (cause == DisconnectCause.ByClient) Session.Dispose();
        else if (cause == DisconnectCause.NoAnswer) Session.GiveUp("Message.Match.NoRooms"); // though the accounts have just answered
        else Session.GiveUp(Session.IsSceneLoaded ? "Message.Match.Lost" : "Message.Match.Offline");
    }
}

public sealed class GameSessionPhotonLobbyCallbacks : AbstractGameSessionChildComponent, ILobbyCallbacks
{
    public void OnJoinedLobby() => Session.JoinOrCreateRoom();
    public void OnLeftLobby() => Session.Dispose();
}

public sealed class GameSessionPhotonMatchmakingCallbacks : AbstractGameSessionChildComponent, IMatchmakingCallbacks
{
    public void OnJoinedRoom()
    {
        Debug.Log(nameof(OnJoinedRoom));
        Session.SubscribeGameMechanics();
        Session.LoadGameScene();
    }

    public void OnJoinRandomFailed(short code, string message)
    {
        Debug.Log($"{nameof(OnJoinRandomFailed)}: {message}");
        Session.JoinRoom();
    }

    public void OnCreatedRoom() => Debug.Log(nameof(OnCreatedRoom));

    public void OnCreateRoomFailed(short code, string message)
    {
        Debug.LogWarning($"{nameof(OnCreateRoomFailed)}: {message}");
        Session.GiveUp("Message.Match.ServerFull");
    }

    public void OnLeftRoom()
    {
        Debug.Log(nameof(OnLeftRoom));
        Session.Dispose();
    }
}

public sealed class GameSessionPhotonInRoomCallbacks : AbstractGameSessionChildComponent, IInRoomCallbacks, ISceneCallbacks
{
    private bool hasScene;

    public void OnPlayerEnteredRoom(Player player) => BroadcastGameEvent(new PhotonInRoomOnPlayerEnteredRoom(player));
    public void OnPlayerLeftRoom(Player player) => BroadcastGameEvent(new PhotonInRoomOnPlayerLeftRoom(player));

    /// <summary>A master may leave before he has chosen an arena.</summary>
    public void OnMasterClientSwitched(Player player)
    {
        if (!hasScene) Session.LoadGameScene();
    }

    /// <summary>Nobody leads a player anywhere else.</summary>
    public void OnSceneChanged(int buildIndex)
    {
        hasScene = true;
        if (SceneSettings.I.Find(it => it.BuildIndex == buildIndex) is null) Session.Dispose();
    }
}
