namespace Skirmora.Game;

/// <summary>
/// Segment after segment, with a pause between two, at the same time for everybody in the room: the master says when, and the
/// clock is the server's. Who still stands at the end plays on; who has fallen is asked.
/// </summary>
public sealed class SegmentLifecycle_Repetitive : AbstractSegmentHandler, IGameTimerController
{
    /// <summary>In seconds. The spurt is the last part of the play time.</summary>
    public int playTime, loadingTime, spurtTime = 60;

    /// <summary>What a kill is worth in the spurt.</summary>
    public float spurtPhaseScoreFactor = 1;

    /// <summary>The clock of a segment, and what stands between two.</summary>
    public Template gameTimerPrefab = null!, intermissionWindowPrefab = null!;

    private const string
        HASHTABLE_KEY_IS_INITIALIZED = "SegmentLifecycle.Repetitive.IsInitialized",
        HASHTABLE_KEY_IS_CHARACTER_INITIALIZED = "SegmentLifecycle.Repetitive.IsCharacterInitialized";

    /// <summary>Seconds in which nobody has achieved anything yet.</summary>
    private const float Fresh = 2;

    // Set anew with each arena.
    private Manager_GamePhoton? room;
    private bool isSpurtPhase, isCharacterCreateRequested;
    private UIGameTimerWindow? gameTimer;
    private SimpleTimerInterface? intermissionTimer;

    public float ElapsedTime => (float)(OnlineService.Realtime.ServerTime - Timestamp);
    public float TimerDuration => playTime;
    public bool IsActiveTimer => IsActive;

    /// <summary>Who has fallen plays the next segment too: he has said so, and it costs nothing.</summary>
    public bool IsInNextSegment { get; private set; }

    /// <summary>Seconds until then.</summary>
    public float TimeToNextSegment => MathF.Max(0, (IsActive ? playTime + loadingTime : loadingTime) - ElapsedTime);

    // All clients share these two; only the master's writes count.
    public bool IsActive => room is { Int00: > 0 };
    private int Timestamp => room?.Int01 ?? int.MinValue;

    private static bool IsInitialized
    {
        get => Session.GetProperty(HASHTABLE_KEY_IS_INITIALIZED, false);
        set => Session.SetProperty(HASHTABLE_KEY_IS_INITIALIZED, value);
    }

    /// <summary>This client has heard of its first segment, or of the pause that it came into.</summary>
    private static bool IsCharacterInitiated
    {
        get => Session.GetProperty(HASHTABLE_KEY_IS_CHARACTER_INITIALIZED, false);
        set => Session.SetProperty(HASHTABLE_KEY_IS_CHARACTER_INITIALIZED, value);
    }

    private bool IsSpurtDue => playTime > 0 && spurtTime > 0 && ElapsedTime > 0 && playTime - ElapsedTime <= spurtTime;

    public override void SubscribeGameEvents(GameSession session)
    {
        session.SubscribeGameEvent<SegmentHandler_CharacterCreateRequest>(OnCharacterCreateRequest);
        session.SubscribeGameEvent<SegmentHandler_NextSegmentRequest>(_ => OnNextSegmentRequest());
        session.SubscribeGameEvent<LeaderboardKillingScoreFilter, int>(OnLeaderboardKillingScoreFilter);
        session.OnGameSessionUpdate += Update;
    }

    public override void OnSceneLoaded(GameSession session)
    {
        IsInitialized = true;
        (isSpurtPhase, isCharacterCreateRequested, IsInNextSegment) = (false, false, false);
        room = Scenes.Find<Manager_GamePhoton>()!;
        room.ValueChangeEvent_Int00 += OnActiveChange;
    }

    public override void UnsubscribeGameEvents(GameSession session)
    {
        session.OnGameSessionUpdate -= Update;
        if (room is not null) room.ValueChangeEvent_Int00 -= OnActiveChange;
        room = null;
        StopClock();
    }

    private bool OnCharacterCreateRequest(SegmentHandler_CharacterCreateRequest data)
    {
        isCharacterCreateRequested = Manager_Game.I.IsMyCharacterOut;
        IsInNextSegment |= isCharacterCreateRequested && !IsActive;
        if (intermissionTimer.Exists()) intermissionTimer.gameObject.Root.Destroy();
        return isCharacterCreateRequested;
    }

    /// <summary>Whoever asks just after a segment has begun means that one, and not the one after it.</summary>
    private void OnNextSegmentRequest()
    {
        if (!IsActive || ElapsedTime >= Fresh) IsInNextSegment = true;
        else if (Manager_Game.I.IsMyCharacterOut) BringIn();
    }

