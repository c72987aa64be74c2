namespace Skirmora.Game;

/// <summary>Pays the local player for something.</summary>
public abstract class AbstractGameModeRewardHandler : AbstractGameMechanic, IStringIdentity
{
    /// <summary>When it is paid.</summary>
    public RewardData.Context rewardContext;

    /// <summary>The mode's, when missing.</summary>
    public CurrencyData? rewardCurrency;
    public int? rewardAmount;

    /// <summary>The line in the result, and its place there.</summary>
    public string rewardMessageKey = "";
    public int rewardOrder = RewardData.DefaultOrder;

    public string ID => Name;
}

/// <summary>Pays for an event, a limited number of times in each segment.</summary>
public abstract class AbstractRewardHandler<TEvent> : AbstractGameModeRewardHandler
{
    /// <summary>Below 0 means without end.</summary>
    public int eventCountLimit = 1;

    private int eventCount;

    public override void SubscribeGameEvents(GameSession session)
    {
        eventCount = 0;
        session.SubscribeGameEvent<IngameSegmentReset>(_ =>
        {
            eventCount = 0;
            return true;
        });
        session.SubscribeGameEvent<TEvent>(it => OnRewardEvent(session.GameMode.Data, it));
    }

    /// <returns>What it is worth. Null: nothing, and it doesn't count either.</returns>
    protected abstract int? GetAmount(TEvent data, int usual);

    /// <summary>What stands in the places {0}, {1} and so on of the message.</summary>
    protected virtual object[] GetMessageData() => [];

    protected virtual void OnRewarded(TEvent data, CurrencyData currency, int amount) { }

    private bool OnRewardEvent(GameModeData mode, TEvent data)
    {
        if (eventCountLimit >= 0 && eventCount >= eventCountLimit) return false;
        if (GetAmount(data, rewardAmount ?? mode.clearRewardAmount) is not { } amount) return false;

        eventCount++;
        if (amount == 0 || (rewardCurrency ?? mode.clearRewardCurrency) is not { } currency) return true;
        GameSession.Context.RequestReward(
            new(rewardContext, ID, rewardOrder, currency.Name, amount, rewardMessageKey, GetMessageData()));
        OnRewarded(data, currency, amount);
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

    protected override int? GetAmount(IngameCharacterKillReceiveComplete data, int usual) =>
        !data.caster.IsMine || targetKiller?.Validate(data.caster.Property.Identity.Kind) == false ? null
        : rewardAmountFilters is { } table ? Worth.Of(data.target, table)
        : usual;

    protected override void OnRewarded(IngameCharacterKillReceiveComplete data, CurrencyData currency, int amount)
    {
        string gain = Localization.Get(currency.decoration.updateFormatKey, amount);
        GameEvent.Broadcast(new FloatingTextData(data.caster, gain, FloatingTextSettings.I.playerIngameCurrencyUpText));
    }
}

/// <summary>The first levels that the account wins in a segment.</summary>
public sealed class AccountLevel_EnqueueReward : AbstractRewardHandler<GameSessionAccountLevelBufferUpdate>
{
    protected override int? GetAmount(GameSessionAccountLevelBufferUpdate data, int usual) => data is { fromLevel: 0, toLevel: > 0 } ? usual : null;
}

/// <summary>The character's rank was never so high before.</summary>
public sealed class CharacterRankMax_EnqueueReward : AbstractRewardHandler<GameSessionCharacterRankMaxBufferUpdate>
{
    protected override int? GetAmount(GameSessionCharacterRankMaxBufferUpdate data, int usual) =>
        data is { fromRankMax: 0, toRankMax: > 0 } ? usual : null;
}

/// <summary>For the player's place when the segment is over. Whoever leaves earlier has none.</summary>
public sealed class FlushRewardBuffer_EnqueueLeaderboardIndexReward : AbstractRewardHandler<BeforeFlushRewardBuffer>
{
    /// <summary>For each place, from the first on. The usual amount for all of them when missing.</summary>
    public int[]? rewardOverrideTable;

    /// <summary>Counted from 0.</summary>
    private static int Place => Manager_Game.I.MyPilot?.Stat.LeaderboardIndex ?? -1;

    protected override int? GetAmount(BeforeFlushRewardBuffer data, int usual) =>
        Manager_Game.I.IsActive || Place < 0 ? null
        : rewardOverrideTable is not { } table ? usual
        : Place < table.Length ? table[Place]
        : null;

    protected override object[] GetMessageData() => [Place + 1];
}
