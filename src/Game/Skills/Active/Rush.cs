namespace Skirmora.Game;

/// <summary>Goes where its character walks, or at a bot's target.</summary>
public abstract class SkillActive_Rush<TData> : SkillActive<TData> where TData : SkillActiveData
{
    /// <summary>Metres that it keeps from walls.</summary>
    private const float Brake = 1;

    private bool isMoving;

    protected override void OnDeinitialize() => Stop();

    protected override void OnReset()
    {
        base.OnReset();
        Stop();
    }

    protected override void OnButtonUp(bool isUsed)
    {
        if (isUsed) Turn();
        base.OnButtonUp(isUsed);
    }

    /// <summary>To where its player wants to go.</summary>
    protected virtual void Turn() => TurnToWay();

    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (target is not null) Owner.transform.LookAt(target.transform.Position);
        Activate();
    }

    protected override void Exit()
    {
        base.Exit();
        Stop();
    }

    /// <summary>Carries the character in place of its steps. From the first wall on it stands until the clip is over.</summary>
    /// <param name="step">The way of one frame.</param>
    protected void Move(Func<Vector3> step)
    {
        bool isBlocked = false;
        isMoving = true;
        Animator.OnAnimatorMoveDelegate = () =>
        {
            Transform it = Owner.transform;
            isBlocked |= Physics.Raycast(it.Position + Vector3.UnitY / 2, it.Forward, Brake, Layer.Obstacle.ToLayerMask());
            if (!isBlocked) Animator.Walk(step());
        };
    }

    protected virtual void Stop()
    {
        if (isMoving) Animator.OnAnimatorMoveDelegate = null;
        isMoving = false;
    }
}
