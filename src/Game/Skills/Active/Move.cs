namespace Skirmora.Game;

/// <summary>Walking.</summary>
public sealed class JoystickMoveSkillData : SkillData<SkillJoystick_Move>;

/// <summary>The player walks. It only turns the character and says how fast; the steps themselves carry it.</summary>
public sealed class SkillJoystick_Move : SkillObject
{
    /// <summary>A stick that is tilted further runs.</summary>
    private const float WalkLimit = 0.5f;

    public override void Reset() => Owner.Components.Animator.Speed = 0;

    protected override void OnUpdate()
    {
        CharacterAnimatorHelper animator = Owner.Components.Animator;
        if (Owner.Property is not { Identity.IsMyPlayer: true, State.IsCinematic: false }) return;
        if (animator.ActionSwitch || !animator.IsInState("Move")) return;

        Vector2 way = RewiredInputController.Move;
        if (way != Vector2.Zero) Owner.transform.Yaw = RewiredInputController.HeadingOf(way);
        animator.Speed = way.Length() switch { 0 => 0, <= WalkLimit => 0.5f, _ => 1 };
    }

    protected override void OnDeinitialize() => Reset();

    protected override void Step(Foot foot) => LeaveFootprint(foot);
}
