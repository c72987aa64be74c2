using System.Numerics;

namespace Skirmora.Online;

/// <summary>Where an object stands. The count of its warps tells a jump from a run.</summary>
public readonly record struct NetworkPose(Vector3 Position, float Yaw, int Warps = 0)
{
    /// <summary>Metres from the middle of an arena, in x and z. Whoever went further would stand still for all others.</summary>
    public const float Reach = 32;
}

/// <summary>
/// A pose in eight bytes, its object's id included: centimetres and degrees are enough to look at. It reaches 4 m up.
/// </summary>
internal static class PoseCode
{
    private const float StepsPerMetre = 64, StepsPerMetreUp = 16, StepsPerTurn = 256, StepsPerSecond = 500;
    private const int Across = 0xFFF, Middle = (int)(NetworkPose.Reach * StepsPerMetre), Up = 0x3F;

    /// <summary>Older ones can't be told apart any more, and nobody wants them.</summary>
    public const double OldestAge = 255 / StepsPerSecond;

    /// <summary>The most bytes that one pose takes.</summary>
    public const int Size = 11;

    /// <summary>Opens a datagram of poses; their ages count from now.</summary>
    public static void Begin(WireWriter to, double now)
    {
        to.Byte((int)Message.Poses);
        to.Fixed(Stamp.Of(now));
    }

    public static void Write(WireWriter to, int id, NetworkPose pose, double age)
    {
        to.Count(id);
        int x = Steps(pose.Position.X, StepsPerMetre, Middle, Across), z = Steps(pose.Position.Z, StepsPerMetre, Middle, Across);
        int height = Steps(pose.Position.Y, StepsPerMetreUp, 0, Up);
        to.Fixed((uint)(x | z << 12 | height << 24 | pose.Warps << 30));
        to.Byte((int)MathF.Round(pose.Yaw / 360 * StepsPerTurn) & 0xFF);
        to.Byte((int)Math.Clamp(age * StepsPerSecond, 0, 255));
    }

    public static (int id, NetworkPose pose, double age) Read(ref WireReader from)
    {
        int id = from.Count(int.MaxValue);
        int place = (int)from.Fixed();
        var position = new Vector3(
            ((place & Across) - Middle) / StepsPerMetre, (place >> 24 & Up) / StepsPerMetreUp,
            ((place >> 12 & Across) - Middle) / StepsPerMetre);
        float yaw = from.Byte() * (360 / StepsPerTurn);
        return (id, new(position, yaw, place >> 30 & 3), from.Byte() / StepsPerSecond);
    }

    private static int Steps(float metres, float perMetre, int middle, int most) =>
        (int)Math.Clamp(MathF.Round(metres * perMetre) + middle, 0, most);
}
