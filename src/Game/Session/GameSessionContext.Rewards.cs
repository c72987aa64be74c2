namespace Skirmora.Game;

// What a match pays. Some of it at once; the rest waits until the segment is over, and is lost without that.
public sealed partial class GameSessionContext
{
    /// <summary>What waits.</summary>
    public Queue<RewardData> RewardCollectionBuffer { get; } = new();

    /// <summary>What didn't have to wait since the segment began, a line for each kind.</summary>
    public List<RewardContext> RewardsAtOnce { get; } = [];

    /// <summary>The last payout, a line for each reward.</summary>
    public ObservableList<RewardContext> RewardCollection { get; } = new();

    /// <summary>The whole match, one line for each currency.</summary>
    public ObservableList<RewardContext> RewardTotal { get; } = new();

    /// <summary>As it is shown to the player.</summary>
    public static RewardContext ToLine(RewardData it) => new(
        it.rewardID, it.order, it.rewardCurrencyID, DataHub.Currencies.Find(it.rewardCurrencyID), it.rewardAmount, it.Message)
    { Reward = it };

    public void RequestReward(AbstractGameModeRewardHandler handler, RewardData reward)
    {
        if (handler is not { RewardCurrency: not null, RewardAmount: not 0, RewardMessageKey.Length: > 0 }) return;
        if (reward.rewardContext == RewardData.Context.Instant) PayAtOnce(reward);
        else RewardCollectionBuffer.Enqueue(reward);
    }

    private void PayAtOnce(RewardData reward)
    {
        GameEvent.Broadcast(reward);
        if (RewardsAtOnce.Find(it => it.RewardID == reward.rewardID) is { } line) line.Amount += reward.rewardAmount;
        else RewardsAtOnce.Add(ToLine(reward));
    }

    private void SubscribeSegmentEvents()
    {
        events.Add<IngameSegmentReset>(_ =>
        {
            ResetSessionBuffer();
            ResetRewardBuffer();
        });
        events.Add<IngameSegmentFinish>(_ => FlushRewardBuffer(), order: Turn.Summary); // for the places that the board keeps
    }

    private void ResetRewardBuffer()
    {
        Tell<BeforeResetRewardBuffer>();
        RewardCollectionBuffer.Clear();
        RewardsAtOnce.Clear();
        Tell<AfterResetRewardBuffer>();
    }

    private void FlushRewardBuffer()
    {
        Tell<BeforeFlushRewardBuffer>(); // the last ones may still join
        RewardCollection.Clear();
        while (RewardCollectionBuffer.TryDequeue(out RewardData it))
        {
            if (it.rewardContext != RewardData.Context.Instant) GameEvent.Broadcast(it);
            RewardContext line = ToLine(it);
            RewardCollection.Add(line);
            RewardContext? total = RewardTotal.Find(other => other.CurrencyID == it.rewardCurrencyID);
            if (total is null) RewardTotal.Add(total = new("", 0, it.rewardCurrencyID, line.Currency, 0, ""));
            total.Amount += it.rewardAmount;
        }
        Tell<AfterFlushRewardBuffer>();
    }

    private static void Tell<TEvent>() where TEvent : struct
    {
        if (GameSession.IsInitialized) GameEvent.Broadcast(default(TEvent));
    }
}
