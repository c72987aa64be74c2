/*
 * Brings this client's copy of the scene up to date with what arrives from the server. Room.Hear
 * passes on the messages it doesn't handle itself, and Hear picks a reader for each, which finds
 * or adds the object by its id in the shared table. HearScene empties that table, and the messages
 * after it fill it again.
 */
namespace Skirmora.Online;

// What the others have done.
public sealed partial class SharedScene
{
    internal void Hear(Message message, ref WireReader from)
    {
        switch (message)
        {
            case Message.Scene: HearScene(ref from); break;
            case Message.Create: HearCreate(ref from); break;
            case Message.Registers: HearRegisters(ref from); break;
            case Message.Animate: HearAnimation(ref from); break;
            case Message.Destroy: HearDestroy(ref from); break;
            case Message.Call: HearCall(ref from); break;
            case Message.Poses: HearPoses(ref from); break;
        }
    }

    private void HearScene(ref WireReader from)
    {
        int visit = from.Count(int.MaxValue), index = from.Count(int.MaxValue);
        if (!from.IsComplete) return;
        // Clear sets sceneVisit to 0, so the new number has to follow it. ReportReady refuses 0
        // and otherwise sends the number back; until then Create and Call do nothing.
        Clear();
        sceneVisit = visit;
        if (client.AutomaticallySyncScene) client.Raise<ISceneCallbacks>(it => it.OnSceneChanged(index));
    }

    private void HearCreate(ref WireReader from)
    {
        int id = from.Count(int.MaxValue);
        var birth = Birth.Read(ref from);
        if (!from.IsComplete || objects.ContainsKey(id)) return;

        // The owner follows from the id, which NextID builds as actor number times PerPlayer plus
        // a running number. He is also null when he isn't among the players.
        Player? creator = birth.IsOfRoom ? null : client.CurrentRoom!.Players.GetValueOrDefault(ObjectId.CreatorOf(id));
        var it = new NetworkObject(this, id, birth.Template, creator, birth.Name);
        objects.Add(id, it);
        client.Raise<ISceneCallbacks>(target => target.OnObjectCreated(it, birth.Position, birth.Rotation));
    }

    private void HearRegisters(ref WireReader from)
    {
        if (Find(from.Count(int.MaxValue)) is { } it) it.HearRegisters(ref from);
    }

    private void HearAnimation(ref WireReader from)
    {
        NetworkObject? it = Find(from.Count(int.MaxValue));
        var news = AnimatorNews.Read(ref from, Time);
        if (from.IsComplete) it?.Hear(news);
    }

    private void HearDestroy(ref WireReader from)
    {
        int id = from.Count(int.MaxValue);
        if (from.IsComplete && objects.Remove(id, out NetworkObject? it))
            client.Raise<ISceneCallbacks>(target => target.OnObjectDestroyed(it));
    }

    private void HearCall(ref WireReader from)
    {
        NetworkObject? target = Find(from.Count(int.MaxValue));
        RemoteCall call = client.Dialect.Calls[from.Count(client.Dialect.Calls.Count - 1)];
        var arguments = new object?[call.Arguments.Length];
        for (int i = 0; i < arguments.Length; i++) arguments[i] = Value.Read(ref from, call.Arguments[i]);
        if (from.IsComplete && target is not null)
            client.Raise<ISceneCallbacks>(it => it.OnRemoteCall(target, call.Name, arguments));
    }

    private void HearPoses(ref WireReader from)
    {
        double time = Stamp.Near(Time, from.Fixed());
        while (from.HasMore)
        {
            (int id, NetworkPose pose, double age) = PoseCode.Read(ref from);
            // Poses travel unreliably and may outrun an object's creation or outlast it, so
            // unknown ids are skipped, where Find could add one.
            if (from.IsBroken || !objects.TryGetValue(id, out NetworkObject? it) || it.IsMine) continue;
            // Ages count back from the datagram's time: at 100 with an age of 0.05, the pose is
            // from 99.95.
            it.Hear(time - age, pose);
            it.Owner?.Playback.Hear(time - age, Time);
        }
    }
}
