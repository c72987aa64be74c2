using System.Globalization;
using System.Numerics;

namespace Skirmora.Online;

/// <summary>
/// The scene that the players of a room share: what stands in it, and what they call out to each other.
/// </summary>
public sealed partial class SharedScene
{
    private const double Round = 0.05;

    private readonly RealtimeClient client;
    private readonly Dictionary<int, NetworkObject> objects = [];
    private readonly WireWriter poses = new();
    private int sceneVisit, rounds, lastNumber;
    private double nextRound;

    internal SharedScene(RealtimeClient client) => this.client = client;

    /// <summary>The scene stands; objects and calls pass.</summary>
    public bool IsReady { get; private set; }

    public IReadOnlyCollection<NetworkObject> Objects => objects.Values;

    internal double Time => client.ServerTime;

    internal Player? Master => client.CurrentRoom?.Master;

    /// <summary>Brings everybody in the room to a scene, this client included. Only for the master.</summary>
    public void LoadScene(int buildIndex)
    {
        if (client.LocalPlayer.IsMaster) client.Outbox.Begin(Message.Scene).Count(buildIndex);
    }

    /// <summary>The game has loaded the room's scene. What stands in it arrives now, and then what happens.</summary>
    public void ReportReady()
    {
        if (!client.IsInRoom || IsReady || sceneVisit == 0) return;
        IsReady = true;
        client.Outbox.Begin(Message.Ready).Count(sceneVisit);
    }

    /// <summary>
    /// What has this id; something that stands in the scene from the start is found under its fixed one.
    /// </summary>
    public NetworkObject? Find(int id)
    {
        if (!objects.TryGetValue(id, out NetworkObject? it) && id > 0 && ObjectId.IsOfScene(id))
            objects.Add(id, it = new NetworkObject(this, id, null, null));
        return it;
    }

    public NetworkObject? Find(string id) =>
        int.TryParse(id, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? Find(number) : null;

    /// <summary>
    /// Creates an object for everybody. One of the room belongs to the master and outlives its creator's stay.
    /// </summary>
    /// <returns>Null where this client may not create it.</returns>
    public NetworkObject? Create(
        string template, Vector3 position, Quaternion rotation, bool isOfRoom = false, string name = "")
    {
        if (!IsReady || isOfRoom && !client.LocalPlayer.IsMaster) return null;

        int id = NextID();
        var it = new NetworkObject(this, id, template, isOfRoom ? null : client.LocalPlayer, name);
        objects.Add(id, it);
        new Birth(template, name, isOfRoom, position, rotation).Write(client.Outbox.Begin(Message.Create), id);
        client.Raise<ISceneCallbacks>(target => target.OnObjectCreated(it, position, rotation));
        return it;
    }

    /// <returns>False when it isn't this client's to destroy.</returns>
    public bool Destroy(NetworkObject it)
    {
        if (!it.IsMine || !objects.Remove(it.ID)) return false;
        client.Outbox.Begin(Message.Destroy).Count(it.ID);
        client.Raise<ISceneCallbacks>(target => target.OnObjectDestroyed(it));
        return true;
    }

    /// <summary>Runs a remote call on every client of the room; on this one at once, inside this method.</summary>
    /// <returns>False when nobody is there to hear it.</returns>
    /// <exception cref="ArgumentException">The arguments are not those of this call.</exception>
    public bool Call(NetworkObject target, string name, params object?[] arguments)
    {
        if (!IsReady) return false;

        int kind = client.Dialect.IndexOfCall(name);
        ValueKind[] expected = client.Dialect.Calls[kind].Arguments;
        if (arguments.Length != expected.Length)
            throw new ArgumentException($"{name} takes {expected.Length} arguments.");

        TellRegisters(); // or the others would hear what somebody says before they know that he lives
        client.Tell(Message.Call, it =>
        {
            it.Count(target.ID);
            it.Count(kind);
            for (int i = 0; i < expected.Length; i++) Value.Write(it, expected[i], arguments[i]);
        });
        client.Raise<ISceneCallbacks>(it => it.OnRemoteCall(target, name, arguments));
        return true;
    }

    /// <summary>Whether this client is the one to make a call. The server takes it from no other, and drops whoever insists.</summary>
    public bool MayCall(RemoteCall call, object?[] arguments) =>
        call.Actor == RemoteCall.Anybody
        || (call.Actor == RemoteCall.TheMaster
            ? client.LocalPlayer.IsMaster
            : SpeaksFor((string)arguments[call.Actor]!) || SpeaksFor((string)arguments[call.OtherActor]!));

    internal void Run(Action call) => client.Run(call);

    internal void Animate(NetworkObject it, AnimatorNews news)
    {
        if (!IsReady || !it.IsMine) return;
        WireWriter writer = client.Outbox.Begin(Message.Animate);
        writer.Count(it.ID);
        news.Write(writer);
    }

    /// <summary>What the owner has written until now, before anything that builds on it or ends his say.</summary>
    internal void TellRegisters()
    {
        if (!IsReady) return;
        foreach (NetworkObject it in objects.Values)
            if (it.IsMine) it.TellRegisters(client.Outbox);
    }

    /// <summary>Tells how this client's objects have changed: their registers at once, their poses 20 times a second.</summary>
    internal void Tell(Link to, double now)
    {
        TellRegisters();
        if (!IsReady || now < nextRound) return;
        nextRound = Math.Max(nextRound + Round, now);
        rounds++;

        foreach (NetworkObject it in objects.Values)
        {
            if (!it.IsMine || !it.MustTellPose(rounds)) continue;
            if (poses.Length == 0) PoseCode.Begin(poses, Time);
            PoseCode.Write(poses, it.ID, it.Pose, 0);
            if (poses.Length > Limits.Datagram - PoseCode.Size) SendPoses(to);
        }
        SendPoses(to);
    }

    private void SendPoses(Link to)
    {
        if (poses.Length > 0) to.Send(poses.Written, reliable: false);
        poses.Clear();
    }

    internal void Clear()
    {
        IsReady = false;
        sceneVisit = 0;
        objects.Clear();
    }

    /// <summary>What a player created goes with it.</summary>
    internal void Forget(Player player)
    {
        foreach (NetworkObject it in objects.Values.Where(it => it.IsBy(player)).ToList())
        {
            objects.Remove(it.ID);
            client.Raise<ISceneCallbacks>(target => target.OnObjectDestroyed(it));
        }
    }

    /// <summary>The objects of the room get a new owner.</summary>
    internal void HandOver()
    {
        foreach (NetworkObject it in objects.Values)
            if (it.IsBy(null)) it.Settle();
    }

    /// <summary>What nobody owns acts through the master, and so does what is gone without having been this player's.</summary>
    private bool SpeaksFor(string actor)
    {
        int id = int.TryParse(actor, NumberStyles.None, CultureInfo.InvariantCulture, out int number) ? number : 0;
        return objects.TryGetValue(id, out NetworkObject? it)
            ? it.IsMine
            : client.LocalPlayer.IsMaster || ObjectId.CreatorOf(id) == client.LocalPlayer.ActorNumber;
    }

    private int NextID()
    {
        int first = client.LocalPlayer.ActorNumber * ObjectId.PerPlayer;
        for (int tries = 1; tries < ObjectId.PerPlayer; tries++)
        {
            lastNumber = lastNumber % (ObjectId.PerPlayer - 1) + 1;
            if (!objects.ContainsKey(first + lastNumber)) return first + lastNumber;
        }
        throw new InvalidOperationException("This player has too many objects in the room.");
    }
}
