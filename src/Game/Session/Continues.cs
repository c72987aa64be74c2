namespace Skirmora.Game;

/// <summary>
/// The player wants to go on after death. Whoever minds answers with the key of a message; without one the confirmation
/// follows, and the wallet pays.
/// </summary>
public readonly record struct RequestGameSessionPrepaidContinue;
public readonly record struct ConfirmGameSessionPrepaidContinue;
public readonly record struct RequestGameSessionPurchasedContinue;
public readonly record struct ConfirmGameSessionPurchasedContinue;
public readonly record struct RequestGameSessionRewardedContinue;
public readonly record struct ConfirmGameSessionRewardedContinue;

/// <summary>How a player goes on, by name.</summary>
public enum GameSessionContinueMethod { Prepaid = 1, Rewarded = 2, Purchased = 3 }

/// <summary>Offers another life from within a behaviour graph. It has done its part once it has asked.</summary>
public sealed class RequestActiveSessionContinue : ActionTask
{
    public GameSessionContinueMethod method;

    protected override BehaviourStatus OnUpdate()
    {
        if (GameSession.IsInitialized) Find(GameSession.Context)?.Request();
        return BehaviourStatus.Success;
    }

    private GameSessionContinue? Find(GameSessionContext match) => method switch
    {
        GameSessionContinueMethod.Prepaid => match.PrepaidContinue,
        GameSessionContinueMethod.Rewarded => match.RewardedContinue,
        GameSessionContinueMethod.Purchased => match.PurchasedContinue,
        _ => null,
    };
}
