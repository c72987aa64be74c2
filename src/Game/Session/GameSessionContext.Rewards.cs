namespace Skirmora.Game;

// What a match pays. Some of it at once; the rest waits until the segment is over, and is lost without that.
public sealed partial class GameSessionContext
{
    /// <summary>What waits.</summary>
    public Queue<RewardData> RewardCollectionBuffer { get; } = new();

    /// <summary>The last payout, a line for each reward.</summary>
    public ObservableList<RewardContext> RewardCollection { get; } = new();

    /// <summary>The whole match, one line for each currency.</summary>
    public ObservableList<RewardContext> RewardTotal { get; } = new();

    public void RequestReward(AbstractGameModeRewardHandler handler, RewardData reward)
    {
        if (handler is not { RewardCurrency: not null, RewardAmount: not 0, RewardMessageKey.Length: > 0 }) return;
        if (reward.rewardContext == RewardData.Context.Instant) GameEvent.Broadcast(reward);
        else RewardCollectionBuffer.Enqueue(reward);
    }

    private void SubscribeSegmentEvents()
    {
        events.Add<IngameSegmentReset>(_ =>
        {
            ResetSessionBuffer();
            ResetRewardBuffer();
        });
        events.Add<IngameSegmentFinish>(_ => FlushRewardBuffer());
        events.Add<GameSessionDispose>(_ => Timer = Intermission = null);
    }

    private void ResetRewardBuffer()
    {
        Tell<BeforeResetRewardBuffer>();
        RewardCollectionBuffer.Clear();
        Tell<AfterResetRewardBuffer>();
    }

    private void FlushRewardBuffer()
    {
        Tell<BeforeFlushRewardBuffer>(); // the last ones may still join
        RewardCollection.Clear();
        while (RewardCollectionBuffer.TryDequeue(out RewardData it))
        {
            GameEvent.Broadcast(it);
            CurrencyInstance? wallet = DataHub.Currencies.Find(it.rewardCurrencyID);
            string message = it.messageData is { } values ? Localization.Get(it.messageKey, values) : Localization.Get(it.messageKey);
            RewardCollection.Add(new(it.rewardID, it.order, it.rewardCurrencyID, wallet, it.rewardAmount, message));

            RewardContext? total = RewardTotal.Find(line => line.CurrencyID == it.rewardCurrencyID);
            if (total is null) RewardTotal.Add(total = new("", 0, it.rewardCurrencyID, wallet, 0, ""));
            total.Amount += it.rewardAmount;
        }
        Tell<AfterFlushRewardBuffer>();
    }

    private static void Tell<TEvent>() where TEvent : struct
    {
        if (GameSession.IsInitialized) GameEvent.Broadcast(default(TEvent));
    }
}
