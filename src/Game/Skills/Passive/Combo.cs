namespace Skirmora.Game;

public sealed class PassiveComboSkillData : CharmPassiveSkillData<SkillPassive_Combo>;

/// <summary>Each blow, whether it strikes anybody or not, brings its character more into its stride.</summary>
public sealed class SkillPassive_Combo : SkillPassive<SkillActive_AttackMelee>
{
    protected override void Attach(SkillActive_AttackMelee host) => Join(host.OnHitAction, _ => TakeCharm());
}

public sealed class ComboGetHasteCharmTalent()
    : TalentObject<SkillPassive_Combo>(it => it.TakeOnStrike(it.Skill.ActiveSkill, it.StrongCharm));
public sealed class ComboGetHasteCharmTalentData : CharmTalentData<ComboGetHasteCharmTalent>;

public sealed class ComboIncreaseAttackSpeedTalent()
    : TalentObject<SkillPassive_Combo>(it => it.TakeOnStrike(it.Skill.ActiveSkill, it.StrongCharm));
public sealed class ComboIncreaseAttackSpeedTalentData : CharmTalentData<ComboIncreaseAttackSpeedTalent>;

public sealed class ComboIncreaseAttackSpeedEffectTalent()
    : TalentObject<SkillPassive_Combo>(it => it.Skill.CharmInfo?.Factor += it.Value);
public sealed class ComboIncreaseAttackSpeedEffectTalentData : TalentData<ComboIncreaseAttackSpeedEffectTalent>;

public sealed class ComboIncreaseExtraAttackSpeedEffectTalent()
    : TalentObject<SkillPassive_Combo>(it => it.Skill.CharmInfo?.MaxStackExtraFactor += it.Value);
public sealed class ComboIncreaseExtraAttackSpeedEffectTalentData : TalentData<ComboIncreaseExtraAttackSpeedEffectTalent>;
