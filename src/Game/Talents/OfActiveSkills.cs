namespace Skirmora.Game;

/// <summary>For any skill.</summary>
public sealed class AbstractDecreaseCooltimeTalent()
    : TalentObject<SkillObject>(it => it.Skill.Property.Stretch(it.Value));

public sealed class ChargeGiveSilenceCharmTalent()
    : TalentObject<SkillActive_Charge>(it => it.GiveOnHit(it.Skill.Data.type, it.LastingCharm));
public sealed class ChargeIncreaseDamageTalent()
    : TalentObject<SkillActive_Charge>(it => it.Skill.Factor += it.Value);
public sealed class ChargeIncreaseSlowEffectTalent()
    : TalentObject<SkillActive_Charge>(it => it.Skill.CharmInfo!.Factor += it.Value);
public sealed class ChargeIncreaseStunDurationTalent()
    : TalentObject<SkillActive_Charge>(it => it.Skill.CharmInfo!.Duration += it.Value);

public sealed class DashGetAttackBonusTalent()
    : TalentObject<SkillActive_Dash>(it => it.TakeOnStrike(it.StrongCharm));
public sealed class DashGetHealTalent()
    : TalentObject<SkillActive_Dash>(it => it.HealOnHit(it.Skill.Data.type));
public sealed class DashIncreaseDamageTalent()
    : TalentObject<SkillActive_Dash>(it => it.Skill.Factor += it.Value);
public sealed class DashIncreaseDistanceTalent()
    : TalentObject<SkillActive_Dash>(it => it.Skill.Speed *= 1 + it.Value);

public sealed class FlashGetAttackBonusTalent()
    : TalentObject<SkillActive_Flash>(it => it.TakeOnStrike(it.StrongCharm));
public sealed class FlashGetHealTalent()
    : TalentObject<SkillActive_Flash>(it => it.HealOnHit(it.Skill.Data.type));
public sealed class FlashIncreaseDamageTalent()
    : TalentObject<SkillActive_Flash>(it => it.Skill.Factor += it.Value);

public sealed class FullSwingGiveCharmTalent()
    : TalentObject<SkillActive_FullSwing>(it => it.GiveOnHit(it.Skill.Data.type, it.LastingCharm));
public sealed class FullSwingIncreaseDistanceTalent()
    : TalentObject<SkillActive_FullSwing>(it => it.Skill.Lifetime *= 1 + it.Value);
public sealed class FullSwingIncreaseStunDurationTalent()
    : TalentObject<SkillActive_FullSwing>(it => it.Skill.CharmInfo!.Duration += it.Value);

public sealed class RollGetAttackBonusTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.StrongCharm));
public sealed class RollGetHasteCharmTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.LastingCharm));
public sealed class RollGetKeenCharmTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.LastingCharm));

/// <summary>Puts some shots back into the magazine.</summary>
public sealed class RollRechargeTalent()
    : TalentObject<SkillActive_Roll>(it => it.Skill.OnHitAction += _ =>
{
    SkillObject? attack = it.Owner.Behaviours[SkillSettings.I.categoryForAttack];
    if (attack is not null) attack.Property.Stack.Current += (int)it.Value;
});

public sealed class SlamGiveWeakCharmTalent()
    : TalentObject<SkillActive_Slam>(it => it.GiveOnHit(it.Skill.Data.type, it.LastingCharm));
public sealed class SlamIncreaseDamageTalent()
    : TalentObject<SkillActive_Slam>(it => it.Skill.Factor += it.Value);
public sealed class SlamIncreaseSlowEffectTalent()
    : TalentObject<SkillActive_Slam>(it => it.Skill.CharmInfo!.Factor += it.Value);
public sealed class SlamIncreaseStunDurationTalent()
    : TalentObject<SkillActive_Slam>(it => it.Skill.CharmInfo!.Duration += it.Value);

public sealed class VaccineGetCharmTalent()
    : TalentObject<SkillActive_Vaccine>(it =>
{
    CharmInfo charm = it.LastingCharm;
    it.Skill.ActivateAction += () => it.Take(charm);
});
public sealed class VaccineIncreaseShieldEffectTalent()
    : TalentObject<SkillActive_Vaccine>(it => it.Skill.CharmInfo.Factor += it.Value);
