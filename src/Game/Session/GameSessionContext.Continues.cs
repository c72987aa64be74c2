using static Skirmora.Game.GameSession;

namespace Skirmora.Game;

// How the local player can go on after death.
public sealed partial class GameSessionContext
{
    public GameSessionContinue PrepaidContinue { get; } =
        new GameSessionContinue<RequestGameSessionPrepaidContinue, ConfirmGameSessionPrepaidContinue>(
            Message_PrepaidContinue_Disabled, Message_PrepaidContinue_NotAvailable, static it => new(
                it.PrepaidContinueEnabled, it.PrepaidContinueCountLimit, it.PrepaidContinueChargeCurrency, it.PrepaidContinueChargeAmount));

    public GameSessionContinue PurchasedContinue { get; } =
        new GameSessionContinue<RequestGameSessionPurchasedContinue, ConfirmGameSessionPurchasedContinue>(
            Message_PurchasedContinue_Disabled, Message_PurchasedContinue_NotAvailable, static it => new(
                it.PurchasedContinueEnabled, it.PurchasedContinueCountLimit, it.PurchasedContinueChargeCurrency,
                it.PurchasedContinueChargeAmount));

    /// <summary>For free.</summary>
    public GameSessionContinue RewardedContinue { get; } =
        new GameSessionContinue<RequestGameSessionRewardedContinue, ConfirmGameSessionRewardedContinue>(
            Message_RewardedContinue_Disabled, Message_RewardedContinue_NotAvailable, static it => new(
                it.RewardedContinueEnabled, it.RewardedContinueCountLimit));

    /// <summary>All ways together: how often they were taken, and whether that was not too often.</summary>
    public int GlobalContinueCount => PrepaidContinue.Count + PurchasedContinue.Count + RewardedContinue.Count;
    public bool GlobalContinueAvailable =>
        GameMode is { GlobalContinueCountLimit: var limit } && (limit < 0 || GlobalContinueCount < limit);
    public bool GlobalContinueConsumable => GlobalContinueAvailable;

    public GameSessionContinue? ContinueBy(GameSessionContinueMethod method) => method switch
    {
        GameSessionContinueMethod.Prepaid => PrepaidContinue,
        GameSessionContinueMethod.Rewarded => RewardedContinue,
        GameSessionContinueMethod.Purchased => PurchasedContinue,
        _ => null,
    };

    /// <summary>Back to the lobby.</summary>
    public void RequestExit()
    {
        if (IsInitialized) GameEvent.Broadcast(new RequestActiveGameSessionExit(Instance));
    }

    /// <summary>Into the match again, or into its next segment.</summary>
    public void RequestLocalPlayerSpawn()
    {
        if (IsInitialized) GameEvent.Broadcast<SegmentHandler_CharacterCreateRequest>();
    }

    /// <summary>Tells whoever shows one of the ways: taking one may close the others.</summary>
    internal void UpdateContinueRelatedProperties()
    {
        Announce(nameof(GlobalContinueCount));
        Announce(nameof(GlobalContinueAvailable));
        Announce(nameof(GlobalContinueConsumable));
        PrepaidContinue.Refresh();
        PurchasedContinue.Refresh();
        RewardedContinue.Refresh();
    }

    private void ResetContinues()
    {
        PrepaidContinue.Count = PurchasedContinue.Count = RewardedContinue.Count = 0;
        UpdateContinueRelatedProperties();
    }
}
