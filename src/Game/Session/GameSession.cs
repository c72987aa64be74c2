namespace Skirmora.Game.Session;

/// <summary>The match that is being played, from the lobby into the room and back.</summary>
public sealed class GameSession : Component;