    private void BringIn()
    {
        isCharacterCreateRequested = true;
        GameEvent.Broadcast<SegmentHandler_NextSegmentConfirm>();
    }

    private void Update()
    {
        if (!IsInitialized) return;
        if (IsActive)
        {
            CreateCharacter();
            UpdateIngameBackgroundMusic(forceUpdate: false);
        }
        else
        {
            if (intermissionTimer.Exists()) intermissionTimer.Update(ElapsedTime);
            if (Manager_Game.I.Characters.MyCharacter is { IsAlive: true } late) // he was only coming when all others left
                GameEvent.Broadcast(new IngameCharacterExit(late, State.Cheering));
        }
        if (room is { IsMine: true } && (room.Int00 == int.MinValue || ElapsedTime > (IsActive ? playTime : loadingTime)))
            (room.Int01, room.Int00) = ((int)OnlineService.Realtime.ServerTime, IsActive ? 0 : 1); // whoever hears of it reads the time
    }

    /// <summary>The master has begun a segment, or a pause.</summary>
    private void OnActiveChange(int value)
    {
        bool isFirst = !IsCharacterInitiated;
        IsCharacterInitiated = true;
        if (value > 0) StartMainQuest(isFirst);
        else FinishMainQuest();
    }

    private void StartMainQuest(bool isFirst)
    {
        if (IsInNextSegment) BringIn();
        isCharacterCreateRequested |= !Manager_Game.I.IsFallen;
        IsInNextSegment = false;
        if (intermissionTimer is { IsPlaying: true } && intermissionTimer.Exists()) intermissionTimer.Complete();
        CloseClocks();
        gameTimer = gameTimerPrefab.Instantiate().Need<UIGameTimerWindow>();
        gameTimer.Initialize(this);
        if (!isFirst || ElapsedTime < Fresh) GameEvent.Broadcast<IngameSegmentReset>(); // who comes late keeps what others have achieved
        GameEvent.Broadcast<IngameSegmentStart>();
        UpdateIngameBackgroundMusic(forceUpdate: true);
        Note("Start");
    }

    private void FinishMainQuest()
    {
        CloseClocks();
        intermissionTimer = intermissionWindowPrefab.Instantiate().GetBelow<SimpleTimerInterface>()!;
        intermissionTimer.Initialize(loadingTime);
        GameEvent.Broadcast(new IngameCharacterExit(State.Cheering));
        GameEvent.Broadcast<IngameSegmentFinish>();
        if (Manager_Game.I.HasPlayed && (!Manager_Game.I.IsFallen || GameSession.Context.Leaderboard.MyStanding is { HasWon: true }))
            GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngameVictory));
        Note("End");
    }

    private static void Note(string what) => FirebaseUtility.LogEvent($"GameMode.{Session.GameMode.ID}.Segment.{what}");

    private void StopClock()
    {
        gameTimer?.Deinitialize();
        gameTimer?.Dispose();
        gameTimer = null;
    }

    /// <summary>
    /// Also that of whoever is still waiting after a death: he waits for the next segment now. The countdowns of kiosks lie in the
    /// arena.
    /// </summary>
    private void CloseClocks()
    {
        StopClock();
        foreach (SimpleTimerInterface it in Scenes.FindAll<SimpleTimerInterface>())
            if (it.gameObject.Root is var root && root.Get<Canvas>() is not null) root.Destroy();
    }

    private void CreateCharacter()
    {
        if (!isCharacterCreateRequested || !Manager_Game.I.IsMyMatchOpen) return;
        isCharacterCreateRequested = false;
        GameEvent.Broadcast<IngameGameCharacterCreate>();
        UpdateIngameBackgroundMusic(forceUpdate: true); // whatever played while the player was out
    }

    private void UpdateIngameBackgroundMusic(bool forceUpdate)
    {
        if (!IsActive || !forceUpdate && isSpurtPhase == IsSpurtDue) return;
        isSpurtPhase = IsSpurtDue;
        if (!Manager_Game.I.IsFallen) this.PlaySelectiveIngameBackgroundMusic(isSpurtPhase); // a defeat lasts until the next life
        GameEvent.Broadcast(new IngameGameSegmentChangePhase(isSpurtPhase));
    }

    private bool OnLeaderboardKillingScoreFilter(LeaderboardKillingScoreFilter it, out int bonus)
    {
        bonus = (int)MathF.Round((spurtPhaseScoreFactor - 1) * it.scoreAdd);
        return isSpurtPhase && it.data.caster.IsMine;
    }
}
