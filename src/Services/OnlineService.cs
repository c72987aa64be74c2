namespace Skirmora.Services;

/// <summary>
/// The player's lines to accounts and rooms: on the server that SKIRMORA_SERVER names, or else on one inside this
/// program. They open when they are first used, and live on the engine's clock.
/// </summary>
public static class OnlineService
{
    private const string ServerKey = "Server ";

    private static (BackendClient backend, RealtimeClient realtime, SceneSync scene)? lines;
    private static double lastFrame;

    /// <summary>What the game has to say in a room. It sets this before anybody goes online.</summary>
    public static RoomLanguage Language { get; set; } = new(() => [], [], (_, _) => { });

    /// <summary>The server that SKIRMORA_SERVER names, if any.</summary>
    /// <exception cref="UriFormatException">It names none.</exception>
    public static Uri? Server =>
        Environment.GetEnvironmentVariable("SKIRMORA_SERVER") is { Length: > 0 } address ? ServerAddress.Parse(address) : null;

    public static BackendClient Backend => (lines ?? Open()).backend;

    public static RealtimeClient Realtime => (lines ?? Open()).realtime;

    /// <summary>
    /// What the game keeps under this key tells a server that it knows from a strange one. Whoever begins anew still needs that.
    /// </summary>
    public static bool IsKeyOfServer(string preference) => preference.StartsWith(ServerKey, StringComparison.Ordinal);

    /// <summary>Creates an object for everybody in the room. One of the room outlives its creator's stay.</summary>
    /// <returns>Null where this client may not.</returns>
    public static GameObject? Create(
        Template template, Vector3 position, Quaternion rotation, bool isOfRoom = false, string name = "") =>
        (lines ?? Open()).scene.Find(Realtime.Scene.Create(template.Name, position, rotation, isOfRoom, name));

    /// <summary>
    /// Uses a server that somebody else runs, such as a test with several players. Only before the first use.
    /// </summary>
    public static void Use(Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms)
    {
        if (lines is not null) throw new InvalidOperationException("The game is online already.");
        Connect(backend, rooms);
    }

    private static (BackendClient backend, RealtimeClient realtime, SceneSync scene) Open()
    {
        if (Server is { } server)
        {
            var accounts = new HttpBackend(server, Remembered(server));
            return Connect(accounts.Send, () => new UdpLink(
                accounts.RoomsHost, accounts.RoomsPort, accounts.IsSealed ? Realtime.Authentication?.Token : null,
                others: accounts.OtherHosts));
        }

        Backend backend = OpenAccounts();
        var rooms = new Rooms((application, player, token) => backend.SpendToken(application, player, token), line => Log.Info(line));
        Loop.Incoming += () =>
        {
            // Nobody else plays here, so no round has to run out while this machine sleeps.
            lastFrame = Math.Max(lastFrame, Time.SinceStart - Time.LongestFrame);
            rooms.Advance(Time.SinceStart - lastFrame);
        };
        Application.Quitting += () => backend.Dispose();
        return Connect(call => Task.FromResult(Answer(call)), rooms.Connect);

        BackendReply Answer(BackendCall call)
        {
            BackendReply reply = backend.Answer(call);
            if (reply.Status != 503 || !call.Operation.StartsWith("LoginWith")) return reply;

            backend.Dispose(); // the disk is full by now
            backend = new(":memory:");
            return backend.Answer(call);
        }
    }

    /// <summary>Without a file that can be written, the player is somebody new each time, and plays.</summary>
    private static Backend OpenAccounts()
    {
        string path = Path.Combine(Application.DataPath, "accounts.db");
        for (int tries = 0; tries < 2 && Profile.CanSave && Profile.HasRoom; tries++)
            try { return new(path); }
            catch (IOException error)
            {
                Log.Error(error.Message);
                foreach (string file in new[] { path, $"{path}-wal", $"{path}-shm" }) Profile.PutAside(file);
            }
        return new(":memory:");
    }

    /// <summary>SKIRMORA_TRUST=new forgets the server's key, for a host who had to set his server up anew.</summary>
    private static KnownServer Remembered(Uri server)
    {
        string key = $"{ServerKey}{server.Authority}";
        bool isAnew = Environment.GetEnvironmentVariable("SKIRMORA_TRUST") == "new";
        return new(isAnew ? "" : Preferences.GetString(key), it => MainThread.Post(() => Preferences.SetString(key, it)));
    }

    private static (BackendClient, RealtimeClient, SceneSync) Connect(
        Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms)
    {
        var realtime = new RealtimeClient(Language.ToDialect(), rooms, error => Log.Exception(error, nameof(OnlineService)));
        var scene = new SceneSync(realtime);
        realtime.AddCallbackTarget(scene);
        (lines, lastFrame) = ((new BackendClient(backend), realtime, scene), Time.SinceStart);
        AbstractPlayFabAPIRouter.SetTitleID(PlayFabSession.Settings.TitleID);
        AbstractPlayFabAPIRouter.SetApiCompression();
        Backend.Renewed += PlayFabClient_CredentialAPI.Keep;

        Loop.Incoming += Receive;
        Loop.Outgoing += realtime.Send;
        Application.Quitting += () =>
        {
            realtime.Disconnect();
            realtime.Receive(0); // the others need not wait until they miss us
        };
        return lines.Value;
    }

    private static void Receive()
    {
        Backend.Receive();
        Realtime.Receive(Time.SinceStart - lastFrame);
        lastFrame = Time.SinceStart;
    }
}

/// <summary>What the players of a room tell each other.</summary>
/// <param name="Names">All have the same content, so its names can travel as numbers.</param>
/// <param name="Receive">Hears a call by its name and arguments.</param>
public sealed record RoomLanguage(Func<IEnumerable<string>> Names, RemoteCall[] Calls, Action<string, object?[]> Receive)
{
    /// <summary>A player's character, and for a while the one that has just died.</summary>
    public int ObjectsPerPlayer { get; init; } = 2;

    /// <summary>Builds with other rules speak another one.</summary>
    public Dialect ToDialect() => new(ObjectsPerPlayer, [.. Names(), Application.Build], Calls);
}
