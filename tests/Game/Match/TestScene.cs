using Skirmora.Online;

namespace Skirmora.Tests.Game.Match;

/// <summary>
/// An arena of 40 by 40 metres, made of real parts, in a room of its own on a server inside this process. A test brings in
/// whom it needs, holds the player's keys, and lets time pass. Whatever goes to the log as an error fails it.
/// </summary>
public sealed class TestScene : ISceneCallbacks
{
    private const float Size = 40;
    private const int RoomManager = 1;

    private static TestScene? current;

    private readonly Rooms rooms = new(static (_, _, _) => true);
    private readonly RealtimeClient client;
    private readonly HashSet<string> held = [];
    private readonly List<string> errors = [];
    private readonly List<GameEventSubscription> listeners = [];

    /// <param name="player">Whom the player has chosen; the game's default when missing.</param>
    public TestScene(CharacterData? player = null)
    {
        current?.Close();
        current = this;
        Log.Written += Hear;
        Loop.Incoming += Receive;
        Loop.Outgoing += Send;

        DataHub.Dispose();
        Preferences.DeleteAll();
        DataHub.Initialize();
        if (player is not null) Select(player);

        client = new(new Dialect([], MatchCalls.Kinds), rooms.Connect, error => Log.Exception(error, null));
        client.AddCallbackTarget(this);
        client.LocalPlayer.Nickname = "Tester";
        client.Authentication = new();
        client.Authentication.AddParameter("username", "tester");
        Enter();
        Build();
    }

    /// <summary>All errors so far. Clear them where they are what the test expects.</summary>
    public List<string> Errors => errors;

    /// <summary>The local player's character.</summary>
    public CharacterControl Spawn(CharacterData who, Vector3 at = default, float yaw = 0) =>
        Create(who.rendering.playModel, at, yaw, isOfRoom: false).Need<CharacterControl>();

    /// <summary>A pseudo player, or a creep where the character is one.</summary>
    public CharacterControl SpawnBot(CharacterData who, Vector3 at = default, float yaw = 0) =>
        Create(who.rendering.playModel, at, yaw).Need<CharacterControl>();

    /// <summary>Something that belongs to the room, such as an item bundle.</summary>
    public GameObject Create(Template template, Vector3 at = default, float yaw = 0, bool isOfRoom = true)
    {
        NetworkObject it = client.Scene.Create(template.Name, at, Transform.Turned(yaw), isOfRoom)!;
        return Scenes.FindAll<ObjectPhotonView>().Find(view => view.Network == it)!.gameObject;
    }

    /// <summary>A wall that nobody sees or walks through.</summary>
    public GameObject Wall(Vector3 at, Vector3 size)
    {
        GameObject wall = new GameObject("Wall", new BoxCollider { size = size }) { Layer = (int)Layer.Obstacle };
        wall.transform.Position = at;
        wall.Enter();
        Navigation.Build(Layer.Floor.ToLayerMask(), Layer.Obstacle.ToLayerMask());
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
        if (errors.Count > 0) throw new InvalidOperationException(string.Join('\n', errors));
    }

    /// <summary>Lets a single frame pass.</summary>
    public void Step() => Step(1 / 60f);

    public void Listen<TEvent>(Action<TEvent> listener, long order = 0) =>
        listeners.Add(GameEvent.Subscribe<TEvent>(this, it =>
        {
            listener(it);
            return true;
        }, order: order));

    void ISceneCallbacks.OnSceneChanged(int buildIndex) => client.Scene.ReportReady();

    void ISceneCallbacks.OnObjectCreated(NetworkObject it, Vector3 position, Quaternion rotation) =>
        Assets.Load<Template>(it.Template!)!.Instantiate(copy =>
        {
            copy.transform.Place(position, rotation);
            copy.Need<ObjectPhotonView>().Network = it;
        });

    void ISceneCallbacks.OnObjectDestroyed(NetworkObject it) =>
        Scenes.FindAll<ObjectPhotonView>().Find(view => view.Network == it)?.gameObject.Destroy();

    void ISceneCallbacks.OnRemoteCall(NetworkObject target, string name, object?[] arguments) =>
        MatchCalls.Receive(name, arguments);

    private static void Select(CharacterData player)
    {
        CharacterInstance it = DataHub.Characters.Get(player);
        it.RequestUnlock();
        it.RequestSelect();
    }

    private void Enter()
    {
        client.ConnectUsingSettings();
        Until(() => client.IsConnectedToMaster);
        client.CreateRoom(new Dictionary<string, object?>());
        Until(() => client.IsInRoom);
        client.Scene.LoadScene(0);
        Until(() => client.Scene.IsReady);
    }

    private void Build()
    {
        var floor = new GameObject("Floor", new BoxCollider { size = new(Size, 1, Size), center = new(0, -0.5f, 0) })
        {
            Layer = (int)Layer.Floor,
        };
        floor.Enter();
        Wall(new(0, 1, Size / 2), new(Size, 2, 1));
        Wall(new(0, 1, -Size / 2), new(Size, 2, 1));
        Wall(new(Size / 2, 1, 0), new(1, 2, Size));
        Wall(new(-Size / 2, 1, 0), new(1, 2, Size));

        _ = Manager_Game.I;
        new GameObject("Manager Game Photon",
            new Manager_GamePhoton { Network = client.Scene.Find(RoomManager) }, new MatchCalls()).Enter();
    }

    private void Close()
    {
        foreach (string action in held) Release(action);
        foreach (GameObject it in Scenes.Roots) it.Destroy();
        Loop.Frame(0);
        foreach (GameEventSubscription it in listeners) it.Unsubscribe();
        Log.Written -= Hear;
        Loop.Incoming -= Receive;
        Loop.Outgoing -= Send;
    }

    private static void Until(Func<bool> condition)
    {
        for (int frames = 0; !condition(); frames++)
        {
            if (frames > 100) throw new TimeoutException("The server doesn't answer.");
            Loop.Step(1 / 60f);
        }
    }

    private void Receive()
    {
        rooms.Advance(Time.UnscaledDelta);
        client.Receive(Time.UnscaledDelta);
    }

    private void Send() => client.Send();

    private void Hear(string message, string trace, LogType type)
    {
        if (type is LogType.Error or LogType.Exception or LogType.Assert) errors.Add(message + trace);
    }
}
