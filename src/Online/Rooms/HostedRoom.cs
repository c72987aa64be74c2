using System.Globalization;

namespace Skirmora.Online;

/// <summary>A room on the server: who is in it, what stands in it, and who may say what about it.</summary>
internal sealed class HostedRoom(string name, int limit, Dictionary<string, object?> properties)
{
    /// <summary>Seconds in which a former master's last calls for the room's objects still count.</summary>
    private const double Farewell = 2;

    private readonly List<Member> members = [];
    private readonly Dictionary<int, HostedObject> objects = [];
    private readonly WireWriter poses = new();
    private Member? master, formerMaster;
    private double handover;
    private int lastActor, sceneVisit;
    private int scene = -1;

    public bool IsEmpty => members.Count == 0;

    public bool Suits(Dictionary<string, object?> expected, int wantedLimit) =>
        members.Count < limit && (wantedLimit == 0 || wantedLimit == limit)
        && expected.All(it => properties.TryGetValue(it.Key, out object? value) && Equals(value, it.Value));

    public void Join(Member member)
    {
        member.Room = this;
        member.Actor = ++lastActor;
        member.IsReady = false;
        master ??= member;
        foreach (Member other in members) member.Describe(other.Outbox.Begin(Message.PlayerEntered));
        members.Add(member);

        WireWriter writer = member.Outbox.Begin(Message.Joined);
        writer.Text(name);
        writer.Count(limit);
        writer.Count(member.Actor);
        writer.Count(master.Actor);
        Value.Write(writer, properties);
        writer.Count(members.Count);
        foreach (Member each in members) each.Describe(writer);
        if (scene >= 0) TellScene(member);
    }

    public void Leave(Member member, double now)
    {
        members.Remove(member);
        member.Room = null;
        foreach (HostedObject it in objects.Values.Where(it => it.Owner == member).ToList()) objects.Remove(it.ID);
        foreach (Member other in members) other.Outbox.Begin(Message.PlayerLeft).Count(member.Actor);
        if (master == member && members.Count > 0) HandOver(members[0], now);
    }

    /// <summary>False when the message makes no sense, or its sender had no right to it.</summary>
    public bool Handle(Member from, Message message, WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        switch (message)
        {
            case Message.PlayerProperties: return ChangePlayer(from, ref reader, payload);
            case Message.RoomProperties: return ChangeRoom(from, ref reader, payload);
            case Message.Master: return ChangeMaster(from, ref reader, now);
            case Message.Scene: return ChangeScene(from, ref reader);
            case Message.Ready: return MakeReady(from, ref reader);
        }

        // Whoever is not ready may still be speaking of the scene before.
        return !from.IsReady || message switch
        {
            Message.Create => Create(from, ref reader, payload),
            Message.Registers => WriteRegisters(from, ref reader, payload, now),
            Message.Animate => Animate(from, ref reader, payload, now),
            Message.Destroy => Destroy(from, ref reader, payload, now),
            Message.Call => Call(from, ref reader, payload, now),
            Message.Poses => Move(from, ref reader, now),
            _ => false,
        };
    }

