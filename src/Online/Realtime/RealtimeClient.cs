namespace Skirmora.Online;

/// <summary>
/// A player's way into the rooms. It lives on the caller's clock: <see cref="Receive"/> at the start of a frame
/// delivers what has arrived, <see cref="Send"/> at its end tells the others what has happened here.
/// </summary>
public sealed partial class RealtimeClient
{
    private const double PingInterval = 0.5;

    private readonly Func<Link> connect;
    private readonly Action<Exception> report;
    private readonly ServerClock clock = new();
    private readonly WireWriter scratch = new();
    private List<Action> answers = [];
    private object[] targets = [];
    private Link? link;
    private double now, heard, nextPing;
    private bool isCreating;

    /// <param name="connect">Opens the way to the server.</param>
    /// <param name="report">Hears of errors in callbacks and of senseless messages; neither stops the others.</param>
    public RealtimeClient(Dialect dialect, Func<Link> connect, Action<Exception> report)
    {
        (Dialect, this.connect, this.report) = (dialect, connect, report);
        Outbox.Names = scratch.Names = dialect;
        LocalPlayer = new Player(this);
        Scene = new SharedScene(this);
    }

    public Dialect Dialect { get; }

    public RealtimeSettings Settings { get; } = new();

    public AuthenticationValues? Authentication { get; set; }

    /// <summary>This client follows the master from scene to scene.</summary>
    public bool AutomaticallySyncScene { get; set; } = true;

    public ClientState State { get; private set; }

    public bool IsConnected => State is >= ClientState.ConnectedToMaster and < ClientState.Disconnecting;

    public bool IsConnectedToMaster => State is ClientState.ConnectedToMaster or ClientState.InLobby;

    public bool IsInLobby => State is ClientState.InLobby;

    public bool IsInRoom => State is ClientState.InRoom;

    /// <summary>Since this client connected, players have been there whom it can't meet: they play another version.</summary>
    public bool AreOthersApart { get; private set; }

    public Player LocalPlayer { get; }

    public Room? CurrentRoom { get; private set; }

    public SharedScene Scene { get; }

    /// <summary>The clock that all players of a room share, in seconds.</summary>
    public double ServerTime => clock.At(now);

    /// <summary>Milliseconds from a question to the server until its answer.</summary>
    public int RoundTripTime => (int)(clock.RoundTrip * 1000);

    /// <summary>Everybody on the server whom this client could meet, itself included, as of its last answer.</summary>
    public int CountOfPlayers { get; private set; }

    /// <summary>Where they play.</summary>
    public int CountOfRooms { get; private set; }

    /// <summary>Seconds since the server was last heard.</summary>
    public double Silence => IsConnected ? now - heard : 0;

    internal Outbox Outbox { get; } = new();

    /// <summary>The target hears all callbacks of which it implements the interface.</summary>
    public void AddCallbackTarget(object target) => targets = [.. targets, target];

    public void RemoveCallbackTarget(object target) => targets = [.. targets.Where(it => it != target)];

    /// <returns>False when there is a connection already.</returns>
    public bool ConnectUsingSettings()
    {
        if (State != ClientState.Disconnected) return false;
        State = ClientState.Connecting;
        Outbox.Clear();
        link = connect();
        link.Received = Receive;
        return true;
    }

    /// <summary>Always ends in <see cref="IConnectionCallbacks.OnDisconnected"/>.</summary>
    public void Disconnect() => End(DisconnectCause.ByClient);

    public void JoinLobby()
    {
        if (State == ClientState.ConnectedToMaster) State = ClientState.InLobby;
        Answer<ILobbyCallbacks>(it => it.OnJoinedLobby());
    }

    /// <summary>Always ends in <see cref="ILobbyCallbacks.OnLeftLobby"/>.</summary>
    public void LeaveLobby()
    {
        if (State == ClientState.InLobby) State = ClientState.ConnectedToMaster;
        Answer<ILobbyCallbacks>(it => it.OnLeftLobby());
    }

    /// <summary>Into any room that has these properties, this limit (0: any) and a place left.</summary>
    public bool JoinRandomRoom(IReadOnlyDictionary<string, object?> expected, int maxPlayers = 0) =>
        Ask(Message.JoinRandom, expected, maxPlayers);

    public bool CreateRoom(IReadOnlyDictionary<string, object?> properties, int maxPlayers = 0) =>
        Ask(Message.CreateRoom, properties, maxPlayers);

    /// <summary>
    /// Creates a room, unless somebody else has just created the same, or one that this client has asked for in vain: who look
    /// for each other at once shall meet.
    /// </summary>
    public bool JoinOrCreateRoom(IReadOnlyDictionary<string, object?> properties, int maxPlayers = 0) =>
        Ask(Message.JoinOrCreate, properties, maxPlayers);

