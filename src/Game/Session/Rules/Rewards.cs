namespace Skirmora.Game;

/// <summary>Pays the local player for something, with what stands here or with what the mode says.</summary>
public abstract class AbstractGameModeRewardHandler : AbstractHandler, IRewardDataProvier
{
    /// <summary>When it is paid.</summary>
    public RewardData.Context rewardContext;

    public bool useGameModeRewardCurrency;
    public CurrencyData? rewardCurrency;

    public bool useGameModeRewardAmount;
    public int rewardAmount;

    /// <summary>The line in the result: its place there, and its text.</summary>
    public bool useGameModeRewardInterface;
    public int rewardOrder = RewardData.DefaultOrder;
    public string rewardMessageKey = "";

    public string ID => Name;

    public RewardData.Context RewardContext => rewardContext;
    public int RewardOrder => useGameModeRewardInterface ? RewardData.DefaultOrder : rewardOrder;
    public CurrencyData? RewardCurrency => useGameModeRewardCurrency ? Mode.clearRewardCurrency : rewardCurrency;
    public int RewardAmount => useGameModeRewardAmount ? Mode.clearRewardAmount : rewardAmount;
    public string RewardMessageKey => useGameModeRewardInterface ? Mode.decoration.rewardContentKey_ValueFormat : rewardMessageKey;

    /// <summary>What stands in the places {0}, {1} and so on of the message.</summary>
    public virtual object[]? RewardMessageData => null;

    protected static Pilot? LocalPlayerPilot => Manager_Game.I.MyPilot;

    private static GameModeData Mode => Session.GameMode.Data;
}

/// <summary>Pays for an event, a limited number of times in each segment.</summary>
public abstract class AbstractRewardHandler<TEvent> : AbstractGameModeRewardHandler
{
    /// <summary>Below 0 means without end.</summary>
    public int eventCountLimit = 1;

    protected string HashtableKey_EventCount => $"{ID}.EventCount";

    /// <summary>Events that were worth something, also those that nobody paid for.</summary>
    protected int EventCount
    {
        get => Session.GetProperty(HashtableKey_EventCount, 0);
        set => Session.SetProperty(HashtableKey_EventCount, value);
    }

    public override void SubscribeGameEvents(GameSession session)
    {
        session.SubscribeGameEvent<IngameSegmentReset>(OnIngameSegmentReset);
        session.SubscribeGameEvent<IngameSegmentStart>(OnIngameSegmentStart);
        session.SubscribeGameEvent<IngameSegmentFinish>(OnIngameSegmentFinish);
        session.SubscribeGameEvent<BeforeResetRewardBuffer>(OnBeforeResetRewardBuffer);
        session.SubscribeGameEvent<AfterResetRewardBuffer>(OnAfterResetRewardBuffer);
        session.SubscribeGameEvent<BeforeFlushRewardBuffer>(OnBeforeFlushRewardBuffer);
        session.SubscribeGameEvent<AfterFlushRewardBuffer>(OnAfterFlushRewardBuffer);
        session.SubscribeGameEvent<TEvent>(OnRewardEvent, order: Turn.Summary); // it may be one of those above
    }

    protected abstract bool ValidateRewardEvent(GameSession session, TEvent data);

    protected virtual int FilterRewardAmount(GameSession session, TEvent data) => RewardAmount;

    protected virtual RewardData FilterRewardData(GameSession session, TEvent data, RewardData reward) => reward;

    protected virtual bool OnIngameSegmentReset(IngameSegmentReset data)
    {
        EventCount = 0;
        return true;
    }

    protected virtual bool OnIngameSegmentStart(IngameSegmentStart data) => true;

    protected virtual bool OnIngameSegmentFinish(IngameSegmentFinish data) => true;

    protected virtual bool OnBeforeResetRewardBuffer(BeforeResetRewardBuffer data) => false;

    protected virtual bool OnAfterResetRewardBuffer(AfterResetRewardBuffer data)
    {
        EventCount = 0;
        return false;
    }

    protected virtual bool OnBeforeFlushRewardBuffer(BeforeFlushRewardBuffer data) => false;

    protected virtual bool OnAfterFlushRewardBuffer(AfterFlushRewardBuffer data) => true;

    private bool OnRewardEvent(TEvent data)
    {
        GameSession session = Session;
        if (!ValidateRewardEvent(session, data)) return false;
        if (eventCountLimit >= 0 && EventCount >= eventCountLimit) return false;

        var reward = new RewardData(this, FilterRewardAmount(session, data));
        GameSession.Context.RequestReward(this, FilterRewardData(session, data, reward));
        EventCount++;
        OnHandlerActionComplete(session);
        return true;
    }
}

/// <summary>The killer's owner is paid, also for what the computer's characters do on his machine.</summary>
public sealed class IngameCharacterKill_Reward : AbstractRewardHandler<IngameCharacterKillReceiveComplete>
{
    /// <summary>Anybody of this client's when missing.</summary>
    public GameSessionActionTargetData? targetKiller;

    /// <summary>The usual amount for everybody when missing.</summary>
    public List<Worth>? rewardAmountFilters;

