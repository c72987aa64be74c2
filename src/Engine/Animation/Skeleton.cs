namespace Skirmora.Engine;

/// <summary>Parents come before their children.</summary>
public enum Bone : byte
{
    Hip,
    Chest,
    Head,
    LeftArm,
    LeftForearm,
    RightArm,
    RightForearm,
    LeftThigh,
    LeftShin,
    RightThigh,
    RightShin,
    Weapon,
    OffHand,
}

/// <summary>The thirteen bones that every figure has, each turning around its own joint.</summary>
/// <param name="joints">One per bone, in metres, as the figure stands at rest with hanging arms.</param>
public sealed class Skeleton(params Vector3[] joints)
{
    public const int BoneCount = 13;

    private static ReadOnlySpan<Bone> Parents =>
    [
        Bone.Hip,
        Bone.Hip,
        Bone.Chest,
        Bone.Chest,
        Bone.LeftArm,
        Bone.Chest,
        Bone.RightArm,
        Bone.Hip,
        Bone.LeftThigh,
        Bone.Hip,
        Bone.RightThigh,
        Bone.RightForearm,
        Bone.LeftForearm,
    ];

    /// <summary>Above 0, what the left hand holds hangs straight down by this length, or stands on the floor.</summary>
    public float HangingLength { get; init; }

    public Vector3 this[Bone bone] => joints[(int)bone];

    /// <summary>Fills in one matrix per bone, which carries a point from the rest pose into this one.</summary>
    public void Place(in Pose pose, Span<Matrix4x4> bones)
    {
        Matrix4x4 whole = pose.Whole.ToMatrix();
        whole.Translation = pose.Shift;
        for (int i = 0; i < BoneCount; i++)
        {
            Vector3 joint = joints[i];
            Matrix4x4 turn = pose[(Bone)i].ToMatrix();
            turn.Translation = joint - Vector3.TransformNormal(joint, turn);
            bones[i] = turn * (i == 0 ? whole : bones[(int)Parents[i]]);
        }
        if (HangingLength > 0)
        {
            Vector3 rest = this[Bone.OffHand];
            Vector3 hand = Vector3.Transform(rest, bones[(int)Bone.LeftForearm]);
            bones[(int)Bone.OffHand] = Space.Move(hand with { Y = MathF.Max(hand.Y, HangingLength) } - rest);
        }
    }
}
