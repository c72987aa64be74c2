namespace Skirmora.Game.Abilities;

/// <summary>One skill of one character.</summary>
public abstract class SkillObject
{
    public SkillData Data { get; init; } = null!;
}
