namespace Skirmora.Game;

/// <summary>Stands, and uses a skill on somebody, if it can.</summary>
public sealed class BehaviourActivateOverride : ActionTask<CharacterControl>
{
    public required Variable<CharacterControl> target;
    public required SkillDataCategory skillCategory;

    protected override BehaviourStatus OnUpdate()
    {
        if (agent.Behaviours[skillCategory] is not SkillActive skill) return BehaviourStatus.Failure;
        agent.Components.Animator.Speed = 0;
        if (!skill.IsAvailable) return BehaviourStatus.Failure;
        skill.ActivateOverride(target.Value.Exists() ? target.Value : null);
        return BehaviourStatus.Success;
    }
}

/// <summary>Lowers its weapon. Who aims with it shoots.</summary>
public sealed class StopAttack : ActionTask<CharacterControl>
{
    public BehaviourStatus finishStatus = BehaviourStatus.Success;

    protected override BehaviourStatus OnUpdate()
    {
        agent.Components.Animator.ActionSwitch = false;
        return finishStatus;
    }
}

/// <summary>Sees the blow, the shot or the skill through to its end.</summary>
public sealed class FinishAction : ActionTask<CharacterControl>
{
    protected override BehaviourStatus OnUpdate() =>
        agent.Components.Animator.ActionSwitch ? BehaviourStatus.Running : BehaviourStatus.Success;
}
