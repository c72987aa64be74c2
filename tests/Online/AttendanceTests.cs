namespace Skirmora.Tests.Online;

/// <summary>What holds across the doors of one server.</summary>
[Parallelizable(ParallelScope.All)]
public sealed class AttendanceTests
{
    [Test]
    public void Players_gather_at_one_door_until_it_is_full_and_nobody_stands_at_two()
    {
        using var site = new Site(Way.Sockets, "--doors", "3", "--door-size", "2");
        Guest[] all = site.Gather("Ada", "Ben");
        int first = site.Port;
        Guest cid = site.Welcome("Cid");
        Assert.That(site.Port, Is.Not.EqualTo(first));
        site.Until(() => (cid.Client.CountOfPlayers, cid.Client.CountOfRooms) == (3, 1));

        site.Welcome("Ada");
        site.Until(() => all[0].Heard.Contains("disconnected: ConnectionLost") && all[1].Heard.Contains("Ada went"));
        cid.GetToken();
        Assert.That(site.Port, Is.Not.EqualTo(first), "whoever comes together is sent to one door, and not to each place that gets free");

        all[1].Client.Disconnect();
        site.Until(() => (cid.Client.CountOfPlayers, cid.Client.CountOfRooms) == (2, 0));
        site.Until(() =>
        {
            cid.GetToken();
            return site.Port == first;
        });
    }

    [Test]
    public void A_door_for_one_opens_again()
    {
        using var site = new Site(Way.Sockets, "--doors", "2", "--door-size", "1");
        Guest ada = site.Welcome("Ada");
        int first = site.Port;
        ada.GetToken();
        Assert.That(site.Port, Is.Not.EqualTo(first));

        ada.Client.Disconnect();
        site.Until(() =>
        {
            ada.GetToken();
            return site.Port == first;
        });
    }

    [Test]
    public void A_network_gets_no_more_by_knocking_at_every_door()
    {
        Rooms[] doors = Doors();
        Knock[] crowd = [.. Enumerable.Range(0, Limits.ConnectionsPerNetwork + 50).Select(_ => new Knock("festival"))];
        for (int i = 0; i < crowd.Length; i++) doors[i % 2].Admit(crowd[i]);
        Assert.That(crowd.Count(it => !it.IsClosed), Is.EqualTo(Limits.ConnectionsPerNetwork));

        foreach (Knock it in crowd) it.Close();
        foreach (Rooms door in doors) door.Advance(0.01);
        var late = new Knock("festival");
        doors[0].Admit(late);
        Assert.That(late.IsClosed, Is.False, "who has gone leaves room for others");
    }

    [Test]
    public void Who_comes_through_two_doors_at_once_is_there_once()
    {
        Rooms[] doors = Doors();
        var visits = new List<RealtimeClient>[] { [], [] };
        Parallel.For(0, 2, door =>
        {
            for (int i = 0; i < 100; i++)
            {
                var client = new RealtimeClient(Guest.Words, doors[door].Connect, static _ => { }) { Authentication = new() };
                client.Authentication.AddParameter("username", "Ada");
                client.ConnectUsingSettings();
                visits[door].Add(client);
                Step(door);
            }
        });
        for (int i = 0; i < 20; i++) Step(i % 2);
        Assert.That(visits.SelectMany(it => it).Where(it => it.IsConnected).Select(it => it.CountOfPlayers), Is.EqualTo(new[] { 1 }));

        void Step(int door)
        {
            doors[door].Advance(0.1);
            foreach (RealtimeClient it in visits[door])
            {
                it.Receive(0.1);
                it.Send();
            }
        }
    }

    [Test]
    public void One_network_can_not_bring_so_many_versions_that_nobody_else_gets_in()
    {
        var rooms = new Rooms((_, _, _) => true);
        List<RealtimeClient> all = [];
        for (int version = 0; version < 20; version++) Come("attacker 0", $"{version}");
        Assert.That(CountThere(), Is.EqualTo(Limits.CommunitiesPerNetwork));
        for (int i = 0; CountThere() < Limits.Communities; i++) Come($"attacker {1 + i / Limits.CommunitiesPerNetwork}", $"another {i}");

        RealtimeClient ada = Come("house", "new"), ben = Come("another house", "new"), cid = Come("a third house", "newer");
        Assert.That(new[] { ada, ben, cid }.All(it => it.IsConnectedToMaster));
        Assert.That(CountThere(), Is.EqualTo(Limits.Communities + 1), "for each new version, one of the attacker's had to go");

        int CountThere() => all.Count(it => it.IsConnectedToMaster);

        RealtimeClient Come(string network, string version)
        {
            var client = new RealtimeClient(Guest.Words, () =>
            {
                (Link here, Link there) = MemoryLink.Pair();
                rooms.Admit(new Line(there, network));
                return here;
            }, static _ => { })
            { Authentication = new() };
            client.Authentication.AddParameter("username", $"player {all.Count}");
            client.Settings.GameVersion = version;
            client.ConnectUsingSettings();
            all.Add(client);
            for (int i = 0; i < 3; i++)
            {
                client.Send();
                rooms.Advance(0.001);
                foreach (RealtimeClient it in all) it.Receive(0.001);
            }
            return client;
        }
    }

    [Test]
    public void What_waits_for_a_crowd_that_does_not_listen_fits_into_the_memory()
    {
        Rooms rooms = Doors()[0];
        var ada = new Knock("house") { Kept = 500_000 };
        rooms.Admit(ada);
        Knock[] crowd = [.. Enumerable.Range(0, 90).Select(_ => new Knock("festival") { Kept = 1_000_000 })];
        foreach (Knock it in crowd) rooms.Admit(it);
        for (int i = 0; i < 90; i++) rooms.Advance(0.01);
        Assert.That(crowd.Sum(it => (long)it.Held), Is.LessThan(Limits.HeldTogether));
        Assert.That((ada.IsClosed, crowd.Any(it => !it.IsClosed)), Is.EqualTo((false, true)));
    }

    private static Rooms[] Doors()
    {
        var attendance = new Attendance();
        return [new((_, _, _) => true, attendance: attendance), new((_, _, _) => true, attendance: attendance)];
    }

    private sealed class Knock(string origin) : Link
    {
        private bool isClosed;

        public override bool IsConnected => !isClosed;

        public override bool IsClosed => isClosed;

        public override string Origin => origin;

        public int Kept { get; init; }

        public override int Held => isClosed ? 0 : Kept;

        public override void Send(ReadOnlySpan<byte> packet, bool reliable) { }

        public override void Close() => isClosed = true;
    }

    /// <summary>The server's end of somebody's connection from far away.</summary>
    private sealed class Line(Link inner, string origin) : Link
    {
        public override bool IsConnected => inner.IsConnected;

        public override bool IsClosed => inner.IsClosed;

        public override string Origin => origin;

        public override void Send(ReadOnlySpan<byte> packet, bool reliable) => inner.Send(packet, reliable);

        public override void Poll()
        {
            inner.Received = Received;
            inner.Poll();
        }

        public override void Close() => inner.Close();
    }
}