    /// <summary>Always ends in <see cref="IMatchmakingCallbacks.OnLeftRoom"/>.</summary>
    public void LeaveRoom()
    {
        if (State is ClientState.Leaving) return;
        if (!IsConnected) { Answer<IMatchmakingCallbacks>(it => it.OnLeftRoom()); return; }
        Scene.TellRegisters();
        Outbox.Begin(Message.Leave);
        ForgetRoom();
        State = ClientState.Leaving;
    }

    /// <summary>Hands the room over. Only the master can.</summary>
    public bool SetMaster(Player next)
    {
        if (!IsInRoom || !LocalPlayer.IsMaster) return false;
        Scene.TellRegisters();
        Outbox.Begin(Message.Master).Count(next.ActorNumber);
        return true;
    }

    /// <summary>Delivers what has arrived, and answers to earlier calls.</summary>
    /// <param name="seconds">How far the caller's clock has moved since the last time.</param>
    public void Receive(double seconds)
    {
        now += seconds;
        if (answers.Count > 0)
        {
            (List<Action> due, answers) = (answers, []);
            foreach (Action answer in due) answer();
        }

        if (link is null) return;
        link.Poll();
        if (State == ClientState.Connecting && link.IsConnected) Introduce();
        if (link.IsClosed) End(State == ClientState.Connecting ? DisconnectCause.NoAnswer : DisconnectCause.ConnectionLost);

        for (int i = 0; i < CurrentRoom?.Players.Count; i++)
            CurrentRoom.Players.GetValueAtIndex(i).Playback.Advance(ServerTime, seconds);
    }

    /// <summary>Sends everything that waits.</summary>
    public void Send()
    {
        if (link is not { IsConnected: true } || State < ClientState.Authenticating) return;
        if (IsConnected && now >= nextPing)
        {
            nextPing = now + PingInterval;
            scratch.Clear();
            scratch.Byte((int)Message.Ping);
            scratch.Double(now);
            link.Send(scratch.Written, reliable: false);
        }
        Scene.Tell(link, now);
        Outbox.Send(link);
    }

    /// <summary>Sends the message when it could be written to its end.</summary>
    internal void Tell(Message message, Action<WireWriter> write)
    {
        scratch.Clear();
        write(scratch);
        Outbox.Begin(message).Raw(scratch.Written);
    }

    internal void Raise<T>(Action<T> call)
    {
        foreach (object target in targets)
            if (target is T listener)
                try { call(listener); }
                catch (Exception error) { report(error); }
    }

    internal void Run(Action call)
    {
        try { call(); }
        catch (Exception error) { report(error); }
    }

    private void Answer<T>(Action<T> call) => answers.Add(() => Raise(call));

    private bool Ask(Message message, IReadOnlyDictionary<string, object?> properties, int maxPlayers)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(maxPlayers, Limits.PlayersPerRoom); // a server would drop it without an answer
        if (!IsConnectedToMaster) return false;
        Tell(message, it =>
        {
            it.Count(maxPlayers);
            PropertyTable.Write(it, properties);
            it.Text(LocalPlayer.Nickname);
            PropertyTable.Write(it, LocalPlayer.Properties);
        });
        isCreating = message != Message.JoinRandom;
        State = ClientState.Joining;
        return true;
    }

    private void Introduce()
    {
        State = ClientState.Authenticating;
        WireWriter writer = Outbox.Begin(Message.Hello);
        writer.Names = null; // the server doesn't know them yet
        writer.Text(Settings.ApplicationID);
        writer.Text(Settings.GameVersion);
        writer.Text(Authentication?["username"] ?? "");
        writer.Text(Authentication?.Token ?? "");
        writer.Raw(Dialect.Encoded);
        writer.Names = Dialect;
        Raise<IConnectionCallbacks>(it => it.OnConnected());
    }

    private void End(DisconnectCause cause)
    {
        if (State == ClientState.Disconnecting) return;
        bool isLeaving = State == ClientState.Leaving;
        ForgetRoom();
        State = ClientState.Disconnecting;
        answers.Add(() =>
        {
            link?.Close();
            link = null;
            State = ClientState.Disconnected;
            (CountOfPlayers, CountOfRooms) = (0, 0);
            if (isLeaving) Raise<IMatchmakingCallbacks>(it => it.OnLeftRoom());
            Raise<IConnectionCallbacks>(it => it.OnDisconnected(cause));
        });
    }

    private void ForgetRoom()
    {
        Scene.Clear();
        CurrentRoom = null;
        LocalPlayer.ActorNumber = 0;
    }
}
