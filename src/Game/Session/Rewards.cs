namespace Skirmora.Game;

/// <summary>What a match pays. The wallet takes it when this is broadcast; until then it may wait in a buffer.</summary>
public readonly record struct RewardData(
    RewardData.Context rewardContext, string rewardID, int order, string rewardCurrencyID, int rewardAmount,
    string messageKey, object[]? messageData = null)
{
    public const int DefaultOrder = 100;

    public enum Context { Instant, SessionBuffer, SegmentBuffer }
}
