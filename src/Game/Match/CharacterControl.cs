namespace Skirmora.Game.Match;

public sealed class CharacterControl : Component;
