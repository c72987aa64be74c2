namespace Skirmora.Game;

/// <summary>For any skill.</summary>
public sealed class AbstractDecreaseCooltimeTalent()
    : TalentObject<SkillObject>(it => it.Skill.Property.Stretch(it.Value));
public sealed class AbstractDecreaseCooltimeTalentData : ReductionTalentData<AbstractDecreaseCooltimeTalent>
{
    public override bool Hastens(SkillData skill) => skill == skillRequirement;
}