    /// <summary>Tells everybody the latest poses of what others moved, as few datagrams as possible.</summary>
    public void SendPoses(double now)
    {
        foreach (Member to in members)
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

    private void SendPoses(Member to)
    {
        if (poses.Length > 0) to.Link.Send(poses.Written, reliable: false);
        poses.Clear();
    }

    private bool ChangePlayer(Member from, ref WireReader reader, ReadOnlySpan<byte> payload)
    {
        int actor = reader.Count(int.MaxValue);
        Dictionary<string, object?> changes = Value.ReadProperties(ref reader);
        if (!reader.IsComplete || actor != from.Actor && from != master) return false;
        if (members.Find(it => it.Actor == actor) is not { } player) return true;
        return Merge(player.Properties, changes) && Pass(from, Message.PlayerProperties, payload);
    }

    private bool ChangeRoom(Member from, ref WireReader reader, ReadOnlySpan<byte> payload)
    {
        Dictionary<string, object?> changes = Value.ReadProperties(ref reader);
        if (!reader.IsComplete || from != master) return false;
        return Merge(properties, changes) && Pass(from, Message.RoomProperties, payload);
    }

    private static bool Merge(Dictionary<string, object?> into, Dictionary<string, object?> changes)
    {
        if (into.Keys.Union(changes.Keys).Count() > Limits.Entries) return false;
        into.Merge(changes);
        return true;
    }

    private bool ChangeMaster(Member from, ref WireReader reader, double now)
    {
        int actor = reader.Count(int.MaxValue);
        if (!reader.IsComplete) return false;
        if (from != master) return from == formerMaster;
        if (members.Find(it => it.Actor == actor) is { } next && next != master) HandOver(next, now);
        return true;
    }

    private void HandOver(Member next, double now)
    {
        (formerMaster, master, handover) = (master, next, now);
        foreach (Member each in members) each.Outbox.Begin(Message.Master).Count(next.Actor);
    }

    /// <summary>A new scene: what stood in the old one is gone, and everybody reports again.</summary>
    private bool ChangeScene(Member from, ref WireReader reader)
    {
        int index = reader.Count(int.MaxValue);
        if (!reader.IsComplete || from != master) return false;
        scene = index;
        sceneVisit++;
        objects.Clear();
        foreach (Member each in members)
        {
            each.IsReady = false;
            TellScene(each);
        }
        return true;
    }

    private void TellScene(Member to)
    {
        WireWriter writer = to.Outbox.Begin(Message.Scene);
        writer.Count(sceneVisit);
        writer.Count(scene);
    }

    private bool MakeReady(Member from, ref WireReader reader)
    {
        int visit = reader.Count(int.MaxValue);
        if (!reader.IsComplete) return false;
        if (visit != sceneVisit || from.IsReady) return true;
        from.IsReady = true;
        foreach (HostedObject it in objects.Values) it.Describe(from.Outbox);
        return true;
    }

    private bool Create(Member from, ref WireReader reader, ReadOnlySpan<byte> payload)
    {
        int id = reader.Count(int.MaxValue);
        var birth = Birth.Read(ref reader);
        if (!reader.IsComplete || ObjectId.CreatorOf(id) != from.Actor || objects.ContainsKey(id)) return false;

        if (birth.IsOfRoom && from != master || objects.Count >= Limits.ObjectsPerRoom)
        {
            from.Outbox.Begin(Message.Destroy).Count(id); // it exists only there so far
            return true;
        }
        objects.Add(id, new HostedObject(id, birth.IsOfRoom ? null : from) { Birth = birth });
        return Pass(from, Message.Create, payload);
    }

    private bool WriteRegisters(Member from, ref WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        int id = reader.Count(int.MaxValue);
        if (Find(from, id) is not { } it) return IsLate(from, id, now);
        return it.ReadRegisters(ref reader) && Pass(from, Message.Registers, payload);
    }

    private bool Animate(Member from, ref WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        int id = reader.Count(int.MaxValue);
        var news = AnimatorNews.Read(ref reader, now);
        if (!reader.IsComplete) return false;
        if (Find(from, id) is not { } it) return IsLate(from, id, now);
        it.Set(news);
        return Pass(from, Message.Animate, payload);
    }

    private bool Destroy(Member from, ref WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        int id = reader.Count(int.MaxValue);
        if (!reader.IsComplete) return false;
        if (Find(from, id) is null) return IsLate(from, id, now);
        objects.Remove(id);
        return Pass(from, Message.Destroy, payload);
    }

    private bool Call(Member from, ref WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        Dialect dialect = from.Community!.Dialect;
        reader.Count(int.MaxValue); // the object that is called, whoever owns it
        int kind = reader.Count(dialect.Calls.Count - 1);
        if (reader.IsBroken) return false;

        RemoteCall call = dialect.Calls[kind];
        string actor = "";
        for (int i = 0; i < call.Arguments.Length; i++)
        {
            object? argument = Value.Read(ref reader, call.Arguments[i]);
            if (i == call.Actor) actor = (string)argument!;
        }
        if (!reader.IsComplete) return false;
        return (call.Actor < 0 || MaySpeakFor(from, actor, now)) && Pass(from, Message.Call, payload);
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

    private Member? OwnerOf(HostedObject it) => it.Owner ?? master;

    /// <summary>The object, when it is this player's to write.</summary>
    private HostedObject? Find(Member owner, int id)
    {
        if (!objects.TryGetValue(id, out HostedObject? it) && id > 0 && ObjectId.IsOfScene(id) && owner == master)
            objects.Add(id, it = new HostedObject(id, null));
        return it is not null && OwnerOf(it) == owner ? it : null;
    }

    /// <summary>The message was right when it was sent: the object has gone since, or changed hands.</summary>
    private bool IsLate(Member from, int id, double now) => !objects.ContainsKey(id) || WasMaster(from, now);

    private bool WasMaster(Member it, double now) => it == formerMaster && now - handover < Farewell;

    /// <summary>Only its owner acts for an object. The dead still act through what they set going.</summary>
    private bool MaySpeakFor(Member from, string actor, double now)
    {
        if (actor == "") return from == master;
        int id = int.Parse(actor, CultureInfo.InvariantCulture);
        bool isMaster = from == master || WasMaster(from, now);
        return objects.TryGetValue(id, out HostedObject? it)
            ? it.Owner == from || it.Owner is null && isMaster
            : ObjectId.CreatorOf(id) == from.Actor || isMaster;
    }

    private bool Pass(Member from, Message message, ReadOnlySpan<byte> payload)
    {
        foreach (Member each in members)
            if (each != from && (each.IsReady || message < Message.Create)) each.Outbox.Begin(message).Raw(payload);
        return true;
    }
}
