namespace Skirmora.Game;

public sealed class PassiveVileFingerSkillData : CharmPassiveSkillData<SkillPassive_VileFinger>;

public sealed class SkillPassive_VileFinger : SkillPassive<SkillActive_AttackMelee>
{
    /// <summary>The poison is as strong as its character is now.</summary>
    public void Brew() => CharmInfo?.Damage = CharmInfo.DamageFactor * Owner.Stats.POW;

    protected override void Attach(SkillActive_AttackMelee host)
    {
        Brew();
        BeforeHit(host.IsCorrectType, it => GiveCharm(it.targetViewID));
    }
}

public sealed class VileFingerAddStackOptTalent()
    : TalentObject<SkillPassive_VileFinger>(it => it.Skill.CharmInfo?.Stack = (int)it.Value);
public sealed class VileFingerAddStackOptTalentData : TalentData<VileFingerAddStackOptTalent>;

public sealed class VileFingerGiveNumbCharmTalent()
    : TalentObject<SkillPassive_VileFinger>(it => it.GiveOnHit(
        type => it.Skill.ActiveSkill is { } claws && claws.IsCorrectType(type), it.StrongCharm));
public sealed class VileFingerGiveNumbCharmTalentData : CharmTalentData<VileFingerGiveNumbCharmTalent>;

public sealed class VileFingerIncreaseDamageTalent()
    : TalentObject<SkillPassive_VileFinger>(it =>
{
    it.Skill.CharmInfo?.DamageFactor += it.Value;
    it.Skill.Brew();
});
public sealed class VileFingerIncreaseDamageTalentData : TalentData<VileFingerIncreaseDamageTalent>;