    protected override bool ValidateRewardEvent(GameSession session, IngameCharacterKillReceiveComplete data) =>
        data.caster.IsMine && targetKiller?.Validate(data.caster.Property.Identity.Kind) != false
        && (rewardAmountFilters is null || Worth.Of(data.target, rewardAmountFilters) is not null);

    protected override int FilterRewardAmount(GameSession session, IngameCharacterKillReceiveComplete data) =>
        rewardAmountFilters is null ? RewardAmount : Worth.Of(data.target, rewardAmountFilters)!.Value;

    protected override RewardData FilterRewardData(GameSession session, IngameCharacterKillReceiveComplete data, RewardData reward)
    {
        string gain = Localization.Get(reward.messageKey, RewardCurrency?.decoration.inlineIconTexture, reward.rewardAmount);
        GameEvent.Broadcast(new FloatingTextData(data.caster, gain, FloatingTextSettings.I.playerIngameCurrencyUpText));
        return reward;
    }
}

/// <summary>The first levels that the account wins in a segment.</summary>
public sealed class AccountLevel_EnqueueReward : AbstractRewardHandler<GameSessionAccountLevelBufferUpdate>
{
    protected override bool ValidateRewardEvent(GameSession session, GameSessionAccountLevelBufferUpdate data) =>
        data is { fromLevel: 0, toLevel: > 0 };
}

/// <summary>The character's rank was never so high before.</summary>
public sealed class CharacterRankMax_EnqueueReward : AbstractRewardHandler<GameSessionCharacterRankMaxBufferUpdate>
{
    /// <summary>The message names it: by the end of the match, it may be lost again.</summary>
    public override object[]? RewardMessageData => [DataHub.Account.ActiveCharacter.RankMaxPlusOne];

    protected override bool ValidateRewardEvent(GameSession session, GameSessionCharacterRankMaxBufferUpdate data) =>
        data is { fromRankMax: 0, toRankMax: > 0 };
}

/// <summary>For the player's place when the segment is over. Places count from 0.</summary>
public abstract class AbstractPlaceReward : AbstractRewardHandler<BeforeFlushRewardBuffer>
{
    /// <summary>The message names the place.</summary>
    public bool formatIndex;

    public override object[]? RewardMessageData => formatIndex ? [LeaderboardIndex + 1] : null;

    /// <summary>-1 for who has no place, or has only looked on.</summary>
    protected static int LeaderboardIndex => Manager_Game.I.HasPlayed && LocalPlayerPilot is { } me ? me.Stat.LeaderboardIndex : -1;
}

/// <summary>Each place has its price.</summary>
public sealed class FlushRewardBuffer_EnqueueLeaderboardIndexReward : AbstractPlaceReward
{
    public Dictionary<int, int> rewardOverrideTable = [];

    /// <summary>
    /// What a fallen player would be paid if it were over now: others still overtake him. Without points his place is nothing but the
    /// order of arrival.
    /// </summary>
    public int AmountToCome =>
        GameSession.Context.Leaderboard.MyStanding is { IsPaid: false } && LocalPlayerPilot is { Stat.LeaderboardScore: > 0 }
            ? rewardOverrideTable.GetValueOrDefault(LeaderboardIndex) : 0;

    protected override bool ValidateRewardEvent(GameSession session, BeforeFlushRewardBuffer data) =>
        rewardOverrideTable.ContainsKey(LeaderboardIndex);

    protected override int FilterRewardAmount(GameSession session, BeforeFlushRewardBuffer data) => rewardOverrideTable[LeaderboardIndex];
}

/// <summary>The same for several places, first and last included.</summary>
public sealed class FlushRewardBuffer_EnqueueLeaderboardIndexBonusReward : AbstractPlaceReward
{
    public int requiredIndexMin, requiredIndexMax;

    /// <summary>Not for the fallen.</summary>
    public bool isForSurvivors;

    /// <summary>Here, the first place is written as 0.</summary>
    public override object[]? RewardMessageData => formatIndex ? [LeaderboardIndex] : null;

    protected override bool ValidateRewardEvent(GameSession session, BeforeFlushRewardBuffer data) =>
        requiredIndexMin <= LeaderboardIndex && LeaderboardIndex <= requiredIndexMax
        && !(isForSurvivors && Manager_Game.I.IsFallen);
}

/// <summary>For who had one of these places in the segment before, too.</summary>
public sealed class FlushRewardBuffer_EnqueueSerialLeaderboardIndexReward : AbstractPlaceReward
{
    public int requiredIndexMin, requiredIndexMax;

    private string PlaceBefore => $"{ID}.PlaceBefore";

    protected override bool ValidateRewardEvent(GameSession session, BeforeFlushRewardBuffer data)
    {
        int before = session.GetProperty(PlaceBefore, -1); // as it was paid: when somebody leaves in the pause, others move up
        session.SetProperty(PlaceBefore, LeaderboardIndex);
        return IsAmongThem(LeaderboardIndex) && IsAmongThem(before);
    }

    private bool IsAmongThem(int place) => requiredIndexMin <= place && place <= requiredIndexMax;
}
