using System.Numerics;

namespace Skirmora.Online;

/// <summary>Where an object stands. The count of its warps tells a jump from a run.</summary>
public readonly record struct NetworkPose(Vector3 Position, float Yaw, int Warps = 0);

/// <summary>A pose in ten bytes: centimetres and degrees are enough to look at.</summary>
internal static class PoseCode
{
    private const float StepsPerMetre = 128, StepsPerTurn = 256, StepsPerSecond = 500;

    /// <summary>Older ones can't be told apart any more, and nobody wants them.</summary>
    public const double OldestAge = 255 / StepsPerSecond;

    /// <summary>The most bytes that one pose takes.</summary>
    public const int Size = 13;

    /// <summary>Opens a datagram of poses; their ages count from now.</summary>
    public static void Begin(WireWriter to, double now)
    {
        to.Byte((int)Message.Poses);
        to.Fixed(Stamp.Of(now));
    }

    public static void Write(WireWriter to, int id, NetworkPose pose, double age)
    {
        to.Count(id);
        to.Short(Steps(pose.Position.X, short.MaxValue));
        to.Short(Steps(pose.Position.Z, short.MaxValue));
        to.Short(Steps(pose.Position.Y, short.MaxValue / 4) << 2 | pose.Warps & 3);
        to.Byte((int)MathF.Round(pose.Yaw / 360 * StepsPerTurn) & 0xFF);
        to.Byte((int)Math.Clamp(age * StepsPerSecond, 0, 255));
    }

    public static (int id, NetworkPose pose, double age) Read(ref WireReader from)
    {
        int id = from.Count(int.MaxValue);
        float x = (short)from.Short() / StepsPerMetre, z = (short)from.Short() / StepsPerMetre;
        int height = (short)from.Short();
        float yaw = from.Byte() * (360 / StepsPerTurn);
        return (id, new(new(x, (height >> 2) / StepsPerMetre, z), yaw, height & 3), from.Byte() / StepsPerSecond);
    }

    private static int Steps(float metres, int limit) =>
        (int)Math.Clamp(MathF.Round(metres * StepsPerMetre), -limit, limit);
}
