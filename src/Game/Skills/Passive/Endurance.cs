namespace Skirmora.Game;

public sealed class PassiveEnduranceSkillData : CharmPassiveSkillData<SkillPassive_Endurance>
{
    /// <summary>The part of its health below which the character hardens.</summary>
    public float condition;
}

/// <summary>Hardens while its character has little health.</summary>
public sealed class SkillPassive_Endurance : SkillPassive
{
    private bool isInNeed;

    /// <summary>The charm comes and goes.</summary>
    public ActionChain<Action> ActivateAction { get; } = new();

    /// <inheritdoc cref="ActivateAction"/>
    public ActionChain<Action> DeactivateAction { get; } = new();

    /// <summary>A part of the full health.</summary>
    public float Condition { get; set; }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Condition = ((PassiveEnduranceSkillData)Data).condition;
    }

    protected override void OnUpdate()
    {
        if (Owner.HealthNormal < Condition == isInNeed) return;
        isInNeed = !isInNeed;
        if (isInNeed)
        {
            TakeCharm();
            ActivateAction.Actions.RunEach();
        }
        else
        {
            if (CharmInfo is not null) CharacterInteract.DeinitializeCharm(Owner, Owner.ViewID, CharmInfo.Data.ID);
            DeactivateAction.Actions.RunEach();
        }
    }
}

public sealed class EnduranceEaseConditionTalent()
    : TalentObject<SkillPassive_Endurance>(it => it.Skill.Condition += it.Value);
public sealed class EnduranceEaseConditionTalentData : TalentData<EnduranceEaseConditionTalent>;

public sealed class EnduranceGetPowerCharmTalent()
    : TalentObject<SkillPassive_Endurance>(it =>
{
    CharmInfo charm = it.StrongCharm;
    it.Join(it.Skill.ActivateAction, () => it.Take(charm));
    it.Join(it.Skill.DeactivateAction, () => CharacterInteract.DeinitializeCharm(it.Owner, it.Owner.ViewID, charm.Data.ID));
});
public sealed class EnduranceGetPowerCharmTalentData : CharmTalentData<EnduranceGetPowerCharmTalent>;

public sealed class EnduranceIncreaseRegenEffectTalent()
    : TalentObject<SkillPassive_Endurance>(it => it.Skill.CharmInfo?.Factor += it.Value);
public sealed class EnduranceIncreaseRegenEffectTalentData : TalentData<EnduranceIncreaseRegenEffectTalent>;
