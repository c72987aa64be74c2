using System.Reflection;
using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

/// <summary>A whole game without a window: logs in, gets its token, and goes where the others are.</summary>
public sealed class OnlineGame : IClientScript, IMatchmakingCallbacks
{
    private static readonly AnimatorController moves = Assets.Define<AnimatorController>("WalkerMoves", it =>
    {
        AnimatorClip clip = new AnimatorClip(1)
            .At<Ear>(0.2f, ear => ear.Heard += "one ")
            .At<Ear>(0.8f, ear => ear.Heard += "two ");
        AnimatorState idle = it.State("Idle");
        it.State("Swing", clip, factor: it.Float("Pace", 1)).Then(idle);
    });

    private static readonly Template walker = new("Walker", () =>
        new GameObject(new WalkerView(), new Animator { Controller = moves }, new SharedFigure(), new Ear()));

    private readonly List<string> heard = [];

    /// <summary>How many there were to each kind of request.</summary>
    private readonly Dictionary<string, int> answers = [];

    public OnlineGame(string folder, Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms)
        : this(folder, backend, rooms, isAlone: false) { }

    /// <param name="isAlone">Leaves the game to the server inside it.</param>
    public OnlineGame(string folder, Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms, bool isAlone)
    {
        Profile.Use(folder);
        TestContent.Load();
        Assets.Open(typeof(OnlineGame));
        Log.Written += (line, trace, type) =>
        {
            if (type is LogType.Error or LogType.Exception) heard.Add(line + trace);
        };
        Scenes.Define("Arena", () =>
        [
            new GameObject("Floor", new BoxCollider { size = new(40, 1, 40), center = new(0, -0.5f, 0) })
            {
                Layer = (int)Layer.Floor,
            },
            new GameObject("Manager Game Photon",
                new Manager_GamePhoton { Network = OnlineService.Realtime.Scene.Find(1) }, new MatchCalls()),
        ]);
        Scenes.Loaded += (_, _) => GameSceneFloor.BuildNavigation();

        if (!isAlone) OnlineService.Use(backend, rooms);
        OnlineService.Realtime.AddCallbackTarget(this);
        DataHub.Initialize();
        _ = Manager_Game.I;
        Listen<SystemMessageRequest>(it => heard.Add(it.key));
        Listen<LoginResult>(it => heard.Add("client logged in"));
        Listen<LoginWithCustomIDResult>(it => heard.Add($"logged in, new: {it.NewlyCreated}"));
        Listen<DirectedLoginResult>(it => heard.Add("directed login"));
        Listen<GetUserDataResult>(it => heard.Add("user data"));
        Listen<string>(it => heard.Add($"wish: {it}"));
        Listen<WishError>(it => heard.Add($"no wish: {it.Error}"));
        Listen<PurchaseItemError>(it => heard.Add($"{it.Error}, {it.CustomData}"));
        Listen<GetPhotonAuthenticationTokenResult>(it => _ = new PlayFabPhotonConnector(
            new(it.Request!.AuthenticationContext!.PlayFabId!, it.PhotonCustomAuthenticationToken, "1", 0, true),
            autoInitialize: true, autoDispose: false));

        var starter = new Starter();
        new GameObject("Starter", starter).Enter().KeepAcrossScenes();
        starter.StartRoutine(PlayFabSession.LoginRoutine());
    }

    private static Component? Walker => Scenes.Find<Ear>();

    private static CharacterControl? Slugger => Scenes.Find<CharacterControl>();

    public void Step(float seconds) => Loop.Step(seconds);

    public object? Ask(string what) => what switch
    {
        "heard" => string.Join('\n', heard),
        "is logged in" => PlayFabSession.IsClientLoggedIn(),
        "is connected" => OnlineService.Realtime.IsConnectedToMaster,
        "is ready" => OnlineService.Realtime.Scene.IsReady,
        "buy" => GameEvent.Broadcast(new PurchaseItemRequest { CustomData = "hat" }),
        "link" => GameEvent.Broadcast(new LinkKongregateAccountRequest()),
        "run script" => PlayFabCloudScriptUtility.ExecuteRemoteScript<Wish, string, WishError>(new Wish()),
        "run script for a number" => PlayFabCloudScriptUtility.ExecuteRemoteScript<Wish, int, WishError>(new Wish()),
        "ask everything" => AskEverything(),
        "answers" => answers.Where(it => it.Value != 1).Select(it => it.Key).ToArray(),
        "forget objects" => GameEvent.Broadcast(new ForgetAllDataCredentialsRequest()),
        "forget all" => GameEvent.Broadcast(new ForgetAllClientCredentialsRequest()),
        "logins" => (PlayFabSession.IsClientLoggedIn(), PlayFabSession.IsEntityLoggedIn()),
        "connect" => new Integration(),
        "create" => OnlineService.Realtime.CreateRoom(new PropertyTable()),
        "join" => OnlineService.Realtime.JoinRandomRoom(new PropertyTable()),
        "close" => Close(),

