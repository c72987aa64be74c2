namespace Skirmora.Online;

/// <summary>Tells whether the backend issued this token to this player, and spends it.</summary>
public delegate bool TokenCheck(string application, string playerID, string token);

/// <summary>
/// Serves all rooms behind one door: lets players in, brings them together, and passes on what they do. It trusts no
/// message, and lives on the clock of whoever advances it.
/// </summary>
/// <param name="attendance">Shared by all doors of a server.</param>
public sealed class Rooms(TokenCheck check, Action<string>? log = null, Attendance? attendance = null)
{
    private readonly List<Member> members = [];
    private readonly List<HostedRoom> rooms = [];
    private readonly Attendance attendance = attendance ?? new();
    private readonly WireWriter answer = new();
    private readonly Allowances networks = new(Limits.MessagesPerNetwork, Limits.Burst * Limits.MessagesPerNetwork);
    private readonly Allowances passedOn = new(Limits.BytesPassedOnPerNetwork, Limits.Burst * Limits.BytesPassedOnPerNetwork);
    private readonly ObjectBudget objectMemory = new();
    private int lastRoom;

    /// <summary>
    /// The clock that all players share, in seconds. It never shows zero, so a register with a zero means never.
    /// </summary>
    public double Time { get; private set; } = 1;

    /// <summary>For a client in this process.</summary>
    public Link Connect()
    {
        (Link client, Link server) = MemoryLink.Pair();
        Admit(server);
        return client;
    }

    public void Admit(Link link)
    {
        if (attendance.Admit(link.Origin) is not { } number)
        {
            link.Close();
            return;
        }
        var member = new Member(number, link, Time);
        link.Received = (packet, reliable) => Receive(member, packet, reliable);
        members.Add(member);
    }

    /// <summary>Hears everybody, then answers everybody.</summary>
    public void Advance(double seconds)
    {
        Time += seconds;
        if (seconds > 1)
            foreach (Member member in members) member.Excuse(seconds); // nobody could be heard while this machine slept
        long held = 0;
        for (int i = 0; i < members.Count; i++)
        {
            Member member = members[i];
            member.Link.Poll();
            held += member.Held;
            if (member.Community is null && Time - member.Since > Limits.Introduction) member.Link.Close();
            // The network library answers for a game that hangs, but not for ever.
            if (member.Link.Origin != "" && Time - member.Heard > Limits.Silence) Expel(member, "has said nothing for too long");
            if (member.Community is { IsClosed: true }) Expel(member, "plays a version for which there is no room");
            if (member.IsReplaced) Expel(member, "has come back on another line");
            if (member.Outbox.Length > Limits.Waiting) Expel(member, "doesn't keep up");
            if (member.Link.IsClosed) Remove(members[i--]);
        }

        if (held > Limits.HeldTogether) SaveMemory();

        foreach (HostedRoom room in rooms) room.Advance(Time);
        foreach (Member member in members)
            try
            {
                // This program's own player needn't wait, nor does somebody who looks for a room.
                if (member.Room is null or { IsRound: true } || member.Link.Origin == "") member.Outbox.Send(member.Link);
            }
            catch (Exception error)
            {
                log?.Invoke($"{member}: error in sending: {error}");
                Expel(member, "met a fault of ours");
            }
    }

    private void Receive(Member from, ReadOnlySpan<byte> packet, bool reliable)
    {
        if (from.Link.IsClosed) return;
        if (!MaySend(from, packet.Length)) return;

        if (!reliable)
        {
            // Everything else has to wait its turn among the reliable ones.
            if (packet is [>= (byte)Message.Ping, ..]) Handle(from, packet);
            return;
        }

        var inbox = new Inbox(packet);
        while (inbox.Next() && !from.Link.IsClosed)
            if (MaySend(from, 0)) Handle(from, inbox.Current);
    }

    private bool MaySend(Member from, int size)
    {
        if (!from.MaySend(Time, size))
        {
            Expel(from, "floods");
            return false;
        }
        if (networks.Take(from.Link.Origin, Time, 1 + size / 1024.0)) return true;
        // One at a time, and most likely who talks most: the others get back what he could have said.
        Expel(from, "floods, together with others from there");
        networks.Take(from.Link.Origin, Time, -Limits.Burst * Limits.MessagesPerSecond);
        return false;
    }

    private void Handle(Member from, ReadOnlySpan<byte> packet)
    {
        var reader = new WireReader(packet, from.Community?.Dialect);
        var message = (Message)reader.Byte();

        int waiting = from.Outbox.Length;
        bool isGood;
        try { isGood = !reader.IsBroken && Handle(from, message, reader, packet); }
        catch (Exception error)
        {
            log?.Invoke($"{from}: error in {message}: {error}");
            Expel(from, "met a fault of ours");
            return;
        }
        Charge(from, packet.Length, answered: from.Outbox.Length - waiting);
        if (isGood) return;

        log?.Invoke($"{from}: dropped a bad message ({message}, {packet.Length} bytes).");
        if (++from.Mistakes >= Limits.Mistakes) Expel(from, "sends nonsense");
    }

    /// <summary>
    /// For what goes out because of a message; only afterwards is it known who listens. Nothing is given back for whoever has to go,
    /// or he would get more each time that he comes again.
    /// </summary>
    private void Charge(Member from, int size, int answered)
    {
        int listeners = from.Room?.Members.Count - 1 ?? 0;
        if (!passedOn.Take(from.Link.Origin, Time, size * listeners + answered))
            Expel(from, "says too much to too many, together with others from there");
    }

