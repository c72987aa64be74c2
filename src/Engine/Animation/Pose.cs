using System.Runtime.CompilerServices;

namespace Skirmora.Engine;

/// <summary>
/// Degrees. Forward bends a trunk to the front, a knee to the back, and swings a hanging arm or thigh backwards; negative
/// lifts it to the front. Around turns to the left. Aside tilts a trunk to the right and lifts a hanging limb to the left.
/// </summary>
public readonly record struct Bend(float Forward, float Around = 0, float Aside = 0)
{
    internal Matrix4x4 ToMatrix() => Space.Turn(Forward, Around, Aside);
}

/// <summary>How far each bone is turned from rest. Bones that aren't named stay at rest.</summary>
public struct Pose
{
    private const int WholeIndex = Skeleton.BoneCount, ShiftIndex = Skeleton.BoneCount + 1;

    private Values values;

    /// <summary>Starts from another pose, to change some of its bones.</summary>
    public Pose(in Pose other) => this = other;

    /// <summary>Moves the whole figure, in metres: x to its left, y up, z forward.</summary>
    public Vector3 Shift
    {
        readonly get => values[ShiftIndex];
        init => values[ShiftIndex] = value;
    }

    /// <summary>Turns the whole figure around the point between its feet.</summary>
    public Bend Whole
    {
        readonly get => ToBend(values[WholeIndex]);
        init => values[WholeIndex] = ToVector(value);
    }

    public Bend this[Bone bone]
    {
        readonly get => ToBend(values[(int)bone]);
        init => values[(int)bone] = ToVector(value);
    }

    public static Pose Lerp(in Pose from, in Pose to, float part)
    {
        Pose result = default;
        for (int i = 0; i <= ShiftIndex; i++) result.values[i] = Vector3.Lerp(from.values[i], to.values[i], part);
        return result;
    }

    public static Pose operator +(in Pose a, in Pose b)
    {
        Pose result = default;
        for (int i = 0; i <= ShiftIndex; i++) result.values[i] = a.values[i] + b.values[i];
        return result;
    }

    private static Bend ToBend(Vector3 degrees) => new(degrees.X, degrees.Y, degrees.Z);

    private static Vector3 ToVector(Bend bend) => new(bend.Forward, bend.Around, bend.Aside);

    /// <summary>One for each bone, then the turn of the whole figure and its shift.</summary>
    [InlineArray(Skeleton.BoneCount + 2)]
    private struct Values
    {
        private Vector3 first;
    }
}
