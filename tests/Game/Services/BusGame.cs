using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

/// <summary>A game whose session knows the rooms from the bus only.</summary>
public sealed class BusGame : IClientScript
{
    private readonly PhotonConnection connection = new();
    private readonly PhotonLobby lobby = new();
    private readonly Matchmaking matchmaking = new();
    private readonly BusSession session = new();

    public BusGame(string folder, Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms)
    {
        Profile.Use(folder);
        TestContent.Load();
        OnlineService.Use(backend, rooms);
        connection.Initialize();
        lobby.Initialize();
        matchmaking.Initialize();
        new GameObject("Session", session).Enter();
        new GameEventSubscriptions().Add<DirectedLoginResult>(it => new Integration());
        PlayFabSession.Login();
    }

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what)
    {
        switch (what)
        {
            case "heard": return string.Join(' ', session.Heard);
            case "is there": return session.gameObject.Exists();
            case "connector listens": return GameEvent.Broadcast(new PlayFabIntegratedPhotonConnectResult());
            case "matchmaking listens": return GameEvent.Broadcast(new Question());
            case "dispose of matchmaking": matchmaking.Dispose(); break;
            case "leave": OnlineService.Realtime.LeaveRoom(); break;
            case "join another": OnlineService.Realtime.JoinRandomRoom(new PropertyTable { ["m"] = "another" }); break;
            case "be refused": GameEvent.Broadcast(new GetPhotonAuthenticationTokenError()); break;
            default: throw new ArgumentException(what);
        }
        return null;
    }

    private readonly record struct Question;

    private sealed class Matchmaking : PhotonMatchmaking
    {
        protected override void SubscribeGameEvents()
        {
            base.SubscribeGameEvents();
            SubscribeGameEvent<Question>(_ => true);
        }
    }

    private sealed class Integration() : AbstractPlayFabPhotonIntegration("", autoInitialize: true, autoDispose: true);

    private sealed class BusSession : AbstractPhotonGameSession<BusSession>
    {
        public List<string> Heard { get; } = [];

        protected override string PhotonGameVersion => "1";

        protected override PlayFabPhotonConnector GetPlayFabPhotonConnector(PlayFabIntegratedPhotonConnectRequest request) =>
            new(request, autoInitialize: true, autoDispose: false);

        protected override bool OnPhotonConnectedToMaster(PhotonConnectedToMaster it)
        {
            OnlineService.Realtime.JoinLobby();
            return Hear("master");
        }

        protected override bool OnPhotonJoinedLobby(PhotonJoinedLobby it)
        {
            OnlineService.Realtime.CreateRoom(new PropertyTable());
            return Hear("lobby");
        }

        protected override bool OnPhotonJoinRandomFailed(PhotonJoinRandomFailed it) => Hear("none");
        protected override bool OnPhotonJoinedRoomSuccess(PhotonJoinedRoomSuccess it) => Hear("room");
        protected override bool OnPhotonCreateRoomFailed(PhotonCreateRoomFailed it) => Hear("full");

        private bool Hear(string what)
        {
            Heard.Add(what);
            return true;
        }
    }
}
