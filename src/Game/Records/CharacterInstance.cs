namespace Skirmora.Game.Records;

public sealed class CharacterInstance;
