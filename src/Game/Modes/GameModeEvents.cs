namespace Skirmora.Game;

/// <summary>The player wants to play this mode next.</summary>
public readonly record struct RequestGameModeSelect(GameModeInstance gameMode, bool returnToLobby);
public readonly record struct ConfirmGameModeSelect(GameModeInstance gameMode);

public readonly record struct RequestGameModeUnlock(GameModeInstance gameMode);
