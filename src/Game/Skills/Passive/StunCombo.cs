namespace Skirmora.Game;

public sealed class PassiveStunComboSkillData : CharmPassiveSkillData<SkillPassive_StunCombo>;

/// <summary>Makes more of the last blow, and of those who are stunned.</summary>
public sealed class SkillPassive_StunCombo : SkillPassive<SkillActive_AttackMelee>
{
    public float DamageToStunnedFactor { get; set; } = 1;
    public float HitFinalDamageFactor { get; set; } = 1;

    protected override void Attach(SkillActive_AttackMelee host) => BeforeHit(host.IsCorrectType, it =>
    {
        if (DamageToStunnedFactor > 1 && Manager_Game.I.Characters[it.targetViewID] is { } target && IsStunned(target))
            Multiply(DamageToStunnedFactor);
        if (it.type != host.Hit_Third.type) return;
        Multiply(HitFinalDamageFactor);
        GiveCharm(it.targetViewID);
    });

    /// <summary>By any charm: of two, the first to end lets the character move again, but it is still dazed.</summary>
    private static bool IsStunned(CharacterControl it) =>
        it.Charms.All.Any(static charm => charm.Data.ID.Contains("Stun", StringComparison.Ordinal));

    private void Multiply(float factor) =>
        Owner.requestedDamageAmount = (int)MathF.Floor(factor * Owner.requestedDamageAmount);
}

public sealed class ComboIncreaseDamageToStunnedTalent()
    : TalentObject<SkillPassive_StunCombo>(it => it.Skill.DamageToStunnedFactor += it.Value);
public sealed class ComboIncreaseDamageToStunnedTalentData : TalentData<ComboIncreaseDamageToStunnedTalent>;

public sealed class ComboIncreaseHitFinalDamageTalent()
    : TalentObject<SkillPassive_StunCombo>(it => it.Skill.HitFinalDamageFactor += it.Value);
public sealed class ComboIncreaseHitFinalDamageTalentData : TalentData<ComboIncreaseHitFinalDamageTalent>;