    private bool Handle(Member from, Message message, WireReader reader, ReadOnlySpan<byte> packet) =>
        packet.Length <= (message == Message.Hello ? Limits.Hello : Limits.Message) && message switch
        {
            Message.Hello => Welcome(from, ref reader),
            _ when from.Community is null => false,
            Message.Ping => Answer(from, ref reader),
            Message.Pong => Measure(from, ref reader),
            Message.CreateRoom or Message.JoinOrCreate => CreateRoom(from, message, ref reader),
            Message.JoinRandom => JoinRandom(from, ref reader),
            Message.Leave => Leave(from),
            // Last words to a room that the player has just left mean no harm.
            _ => from.Room is not { } room || room.Handle(from, message, reader, packet[1..], Time),
        };

    private bool Welcome(Member from, ref WireReader reader)
    {
        if (from.HasIntroduced) return false;
        from.HasIntroduced = true;

        string application = reader.Text(), version = reader.Text(), player = reader.Text(), token = reader.Text();
        ReadOnlySpan<byte> encoded = reader.Rest;
        if (reader.IsBroken || !check(application, player, token)
            || !attendance.Welcome(from, player, application, version, encoded)) return Refuse(from);

        from.Outbox.Names = from.Community!.Dialect;
        from.KnowsOfOthers = attendance.AreOthersApart(from.Community);
        WireWriter welcome = from.Outbox.Begin(Message.Welcome);
        welcome.Double(Time);
        welcome.Bool(from.KnowsOfOthers);
        log?.Invoke($"{from} has come{(from.KnowsOfOthers ? ", with another version than some who are here" : "")}.");
        return true;
    }

    /// <summary>Of the network for which most is kept, whoever keeps up least has to go.</summary>
    private void SaveMemory() => Expel(
        members.GroupBy(it => it.Link.Origin).MaxBy(it => it.Sum(member => (long)member.Held))!.MaxBy(it => it.Held)!,
        "doesn't keep up, nor do many others");

    private bool Refuse(Member from)
    {
        from.Outbox.Begin(Message.Refused);
        return false;
    }

    private bool Answer(Member from, ref WireReader reader)
    {
        double asked = reader.Double();
        if (!reader.IsComplete) return false;

        answer.Clear();
        answer.Byte((int)Message.Pong);
        answer.Double(asked);
        answer.Double(Time);
        answer.Count(from.Community!.Members);
        answer.Count(from.Community.Rooms);
        from.Link.Send(answer.Written, reliable: false);
        from.Asked = Time;
        if (from.KnowsOfOthers || !attendance.AreOthersApart(from.Community)) return true;
        from.KnowsOfOthers = true;
        from.Outbox.Begin(Message.OthersApart);
        return true;
    }

    private bool Measure(Member from, ref WireReader reader)
    {
        double echo = reader.Double();
        if (reader.IsComplete) from.Hear(echo, Time);
        return reader.IsComplete;
    }

    private bool CreateRoom(Member from, Message message, ref WireReader reader)
    {
        if (!ReadWish(from, ref reader, out int limit, out PropertyTable properties)) return false;
        // Friends of different ranks who search at the same time have just missed each other's room.
        if (message == Message.JoinOrCreate && Find(from, limit, [properties, .. from.Wishes]) is { } existing)
        {
            existing.Join(from);
            return true;
        }
        if (rooms.Count >= Limits.Rooms) return Deny(from);

        var room = new HostedRoom(from.Community!, $"{++lastRoom}", limit == 0 ? Limits.PlayersPerRoom : limit, properties, objectMemory);
        rooms.Add(room);
        room.Community.CountRoom(+1);
        room.Join(from);
        return true;
    }

    private bool JoinRandom(Member from, ref WireReader reader)
    {
        if (!ReadWish(from, ref reader, out int limit, out PropertyTable expected)) return false;
        if (Find(from, limit, expected) is not { } room)
        {
            if (from.Wishes.Count < Limits.Wishes && expected.Count <= Limits.WishedProperties) from.Wishes.Add(expected);
            return Deny(from);
        }
        room.Join(from);
        return true;
    }

    private HostedRoom? Find(Member to, int limit, params PropertyTable[] wishes) =>
        rooms.Find(room => wishes.Any(it => room.Suits(to.Community!, it, limit)));

    /// <summary>What room it should be, and who comes.</summary>
    private static bool ReadWish(Member from, ref WireReader reader, out int limit, out PropertyTable room)
    {
        limit = reader.Count(Limits.PlayersPerRoom);
        room = PropertyTable.Read(ref reader);
        string nickname = reader.Text(Limits.Name);
        PropertyTable player = PropertyTable.Read(ref reader);
        if (!reader.IsComplete || from.Room is not null) return false;
        player.Remove(Player.Latency); // the server has still to write it
        (from.Nickname, from.Properties) = (nickname, player);
        return true;
    }

    private static bool Deny(Member from)
    {
        from.Outbox.Begin(Message.JoinFailed);
        return true;
    }

    private bool Leave(Member from)
    {
        LeaveRoom(from);
        from.Outbox.Begin(Message.Leave);
        return true;
    }

    private void LeaveRoom(Member member)
    {
        if (member.Room is not { } room) return;
        room.Leave(member, Time);
        if (room.Members.Count > 0) return;
        rooms.Remove(room);
        room.Community.CountRoom(-1);
    }

    private void Expel(Member member, string reason)
    {
        if (member.Link.IsClosed) return;
        log?.Invoke($"{member} {reason}, so it was cut off.");
        member.Link.Close();
    }

    private void Remove(Member member)
    {
        members.Remove(member);
        attendance.Remove(member);
        LeaveRoom(member);
        if (member.Community is not null) log?.Invoke($"{member} has gone.");
    }
}
