namespace Skirmora.Game;

public readonly record struct IngameCharacterUpdateExp(CharacterControl control, int fromExp, int toExp);

/// <summary>Asks a character to rise by one level; the update follows on every client.</summary>
public readonly record struct IngameCharacterLevelUp(CharacterControl control);
public readonly record struct IngameCharacterLevelUpdate(CharacterControl control, int level);
