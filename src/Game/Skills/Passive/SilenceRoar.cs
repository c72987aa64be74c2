namespace Skirmora.Game;

public sealed class PassiveSilenceRoarSkillData : CharmPassiveSkillData<SkillPassive_SilenceRoar>
{
    public float distance;
}

/// <summary>The roar takes others' breath away, and sometimes what others have put on its character.</summary>
public sealed class SkillPassive_SilenceRoar : SkillPassive<SkillActive_Roar>
{
    /// <summary>From 0 to 1.</summary>
    public float CleansePercentage { get; set; }

    protected override SkillDataCategory HostPlace => SkillSettings.I.categoryForRaceActiveSkill;

    protected override void Attach(SkillActive_Roar host)
    {
        float distance = ((PassiveSilenceRoarSkillData)Data).distance;
        Owner.Components.Scope.Radius = distance;
        Join(host.OnHitAction, _ =>
        {
            if (!Owner.IsMine) return;
            foreach (CharacterControl? it in CharacterScope.FindTargets(Owner, distance, 360, CharacterScope.DefaultAvoidLayerMask))
                if (it is not null) GiveCharm(it.ViewID);
            if (Luck.Random.NextSingle() < CleansePercentage) Owner.Charms.RequestCleanse(it => it.IsNegative);
        });
    }
}

public sealed class SilenceRoarDecreaseCooltimeTalent()
    : TalentObject<SkillPassive_SilenceRoar>(it => it.Skill.ActiveSkill?.Property.Stretch(it.Value));
public sealed class SilenceRoarDecreaseCooltimeTalentData : ReductionTalentData<SilenceRoarDecreaseCooltimeTalent>
{
    public override bool Hastens(SkillData skill) => skill is ActiveRoarSkillData;
}

public sealed class SilenceRoarGetCleanseTalent()
    : TalentObject<SkillPassive_SilenceRoar>(it => it.Skill.CleansePercentage = it.Value);
public sealed class SilenceRoarGetCleanseTalentData : TalentData<SilenceRoarGetCleanseTalent>;

public sealed class SilenceRoarIncreaseDurationTalent()
    : TalentObject<SkillPassive_SilenceRoar>(it => it.Skill.CharmInfo?.Duration += it.Value);
public sealed class SilenceRoarIncreaseDurationTalentData : TalentData<SilenceRoarIncreaseDurationTalent>;
