namespace Skirmora.Game.Session;

public sealed class GameSessionSlotContext;
