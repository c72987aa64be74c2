using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>
/// Degrees. Forward bends a trunk to the front, a knee to the back, and swings a hanging arm or thigh backwards;
/// negative lifts it to the front. Around turns to the left. Aside tilts a trunk to the right and lifts a hanging limb
/// to the left.
/// </summary>
public readonly record struct Bend(float Forward, float Around = 0, float Aside = 0)
{
    internal Matrix4x4 ToMatrix() => Space.Turn(Forward, Around, Aside);
}

/// <summary>How far each bone is turned from rest. Bones that aren't named stay at rest.</summary>
public struct Pose
{
    private const int ShiftIndex = Skeleton.BoneCount, LimpIndex = ShiftIndex + 1;

    private Values values;

    /// <summary>Starts from another pose, to change some of its bones.</summary>
    public Pose(in Pose other) => this = other;

    /// <summary>Moves the whole figure, in metres: x to its left, y up from the floor, z forward.</summary>
    public Vector3 Shift
    {
        readonly get => values[ShiftIndex];
        init => values[ShiftIndex] = value;
    }

    /// <summary>From 0 to 1, how much of its own bearing the figure has lost.</summary>
    public float Limp
    {
        readonly get => values[LimpIndex].X;
        init => values[LimpIndex] = new(value);
    }

    /// <summary>The hip turns everything.</summary>
    public Bend this[Bone bone]
    {
        readonly get => values[(int)bone] is var degrees ? new(degrees.X, degrees.Y, degrees.Z) : default;
        init => values[(int)bone] = new(value.Forward, value.Around, value.Aside);
    }

    /// <summary>Left and right change places.</summary>
    public readonly Pose Mirrored
    {
        get
        {
            Pose result = default;
            for (int i = 0; i < Skeleton.BoneCount; i++)
                result.values[(int)Skeleton.Opposite((Bone)i)] = values[i] * new Vector3(1, -1, -1);
            result.values[ShiftIndex] = Shift * new Vector3(-1, 1, 1);
            result.values[LimpIndex] = values[LimpIndex];
            return result;
        }
    }

    /// <summary>Looks the same, but its hip has made as many whole turns as another's: on the way there, nobody unwinds a spin.</summary>
    public readonly Pose WithTurnsOf(in Pose other)
    {
        const int Hip = (int)Bone.Hip;
        Pose result = this;
        result.values[Hip] -= 360 * Vector3.Round((values[Hip] - other.values[Hip]) / 360);
        return result;
    }

    public static Pose Lerp(in Pose from, in Pose to, float part)
    {
        Pose result = default;
        for (int i = 0; i <= LimpIndex; i++) result.values[i] = Vector3.Lerp(from.values[i], to.values[i], part);
        return result;
    }

    public static Pose operator +(in Pose a, in Pose b)
    {
        Pose result = default;
        for (int i = 0; i <= LimpIndex; i++) result.values[i] = a.values[i] + b.values[i];
        return result;
    }

    public static Pose operator *(in Pose pose, float amount)
    {
        Pose result = default;
        for (int i = 0; i <= LimpIndex; i++) result.values[i] = pose.values[i] * amount;
        return result;
    }

    /// <summary>Degrees for each bone, then the shift and the limpness.</summary>
    [InlineArray(LimpIndex + 1)]
    private struct Values
    {
        private Vector3 first;
    }
}
