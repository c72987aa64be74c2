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
        if (GameSession.IsInitialized) GameSession.Context.ContinueBy(method)?.Request();
        return BehaviourStatus.Success;
    }
}

/// <summary>Another life could be had this way right now.</summary>
public sealed class CheckActiveSessionContinuability : ConditionTask
{
    public GameSessionContinueMethod method;

    protected override bool Check() => GameSession.IsInitialized && GameSession.Context.ContinueBy(method) is { IsOpen: true };
}
