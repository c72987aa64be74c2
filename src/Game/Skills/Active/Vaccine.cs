namespace Skirmora.Game;

public sealed class ActiveVaccineSkillData : SelfCharmSkillData<SkillActive_Vaccine>;

public sealed class SkillActive_Vaccine : SkillActive_SelfCharm
{
    /// <summary>Bots keep it until they need it.</summary>
    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (Owner.Property.State is { IsStun: true } or { IsSilent: true } || Owner.HealthNormal <= 0.5f) Activate();
    }
}

public sealed class VaccineGetCharmTalent()
    : TalentObject<SkillActive_Vaccine>(it =>
{
    CharmInfo charm = it.LastingCharm;
    it.Join(it.Skill.ActivateAction, () => it.Take(charm));
});
public sealed class VaccineGetCharmTalentData : CharmTalentData<VaccineGetCharmTalent>;

public sealed class VaccineIncreaseShieldEffectTalent()
    : TalentObject<SkillActive_Vaccine>(it => it.Skill.CharmInfo?.Factor += it.Value);
public sealed class VaccineIncreaseShieldEffectTalentData : TalentData<VaccineIncreaseShieldEffectTalent>;
