namespace Skirmora.Game;

/// <summary>Knows everybody and everything in the arena, and fills it up. Each arena has its own.</summary>
public sealed class Manager_Game : Singleton_Temporary<Manager_Game>
{
    private bool hasWon;

    public Manager_Game() => Characters = new(this);

    /// <summary>The local player takes part.</summary>
    public bool IsInitialized { get; set; }

    /// <summary>A segment is being played in this room. Nobody comes in between two.</summary>
    public bool IsActive { get; set; }

    /// <summary>The local player can still win in it, or come back. Whoever has won looks on; the others play on.</summary>
    public bool IsMyMatchOpen => IsActive && !hasWon;

    /// <summary>The local player has been put out, and hasn't come back. Whoever cheers when a segment ends still stands.</summary>
    public bool IsFallen { get; private set; }

    /// <summary>The local player has been in this segment, or was in the one that has just ended.</summary>
    public bool HasPlayed { get; private set; }

    /// <summary>The local player has nobody to play with. A character that is just coming counts as there.</summary>
    public bool IsMyCharacterOut => Characters.MyCharacter is null or { State: > State.Alive };

    public Manager_Game_Characters Characters { get; }

    /// <summary>Everybody who takes part, whether alive or waiting.</summary>
    public List<Pilot> Pilots { get; } = [];

    /// <summary>The local player, if he takes part.</summary>
    public Pilot? MyPilot => Pilots.Find(static it => it.Identity.IsMyCharacter);

    public Manager_Game_Bundles Bundles { get; } = new();

    public Manager_Game_Pool Pool { get; } = new();

    public Data_Player PlayerData { get; } = new();

    /// <summary>The arena stands: everybody who is in the room takes part. Only the first time counts.</summary>
    public void Initialize()
    {
        if (IsInitialized) return;
        IsInitialized = true;
        GameSceneFloor.BuildNavigation();
        PlayerData.Reset();
        foreach (Player it in OnlineService.Realtime.CurrentRoom!.Players.Values) new Pilot().Initialize(it); // some may be out just now
    }

    public void Deinitialize()
    {
        if (IsInitialized) MyPilot?.Deinitialize();
        IsInitialized = false;
    }

    /// <summary>Keeps what the local player's next character goes on with.</summary>
    public void SetData(CharacterControl character) => PlayerData.SetData(character);

    protected override void OnCreate() => gameObject.Add(Pool);

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<IngameCharacterEnableComplete>(it =>
        {
            Characters.Add(it.control);
            if (it.control.IsMyPlayer) (IsFallen, HasPlayed) = (false, true); // a story may have brought him in
        });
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
        SubscribeGameEvent<IngameSegmentStart>(_ => !IsActive, _ => IsActive = true);
        SubscribeGameEvent<IngameSegmentFinish>(it => it.isForMeAlone ? IsMyMatchOpen : IsActive, it =>
        {
            UIDialogue.ClearInstanceQueue(); // or the next one would begin
            UIDialogue.DisposeInstance();
            hasWon |= it.isForMeAlone;
            if (it.isForMeAlone) return;
            IsActive = false;
            KeepBoard();
        });
        SubscribeGameEvent<IngameGameCharacterCreate>(_ => IsMyMatchOpen && IsMyCharacterOut, _ => CreateMyCharacter());
        SubscribeGameEvent<IngameCharacterExit>(
            it => it.control is { IsMyPlayer: true } && it.state != State.Cheering, _ => IsFallen = true);
        SubscribeGameEvent<IngameSegmentReset>(_ =>
        {
            HasPlayed = !IsMyCharacterOut;
            PlayerData.Reset();
            foreach (Pilot it in Pilots) it.Reset(); // first: when some leave, the others move up
            foreach (Pilot it in Pilots.FindAll(static it => it.IsRetired)) it.Deinitialize();
        });
    }

    protected override void OnFrame()
    {
        if (!IsInitialized) return;
        if (!OnlineService.Realtime.LocalPlayer.IsMaster)
        {
            Bundles.Forget();
            return;
        }
        Characters.Update();
        Bundles.Update();
    }

    /// <summary>The computer's players stay on the board until the next segment begins, but for those who have just fallen.</summary>
    private void KeepBoard()
    {
        foreach (CharacterControl it in Characters)
        {
            if (it.Property is not { Identity.IsUser: false, Pilot: { } bot }) continue;
            bot.IsRetired = true;
            if (it.State == State.Dead) bot.Deinitialize();
        }
    }

    private void CreateMyCharacter()
    {
        GameModeData mode = DataHub.Account.ActiveGameMode.Data;
        Characters.Instantiate(mode.PlayerGenPosition(), mode.PlayerGenRotation());
    }
}
