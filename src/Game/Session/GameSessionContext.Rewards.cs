namespace Skirmora.Game.Session;

// What a match pays. Some of it at once; the rest waits until the segment is over, and is lost when nobody ends it.
public sealed partial class GameSessionContext
{
    private readonly Queue<RewardData> waiting = new();

    /// <summary>The lines of the last segment's result.</summary>
    public ObservableList<RewardContext> RewardCollection { get; } = new();

    /// <summary>The whole match, one line for each currency.</summary>
    public ObservableList<RewardContext> RewardTotal { get; } = new();

    public void RequestReward(RewardData reward)
    {
        if (reward.rewardContext == RewardData.Context.Instant) GameEvent.Broadcast(reward);
        else waiting.Enqueue(reward);
    }

    private void SubscribeSegmentEvents()
    {
        GameEvent.Subscribe<IngameSegmentReset>(this, _ =>
        {
            ResetSessionBuffer();
            ResetRewardBuffer();
            return true;
        });
        GameEvent.Subscribe<IngameSegmentFinish>(this, _ =>
        {
            FlushRewardBuffer();
            return true;
        });
    }

    private void ResetRewardBuffer()
    {
        Tell<BeforeResetRewardBuffer>();
        waiting.Clear();
        Tell<AfterResetRewardBuffer>();
    }

    private void FlushRewardBuffer()
    {
        Tell<BeforeFlushRewardBuffer>(); // the last ones may still join
        RewardCollection.Clear();
        while (waiting.TryDequeue(out RewardData reward))
        {
            GameEvent.Broadcast(reward);
            RewardCollection.Add(new(reward));
            if (RewardTotal.Find(it => it.CurrencyID == reward.rewardCurrencyID) is { } total) total.Amount += reward.rewardAmount;
            else RewardTotal.Add(new(reward with { rewardID = "", order = 0, messageKey = "" }));
        }
        Tell<AfterFlushRewardBuffer>();
    }

    private static void Tell<TEvent>() where TEvent : struct
    {
        if (GameSession.IsInitialized) GameEvent.Broadcast(default(TEvent));
    }
}

/// <summary>A line of the result.</summary>
public sealed class RewardContext(RewardData reward) : Observable
{
    public string RewardID { get; } = reward.rewardID;
    public int Order { get; } = reward.order;
    public string KeyMessage { get; } = Localization.Get(reward.messageKey, reward.messageData ?? []);
    public string CurrencyID { get; } = reward.rewardCurrencyID;
    public CurrencyInstance? Currency { get; } = DataHub.Currencies.Find(reward.rewardCurrencyID);
    public int Amount { get; set => Set(ref field, value); } = reward.rewardAmount;
}
