namespace Skirmora.Game;

/// <summary>Knows everybody and everything in the arena, and fills it up. Each arena has its own.</summary>
public sealed class Manager_Game : AbstractGameEventBaseComponent
{
    private static Manager_Game? instance;

    private readonly Crowd crowd;

    public Manager_Game() => crowd = new(this);

    public static Manager_Game I => instance.Exists() ? instance : instance = Scenes.Find<Manager_Game>() ?? Create();

    /// <summary>The local player takes part.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>A segment is being played. Nobody comes in between two.</summary>
    public bool IsActive { get; private set; }

    /// <summary>The local player has nobody to play with. A character that is just coming counts as there.</summary>
    public bool IsMyCharacterOut => Characters.MyCharacter is null or { State: > State.Alive };

    public Manager_Game_Characters Characters { get; } = new();

    /// <summary>Everybody who takes part, whether alive or waiting.</summary>
    public List<Pilot> Pilots { get; } = [];

    /// <summary>The local player, if he takes part.</summary>
    public Pilot? MyPilot => Pilots.Find(static it => it.Identity.IsMyCharacter);

    public Manager_Game_Bundles Bundles { get; } = new();

    public Manager_Game_Pool Pool { get; } = new();

    public Data_Player PlayerData { get; } = new();

    private static Manager_Game Create() => new GameObject("Manager Game", new Manager_Game()).Enter().Need<Manager_Game>();

    protected override void OnCreate() => new GameObject("Container Pool", Pool).Enter(gameObject);

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterEnableComplete>(it => Characters.Add(it.control));
        SubscribeGameEvent<IngameCharacterDisableBegin>(it => Characters.Remove(it.control));
        SubscribeGameEvent<IngamePilotInitializationComplete>(it => Pilots.Add(it.pilot));
        SubscribeGameEvent<IngamePilotDeinitializationBegin>(it => Pilots.Remove(it.pilot));
        SubscribeGameEvent<IngameItemEnableComplete>(it => Bundles.Add(it.bundle));
        SubscribeGameEvent<IngameItemDisableBegin>(it => Bundles.Remove(it.bundle));
        SubscribeGameEvent<IngameItemCreateReceive>(it => Bundles.Request(it.bundleID, it.position));

        SubscribeGameEvent<PhotonInRoomOnPlayerEnteredRoom>(it => new Pilot().Initialize(it.newPlayer));
        SubscribeGameEvent<PhotonInRoomOnPlayerLeftRoom>(it => Pilots.Find(pilot => pilot.Player.Is(it.otherPlayer))?.Deinitialize());

        SubscribeGameEvent<GameSceneLoaded>(_ => Initialize(), order: Turn.Last);
        SubscribeGameEvent<GameSessionDispose>(_ => Deinitialize());
        SubscribeGameEvent<IngameSegmentStart>(_ => !IsActive && (IsActive = true));
        SubscribeGameEvent<IngameSegmentFinish>(_ => IsActive && !(IsActive = false));
        SubscribeGameEvent<IngameGameCharacterCreate>(_ => IsActive && IsMyCharacterOut && CreateMyCharacter());
        SubscribeGameEvent<IngameSegmentReset>(_ =>
        {
            PlayerData.Reset();
            foreach (Pilot it in Pilots) it.Reset();
        });
    }

    protected override void OnFrame()
    {
        if (!IsInitialized || !OnlineService.Realtime.LocalPlayer.IsMaster) return;
        if (GameSession.Instance?.ActiveScene is { } arena) crowd.Update(arena.balance);
        Bundles.Update();
    }

    private bool Initialize()
    {
        if (IsInitialized) return true;
        IsInitialized = true;
        Navigation.Build(Layer.Floor.ToLayerMask(), Layer.Obstacle.ToLayerMask() | Layer.Kiosk.ToLayerMask());
        PlayerData.Reset();
        foreach (Player it in OnlineService.Realtime.CurrentRoom!.Players.Values) new Pilot().Initialize(it); // some may be out just now
        return true;
    }

    private bool Deinitialize()
    {
        if (IsInitialized) MyPilot?.Deinitialize();
        IsInitialized = false;
        return true;
    }

    private static bool CreateMyCharacter()
    {
        GameModeData mode = DataHub.Account.ActiveGameMode.Data;
        CharacterControl? me = ProjectUtilities.LocalObject.InstantiateCharacter(
            DataHub.Account.ActiveCharacter.Data, mode.PlayerGenPosition() ?? ProjectUtilities.Game.RandomPosition(),
            mode.PlayerGenRotation());
        if (me is not null) (me.PropertyOverride, me.StatOverride) = (mode.propertyOverride, mode.statOverride);
        return true;
    }
}
