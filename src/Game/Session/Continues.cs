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
