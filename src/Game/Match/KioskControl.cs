namespace Skirmora.Game.Match;

public sealed class KioskControl : Component;
