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

/// <summary>A round part that can touch the floor, given as in the rest pose.</summary>
public readonly record struct Contact(Bone Bone, Vector3 Center, float Radius);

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

    /// <summary>
    /// Whichever of these is lowest rests on the floor, so nobody sinks in or floats, whatever the length of the legs.
    /// </summary>
    public Contact[] Contacts { get; init; } = [];

    /// <summary>Above 0, what the left hand holds hangs straight down by this length, or stands on the floor.</summary>
    public float HangingLength { get; init; }

    public Vector3 this[Bone bone] => joints[(int)bone];

    /// <summary>The same bone on the other side; the weapon changes hands.</summary>
    public static Bone Opposite(Bone bone) => bone switch
    {
        Bone.Hip or Bone.Chest or Bone.Head => bone,
        Bone.Weapon => Bone.OffHand,
        Bone.OffHand => Bone.Weapon,
        Bone.LeftArm or Bone.LeftForearm or Bone.LeftThigh or Bone.LeftShin => bone + 2,
        _ => bone - 2,
    };

    /// <summary>Fills in one matrix per bone, which carries a point from the rest pose into this one.</summary>
    public void Place(in Pose pose, Span<Matrix4x4> bones)
    {
        for (int i = 0; i < BoneCount; i++)
        {
            Vector3 joint = joints[i];
            Matrix4x4 turn = pose[(Bone)i].ToMatrix();
            turn.Translation = joint - Vector3.TransformNormal(joint, turn);
            bones[i] = i == 0 ? turn : turn * bones[(int)Parents[i]];
        }

        Vector3 shift = pose.Shift with { Y = pose.Shift.Y - LowestPoint(bones) };
        for (int i = 0; i < BoneCount; i++) bones[i].Translation += shift;

        if (HangingLength > 0)
        {
            Vector3 rest = this[Bone.OffHand];
            Vector3 hand = Vector3.Transform(rest, bones[(int)Bone.LeftForearm]);
            bones[(int)Bone.OffHand] = Space.Move(hand with { Y = MathF.Max(hand.Y, HangingLength) } - rest);
        }
    }

    private float LowestPoint(ReadOnlySpan<Matrix4x4> bones)
    {
        if (Contacts.Length == 0) return 0;

        float lowest = float.MaxValue;
        foreach (Contact it in Contacts)
            lowest = MathF.Min(lowest, Vector3.Transform(it.Center, bones[(int)it.Bone]).Y - it.Radius);
        return lowest;
    }
}
