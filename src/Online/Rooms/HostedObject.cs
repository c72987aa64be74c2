using System.Numerics;

namespace Skirmora.Online;

/// <summary>What the server remembers of an object, so that late joiners find it as it is.</summary>
internal sealed class HostedObject(int id, Member? owner)
{
    public const int Registers = 7;

    /// <summary>Bytes for one parameter or layer, with the room that a list keeps free.</summary>
    public const int AnimatorPartWeight = 64;

    private readonly int[] registers = Enumerable.Repeat(int.MinValue, Registers).ToArray();

    /// <summary>The latest of each parameter and layer. Parameters come first, for they set the pace.</summary>
    private readonly List<AnimatorNews> animator = [];

    public int ID { get; } = id;

    /// <summary>Null for an object of the room, which belongs to whoever is the master.</summary>
    public Member? Owner { get; } = owner;

    /// <summary>Null for what stands in the scene from the start.</summary>
    public Birth? Birth { get; set; }

    public NetworkPose Pose { get; private set; }

    public double PoseTime { get; private set; }

    /// <summary>The pose has changed since it was last passed on.</summary>
    public bool HasMoved { get; set; }

    /// <summary>About how many bytes it takes.</summary>
    public int Weight => 320 + sizeof(char) * (Birth?.Template.Length + Birth?.Name.Length ?? 0) + AnimatorPartWeight * animator.Count;

    public void Move(NetworkPose pose, double time)
    {
        if (time <= PoseTime) return;
        (Pose, PoseTime, HasMoved) = (pose, time, true);
    }

    /// <summary>It takes the place of older news, and no more memory.</summary>
    public bool HasPlaceFor(AnimatorNews news)
    {
        foreach (AnimatorNews it in animator)
            if (PlaceOf(it) == PlaceOf(news)) return true;
        return false;
    }

    public void Set(AnimatorNews it)
    {
        int at = 0;
        while (at < animator.Count && PlaceOf(animator[at]) < PlaceOf(it)) at++;
        if (at < animator.Count && PlaceOf(animator[at]) == PlaceOf(it)) animator[at] = it;
        else animator.Insert(at, it);
    }

    public bool ReadRegisters(ref WireReader from)
    {
        Span<int> read = stackalloc int[Registers];
        registers.CopyTo(read);
        RegisterCode.Read(ref from, read);
        if (!from.IsComplete) return false;
        read.CopyTo(registers);
        return true;
    }

    /// <summary>Tells a late joiner everything in the words of live traffic.</summary>
    public void Describe(Outbox to)
    {
        if (Birth is { } birth)
        {
            if (PoseTime > 0)
            {
                float yaw = Pose.Yaw * (MathF.PI / 180);
                birth = birth with
                {
                    Position = Pose.Position,
                    Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw),
                };
            }
            birth.Write(to.Begin(Message.Create), ID);
        }

        WireWriter writer = to.Begin(Message.Registers);
        writer.Count(ID);
        RegisterCode.Write(writer, registers, null);

        foreach (AnimatorNews it in animator)
        {
            writer = to.Begin(Message.Animate);
            writer.Count(ID);
            (it.Part == AnimatorPart.Parameter ? it : it with { Part = AnimatorPart.StateUnderWay }).Write(writer);
        }
    }

    private static int PlaceOf(AnimatorNews it) => (it.Part == AnimatorPart.Parameter ? 0 : Limits.AnimatorParts) + it.Index;
}
