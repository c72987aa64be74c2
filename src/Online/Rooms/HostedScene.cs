namespace Skirmora.Online;

/// <summary>
/// What stands in a room's scene, as the server knows it: enough to check who may say what about it, and to show it to
/// late joiners. The next scene starts with another one of these.
/// </summary>
/// <param name="visit">Tells reports about this scene from those about the one before.</param>
internal sealed class HostedScene(HostedRoom room, int buildIndex, int visit, ObjectBudget.Share memory)
{
    private readonly Dictionary<int, HostedObject> objects = [];

    /// <summary>What has been here lately, the oldest first. The dead still act through what they set going.</summary>
    private readonly List<int> gone = [];

    private readonly WireWriter poses = new();

    /// <summary>Sends the player here, who hears of nothing in the scene until it reports that it stands.</summary>
    public void Announce(Member to)
    {
        to.IsReady = false;
        WireWriter writer = to.Outbox.Begin(Message.Scene);
        writer.Count(visit);
        writer.Count(buildIndex);
    }

    public void Forget(Member player)
    {
        foreach (HostedObject it in objects.Values.Where(it => it.Owner == player).ToList()) Remove(it);
        gone.RemoveAll(it => ObjectId.CreatorOf(it) == player.Actor);
    }

    /// <summary>The next one comes, or the last player has left.</summary>
    public void End() => memory.End();

    public bool Handle(Member from, Message message, WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        if (message == Message.Ready) return MakeReady(from, ref reader);
        // Whoever is not ready may still be speaking of the scene before.
        return !from.IsReady || message switch
        {
            Message.Create => Create(from, ref reader, payload),
            Message.Registers => WriteRegisters(from, ref reader, payload),
            Message.Animate => Animate(from, ref reader, payload, now),
            Message.Destroy => Destroy(from, ref reader, payload),
            Message.Call => Call(from, ref reader, payload, now),
            Message.Poses => Move(from, ref reader, now),
            _ => false,
        };
    }

    /// <summary>Tells everybody the latest poses of what others moved, as few datagrams as possible.</summary>
    public void SendPoses(double now)
    {
        foreach (Member to in room.Members)
        {
            if (!to.IsReady) continue;
            poses.Clear();
            foreach (HostedObject it in objects.Values)
            {
                if (!it.HasMoved || OwnerOf(it) == to) continue;
                if (poses.Length == 0) PoseCode.Begin(poses, now);
                PoseCode.Write(poses, it.ID, it.Pose, now - it.PoseTime);
                if (poses.Length > Limits.Datagram - PoseCode.Size) SendPoses(to);
            }
            SendPoses(to);
        }
        foreach (HostedObject it in objects.Values) it.HasMoved = false;
    }

    /// <summary>The room's objects as they are, for somebody who has lost sight of them.</summary>
    public void Restore(Member to)
    {
        foreach (HostedObject it in objects.Values)
        {
            if (it.Owner is not null) continue;
            if (it.Birth is not null) to.Outbox.Begin(Message.Destroy).Count(it.ID);
            it.Describe(to.Outbox);
        }
    }

    private void SendPoses(Member to)
    {
        if (poses.Length > 0) to.Link.Send(poses.Written, reliable: false);
        poses.Clear();
    }

    private bool MakeReady(Member from, ref WireReader reader)
    {
        int reported = reader.Count(int.MaxValue);
        if (!reader.IsComplete) return false;
        if (reported != visit || from.IsReady) return true;
        from.IsReady = true;
        foreach (HostedObject it in objects.Values) it.Describe(from.Outbox);
        return true;
    }

    private bool Create(Member from, ref WireReader reader, ReadOnlySpan<byte> payload)
    {
        int id = reader.Count(int.MaxValue);
        var birth = Birth.Read(ref reader);
        if (!reader.IsComplete || ObjectId.CreatorOf(id) != from.Actor || objects.ContainsKey(id)) return false;

        bool isAllowed = birth.IsOfRoom
            ? from == room.Master
            : objects.Values.Count(it => it.Owner == from) < from.Community!.Dialect.ObjectsPerPlayer;
        if (!isAllowed || !TryAdd(from, new(id, birth.IsOfRoom ? null : from) { Birth = birth }))
        {
            from.Outbox.Begin(Message.Destroy).Count(id); // it exists only there so far
            return true;
        }
        return room.Pass(from, Message.Create, payload);
    }

