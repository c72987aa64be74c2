namespace Skirmora.Game;

public sealed class PassiveAnesthesiaSkillData : CharmPassiveSkillData<SkillPassive_Anesthesia>;

public sealed class SkillPassive_Anesthesia : SkillPassive<SkillActive_AttackShell>
{
    protected override void Attach(SkillActive_AttackShell host) =>
        WithHit(type => type == host.Data.type, it => GiveCharm(it.targetViewID));
}

/// <summary>It is the shooter whom the kick numbs.</summary>
public sealed class AnesthesiaGiveNumbCharmTalent()
    : TalentObject<SkillPassive_Anesthesia>(it => it.TakeBeforeHit(it.Skill.ActiveSkill?.Data.type, it.StrongCharm));
public sealed class AnesthesiaGiveNumbCharmTalentData : CharmTalentData<AnesthesiaGiveNumbCharmTalent>;

public sealed class AnesthesiaIncreaseSlowEffectTalent()
    : TalentObject<SkillPassive_Anesthesia>(it => it.Skill.CharmInfo?.Factor += it.Value);
public sealed class AnesthesiaIncreaseSlowEffectTalentData : TalentData<AnesthesiaIncreaseSlowEffectTalent>;

public sealed class AnesthesiaIncreaseSlowStackTalent()
    : TalentObject<SkillPassive_Anesthesia>(it => it.Skill.CharmInfo?.Stack += (int)it.Value);
public sealed class AnesthesiaIncreaseSlowStackTalentData : TalentData<AnesthesiaIncreaseSlowStackTalent>;

public sealed class AnesthesiaReduceAnimationRechargeDurationTalent()
    : TalentObject<SkillPassive_Anesthesia>(it =>
{
    CharacterAnimatorHelper hands = it.Owner.Components.Animator;
    float more = it.Value;
    hands.ReloadSpeed += more;
    it.AtEnd(() => hands.ReloadSpeed -= more);
});
public sealed class AnesthesiaReduceAnimationRechargeDurationTalentData : TalentData<AnesthesiaReduceAnimationRechargeDurationTalent>;

public sealed class AnesthesiaReduceRechargeDurationTalent()
    : TalentObject<SkillPassive_Anesthesia>(it =>
{
    if (it.Skill.ActiveSkill is { } shell) shell.Property.Stack.DefaultRechargeDuration += it.Value;
});
public sealed class AnesthesiaReduceRechargeDurationTalentData : TalentData<AnesthesiaReduceRechargeDurationTalent>;
