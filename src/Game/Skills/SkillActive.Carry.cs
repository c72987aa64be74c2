namespace Skirmora.Game;

// How a skill carries its character, in place of the character's own steps.
public abstract partial class SkillActive
{
    /// <summary>Metres that it keeps from walls.</summary>
    private const float Brake = 1;

    private bool isCarrying;

    /// <param name="move">Each frame, until the skill stops.</param>
    protected void Carry(Action move)
    {
        isCarrying = true;
        Animator.OnAnimatorMoveDelegate = move;
    }

    /// <summary>Ends what the skill does besides its clip.</summary>
    protected virtual void Stop()
    {
        if (isCarrying) Animator.OnAnimatorMoveDelegate = null;
        isCarrying = false;
    }

    protected bool IsWallNear(Vector3 way) =>
        Physics.Raycast(Owner.transform.Position + Vector3.UnitY / 2, way, Brake, Layer.Obstacle.ToLayerMask(), out RaycastHit wall)
        && IsStoppedBy(wall, way);

    /// <summary>
    /// A wall that is met aslant leads along it, as it does whoever walks. Keys know eight ways and stalls stand a little askew, so it is
    /// aslant from half a diagonal on.
    /// </summary>
    protected static bool IsStoppedBy(RaycastHit wall, Vector3 way) => Vector3.Dot(way, wall.Normal) < -.92f;
}
