namespace Skirmora.Game;

/// <summary>What victims of some kinds are worth.</summary>
public sealed record Worth(GameSessionActionTargetData target, int amount)
{
    /// <summary>The first entry that fits counts. Null: nothing, and no rule either.</summary>
    public static int? Of(CharacterControl victim, List<Worth> table)
    {
        foreach (Worth it in table)
            if (it.target.Validate(victim.Property.Identity.Kind)) return it.amount;
        return null;
    }
}

/// <summary>A kill raises the killer's place. The killer's owner counts.</summary>
public sealed class IngameCharacterKill_Score : AbstractSegmentHandler<IngameCharacterKillReceiveComplete>
{
    public List<Worth> rewardAmount = [];

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterKillReceiveComplete data) =>
        data.caster.IsMine && Worth.Of(data.target, rewardAmount) is not null;

    protected override void ExecuteRuleAction(GameSession session, IngameCharacterKillReceiveComplete data)
    {
        int change = Worth.Of(data.target, rewardAmount)!.Value;
        session.BroadcastGameEvent<LeaderboardKillingScoreFilter, int>(out var answers, new(data.caster.LeaderboardScore, change, data));
        data.caster.LeaderboardScore += change + (answers?.Sum(it => it.response) ?? 0);
    }
}

/// <summary>A death costs something.</summary>
public sealed class IngameCharacterDie_Score : AbstractSegmentHandler<IngameCharacterDieReceiveComplete>
{
    /// <summary>Added to the score, so it should be below 0.</summary>
    public int penaltyAmount;

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterDieReceiveComplete data) => data.target.IsMine;

    protected override void ExecuteRuleAction(GameSession session, IngameCharacterDieReceiveComplete data)
    {
        session.BroadcastGameEvent<LeaderboardDyingScoreFilter, int>(
            out var answers, new(data.target.LeaderboardScore, penaltyAmount, data));
        data.target.LeaderboardScore += penaltyAmount + (answers?.Sum(it => it.response) ?? 0);
    }
}

/// <summary>Whoever dies comes back after a while. Until then, the music tells of his defeat.</summary>
public sealed class IngameCharacterDie_Wait : AbstractSegmentHandler<IngameCharacterDieReceiveComplete>, IGameTimerController
{
    private const string
        HASHTABLE_KEY_IS_INTERMISSION_ACTIVE = "SegmentHandler.CharacterDie.Wait.IsIntermissionActive",
        HASHTABLE_KEY_ELAPSED_TIME = "SegmentHandler.CharacterDie.Wait.ElapsedTime",
        MusicKey = "SegmentHandler.CharacterDie.Wait.Music";

    /// <summary>In seconds.</summary>
    public float waitTime;

    /// <summary>Has the countdown on its root. When it is gone, so is the wait.</summary>
    public Template intermissionWindowPrefab = null!;

    private SimpleTimerInterface? simpleTimer;

    /// <summary>Before the first death, all of it is over.</summary>
    public float ElapsedTime
    {
        get => Session.GetProperty(HASHTABLE_KEY_ELAPSED_TIME, waitTime);
        private set => Session.SetProperty(HASHTABLE_KEY_ELAPSED_TIME, value);
    }

    public float TimerDuration => waitTime;
    public bool IsActiveTimer => true;

    private static bool IsIntermissionActive
    {
        get => Session.GetProperty(HASHTABLE_KEY_IS_INTERMISSION_ACTIVE, false);
        set => Session.SetProperty(HASHTABLE_KEY_IS_INTERMISSION_ACTIVE, value);
    }

    /// <summary>What plays while the player lives.</summary>
    private PlayGameMusic Music
    {
        get => Session.GetProperty(MusicKey, new PlayGameMusic(this, GameMusicContext.IngamePhaseNormal));
        set => Session.SetProperty(MusicKey, value);
    }

    public override void SubscribeGameEvents(GameSession session)
    {
        base.SubscribeGameEvents(session);
        session.SubscribeGameEvent<IngameCharacterInitializationComplete>(it => it.control.IsMyPlayer, _ =>
        {
            End();
            GameEvent.Broadcast(Music);
        });
        session.SubscribeGameEvent<PlayGameMusic>(it =>
        {
            if (it.context is GameMusicContext.IngamePhaseNormal or GameMusicContext.IngamePhaseSpurt) Music = it;
            return false;
        });
        session.OnGameSessionUpdate += Update;
    }

    public override void UnsubscribeGameEvents(GameSession session) => session.OnGameSessionUpdate -= Update;

    protected override bool ValidateRuleEvent(GameSession session, IngameCharacterDieReceiveComplete data) =>
        data.target.IsMyPlayer;

    protected override void ExecuteRuleAction(GameSession session, IngameCharacterDieReceiveComplete data)
    {
        IsIntermissionActive = true;
        simpleTimer = intermissionWindowPrefab.Instantiate().Need<SimpleTimerInterface>();
        simpleTimer.Initialize(this);
        ElapsedTime = 0;
        GameEvent.Broadcast(new PlayGameMusic(this, GameMusicContext.IngameDefeat));
    }

    private void Update()
    {
        if (!IsIntermissionActive) return;
        if (!simpleTimer.Exists() || simpleTimer.gameObject.IsLeaving) IsIntermissionActive = false;
        else if (ElapsedTime < waitTime) simpleTimer.Update(ElapsedTime += Time.Delta);
        else
        {
            End();
            GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>();
        }
    }

    private void End()
    {
        if (!IsIntermissionActive) return;
        IsIntermissionActive = false;
        simpleTimer?.gameObject.Root.Destroy();
    }
}
