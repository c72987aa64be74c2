namespace Skirmora.Game;

/// <summary>Asks for the local player's character.</summary>
public readonly record struct IngameGameCharacterCreate;

public readonly record struct IngameCharacterEnableBegin(CharacterControl control);
public readonly record struct IngameCharacterEnableComplete(CharacterControl control);
public readonly record struct IngameCharacterDisableBegin(CharacterControl control);
public readonly record struct IngameCharacterDisableComplete(CharacterControl control);

/// <summary>A character comes alive, and is no longer.</summary>
public readonly record struct IngameCharacterInitializationBegin(CharacterControl control);
public readonly record struct IngameCharacterInitializationComplete(CharacterControl control);
public readonly record struct IngameCharacterDeinitializationBegin(CharacterControl control);
public readonly record struct IngameCharacterDeinitializationComplete(CharacterControl control);

/// <summary>The skill knows its owner from the first Complete to the last Begin.</summary>
public readonly record struct IngameCharacterSkillInitializationBegin(SkillObject skill);
public readonly record struct IngameCharacterSkillInitializationComplete(SkillObject skill);
public readonly record struct IngameCharacterSkillDeinitializationBegin(SkillObject skill);
public readonly record struct IngameCharacterSkillDeinitializationComplete(SkillObject skill);
