namespace Skirmora.Game.Match;

public sealed class BushControl : Component;
