namespace Skirmora.Game;

/// <summary>Walking.</summary>
public sealed class JoystickMoveSkillData : SkillJoystickData<SkillJoystick_Move>;

/// <summary>The player walks. It only turns the character and says how fast; the steps themselves carry it.</summary>
public sealed class SkillJoystick_Move : SkillJoystick
{
    /// <summary>A stick that is tilted further runs.</summary>
    private const float WalkLimit = 0.5f;

    private CharacterAnimatorHelper Animator => Owner.Components.Animator;

    public void Rotate(Vector2 direction)
    {
        if (direction != Vector2.Zero) Owner.transform.Yaw = RewiredInputController.HeadingOf(direction);
    }

    public void Move(float speed) => Animator.Speed = speed switch { 0 => 0, <= WalkLimit => 0.5f, _ => 1 };

    protected override void OnDeinitialize() => OnReset();

    protected override void OnReset() => Animator.Speed = 0;

    protected override void OnAxis2D(Vector2 value)
    {
        if (Animator.ActionSwitch || !Animator.IsInState("Move")) return;
        Rotate(value);
        Move(value.Length());
    }

    protected override void Step(Foot foot)
    {
        SOUND.I.PlayStep(Data.sound.middleSoundManner, Owner.Components.Renderer.PositionOf(foot));
        LeaveFootprint(foot);
    }
}
