namespace Skirmora.Game;

/// <summary>Into a match and out of it.</summary>
public readonly record struct RequestActiveGameSessionEnter(GameModeInstance? gameMode);
public readonly record struct ConfirmActiveGameSessionEnter(GameObject client, GameSession session);
public readonly record struct GameSceneLoaded(Scene scene, SceneLoadMode mode);
public readonly record struct RequestActiveGameSessionExit(GameSession? session);
public readonly record struct ConfirmActiveGameSessionExit(GameSession session);

/// <summary>Raised once for every step out of the room, the lobby and the connection.</summary>
public readonly record struct GameSessionDispose(GameSession session);

/// <summary>The main quest has ended well, or badly.</summary>
public readonly record struct RequestGameClear(GameSession session);
public readonly record struct ConfirmGameClear(GameSession session);
public readonly record struct RequestGameOver(GameSession session);
public readonly record struct ConfirmGameOver(GameSession session);

/// <summary>What the result windows offer. The client is the button that was pressed.</summary>
public readonly record struct RequestActiveGameSessionFreeContinue(GameObject client);
public readonly record struct ConfirmActiveGameSessionFreeContinue(GameObject client);
public readonly record struct RequestActiveGameSessionPaidContinue(GameObject client);
public readonly record struct ConfirmActiveGameSessionPaidContinue(GameObject client, CurrencyInstance chargeCurrency, int chargeAmount);
public readonly record struct RequestActiveGameSessionReplay(GameObject client);
public readonly record struct ConfirmActiveGameSessionReplay(GameObject client);

public readonly record struct RequestLocalPlayerLockState(GameSession session, bool state);
