namespace Skirmora.Game;

public sealed class ActiveRollSkillData : SkillActiveData<SkillActive_Roll>;

/// <summary>Gets out of the way. Its clip carries the character; only talents make it more than that.</summary>
public sealed class SkillActive_Roll : SkillActive_Rush<ActiveRollSkillData>
{
    protected override int? Clip => 1;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Range = 4;
    }

    protected override void Turn()
    {
        if (Aim.Length() >= AimThreshold) Owner.transform.Yaw = RewiredInputController.HeadingOf(Aim);
        else base.Turn();
    }

    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (target is not null && RetreatDirection() is var way && way != Vector2.Zero) Owner.transform.Yaw = YawOf(way);
        Activate();
    }

    protected override void Enter()
    {
        base.Enter();
        Move(() => Animator.Animator.DeltaPosition);
    }
}

public sealed class RollGetAttackBonusTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.StrongCharm));
public sealed class RollGetAttackBonusTalentData : CharmTalentData<RollGetAttackBonusTalent>;

public sealed class RollGetHasteCharmTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.LastingCharm));
public sealed class RollGetHasteCharmTalentData : CharmTalentData<RollGetHasteCharmTalent>;

public sealed class RollGetKeenCharmTalent()
    : TalentObject<SkillActive_Roll>(it => it.TakeOnStrike(it.LastingCharm));
public sealed class RollGetKeenCharmTalentData : CharmTalentData<RollGetKeenCharmTalent>;

/// <summary>Puts some shots back into the magazine.</summary>
public sealed class RollRechargeTalent()
    : TalentObject<SkillActive_Roll>(it => it.Join(it.Skill.OnHitAction, _ =>
{
    SkillObject? attack = it.Owner.Behaviours[SkillSettings.I.categoryForAttack];
    if (attack is not null) attack.Property.Stack.Current += (int)it.Value;
}));
public sealed class RollRechargeTalentData : TalentData<RollRechargeTalent>;
