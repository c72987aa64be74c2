namespace Skirmora.Online;

/// <summary>A room on the server: who is in it, who leads, and which scene they are in.</summary>
internal sealed class HostedRoom(Community community, string name, int limit, PropertyTable properties, ObjectBudget memory)
{
    /// <summary>Seconds between two rounds of news. Each datagram costs as much again as what it usually carries.</summary>
    private const double Round = 0.05;

    /// <summary>Seconds in which a former master, who may not know it yet, still acts for the room's objects.</summary>
    private const double Farewell = 2;

    /// <summary>Seconds without a word after which a master is replaced: the computer's characters stand still.</summary>
    private const double LongestSilence = 2;

    private readonly List<Member> members = [];
    private readonly WireWriter corrected = new();
    private HostedScene? scene;
    private int lastActor, scenes;
    private double nextRound;

    public List<Member> Members => members;

    /// <summary>Nobody, while all who are left still load the scene: whoever leads has to know first how things stand there.</summary>
    public Member? Master { get; private set; }

    /// <summary>Its members hear the news now. Each room has rounds of its own, so that a door never has to speak to all at once.</summary>
    public bool IsRound { get; private set; }

    public Community Community => community;

    public bool Suits(Community wanted, PropertyTable expected, int wantedLimit) =>
        community == wanted && members.Count < limit && (wantedLimit == 0 || wantedLimit == limit)
        && expected.All(it => properties.TryGetValue(it.Key, out object? value) && Equals(value, it.Value));

    public void Join(Member member)
    {
        member.Room = this;
        member.Wishes.Clear();
        member.Actor = ++lastActor;
        member.IsReady = false;
        member.LedUntil = null;
        if (MayLead(member)) Master ??= member;
        foreach (Member other in members) member.Describe(other.Outbox.Begin(Message.PlayerEntered));
        members.Add(member);

        WireWriter writer = member.Outbox.Begin(Message.Joined);
        writer.Text(name);
        writer.Count(limit);
        writer.Count(member.Actor);
        writer.Count(Master?.Actor ?? 0);
        PropertyTable.Write(writer, properties);
        writer.Count(members.Count);
        foreach (Member each in members) each.Describe(writer);
        scene?.Announce(member);
    }

    public void Leave(Member member, double now)
    {
        members.Remove(member);
        member.Room = null;
        scene?.Forget(member);
        if (members.Count == 0) scene?.End();
        foreach (Member other in members) other.Outbox.Begin(Message.PlayerLeft).Count(member.Actor);
        if (Master != member) return;
        Master = null;
        ReplaceMaster(now);
    }

    public void Advance(double now)
    {
        IsRound = now >= nextRound;
        if (!IsRound) return;
        nextRound = Math.Max(nextRound + Round, now);
        ReplaceMaster(now);
        scene?.SendPoses(now);
    }

    /// <summary>False when the message makes no sense, or its sender had no right to it.</summary>
    public bool Handle(Member from, Message message, WireReader reader, ReadOnlySpan<byte> payload, double now) =>
        message switch
        {
            Message.PlayerProperties => ChangePlayer(from, ref reader, payload, now),
            Message.RoomProperties => ChangeRoom(from, ref reader, payload),
            Message.Master => ChangeMaster(from, ref reader, now),
            Message.Scene => ChangeScene(from, ref reader),
            _ => scene is null || scene.Handle(from, message, reader, payload, now),
        };

    public static bool WasMaster(Member it, double now) => now - it.LedUntil < Farewell;

    /// <summary>Tells the others what one of them has said, in the same words.</summary>
    public bool Pass(Member from, Message message, ReadOnlySpan<byte> payload)
    {
        foreach (Member each in members)
            if (each != from && (each.IsReady || message < Message.Create)) each.Outbox.Begin(message).Raw(payload);
        return true;
    }

    /// <summary>If there is none, or he has fallen silent.</summary>
    private void ReplaceMaster(double now)
    {
        Member? silent = Master;
        if (now - silent?.Heard < LongestSilence || FindMaster(now) is not { } next) return;
        HandOver(next, now);
        if (silent is null) return;

        // Whatever he has done alone since then never happened.
        silent.LedUntil = now - Farewell;
        if (silent.IsReady) scene!.Restore(silent);
    }

    private bool ChangePlayer(Member from, ref WireReader reader, ReadOnlySpan<byte> payload, double now)
    {
        int actor = reader.Count(int.MaxValue);
        PropertyTable changes = PropertyTable.Read(ref reader);
        if (!reader.IsComplete || actor != from.Actor && from != Master) return false;
        if (members.Find(it => it.Actor == actor) is not { } player) return true;
        if (changes.ContainsKey(Player.Latency))
        {
            changes[Player.Latency] = (int)(player.RoundTrip * 1000);
            corrected.Clear();
            corrected.Count(actor);
            PropertyTable.Write(corrected, changes);
            payload = corrected.Written;
        }
        if (!player.Properties.TryMerge(changes)) return false;
        if (player == Master && player.IsPaused && FindMaster(now) is { } next) HandOver(next, now);
        return Pass(from, Message.PlayerProperties, payload);
    }

    private bool ChangeRoom(Member from, ref WireReader reader, ReadOnlySpan<byte> payload)
    {
        PropertyTable changes = PropertyTable.Read(ref reader);
        if (!reader.IsComplete) return false;
        if (from != Master) return from.LedUntil is not null;
        return properties.TryMerge(changes) && Pass(from, Message.RoomProperties, payload);
    }

    private bool ChangeMaster(Member from, ref WireReader reader, double now)
    {
        int actor = reader.Count(int.MaxValue);
        if (!reader.IsComplete) return false;
        if (from != Master) return from.LedUntil is not null;
        if (members.Find(it => it.Actor == actor) is { } next && next != Master && MayLead(next)) HandOver(next, now);
        return true;
    }

    /// <summary>He is in the scene, or would choose one.</summary>
    private bool MayLead(Member it) => it.IsReady || scene is null;

    private Member? FindMaster(double now)
    {
        foreach (Member it in members)
            if (MayLead(it) && !it.IsPaused && now - it.Heard < LongestSilence) return it;
        return null;
    }

    private void HandOver(Member next, double now)
    {
        if (Master is not null) Master.LedUntil = now;
        Master = next;
        foreach (Member each in members) each.Outbox.Begin(Message.Master).Count(next.Actor);
    }

    private bool ChangeScene(Member from, ref WireReader reader)
    {
        int index = reader.Count(int.MaxValue);
        if (!reader.IsComplete) return false;
        if (from != Master) return from.LedUntil is not null;
        scene?.End();
        scene = new HostedScene(this, index, ++scenes, new(memory));
        foreach (Member each in members) scene.Announce(each);
        return true;
    }
}
