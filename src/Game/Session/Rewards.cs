namespace Skirmora.Game;

/// <summary>Something that pays.</summary>
public interface IRewardDataProvier : IStringIdentity
{
    RewardData.Context RewardContext { get; }
    int RewardOrder { get; }
    CurrencyData? RewardCurrency { get; }
    int RewardAmount { get; }
    string RewardMessageKey { get; }
    object[]? RewardMessageData { get; }
}

/// <summary>What a match pays. The wallet takes it when this is broadcast; until then it may wait in a buffer.</summary>
public readonly record struct RewardData(
    RewardData.Context rewardContext, string rewardID, int order, string rewardCurrencyID, int rewardAmount,
    string messageKey, object[]? messageData = null)
{
    public const int DefaultOrder = 100;

    public RewardData(IRewardDataProvier provider) : this(provider, provider.RewardAmount) { }

    public RewardData(IRewardDataProvier provider, int rewardAmountOverride) : this(
        provider.RewardContext, provider.ID, provider.RewardOrder, provider.RewardCurrency?.ID ?? "", rewardAmountOverride,
        provider.RewardMessageKey, provider.RewardMessageData)
    { }

    /// <summary>In the player's language of now.</summary>
    public string Message => messageData is { } values ? Localization.Get(messageKey, values) : Localization.Get(messageKey);

    /// <summary>Paid at once, or when the segment is over.</summary>
    public enum Context { Instant, SessionBuffer, SegmentBuffer }
}
