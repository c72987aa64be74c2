namespace Skirmora.Engine;

/// <summary>A figure with thirteen bones in the pose of its animator: one mesh, one draw call.</summary>
public sealed class FigureRenderer : Renderer
{
    public required Figure figure;
    public Detail detail = Detail.Match;

    /// <summary>What it plays; without one, only <see cref="Strike"/> moves the figure.</summary>
    public Animator? animator;

    /// <summary>From 0 to 1, how far a blow throws it back, on top of whatever it does.</summary>
    public float recoil;

    /// <summary>From 0 to 1, how much a hit lights it up.</summary>
    public float flash;

    /// <summary>Its hands are empty.</summary>
    public bool isUnarmed;

    /// <summary>Looks as it does, but other figures don't hide it.</summary>
    public bool isForemost;

    /// <summary>From 1 to 0 while it goes.</summary>
    public float fade = 1;

    /// <summary>Seconds in which it catches up after it was held.</summary>
    private const float CatchUpTime = .07f;

    private readonly Matrix4x4[] bones = new Matrix4x4[Skeleton.BoneCount];
    private Pose pose, seen, lag;
    private (MotionBlend motion, float recoil, float freed)? shown;
    private double heldUntil = double.NegativeInfinity;

    public FigureRenderer() => materials = [Material.Lit, Material.Shadow];

    public Mesh Mesh => figure[detail];

    /// <summary>
    /// Where the bones are now: each carries a point from the rest pose into the present one, within the object. Also
    /// known without a window.
    /// </summary>
    public ReadOnlySpan<Matrix4x4> Bones
    {
        get
        {
            float freed = (float)Math.Clamp((Time.Now - heldUntil) / CatchUpTime, 0, 1);
            (MotionBlend motion, float, float) now = (animator?.GetMotion() ?? default, recoil, freed);
            if (now == shown || freed == 0) return bones;

            if (animator is not null) pose = now.motion.Pose;
            Pose next = recoil > 0 ? Pose.Lerp(pose, figure.Recoil, recoil) : pose;
            if (shown is null) lag = seen.WithTurnsOf(next) + next * -1; // it has just been let go
            shown = now;
            seen = freed < 1 ? next + lag * (1 - freed) : next;
            figure.Place(seen, bones);
            if (isUnarmed) bones[(int)Bone.Weapon] = bones[(int)Bone.OffHand] = Matrix4x4.CreateScale(0); // a point that nobody sees
            return bones;
        }
    }

    /// <summary>It stands still for so many seconds, while its animator goes on: an instant of this makes a blow heavy.</summary>
    public void Hold(float seconds)
    {
        _ = Bones; // nobody may have looked for a while
        (shown, heldUntil) = (null, Math.Max(heldUntil, Time.Now + seconds));
    }

    public void Strike(in Pose newPose)
    {
        pose = newPose;
        shown = null;
    }

    /// <summary>Where in the world something is that moves with a bone.</summary>
    /// <param name="atRest">Its place in the rest pose.</param>
    public Vector3 PointOn(Bone bone, Vector3 atRest) =>
        transform.ToWorld(Vector3.Transform(atRest, Bones[(int)bone]));
}
