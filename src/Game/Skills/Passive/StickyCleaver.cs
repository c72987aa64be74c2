namespace Skirmora.Game;

public sealed class PassiveStickyCleaverSkillData : CharmPassiveSkillData<SkillPassive_StickyCleaver>;

public sealed class SkillPassive_StickyCleaver : SkillPassive<SkillActive_AttackMelee>
{
    protected override void Attach(SkillActive_AttackMelee host) =>
        BeforeHit(host.IsCorrectType, it => GiveCharm(it.targetViewID));
}

/// <summary>Also for what its character's other skills do, but not for the last blow.</summary>
public sealed class StickyCleaverGiveWeakCharmTalent()
    : TalentObject<SkillPassive_StickyCleaver>(it => it.GiveOnHit(
        type => it.Skill.ActiveSkill is { } blade && type != blade.Hit_Third.type, it.LastingCharm));
public sealed class StickyCleaverGiveWeakCharmTalentData : CharmTalentData<StickyCleaverGiveWeakCharmTalent>;

public sealed class StickyCleaverIncreaseSlowDurationTalent()
    : TalentObject<SkillPassive_StickyCleaver>(it => it.Skill.CharmInfo?.Duration += it.Value);
public sealed class StickyCleaverIncreaseSlowDurationTalentData : TalentData<StickyCleaverIncreaseSlowDurationTalent>;

public sealed class StickyCleaverIncreaseSlowEffectTalent()
    : TalentObject<SkillPassive_StickyCleaver>(it => it.Skill.CharmInfo?.Factor += it.Value);
public sealed class StickyCleaverIncreaseSlowEffectTalentData : TalentData<StickyCleaverIncreaseSlowEffectTalent>;
