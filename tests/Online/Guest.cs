namespace Skirmora.Tests.Online;

/// <summary>A player without a game: writes down what it hears, and loads every scene at once.</summary>
public sealed class Guest :
    IConnectionCallbacks, ILobbyCallbacks, IMatchmakingCallbacks, IInRoomCallbacks, ISceneCallbacks
{
    public const int MostObjects = 5;

    public static readonly Dialect Words = new(MostObjects, ["arena", "Rook", "Idle", "Attack"],
        new("Hit", 0, ValueKind.Object, ValueKind.Int),
        new("Drop", RemoteCall.TheMaster, ValueKind.Text),
        new("Say", -1,
            ValueKind.Text, ValueKind.Float, ValueKind.Vector, ValueKind.Rotation, ValueKind.Texts, ValueKind.Numbers));

    private readonly Site site;
    private readonly string name;

    public Guest(Site site, string name, Dialect? words = null)
    {
        (this.site, this.name) = (site, name);
        Backend = new BackendClient(site.Backend);
        Client = new RealtimeClient(words ?? Words, () => site.Connect(Client!.Authentication?.Token), Errors.Add);
        Client.Settings.ApplicationID = "app";
        Client.LocalPlayer.Nickname = name;
        Client.AddCallbackTarget(this);
    }

    public BackendClient Backend { get; }

    public RealtimeClient Client { get; }

    public List<string> Heard { get; } = [];

    public List<Exception> Errors { get; } = [];

    /// <summary>Runs inside the next remote call that arrives.</summary>
    public Action<string, object?[]>? Called { get; set; }

    public string ID => Backend.Login!.PlayFabId!;

    /// <summary>Its program does nothing any more, but the network library in it still answers.</summary>
    public bool IsHanging { get; set; }

    public void Step(double seconds)
    {
        if (IsHanging) return;
        Backend.Receive();
        Client.Receive(seconds);
        Client.Send();
    }

    public LoginResult Login(bool create = true) =>
        Ask<LoginResult>(
            "LoginWithCustomID", new LoginRequest { CustomId = $"secret id of {name}", CreateAccount = create });

    public string GetToken()
    {
        var request = new RealtimeTokenRequest { PhotonApplicationId = "app" };
        return Ask<RealtimeTokenResult>("GetPhotonAuthenticationToken", request).PhotonCustomAuthenticationToken;
    }

    public void Connect(string token)
    {
        Client.Authentication = new AuthenticationValues();
        Client.Authentication.AddParameter("username", ID);
        Client.Authentication.AddParameter("token", token);
        Client.ConnectUsingSettings();
    }

    /// <summary>Waits for the answer of the backend; an error fails the test.</summary>
    public T Ask<T>(string operation, BackendRequest request) where T : BackendResult
    {
        T? answer = null;
        Backend.Call<T>(operation, request, it => answer = it, error => Assert.Fail(error.Report));
        Assert.That(answer, Is.Null, "no answer comes inside the call");
        site.Until(() => answer is not null);
        return answer!;
    }

    public NetworkObject? Find(NetworkObject other) => Client.Scene.Objects.FirstOrDefault(it => it.ID == other.ID);

    public override string ToString() =>
        $"{name} ({Client.State}) heard: {string.Join(", ", Heard.TakeLast(20))}; {Errors.FirstOrDefault()}";

    void IConnectionCallbacks.OnConnectedToMaster() => Heard.Add("connected");
    void IConnectionCallbacks.OnDisconnected(DisconnectCause cause) => Heard.Add($"disconnected: {cause}");
    void ILobbyCallbacks.OnLeftLobby() => Heard.Add("left lobby");
    void IMatchmakingCallbacks.OnCreatedRoom() => Heard.Add("created");
    void IMatchmakingCallbacks.OnJoinedRoom() => Heard.Add("joined");
    void IMatchmakingCallbacks.OnJoinRandomFailed(short code, string message) => Heard.Add("no room");
    void IMatchmakingCallbacks.OnLeftRoom() => Heard.Add("left room");
    void IInRoomCallbacks.OnPlayerEnteredRoom(Player player) => Heard.Add($"{player.Nickname} came");
    void IInRoomCallbacks.OnPlayerLeftRoom(Player player) => Heard.Add($"{player.Nickname} went");
    void IInRoomCallbacks.OnMasterClientSwitched(Player player) => Heard.Add($"{player.Nickname} leads");
    void ISceneCallbacks.OnSceneChanged(int buildIndex)
    {
        Heard.Add($"scene {buildIndex}");
        Client.Scene.ReportReady();
    }

    void ISceneCallbacks.OnObjectCreated(NetworkObject it, Vector3 position, Quaternion rotation) =>
        it.RegisterChanged = (register, value) => Heard.Add($"{it.ID}[{register}] = {value}");

    void ISceneCallbacks.OnObjectDestroyed(NetworkObject it) => Heard.Add($"{it.ID} destroyed");

    void ISceneCallbacks.OnRemoteCall(NetworkObject target, string name, object?[] arguments)
    {
        Heard.Add($"{name} {arguments[0]}");
        Called?.Invoke(name, arguments);
    }
}
