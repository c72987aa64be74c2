using System.Numerics;

namespace Skirmora.Online;

/// <summary>
/// An object that all players of a room share. Its owner writes the registers, the pose and the animator's states; the
/// others are told.
/// </summary>
public sealed class NetworkObject
{
    /// <summary>
    /// Rounds for which a pose is told after the last change, and between two reminders; some get lost.
    /// </summary>
    private const int Repeats = 4, Reminder = 20;

    private readonly SharedScene scene;
    private readonly Player? creator;
    private readonly int[] known = NewRegisters();
    private readonly PoseTrack track = new();
    private readonly Queue<AnimatorNews> news = new();
    private NetworkPose pose, told;
    private int quietRounds;

    internal NetworkObject(SharedScene scene, int id, string? template, Player? creator, string name = "") =>
        (this.scene, ID, Template, this.creator, Name) = (scene, id, template, creator, name);

    public int ID { get; }

    /// <summary>Null for what stands in the scene from the start.</summary>
    public string? Template { get; }

    /// <summary>What its creator calls it, if anything.</summary>
    public string Name { get; }

    /// <summary>The master, for an object of the room.</summary>
    public Player? Owner => creator ?? scene.Master;

    /// <summary>It belongs to no player and stays when its creator leaves.</summary>
    public bool IsOfRoom => creator is null;

    public bool IsMine => Owner is { IsLocal: true };

    /// <summary>
    /// As they stand here. What the owner writes goes out with the frame, or before the next call; the first ones travel with
    /// the object.
    /// </summary>
    public int[] Registers { get; } = NewRegisters();

    /// <summary>
    /// The owner has changed a register (index, value). The ones after it still hold their old values.
    /// </summary>
    public Action<int, int>? RegisterChanged { get; set; }

    /// <summary>The moment, in server time, that this client shows of the object.</summary>
    public double ShownTime => IsMine || Owner is not { } owner ? scene.Time : owner.Playback.Time;

    /// <summary>Takes it from everybody.</summary>
    /// <returns>False when it isn't this client's to destroy.</returns>
    public bool Destroy() => scene.Destroy(this);

    /// <inheritdoc cref="SharedScene.Call"/>
    public bool Call(string name, params object?[] arguments) => scene.Call(this, name, arguments);

    /// <inheritdoc cref="SharedScene.MayCall"/>
    public bool MayCall(RemoteCall call, object?[] arguments) => scene.MayCall(call, arguments);

    /// <summary>Somebody moves this object.</summary>
    public bool HasPose { get; private set; }

    /// <summary>Where the object is, or was at the moment shown.</summary>
    public NetworkPose Pose => IsMine || track.IsEmpty ? pose : track.At(ShownTime);

    /// <summary>The owner says where the object is now. Others see it glide there, or jump when it warps.</summary>
    public void Move(Vector3 position, float yaw, bool warps = false)
    {
        pose = new(position, yaw, warps ? pose.Warps + 1 & 3 : pose.Warps);
        HasPose = true;
    }

    /// <summary>The owner's animator did something.</summary>
    public void Animate(AnimatorNews it) => scene.Animate(this, it);

    /// <summary>The next thing that the owner's animator did, once its time has come.</summary>
    public bool TryAnimate(out AnimatorNews it) =>
        news.TryPeek(out it) && it.Time <= ShownTime && news.TryDequeue(out it);

    internal bool IsBy(Player? player) => creator == player;

    internal void Hear(double time, NetworkPose it)
    {
        track.Add(time, it);
        HasPose = true;
    }

    internal void Hear(AnimatorNews it) => news.Enqueue(it);

    internal void HearRegisters(ref WireReader from)
    {
        int changed = RegisterCode.Read(ref from, known);
        if (!from.IsComplete) return;
        for (int i = 0; i < known.Length; i++)
            if (Registers[i] == known[i]) changed &= ~(1 << i);
            else if ((changed & 1 << i) != 0) Registers[i] = known[i];
        for (int i = 0; i < known.Length; i++) // whoever hears of one finds the others up to date
            if ((changed & 1 << i) != 0 && RegisterChanged is { } tell) scene.Run(() => tell(i, known[i]));
    }

    /// <summary>
    /// The object changes hands: the new owner goes on from where it was shown, and has at once done what its animator was still to
    /// do.
    /// </summary>
    internal void Settle()
    {
        pose = Pose;
        track.Clear();
        Array.Fill(known, int.MinValue); // the old owner's last words may have got lost: the new one tells everything
    }

    internal void TellRegisters(Outbox to)
    {
        if (Registers.AsSpan().SequenceEqual(known)) return;
        WireWriter writer = to.Begin(Message.Registers);
        writer.Count(ID);
        RegisterCode.Write(writer, Registers, known);
        Registers.CopyTo(known, 0);
    }

    internal bool MustTellPose(int round)
    {
        if (!HasPose) return false;
        bool isSame = Vector3.DistanceSquared(pose.Position, told.Position) < 0.00002f
            && MathF.Abs(pose.Yaw - told.Yaw) < 0.5f && pose.Warps == told.Warps;
        if (!isSame) (told, quietRounds) = (pose, 0);
        return quietRounds++ < Repeats || (round + ID) % Reminder == 0;
    }

    private static int[] NewRegisters() => Enumerable.Repeat(int.MinValue, HostedObject.Registers).ToArray();
}
