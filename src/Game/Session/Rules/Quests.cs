namespace Skirmora.Game;

/// <summary>It is over when the player's character dies.</summary>
public sealed class SessionOver_CharacterDie : AbstractSessionHandler<IngameCharacterDieReceiveComplete>
{
    protected override bool ValidateQuestEvent(GameSession session, IngameCharacterDieReceiveComplete data) =>
        data.target.IsMyPlayer;
}

/// <summary>It is over after so many kills.</summary>
public sealed class SessionClear_CharacterKill : AbstractSessionHandler<GameSessionKillCountUpdate>
{
    public int requiredKillCount = 5;

    /// <summary>Says how many are left.</summary>
    public AnnouncementData announcementOnProgress = new(AnnouncementCategory.None, "MainQuest.KillCount.Announcement.Progress");

    /// <summary>Says who has done it.</summary>
    public AnnouncementData announcementOnComplete = new(AnnouncementCategory.None, "Rule.CharacterGraduate.Announcement");

    protected override bool ValidateQuestEvent(GameSession session, GameSessionKillCountUpdate data)
    {
        if (data.toCount >= requiredKillCount) return true;
        GameEvent.Broadcast(announcementOnProgress with { data = [requiredKillCount - data.toCount] });
        return false;
    }

    protected override void BeforeQuestCompleteRoutine(GameSession session)
    {
        CharacterControl me = Manager_Game.I.Characters.MyCharacter!;
        GameEvent.Broadcast<IngameSegmentFinish>();
        GameEvent.Broadcast(announcementOnComplete with { data = me.Property.Pilot!.ForText() });
        GameEvent.Broadcast(new IngameCharacterExit(me, State.Cheering));
        GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngameVictory));
    }
}

/// <summary>It is over when the time is up. The clock runs only while the player lives, and kills turn it back.</summary>
public sealed class SessionOver_Timeout : AbstractSessionHandler, IGameTimerController
{
    /// <summary>Seconds that a kill gives back.</summary>
    public float creepKillTimeReward, playerKillTimeReward;

    /// <summary>In seconds. The spurt is the last part.</summary>
    public float timerDuration, spurtDuration = 10;

    // Begun anew by each match.
    private bool isRunning, isSpurtPhase;

    public float ElapsedTime { get; private set; }
    public float TimerDuration => timerDuration;
    public bool IsActiveTimer => IsActive;

    private bool IsActive => GameSession.Context.Timer == this;

    public override void SubscribeGameEvents(GameSession session)
    {
        session.SubscribeGameEvent<IngameCharacterInitializationComplete>(it => it.control.IsMyPlayer && Count(isRunning));
        session.SubscribeGameEvent<IngameCharacterDeinitializationBegin>(it => it.control.IsMyPlayer && Count(false));
        session.SubscribeGameEvent<IngameCharacterKillReceiveComplete>(it => it.caster.IsMyPlayer
            && Give(it.target.Property.Identity.IsCreep ? creepKillTimeReward : playerKillTimeReward));
        session.SubscribeGameEvent<IngameQuestChangeDuration>(it => it.control.IsMyPlayer && Give(it.value));
        session.OnGameSessionUpdate += Update;
    }

    public override void OnSceneLoaded(GameSession session)
    {
        (isRunning, isSpurtPhase, ElapsedTime) = (true, false, 0);
        Count(true);
        GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngamePhaseNormal));
    }

    public override void UnsubscribeGameEvents(GameSession session) => session.OnGameSessionUpdate -= Update;

    protected override void BeforeQuestCompleteRoutine(GameSession session)
    {
        if (Manager_Game.I.Characters.MyCharacter is { } me) GameEvent.Broadcast(new IngameCharacterExit(me, State.Disappointed));
    }

    private void Update()
    {
        if (!IsActive) return;

        ElapsedTime += Time.Delta;
        if (!isSpurtPhase && timerDuration - ElapsedTime <= spurtDuration)
        {
            isSpurtPhase = true;
            GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngamePhaseSpurt));
        }
        if (ElapsedTime <= timerDuration) return;

        isRunning = false;
        Count(false);
        Complete(GameSession.Instance!);
    }

    private bool Count(bool isActive)
    {
        GameSession.Context.Timer = isActive ? this : null;
        return true;
    }

    private bool Give(float seconds)
    {
        if (!IsActive) return false;
        ElapsedTime -= seconds;
        GameEvent.Broadcast(new IngameTimeBonus(Manager_Game.I.Characters.MyCharacter, seconds));
        return true;
    }
}
