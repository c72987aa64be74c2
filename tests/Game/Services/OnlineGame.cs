using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game.Services;

/// <summary>A whole game without a window: logs in, gets its token, and goes where the others are.</summary>
public sealed class OnlineGame : IClientScript, IMatchmakingCallbacks
{
    private readonly List<string> heard = [];
    private readonly Template template = new("Walker", () => new GameObject(
        new WalkerView(), new Animator { Controller = moves }, new SharedFigure(), new Ear()));
    private GameObject? walker;

    public OnlineGame(string folder, Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms)
    {
        Profile.Use(folder);
        TestContent.Load();
        Assets.Open(typeof(OnlineGame));
        Log.Written += (line, trace, type) =>
        {
            if (type is LogType.Error or LogType.Exception) heard.Add(line + trace);
        };
        Scenes.Define("Arena", () => [new GameObject("Manager Game Photon",
            new Manager_GamePhoton { Network = OnlineService.Realtime.Scene.Find(1) }, new MatchCalls())]);

        OnlineService.Use(backend, rooms);
        OnlineService.Realtime.AddCallbackTarget(this);
        OnlineService.Realtime.Settings.ApplicationID = "app";
        DataHub.Initialize();
        Listen<SystemMessageRequest>(it => heard.Add(it.key));
        Listen<LoginResult>(_ => heard.Add("client logged in"));
        Listen<LoginWithCustomIDResult>(it => heard.Add($"logged in, {it.NewlyCreated}"));
        Listen<DirectedLoginResult>(it => heard.Add("directed login"));
        Listen<GetUserDataResult>(it => heard.Add("user data"));
        Listen<PurchaseItemError>(it => heard.Add($"{it.Error}, {it.CustomData}"));
        Listen<GetPhotonAuthenticationTokenResult>(it => _ = new PlayFabPhotonConnector(
            new(it.Request!.AuthenticationContext!.PlayFabId!, it.PhotonCustomAuthenticationToken, "1", 0, true), true, false));
        var starter = new Starter();
        new GameObject("Starter", starter).Enter().KeepAcrossScenes();
        starter.StartRoutine(PlayFabSession.LoginRoutine());
    }

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what)
    {
        switch (what)
        {
            case "heard": return string.Join("\n", heard);
            case "is logged in": return PlayFabSession.IsClientLoggedIn();
            case "is connected": return OnlineService.Realtime.IsConnectedToMaster;
            case "is ready": return OnlineService.Realtime.Scene.IsReady;
            case "buy": return GameEvent.Broadcast(new PurchaseItemRequest { CustomData = "hat" });
            case "connect": return new Integration();
            case "create": return OnlineService.Realtime.CreateRoom(new Dictionary<string, object?>());
            case "join": return OnlineService.Realtime.JoinRandomRoom(new Dictionary<string, object?>());
            case "spawn": return OnlineService.Create(template, default, Transform.Turned(90));
            case "run": return Walker!.Need<Ear>().Speed = 5;
            case "swing":
                Walker!.Need<Animator>().SetFloat("Pace", 2);
                Walker!.Need<Animator>().Play("Swing");
                return null;
            case "jump": return Walker!.transform.Position += new Vector3(0, 0, 50);
            case "where": return Walker?.transform.Position ?? default;
            case "state": return Walker?.Need<Animator>().GetState().Name ?? "";
            case "clip events": return Walker?.Need<Ear>().Heard ?? "";
            case "properties": return TryProperties();
            default: throw new ArgumentException(what);
        }
    }

    private static readonly AnimatorController moves = Assets.Define<AnimatorController>("WalkerMoves", it =>
    {
        AnimatorState idle = it.State("Idle");
        it.State("Swing", new AnimatorClip(1).At<Ear>(0.2f, ear => ear.Heard += "one ").At<Ear>(0.8f, ear => ear.Heard += "two "),
            factor: it.Float("Pace", 1)).Then(idle);
    });

    private GameObject? Walker => walker ??= Scenes.Find<Ear>()?.gameObject;

    void IMatchmakingCallbacks.OnCreatedRoom() => OnlineService.Realtime.Scene.LoadScene(Scenes.IndexOf("Arena"));

    /// <summary>Reads and writes them in every way, and tells what went wrong.</summary>
    private static string TryProperties()
    {
        Player me = OnlineService.Realtime.LocalPlayer;
        Player? other = OnlineService.Realtime.CurrentRoom?.Players.Values.FirstOrDefault(it => !it.IsLocal);
        return string.Join('\n', new Func<object?>[]
        {
            () => { PhotonPlayerUtility.SetProperty("Character", Character.zBiter); return PhotonPlayerUtility.GetProperty("Character", Character.none); },
            () => { me.SetProperties(new Dictionary<string, object?> { ["n"] = (int)Character.zBiter }); return PhotonPlayerUtility.GetProperty("n", Character.none); },
            () => PhotonPlayerUtility.GetProperty("n", false),
            () => PhotonPlayerUtility.GetProperty("missing", 7),
            () => { PhotonPlayerUtility.SetProperty("none", null); return PhotonPlayerUtility.GetProperty("none", "text") ?? "null"; },
            () => { PhotonPlayerUtility.SetProperty(other, "n", 1); return "written"; },
            () => { PhotonRoomUtility.SetProperty("m", "x"); return PhotonRoomUtility.GetProperty("m", ""); },
        }.Select(it =>
        {
            try { return $"{it()}"; }
            catch (Exception error) { return $"{error.GetType().Name}: {error.Message}"; }
        }));
    }

    private void Listen<TEvent>(Action<TEvent> hear) => GameEvent.Subscribe<TEvent>(this, it =>
    {
        hear(it);
        return true;
    });

    private sealed class Starter : Component;

    private sealed class WalkerView : ObjectPhotonView;

    private sealed class Ear : Component
    {
        public string Heard { get; set; } = "";

        public float Speed { get; set; }

        protected override void OnFrame() => transform.Position += new Vector3(Speed * Time.Delta, 0, 0);
    }

    private sealed class Integration() : AbstractPlayFabPhotonIntegration("app", autoInitialize: true, autoDispose: true);
}
