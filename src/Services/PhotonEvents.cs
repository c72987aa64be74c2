using Skirmora.Services;

namespace Quillmark.SimplePhoton;

/// <summary>How a connection comes about, for those who listen to the bus only.</summary>
public readonly record struct PhotonConnectedToMaster;
public readonly record struct PhotonJoinedLobby;
public readonly record struct PhotonCreateRoomFailed;
public readonly record struct PhotonJoinRandomFailed;
public readonly record struct PhotonJoinedRoomSuccess;

/// <summary>Hears the realtime client from <c>Initialize</c> to <c>Dispose</c> and tells the bus.</summary>
public abstract class AbstractPhotonAnnouncer<TAnnouncer> : AbstractGameEventSequencer<TAnnouncer>
    where TAnnouncer : AbstractPhotonAnnouncer<TAnnouncer>
{
    protected override void SubscribeGameEvents() => OnlineService.Realtime.AddCallbackTarget(this);

    protected override void UnsubscribeGameEvents()
    {
        base.UnsubscribeGameEvents();
        OnlineService.Realtime.RemoveCallbackTarget(this);
    }
}

public class PhotonConnection : AbstractPhotonAnnouncer<PhotonConnection>, IConnectionCallbacks
{
    public virtual void OnConnected() { }

    public virtual void OnConnectedToMaster() => BroadcastGameEvent<PhotonConnectedToMaster>();

    public virtual void OnDisconnected(DisconnectCause cause) { }

    public virtual void OnCustomAuthenticationResponse(IReadOnlyDictionary<string, object?> data) { }

    public virtual void OnCustomAuthenticationFailed(string message) { }
}

public class PhotonLobby : AbstractPhotonAnnouncer<PhotonLobby>, ILobbyCallbacks
{
    public void OnJoinedLobby() => BroadcastGameEvent<PhotonJoinedLobby>();
}

public class PhotonMatchmaking : AbstractPhotonAnnouncer<PhotonMatchmaking>, IMatchmakingCallbacks
{
    public void OnCreateRoomFailed(short code, string message) => BroadcastGameEvent<PhotonCreateRoomFailed>();

    public virtual void OnJoinRandomFailed(short code, string message) => BroadcastGameEvent<PhotonJoinRandomFailed>();

    public virtual void OnJoinedRoom() => BroadcastGameEvent<PhotonJoinedRoomSuccess>();
}
