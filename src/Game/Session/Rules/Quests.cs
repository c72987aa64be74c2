namespace Skirmora.Game;

/// <summary>It is over when the player's character dies.</summary>
public sealed class SessionOver_CharacterDie : AbstractSessionHandler<IngameCharacterDieReceiveComplete>
{
    protected override bool ValidateQuestEvent(GameSession session, IngameCharacterDieReceiveComplete data) =>
        data.target.IsMyPlayer;
}

/// <summary>It is over after so many kills.</summary>
public sealed class SessionClear_CharacterKill
    : AbstractSessionHandler<GameSessionKillCountUpdate>, IObjectiveCounterData<GameSessionKillCountUpdate>
{
    public int requiredKillCount = 5;

    /// <summary>Counts along.</summary>
    public Template? questWindowPrefab;

    /// <summary>Says how many are left.</summary>
    public AnnouncementData announcementOnProgress = new(AnnouncementCategory.None, "MainQuest.KillCount.Announcement.Progress");

    /// <summary>Its text says who has done it.</summary>
    public IngameCharacterGraduate_Announce announcementOnComplete = null!;

    public int RequiredObjectiveCount => requiredKillCount;

    public override void OnSceneLoaded(GameSession session) =>
        questWindowPrefab?.Instantiate().Need<UISessionKillCounterWindow>().Initialize(this);

    protected override bool ValidateQuestEvent(GameSession session, GameSessionKillCountUpdate data)
    {
        if (data.toCount >= requiredKillCount) return true;
        GameEvent.Broadcast(announcementOnProgress with { data = [requiredKillCount - data.toCount] });
        return false;
    }

    protected override void BeforeQuestCompleteRoutine(GameSession session) =>
        Cheer(announcementOnComplete.announcement with { data = Manager_Game.I.MyPilot!.ForText() });
}

/// <summary>It is over when the time is up. The clock runs only while the player lives, and kills turn it back.</summary>
public sealed class SessionOver_Timeout : AbstractSessionHandler, IGameTimerController
{
    private const string
        HASHTABLE_KEY_ISINITIALIZED = "Quest.TimeAttack.IsInitialized", HASHTABLE_KEY_ISACTIVE = "Quest.TimeAttack.IsActive",
        HASHTABLE_KEY_ELASPED_TIME = "Quest.TimeAttack.ElapsedTime";

    /// <summary>The clock, where there is none yet.</summary>
    public Template? questWindowPrefab;

    /// <summary>Seconds that a kill gives back.</summary>
    public float creepKillTimeReward, playerKillTimeReward;

    /// <summary>In seconds. The spurt is the last part.</summary>
    public float timerDuration, spurtDuration = 10;

    /// <summary>Set anew with each arena.</summary>
    private bool isSpurtPhase;

    public float ElapsedTime
    {
        get => Session.GetProperty(HASHTABLE_KEY_ELASPED_TIME, 0f);
        private set => Session.SetProperty(HASHTABLE_KEY_ELASPED_TIME, value);
    }

    public float TimerDuration => timerDuration;

    /// <summary>In the running match.</summary>
    public bool IsTimeUp => GameSession.IsInitialized && ElapsedTime > timerDuration;
    public bool IsActiveTimer => IsActive;

    /// <summary>The time isn't up yet.</summary>
    private static bool IsInitialized
    {
        get => Session.GetProperty(HASHTABLE_KEY_ISINITIALIZED, false);
        set => Session.SetProperty(HASHTABLE_KEY_ISINITIALIZED, value);
    }

    /// <summary>The clock runs.</summary>
    private static bool IsActive
    {
        get => Session.GetProperty(HASHTABLE_KEY_ISACTIVE, false);
        set => Session.SetProperty(HASHTABLE_KEY_ISACTIVE, value);
    }

    public override void SubscribeGameEvents(GameSession session)
    {
        session.SubscribeGameEvent<IngameCharacterInitializationComplete>(it => it.control.IsMyPlayer && Activate());
        session.SubscribeGameEvent<IngameCharacterDeinitializationBegin>(it => it.control.IsMyPlayer && Deactivate());
        session.SubscribeGameEvent<IngameCharacterKillReceiveComplete>(it => it.caster.IsMyPlayer
            && GetTimeBonus(it.target.Property.Identity.IsCreep ? creepKillTimeReward : playerKillTimeReward));
        session.SubscribeGameEvent<IngameQuestChangeDuration>(it => it.control.IsMyPlayer && GetTimeBonus(it.value));
        session.OnGameSessionUpdate += Update;
    }

    public override void OnSceneLoaded(GameSession session)
    {
        IsInitialized = true;
        Activate();
        GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngamePhaseNormal));
        isSpurtPhase = false;
    }

    public override void UnsubscribeGameEvents(GameSession session) => session.OnGameSessionUpdate -= Update;

    /// <summary>Nobody loses any more.</summary>
    public static void Deinitialize()
    {
        IsInitialized = false;
        Deactivate();
    }

    protected override void BeforeQuestCompleteRoutine(GameSession session)
    {
        if (LocalPlayerControl is { } me) GameEvent.Broadcast(new IngameCharacterExit(me, State.Disappointed));
    }

    private void Update()
    {
        if (!IsInitialized || !IsActive) return;

        ElapsedTime += Time.Delta;
        if (!isSpurtPhase && timerDuration - ElapsedTime <= spurtDuration)
        {
            isSpurtPhase = true;
            GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngamePhaseSpurt));
        }
        if (ElapsedTime <= timerDuration) return;

        Deinitialize();
        OnHandlerActionComplete(Session);
    }

    /// <summary>Who buys himself a life after the end has no clock any more.</summary>
    private bool Activate()
    {
        if (!IsInitialized || IsActive) return true;
        IsActive = true;
        UIGameTimerWindow? clock = Scenes.Find<UIGameTimerWindow>() ?? questWindowPrefab?.Instantiate().Need<UIGameTimerWindow>();
        clock?.Initialize(this);
        return true;
    }

    private static bool Deactivate()
    {
        if (!IsActive) return true;
        IsActive = false;
        if (Scenes.Find<UIGameTimerWindow>() is not { } clock) return true;
        clock.Deinitialize();
        clock.Dispose();
        return true;
    }

    private bool GetTimeBonus(float seconds)
    {
        if (!IsInitialized || !IsActive) return false;
        ElapsedTime -= seconds;
        GameEvent.Broadcast(new IngameTimeBonus(LocalPlayerControl, seconds));
        return true;
    }
}
