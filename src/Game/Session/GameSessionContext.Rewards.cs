namespace Skirmora.Game;

// What a match pays. Some of it at once; the rest waits until the segment is over, or the player.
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
        events.Add<IngameSegmentReset>(_ =>
        {
            ResetSessionBuffer();
            ResetRewardBuffer();
        });
        events.Add<IngameSegmentFinish>(_ => FlushRewardBuffer(), order: Turn.Summary);
        events.Add<RequestGameOver>(_ => FlushRewardBuffer());
        events.Add<GameSessionDispose>(_ =>
        {
            Timer = Intermission = null;
            return waiting.Count > 0 && FlushRewardBuffer();
        });
    }

    private void ResetRewardBuffer()
    {
        Tell<BeforeResetRewardBuffer>();
        waiting.Clear();
        Tell<AfterResetRewardBuffer>();
    }

    private bool FlushRewardBuffer()
    {
        Tell<BeforeFlushRewardBuffer>(); // the last ones may still join
        RewardCollection.Clear();
        while (waiting.TryDequeue(out RewardData reward))
        {
            GameEvent.Broadcast(reward);
            List(reward, RewardCollection);
            List(reward with { rewardID = "", order = 0, messageKey = "" }, RewardTotal);
        }
        Tell<AfterFlushRewardBuffer>();
        return true;
    }

    /// <summary>Ten kills are one line.</summary>
    private static void List(RewardData reward, ObservableList<RewardContext> lines)
    {
        if (lines.Find(it => it.RewardID == reward.rewardID && it.CurrencyID == reward.rewardCurrencyID) is { } line) line.Add(reward.rewardAmount);
        else lines.Add(new(reward));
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
    public int Amount { get; private set => Set(ref field, value); } = reward.rewardAmount;

    /// <summary>How often it was earned.</summary>
    public int Count { get; private set => Set(ref field, value); } = 1;

    internal void Add(int amount) => (Amount, Count) = (Amount + amount, Count + 1);
}
