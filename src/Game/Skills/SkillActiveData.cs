namespace Skirmora.Game;

/// <summary>A skill that its character uses at will.</summary>
public abstract class SkillActiveData : SkillData
{
    /// <summary>The local player turns towards the target by itself.</summary>
    public bool isAutoTargeting;
    public CharacterState unusableStates;

    /// <summary>How often a bot thinks of it, in seconds, and how likely it then uses it.</summary>
    public float checkInterval, activationProbability;
}

public abstract class SkillActiveData<TScript> : SkillActiveData where TScript : SkillObject, new()
{
    public sealed override SkillObject ToScript() => Script<TScript>();
}

/// <summary>A blow. The factor times the attacker's power is the damage; the range and the angle are where it strikes.</summary>
public readonly record struct HitInfo(Damage type, float factor, float range, float angle);