    private bool WriteRegisters(Member from, ref WireReader reader, ReadOnlySpan<byte> payload)
    {
        int id = reader.Count(int.MaxValue);
        if (Find(from, id) is not { } it) return IsLate(from, id);
        return it.ReadRegisters(ref reader) && room.Pass(from, Message.Registers, payload);
    }

    private bool Animate(Member from, ref WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        int id = reader.Count(int.MaxValue);
        var news = AnimatorNews.Read(ref reader, now);
        if (!reader.IsComplete) return false;
        if (Find(from, id) is not { } it) return IsLate(from, id);
        if (it.HasPlaceFor(news) || memory.Take(from, HostedObject.AnimatorPartWeight)) it.Set(news);
        return room.Pass(from, Message.Animate, payload);
    }

    private bool Destroy(Member from, ref WireReader reader, ReadOnlySpan<byte> payload)
    {
        int id = reader.Count(int.MaxValue);
        if (!reader.IsComplete) return false;
        if (Find(from, id) is not { } it) return IsLate(from, id);
        Remove(it);
        if (gone.Count == Limits.ObjectsPerRoom) ForgetOneThatIsGone();
        gone.Add(id);
        return room.Pass(from, Message.Destroy, payload);
    }

    private bool Call(Member from, ref WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        Dialect dialect = from.Community!.Dialect;
        reader.Count(int.MaxValue); // the object that is called, whoever owns it
        int kind = reader.Count(dialect.Calls.Count - 1);
        if (reader.IsBroken) return false;

        RemoteCall call = dialect.Calls[kind];
        bool mayAct = call.Actor == RemoteCall.Anybody || call.Actor == RemoteCall.TheMaster && from == room.Master;
        for (int i = 0; i < call.Arguments.Length; i++)
            if (i == call.Actor || i == call.OtherActor) mayAct |= MaySpeakFor(from, reader.Count(int.MaxValue), now);
            else Value.Skip(ref reader, call.Arguments[i]);
        if (!reader.IsComplete) return false;
        if (!mayAct) return from.LedUntil is not null;
        return room.Pass(from, Message.Call, payload);
    }

    private bool Move(Member from, ref WireReader reader, double now)
    {
        double time = Stamp.Near(now, reader.Fixed());
        while (reader.HasMore)
        {
            (int id, NetworkPose pose, double age) = PoseCode.Read(ref reader);
            if (!reader.IsBroken && Find(from, id) is { } it)
                it.Move(pose, Math.Clamp(time - age, now - PoseCode.OldestAge, now));
        }
        return reader.IsComplete;
    }

    private bool TryAdd(Member from, HostedObject it)
    {
        if (objects.Count >= Limits.ObjectsPerRoom || !memory.Take(from, it.Weight)) return false;
        objects.Add(it.ID, it);
        return true;
    }

    private void Remove(HostedObject it)
    {
        objects.Remove(it.ID);
        memory.Free(it.Weight);
    }

    /// <summary>The oldest of whoever has left most behind, so that nobody can push out the dead of another.</summary>
    private void ForgetOneThatIsGone()
    {
        int creator = gone.CountBy(ObjectId.CreatorOf).MaxBy(it => it.Value).Key;
        gone.RemoveAt(gone.FindIndex(it => ObjectId.CreatorOf(it) == creator));
    }

    private Member? OwnerOf(HostedObject it) => it.Owner ?? room.Master;

    /// <summary>The object, when it is this player's to write.</summary>
    private HostedObject? Find(Member owner, int id)
    {
        if (!objects.TryGetValue(id, out HostedObject? it) && id > 0 && ObjectId.IsOfScene(id) && owner == room.Master
            && !TryAdd(owner, it = new(id, null))) return null;
        return it is not null && OwnerOf(it) == owner ? it : null;
    }

    /// <summary>The message was right when it was sent: the object has gone since, or changed hands.</summary>
    private bool IsLate(Member from, int id) => !objects.ContainsKey(id) || from.LedUntil is not null;

    /// <summary>Only its owner acts for an object.</summary>
    private bool MaySpeakFor(Member from, int actor, double now)
    {
        if (actor == 0) return from == room.Master;
        bool isMaster = from == room.Master || HostedRoom.WasMaster(from, now);
        return objects.TryGetValue(actor, out HostedObject? it)
            ? it.Owner == from || it.Owner is null && isMaster
            : ObjectId.IsOfScene(actor) ? isMaster
            : gone.Contains(actor) && (ObjectId.CreatorOf(actor) == from.Actor || isMaster);
    }
}
