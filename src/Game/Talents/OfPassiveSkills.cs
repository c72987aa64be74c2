namespace Skirmora.Game;

/// <summary>It is the shooter whom the kick numbs.</summary>
public sealed class AnesthesiaGiveNumbCharmTalent()
    : TalentObject<SkillPassive_Anesthesia>(it => it.TakeOnHit(it.Skill.ActiveSkill?.Data.type, it.StrongCharm));
public sealed class AnesthesiaIncreaseSlowEffectTalent()
    : TalentObject<SkillPassive_Anesthesia>(it => it.Skill.CharmInfo.Factor += it.Value);
public sealed class AnesthesiaIncreaseSlowStackTalent()
    : TalentObject<SkillPassive_Anesthesia>(it => it.Skill.CharmInfo.Stack += (int)it.Value);
public sealed class AnesthesiaReduceAnimationRechargeDurationTalent()
    : TalentObject<SkillPassive_Anesthesia>(it => it.Owner.Components.Animator.ReloadSpeed += it.Value);
public sealed class AnesthesiaReduceRechargeDurationTalent()
    : TalentObject<SkillPassive_Anesthesia>(it =>
{
    if (it.Skill.ActiveSkill is { } shell) shell.Property.Stack.DefaultRechargeDuration += it.Value;
});

public sealed class ChargeHitDecreaseTimeTalent()
    : TalentObject<SkillPassive_ChargeHit>(it => it.Skill.MaxTime += it.Value);
public sealed class ChargeHitGiveStunCharmTalent()
    : TalentObject<SkillPassive_ChargeHit>(it =>
{
    CharmInfo charm = it.LastingCharm;
    it.Skill.MaxChargeHitAction += target => it.Give(target, charm);
});
public sealed class ChargeHitIncreaseDamageTalent()
    : TalentObject<SkillPassive_ChargeHit>(it => it.Skill.Factor += it.Value);

public sealed class ComboGetHasteCharmTalent()
    : TalentObject<SkillPassive_Combo>(it => it.TakeOnStrike(it.Skill.ActiveSkill, it.StrongCharm));
public sealed class ComboIncreaseAttackSpeedTalent()
    : TalentObject<SkillPassive_Combo>(it => it.TakeOnStrike(it.Skill.ActiveSkill, it.StrongCharm));
public sealed class ComboIncreaseAttackSpeedEffectTalent()
    : TalentObject<SkillPassive_Combo>(it => it.Skill.CharmInfo.Factor += it.Value);
public sealed class ComboIncreaseExtraAttackSpeedEffectTalent()
    : TalentObject<SkillPassive_Combo>(it => it.Skill.CharmInfo.MaxStackExtraFactor += it.Value);
public sealed class ComboIncreaseDamageToStunnedTalent()
    : TalentObject<SkillPassive_StunCombo>(it => it.Skill.DamageToStunnedFactor += it.Value);
public sealed class ComboIncreaseHitFinalDamageTalent()
    : TalentObject<SkillPassive_StunCombo>(it => it.Skill.HitFinalDamageFactor += it.Value);

public sealed class DashAttackGetHealTalent()
    : TalentObject<SkillPassive_DashAttack>(it => it.HealOnHit(it.Skill.ActiveSkill?.Data.hit_Third.type));
public sealed class DashAttackIncreaseDistanceTalent()
    : TalentObject<SkillPassive_DashAttack>(it => it.Skill.Distance *= 1 + it.Value);
public sealed class DashAttackKillGetHealTalent()
    : TalentObject<SkillPassive_DashAttack>(it => it.HealOnKill(it.Skill.ActiveSkill));

public sealed class EnduranceEaseConditionTalent()
    : TalentObject<SkillPassive_Endurance>(it => it.Skill.Condition += it.Value);
public sealed class EnduranceGetPowerCharmTalent()
    : TalentObject<SkillPassive_Endurance>(it =>
{
    CharmInfo charm = it.StrongCharm;
    it.Skill.ActivateAction += () => it.Take(charm);
    it.Skill.DeactivateAction += () => CharacterInteract.DeinitializeCharm(it.Owner, it.Owner.ViewID, charm.Data.ID);
});
public sealed class EnduranceIncreaseRegenEffectTalent()
    : TalentObject<SkillPassive_Endurance>(it => it.Skill.CharmInfo.Factor += it.Value);

public sealed class SilenceRoarDecreaseCooltimeTalent()
    : TalentObject<SkillPassive_SilenceRoar>(it => it.Skill.ActiveSkill?.Property.Stretch(it.Value));
public sealed class SilenceRoarGetCleanseTalent()
    : TalentObject<SkillPassive_SilenceRoar>(it => it.Skill.CleansePercentage = it.Value);
public sealed class SilenceRoarIncreaseDurationTalent()
    : TalentObject<SkillPassive_SilenceRoar>(it => it.Skill.CharmInfo.Duration += it.Value);

/// <summary>Also for what its character's other skills do, but not for the last blow.</summary>
public sealed class StickyCleaverGiveWeakCharmTalent()
    : TalentObject<SkillPassive_StickyCleaver>(it => it.GiveOnHit(
        type => it.Skill.ActiveSkill is { } blade && type != blade.Data.hit_Third.type, it.LastingCharm));
public sealed class StickyCleaverIncreaseSlowDurationTalent()
    : TalentObject<SkillPassive_StickyCleaver>(it => it.Skill.CharmInfo.Duration += it.Value);
public sealed class StickyCleaverIncreaseSlowEffectTalent()
    : TalentObject<SkillPassive_StickyCleaver>(it => it.Skill.CharmInfo.Factor += it.Value);

public sealed class VileFingerAddStackOptTalent()
    : TalentObject<SkillPassive_VileFinger>(it => it.Skill.CharmInfo.Stack = (int)it.Value);
public sealed class VileFingerGiveNumbCharmTalent()
    : TalentObject<SkillPassive_VileFinger>(it => it.GiveOnHit(
        type => it.Skill.ActiveSkill is { } claws && claws.IsCorrectType(type), it.StrongCharm));
public sealed class VileFingerIncreaseDamageTalent()
    : TalentObject<SkillPassive_VileFinger>(it =>
{
    it.Skill.CharmInfo.DamageFactor += it.Value;
    it.Skill.Brew();
});
