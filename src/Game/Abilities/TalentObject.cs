namespace Skirmora.Game.Abilities;

/// <summary>What a talent changes about a skill of one character.</summary>
public abstract class TalentObject
{
    public TalentData Data { get; init; } = null!;

    public CharacterControl Owner { get; private set; } = null!;

    public virtual void Initialize(CharacterControl owner, SkillObject skill)
    {
        Owner = owner;
        owner.Behaviours.Add(this);
    }

    public virtual void Deinitialize() => Owner.Behaviours.Remove(this);
}
