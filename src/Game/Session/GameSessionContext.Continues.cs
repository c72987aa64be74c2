namespace Skirmora.Game;

// How the local player can go on after death, and what keeps him waiting.
public sealed partial class GameSessionContext
{
    public GameSessionContinue PrepaidContinue { get; } =
        new GameSessionContinue<RequestGameSessionPrepaidContinue, ConfirmGameSessionPrepaidContinue>("Prepaid", static it => new(
            it.PrepaidContinueEnabled, it.PrepaidContinueCountLimit, it.PrepaidContinueChargeCurrency, it.PrepaidContinueChargeAmount));

    public GameSessionContinue PurchasedContinue { get; } =
        new GameSessionContinue<RequestGameSessionPurchasedContinue, ConfirmGameSessionPurchasedContinue>("Purchased", static it => new(
            it.PurchasedContinueEnabled, it.PurchasedContinueCountLimit, it.PurchasedContinueChargeCurrency, it.PurchasedContinueChargeAmount));

    /// <summary>For free.</summary>
    public GameSessionContinue RewardedContinue { get; } =
        new GameSessionContinue<RequestGameSessionRewardedContinue, ConfirmGameSessionRewardedContinue>("Rewarded", static it => new(
            it.RewardedContinueEnabled, it.RewardedContinueCountLimit));

    /// <summary>The match's clock, while one runs.</summary>
    public IGameTimerController? Timer { get; internal set => Set(ref field, value); }

    /// <summary>Until the player may go on, after death or between two segments.</summary>
    public IGameTimerController? Intermission { get; internal set => Set(ref field, value); }

    /// <summary>All ways together have not been taken too often.</summary>
    public bool IsContinueAvailable => GameMode is { GlobalContinueCountLimit: var limit }
        && (limit < 0 || PrepaidContinue.Count + PurchasedContinue.Count + RewardedContinue.Count < limit);

    private void ResetContinues()
    {
        PrepaidContinue.Count = PurchasedContinue.Count = RewardedContinue.Count = 0;
        Timer = Intermission = null;
    }
}