        "spawn slugger" =>
            OnlineService.Create(TestCast.Slugger.rendering.playModel, new(1, 0, 2), Transform.Turned(90)),
        "run" => Slugger!.Components.Animator.Speed = 1,
        "hurt" => Slugger!.Health = 40,
        "slugger" => $"{Slugger?.Components.Animator.Animator.GetState().Name} {Slugger?.Health}",
        "where is slugger" => Slugger!.transform.Position,

        "spawn walker" => OnlineService.Create(walker, default, Quaternion.Identity, isOfRoom: true),
        "swing" => Swing(Walker!.gameObject.Need<Animator>()),
        "jump" => Walker!.transform.Position += new Vector3(0, 0, 30),
        "where is walker" => Walker!.transform.Position,
        "state" => Walker!.gameObject.Need<Animator>().GetState().Name,
        "clip events" => Walker!.gameObject.Need<Ear>().Heard,

        "properties" => string.Join('\n', tries.Select(Try)),
        _ => throw new ArgumentException(what),
    };

    void IMatchmakingCallbacks.OnCreatedRoom() => OnlineService.Realtime.Scene.LoadScene(Scenes.IndexOf("Arena"));

    /// <summary>One request of each kind.</summary>
    /// <returns>How many were heard, each by one.</returns>
    private int AskEverything()
    {
        MethodInfo ask = typeof(OnlineGame).GetMethod(nameof(Ask), BindingFlags.Instance | BindingFlags.NonPublic)!;
        Type[] all = typeof(PlayFabSession).Assembly.GetTypes();
        return all.Where(it => it.BaseType == typeof(AbstractPlayFabGenericError)).Count(error =>
        {
            string operation = error.Name[..^"Error".Length];
            Type request = all.Single(it => it.Name == $"{operation}Request");
            Type result = all.Single(it => it.Name == $"{operation.Replace("ReportDevice", "ReprtDevice")}Result");
            return ask.MakeGenericMethod(request, result, error).Invoke(this, [operation]) is 1;
        });
    }

    private int Ask<TRequest, TResult, TError>(string operation) where TRequest : new()
    {
        answers[operation] = 0;
        Listen<TResult>(_ => answers[operation]++);
        Listen<TError>(_ => answers[operation]++);
        return GameEvent.Broadcast(new TRequest());
    }

    private static object? Swing(Animator animator)
    {
        animator.SetFloat("Pace", 2);
        animator.Play("Swing");
        return null;
    }

    private static object? Close()
    {
        Application.Close();
        return null;
    }

    /// <summary>All ways to read and write properties; the last two are the master's.</summary>
    private static readonly Func<object?>[] tries =
    [
        () =>
        {
            PhotonPlayerUtility.SetProperty("Character", Character.zBiter);
            return PhotonPlayerUtility.GetProperty("Character", Character.none);
        },
        () =>
        {
            PhotonPlayerUtility.SetProperties(
                new PropertyTable { ["n"] = (int)Character.zBiter, ["none"] = null });
            return PhotonPlayerUtility.GetProperty("n", Character.none);
        },
        () => PhotonPlayerUtility.GetProperty("n", false),
        () => PhotonPlayerUtility.GetProperty("missing", 7),
        () => PhotonPlayerUtility.GetProperty("none", "text") ?? "null",
        () =>
        {
            Player other = OnlineService.Realtime.CurrentRoom!.Players.Values.First(it => !it.IsLocal);
            PhotonPlayerUtility.SetProperty(other, "n", 1);
            return "written";
        },
        () =>
        {
            PhotonRoomUtility.SetProperty("m", "x");
            return PhotonRoomUtility.GetProperty("m", "");
        },
    ];

    private static string Try(Func<object?> it)
    {
        try { return $"{it()}"; }
        catch (Exception error) { return $"{error.GetType().Name}: {error.Message}"; }
    }

    private static void Listen<TEvent>(Action<TEvent> hear) => new GameEventSubscriptions().Add(hear);

    private sealed class Starter : Component;

    private sealed class Wish : IPlayFabRequestWrapper
    {
        public string For { get; set; } = "a hat";
        public object? CustomData { get; set; }
        public Dictionary<string, string>? ExtraHeaders { get; set; }
    }

    private sealed class WishError : AbstractPlayFabGenericError;

    private sealed class WalkerView : ObjectPhotonView;

    private sealed class Ear : Component
    {
        public string Heard { get; set; } = "";
    }

    private sealed class Integration() : AbstractPlayFabPhotonIntegration("", autoInitialize: true, autoDispose: true);
}
