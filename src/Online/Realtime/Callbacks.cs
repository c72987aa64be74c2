using System.Numerics;

namespace Skirmora.Online;

// Whoever wants to hear from the realtime client implements some of these and registers with AddCallbackTarget. All are
// called on the thread that pumps the client, and never inside the call that caused them.

public enum DisconnectCause
{
    ByClient, AuthenticationFailed, ConnectionLost,

    /// <summary>There never was a connection.</summary>
    NoAnswer,
}

public interface IConnectionCallbacks
{
    void OnConnected() { }
    void OnConnectedToMaster() { }

    /// <summary>Since this client has connected, somebody has come whom it can't meet.</summary>
    void OnOthersApart() { }

    void OnDisconnected(DisconnectCause cause) { }
    void OnCustomAuthenticationResponse(IReadOnlyDictionary<string, object?> data) { }
    void OnCustomAuthenticationFailed(string message) { }
}

public interface ILobbyCallbacks
{
    void OnJoinedLobby() { }
    void OnLeftLobby() { }
}

public interface IMatchmakingCallbacks
{
    void OnCreatedRoom() { }
    void OnCreateRoomFailed(short code, string message) { }
    void OnJoinedRoom() { }
    void OnJoinRandomFailed(short code, string message) { }
    void OnLeftRoom() { }
}

public interface IInRoomCallbacks
{
    void OnPlayerEnteredRoom(Player player) { }
    void OnPlayerLeftRoom(Player player) { }
    void OnMasterClientSwitched(Player player) { }
    void OnPlayerPropertiesUpdate(Player player, IReadOnlyDictionary<string, object?> changes) { }
    void OnRoomPropertiesUpdate(IReadOnlyDictionary<string, object?> changes) { }
}

/// <summary>The game's side of the shared scene.</summary>
public interface ISceneCallbacks
{
    /// <summary>Load this scene, then call <see cref="SharedScene.ReportReady"/>.</summary>
    void OnSceneChanged(int buildIndex) { }

    /// <summary>Also for an object that this client creates: then inside the call.</summary>
    void OnObjectCreated(NetworkObject it, Vector3 position, Quaternion rotation) { }

    void OnObjectDestroyed(NetworkObject it) { }

    /// <summary>Also for a call that this client sends: then inside the send.</summary>
    void OnRemoteCall(NetworkObject target, string name, object?[] arguments) { }
}
