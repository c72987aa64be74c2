namespace Skirmora.Game;

/// <summary>What keeps a character from acting, or from being harmed.</summary>
public sealed class CharacterCondition(CharacterControl owner)
{
    /// <summary>Charms of the negative kind don't take.</summary>
    public bool IsImmune { get; set; }

    public bool IsSilent { get; set; }

    /// <summary>Part of a scripted scene; its player and its mind have no say.</summary>
    public bool IsCinematic
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) owner.Behaviours.Reset();
        }
    }

    public bool IsStun
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value) owner.Behaviours.Reset();
            owner.Components.Animator.EffectIndex = value ? 1 : 0;
        }
    }

    /// <summary>The skill can't be used as things are.</summary>
    public bool IsUnusableCondition(SkillActiveData skill) =>
        IsStun && skill.unusableStates.HasFlag(CharacterState.Stun)
        || IsSilent && skill.unusableStates.HasFlag(CharacterState.Silent);
}
