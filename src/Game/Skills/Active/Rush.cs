namespace Skirmora.Game;

/// <summary>Goes where its character walks, or at a bot's target.</summary>
public abstract class SkillActive_Rush<TData> : SkillActive<TData> where TData : SkillActiveData
{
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

    /// <summary>From the first wall on it stands until the clip is over.</summary>
    /// <param name="step">The way of one frame.</param>
    protected void Move(Func<Vector3> step)
    {
        bool isBlocked = false;
        Carry(() =>
        {
            isBlocked |= IsWallNear(Owner.transform.Forward);
            if (!isBlocked) Animator.Walk(step());
        });
    }
}
