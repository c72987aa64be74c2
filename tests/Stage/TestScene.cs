using Skirmora.Online;

namespace Skirmora.Tests.Stage;

/// <summary>
/// An arena of 40 by 40 metres, made of real parts, in a room of its own on a server inside this process. A test brings in
/// whom it needs, holds the player's keys, and lets time pass. Whatever goes to the log as an error fails it. Others who are
/// on the same server play along.
/// </summary>
public sealed class TestScene
{
    private const float Size = 40;

    private static readonly Scene arena = Scenes.Define("Test Arena", Build);
    private static TestScene? current;

    private readonly HashSet<string> held = [];
    private readonly GameEventSubscriptions listeners = new();

    private static bool isOnline;
    private static string player = "";

    /// <param name="hero">Whom the player has chosen; the game's default when missing.</param>
    public TestScene(CharacterData? hero = null)
    {
        Leave();
        current = this;
        Log.Written += Hear;

        DataHub.Dispose();
        Preferences.DeleteAll();
        DataHub.Initialize();
        if (hero is not null) Select((CharacterData)hero);
        Enter();
        _ = SOUND.I;
    }

    /// <summary>All errors so far. Clear them where they are what the test expects.</summary>
    public List<string> Errors { get; } = [];

    /// <summary>Time passes on the server with this client's frames. With several clients, one of them is enough.</summary>
    public static bool DrivesServer { get; set; } = true;

    private static RealtimeClient Client => OnlineService.Realtime;

    /// <summary>Lets everybody in.</summary>
    public static Rooms NewServer() => new(static (_, _, _) => true);

    /// <summary>For matches with several clients: all of them join the same server, before their first scene.</summary>
    public static void Join(Func<Link> connect, Action<double> advance, string player)
    {
        isOnline = true;
        OnlineService.Language = OnlineService.Language with { ObjectsPerPlayer = 100 }; // a test may be several people at once
        var backend = new Backend(":memory:");
        OnlineService.Use(call => Task.FromResult(backend.Answer(call)), connect);
        Loop.Incoming += () =>
        {
            if (DrivesServer) advance(Time.UnscaledDelta);
        };
        TestScene.player = player;
    }

    /// <summary>Ends the last test's scene.</summary>
    public static void Leave()
    {
        if (!isOnline)
        {
            Rooms server = NewServer();
            Join(server.Connect, server.Advance, "tester");
        }
        current?.Close();
        current = null;
    }

    /// <summary>The local player's character.</summary>
    public CharacterControl Spawn(CharacterData who, Vector3 at = default, float yaw = 0) =>
        Create(who.rendering.playModel, at, yaw, isOfRoom: false).Need<CharacterControl>();

    /// <summary>A pseudo player, or a creep where the character is one.</summary>
    public CharacterControl SpawnBot(CharacterData who, Vector3 at = default, float yaw = 0) =>
        ProjectUtilities.SceneObject.InstantiateCharacter(who, at, Transform.Turned(yaw))!;

    /// <summary>Something that all players see, such as an item bundle.</summary>
    public GameObject Create(Template template, Vector3 at = default, float yaw = 0, bool isOfRoom = true) =>
        OnlineService.Create(template, at, Transform.Turned(yaw), isOfRoom)!;

    /// <summary>An obstacle that nobody sees, shoots or walks through.</summary>
    public GameObject Wall(Vector3 at, Vector3 size)
    {
        GameObject wall = Block("Wall", Layer.Obstacle, at, size).Enter();
        GameSceneFloor.BuildNavigation();
        return wall;
    }

    /// <summary>Keeps a named action at a value, as a key that stays down does.</summary>
    public void Hold(string action, float value = 1)
    {
        held.Add(action);
        Input.Player.Hold(action, value);
    }

    public void Release(string action) => Input.Player.Hold(action, 0);

    public void Step(float seconds)
    {
        Loop.Step(seconds);
        if (Errors.Count > 0) throw new InvalidOperationException(string.Join('\n', Errors));
    }

    /// <summary>Lets a single frame pass.</summary>
    public void Step() => Step(1 / 60f);

    /// <summary>Hears an event until the test is over.</summary>
    public void Listen<TEvent>(Action<TEvent> listener, long order = 0) =>
        listeners.Add(listener, order: order);

    private static IEnumerable<GameObject> Build()
    {
        const float Edge = Size / 2;
        GameObject floor = Block("Floor", Layer.Floor, new(0, -0.5f, 0), new(Size, 1, Size));
        floor.Add(new GameSceneFloor { boxes = [floor.Add(new BoxCollider { size = new(Size, 1, Size), Enabled = false })] });
        yield return floor;
        yield return Block("North", Layer.Obstacle, new(0, 1, Edge), new(Size, 2, 1));
        yield return Block("South", Layer.Obstacle, new(0, 1, -Edge), new(Size, 2, 1));
        yield return Block("West", Layer.Obstacle, new(Edge, 1, 0), new(1, 2, Size));
        yield return Block("East", Layer.Obstacle, new(-Edge, 1, 0), new(1, 2, Size));
        yield return new("Manager Game", new Manager_Game());
        yield return new("Manager Game Photon", new Manager_GamePhoton { Network = Client.Scene.Find(1) }, new MatchCalls());
    }

    private static GameObject Block(string name, Layer layer, Vector3 at, Vector3 size)
    {
        var it = new GameObject(name, new BoxCollider { size = size }) { Layer = (int)layer };
        it.transform.Position = at;
        return it;
    }

    private static void Select(CharacterData player)
    {
        CharacterInstance it = DataHub.Characters.Get(player);
        it.RequestUnlock();
        it.RequestSelect();
    }

    private static void Enter()
    {
        Client.LocalPlayer.Nickname = player; // other tests may have logged in as somebody else
        Client.Authentication = new();
        Client.Authentication.AddParameter("username", player);
        Client.ConnectUsingSettings();
        Until(() => Client.IsConnectedToMaster);
        Client.JoinRandomRoom(new Dictionary<string, object?>());
        Until(() => Client.IsInRoom || Client.IsConnectedToMaster);
        if (!Client.IsInRoom) Client.CreateRoom(new Dictionary<string, object?>());
        Until(() => Client.IsInRoom);
        Client.Scene.LoadScene(arena.BuildIndex);
        Until(() => Client.Scene.IsReady);
        GameSceneFloor.BuildNavigation();
    }

    private static void Until(Func<bool> condition)
    {
        for (int frames = 0; !condition(); frames++)
        {
            if (frames > 600) throw new TimeoutException("The server doesn't answer.");
            Loop.Step(1 / 60f);
        }
    }

    private void Close()
    {
        foreach (string action in held) Release(action);
        foreach (GameObject it in Scenes.Roots) it.Destroy();
        Client.LeaveRoom();
        Until(() => Client.IsConnectedToMaster);
        listeners.Drop();
        Log.Written -= Hear;
    }

    private void Hear(string message, string trace, LogType type)
    {
        if (type is LogType.Error or LogType.Exception or LogType.Assert) Errors.Add(message + trace);
    }
}
