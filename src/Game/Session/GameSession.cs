using System.Runtime.CompilerServices;

namespace Skirmora.Game;

/// <summary>
/// The match that is being played, from the click on Play until the lobby is back. Its object outlives the scenes in
/// between.
/// </summary>
public sealed partial class GameSession : AbstractGameSessionComponent, IStringIdentity, IDisposable
{
    /// <summary>Seconds in which the server has to let somebody go.</summary>
    private const double Farewell = 2;

    private bool isSubscribed;

    /// <summary>Missing until everybody has heard that the player enters.</summary>
    public static GameSession? Instance { get; private set; }

    public static bool IsInitialized => Instance is not null;

    /// <summary>What there is to show of a match. The result windows still read it when the match is over.</summary>
    public static GameSessionContext Context => field ??= new();

    /// <summary>What is being played. Only without a match is that what the lobby has chosen.</summary>
    public static GameModeData CurrentMode => (Instance?.GameMode ?? DataHub.Account.ActiveGameMode).Data;

    /// <summary>What is played after this match, in place of the lobby.</summary>
    public static GameModeInstance? NextGameMode { get; set; }

    /// <summary>In every frame of the match, for rules that take time.</summary>
    public event Action? OnGameSessionUpdate;

    public string ID { get; } = Guid.NewGuid().ToString();

    public GameModeInstance GameMode { get; internal set; } = null!;

    /// <summary>How strong the computer's characters are. The player who opened the room brought it along.</summary>
    public CharacterTierData? ActiveTier { get; internal set; }

    /// <summary>The arena.</summary>
    public SceneReferenceRegistry? ActiveScene { get; private set; }

    /// <summary>The match runs.</summary>
    public bool IsSceneLoaded { get; private set; }

    /// <summary>The player is on his way out, which takes a moment. He leaves once, and buys no other life.</summary>
    public bool IsLeaving { get; private set; }

    private IEnumerable<IGameMechanicCollection> Mechanics =>
        new IGameMechanicCollection?[] { GameMode.Data.mainQuestPack, GameMode.Data.rewards, GameMode.Data.ruleset, GameMode.Data.hotkeys }
            .OfType<IGameMechanicCollection>();

    public static GameSession Initialize(GameModeInstance gameMode)
    {
        if (Instance is { } running)
            throw new InvalidOperationException($"{nameof(GameSession)} Already Initialized => {running.Name}");

        Template prefab = gameMode.Data.sessionPrefab;
        var session = prefab.Instantiate().Need<GameSession>();
        session.Begin(gameMode, prefab.Name);
        Instance = session;
        return session;
    }

    /// <summary>What a rule has kept under this key since the match began. Whoever reads it as another type has made a mistake.</summary>
    public T GetProperty<T>(object key, T defaultValue) =>
        !Context.Hashtable.TryGetValue(key, out IStrongBox? box) ? defaultValue : box is StrongBox<T> own ? own.Value! : (T)box.Value!;

    /// <summary>Each value keeps its box, because some rules wind a clock in every frame.</summary>
    public void SetProperty<T>(object key, T value)
    {
        if (Context.Hashtable.GetValueOrDefault(key) is StrongBox<T> box) box.Value = value;
        else Context.Hashtable[key] = new StrongBox<T>(value);
    }

    public GameSessionSlotContext? FindEmptyPlayerSlot() => Context.Slots.FindEmptyPlayerSlot();
    public GameSessionSlotContext? FindPlayerSlot(Pilot pilot) => Context.Slots.FindPlayerSlot(pilot);
    public GameSessionSlotContext? FindEmptyBotSlot() => Context.Slots.FindEmptyBotSlot();
    public GameSessionSlotContext? FindBotSlot(Pilot pilot) => Context.Slots.FindBotSlot(pilot);

    /// <summary>The player is in the room.</summary>
    internal void SubscribeGameMechanics()
    {
        if (isSubscribed) return;
        isSubscribed = true;
        foreach (IGameMechanicCollection it in Mechanics) it.Subscribe(this);
    }

    private void UnsubscribeGameMechanics()
    {
        foreach (IGameMechanicCollection it in Mechanics) it.Unsubscribe(this);
    }

    protected override void SubscribeGameEvents() => SubscribeGameEvent<ConfirmActiveGameSessionExit>(_ => Dispose());

    protected override void OnFrame()
    {
        if (IsLeaving && OnlineService.Realtime.Silence > Farewell) Dispose();
        if (Instance == this && IsSceneLoaded) OnGameSessionUpdate.RunEach();
    }

    private void Begin(GameModeInstance gameMode, string prefabName)
    {
        NextGameMode = null;
        GameMode = gameMode;
        Name = $"[{prefabName}] {gameMode.ID}.{ID}";
        Chapter.Begin("match");
        gameObject.KeepAcrossScenes();
        Context.Initialize(this);

        gameObject.Add(new GameSessionCharacterMonitor());
        gameObject.Add(new GameSessionBeaconMonitor());
        gameObject.Add(new GameSessionPlayFabPhotonIntegration());
        gameObject.Add(new GameSessionPhotonConnectionCallbacks());
        gameObject.Add(new GameSessionPhotonLobbyCallbacks());
        gameObject.Add(new GameSessionPhotonMatchmakingCallbacks());
        gameObject.Add(new GameSessionPhotonInRoomCallbacks());
        gameObject.Add(new GameSessionGameClearControl());
        gameObject.Add(new GameSessionGameOverControl());
        gameObject.Add(new GameSessionDirectorControl());
        SubscribeGameEvents();
        Scenes.Loaded += OnGameSceneLoaded;

        foreach (IGameMechanicCollection it in Mechanics) it.OnGameSessionLoaded(this);
        BroadcastGameEvent(new ConfirmActiveGameSessionEnter(gameObject, this));
    }
}
