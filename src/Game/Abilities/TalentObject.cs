namespace Skirmora.Game.Abilities;

/// <summary>What a talent changes about a skill of one character.</summary>
public abstract class TalentObject
{
    public TalentData Data { get; init; } = null!;
}
