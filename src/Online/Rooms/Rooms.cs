namespace Skirmora.Online;

/// <summary>Tells whether the backend issued this token to this player, and spends it.</summary>
public delegate bool TokenCheck(string application, string playerID, string token);

/// <summary>
/// Serves all rooms of a process: lets players in, brings them together, and passes on what they do. It trusts no
/// message, and lives on the clock of whoever advances it.
/// </summary>
public sealed class Rooms(TokenCheck check, Action<string>? log = null)
{
    /// <summary>Seconds between two rounds of news. Each datagram costs as much again as what it usually carries.</summary>
    private const double Round = 0.05;

    private readonly List<Member> members = [];
    private readonly Dictionary<string, Community> communities = [];
    private readonly WireWriter answer = new();
    private int connections, rooms;
    private double nextRound;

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
        if (link.Origin != "" && members.Count(it => it.Link.Origin == link.Origin) >= Limits.ConnectionsPerNetwork)
        {
            link.Close();
            return;
        }
        var member = new Member(++connections, link, Time);
        link.Received = (packet, reliable) => Receive(member, packet, reliable);
        members.Add(member);
    }

    /// <summary>Hears everybody, then answers everybody.</summary>
    public void Advance(double seconds)
    {
        Time += seconds;
        if (seconds > 1)
            foreach (Member member in members) member.Excuse(seconds); // nobody could be heard while this machine slept
        for (int i = 0; i < members.Count; i++)
        {
            Member member = members[i];
            member.Link.Poll();
            if (member.Community is null && Time - member.Since > Limits.Introduction) member.Link.Close();
            // The network library answers for a game that hangs, but not for ever.
            if (member.Link.Origin != "" && Time - member.Heard > Limits.Silence) Expel(member, "has said nothing for too long");
            if (member.Outbox.Length > Limits.Waiting) Expel(member, "doesn't keep up");
            if (member.Link.IsClosed) Remove(members[i--]);
        }

        bool isRound = Time >= nextRound;
        if (isRound)
        {
            nextRound = Math.Max(nextRound + Round, Time);
            foreach (Community community in communities.Values)
                foreach (HostedRoom room in community.Rooms)
                {
                    room.ReplaceSilentMaster(Time);
                    room.SendPoses(Time);
                }
        }

        foreach (Member member in members)
            try
            {
                if (isRound || member.Link.Origin == "") member.Outbox.Send(member.Link); // this program's own player needn't wait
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
        if (!from.MaySend(Time, 1, packet.Length)) { Expel(from, "floods"); return; }

        if (!reliable)
        {
            // Everything else has to wait its turn among the reliable ones.
            if (packet is [>= (byte)Message.Ping, ..]) Handle(from, packet);
            return;
        }

        var inbox = new Inbox(packet);
        while (inbox.Next() && !from.Link.IsClosed)
            if (from.MaySend(Time, 1, 0)) Handle(from, inbox.Current);
            else Expel(from, "floods");
    }

    private void Handle(Member from, ReadOnlySpan<byte> packet)
    {
        var reader = new WireReader(packet, from.Community?.Dialect);
        var message = (Message)reader.Byte();

        bool isGood;
        try { isGood = !reader.IsBroken && Handle(from, message, reader, packet); }
        catch (Exception error)
        {
            log?.Invoke($"{from}: error in {message}: {error}");
            Expel(from, "met a fault of ours");
            return;
        }
        if (isGood) return;

        log?.Invoke($"{from}: dropped a bad message ({message}, {packet.Length} bytes).");
        if (++from.Mistakes >= Limits.Mistakes) Expel(from, "sends nonsense");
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
        if (reader.IsBroken || !check(application, player, token)) return Refuse(from);

        string key = string.Join('\n', application, version, Dialect.FingerprintOf(encoded));
        if (!communities.TryGetValue(key, out Community? community))
        {
            if (communities.Count >= Limits.Communities || Dialect.Read(encoded) is not { } dialect) return Refuse(from);
            communities.Add(key, community = new Community(key, application, dialect));
        }
        // Who comes back before we have missed him shall not meet himself, and nobody comes many times over.
        if (player != "" && members.Find(it => it.UserID == player) is { } before)
            Expel(before, "has come back on another line");
        community.Members++;
        from.Community = community;
        from.UserID = player;
        from.Outbox.Names = community.Dialect;
        bool areOthersApart = members.Exists(it =>
            it.Community is { } other && other != community && other.Application == application && it.UserID != player);
        WireWriter welcome = from.Outbox.Begin(Message.Welcome);
        welcome.Double(Time);
        welcome.Bool(areOthersApart);
        log?.Invoke($"{from} has come{(areOthersApart ? ", with another version than some who are here" : "")}.");
        return true;
    }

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
        answer.Count(from.Community.Rooms.Count);
        from.Link.Send(answer.Written, reliable: false);
        from.Asked = Time;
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
        if (message == Message.JoinOrCreate && from.Community!.Find(limit, properties) is { } existing)
        {
            existing.Join(from);
            return true;
        }
        if (communities.Values.Sum(it => it.Rooms.Count) >= Limits.Rooms) return Deny(from);

        var room = new HostedRoom($"{++rooms}", limit == 0 ? Limits.PlayersPerRoom : limit, properties);
        from.Community!.Rooms.Add(room);
        room.Join(from);
        return true;
    }

    private static bool JoinRandom(Member from, ref WireReader reader)
    {
        if (!ReadWish(from, ref reader, out int limit, out PropertyTable expected)) return false;
        if (from.Community!.Find(limit, expected) is not { } room) return Deny(from);
        room.Join(from);
        return true;
    }

    /// <summary>What room it should be, and who comes.</summary>
    private static bool ReadWish(Member from, ref WireReader reader, out int limit, out PropertyTable room)
    {
        limit = reader.Count(Limits.PlayersPerRoom);
        room = PropertyTable.Read(ref reader);
        string nickname = reader.Text(Limits.Name);
        PropertyTable player = PropertyTable.Read(ref reader);
        if (!reader.IsComplete || from.Room is not null) return false;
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
        if (room.Members.Count == 0) member.Community!.Rooms.Remove(room);
    }

    private void Expel(Member member, string reason)
    {
        if (member.Link.IsClosed) return;
        log?.Invoke($"{member} {reason}, so it was cut off.");
        member.Link.Close();
    }

    private void Remove(Member member)
    {
        LeaveRoom(member);
        members.Remove(member);
        if (member.Community is not { } community) return;
        if (--community.Members == 0) communities.Remove(community.Key);
        log?.Invoke($"{member} has gone.");
    }
}
