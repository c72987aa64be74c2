/*
 * Checks how a server spreads players over its doors and what it grants to one network:
 * connections, versions, objects, traffic and memory. The first two tests start a whole Site and
 * wait with Until for what has to come; the others run Rooms in memory and move time on by
 * Advance. Doors gives two Rooms one Attendance, through which they count together, while FarDoor
 * wraps a single one with its clients. Knock and Line are links that tell the server a network
 * chosen by the test. All tests may run at once, so each builds its own server.
 */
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
        // Port follows the latest token, so the first door's has to be kept before anybody else
        // comes.
        int first = site.Port;
        Guest cid = site.Welcome("Cid");
        Assert.That(site.Port, Is.Not.EqualTo(first));
        // Cid is at another door than Ada and Ben, yet sees all three players and their room: the
        // counts span the doors.
        site.Until(() => (cid.Client.CountOfPlayers, cid.Client.CountOfRooms) == (3, 1));

        // The same name again: the earlier Ada loses her connection, and Ben, who stays in the
        // room, sees her go.
        site.Welcome("Ada");
        site.Until(() => all[0].Heard.Contains("disconnected: ConnectionLost") && all[1].Heard.Contains("Ada went"));
        // The first door has a free place now, but a new token must still lead elsewhere.
        cid.GetToken();
        Assert.That(site.Port, Is.Not.EqualTo(first), "whoever comes together is sent to one door, and not to each place that gets free");

        all[1].Client.Disconnect();
        // The second Ada and Cid remain, and the room went with Ben.
        site.Until(() => (cid.Client.CountOfPlayers, cid.Client.CountOfRooms) == (2, 0));
        site.Until(() =>
        {
            // Port changes only with a new token, so each try has to ask for one.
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
        // Ada fills her door alone, so even her own next token names the other one.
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
        // The doors take turns, so each sees half of the crowd. If each counted for itself, more
        // than the limit would stay open in total.
        for (int i = 0; i < crowd.Length; i++) doors[i % 2].Admit(crowd[i]);
        Assert.That(crowd.Count(it => !it.IsClosed), Is.EqualTo(Limits.ConnectionsPerNetwork));

        foreach (Knock it in crowd) it.Close();
        // Both doors get a turn after the links close, since each held a part of the places.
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
        // One thread for each door. A thread touches only its own door and its own list of visits,
        // so the Attendance behind the doors is what the two really share.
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
        // Ten more turns for each door, now one after the other, so that what was decided at one
        // reaches the clients of the other.
        for (int i = 0; i < 20; i++) Step(i % 2);
        // Checks two things at once: a single client is still connected, and it counts one player.
        Assert.That(visits.SelectMany(it => it).Where(it => it.IsConnected).Select(it => it.CountOfPlayers), Is.EqualTo(new[] { 1 }));

        void Step(int door)
        {
            // The door goes first, so what a client sends here waits for the door's next turn.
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
        var door = new FarDoor();
        for (int version = 0; version < 20; version++) door.Come("attacker 0", $"{version}");
        // Twenty versions came, but only the network's share of them stays connected.
        Assert.That(door.Count, Is.EqualTo(Limits.CommunitiesPerNetwork));
        // The division moves on to a new network whenever one has used up its share: if that were
        // 3, i = 0 to 2 would come from the first and 3 to 5 from the second. The loop ends when
        // the server has as many versions as it takes.
        for (int i = 0; door.Count < Limits.Communities; i++) door.Come($"attacker {1 + i / Limits.CommunitiesPerNetwork}", $"another {i}");

        // Three players but two new versions. Ada takes the place of one who goes, Ben joins her
        // version and adds one, Cid again replaces somebody: in sum one more than before.
        RealtimeClient ada = door.Come("house", "new"), ben = door.Come("another house", "new"), cid = door.Come("a third house", "newer");
        Assert.That(new[] { ada, ben, cid }.All(it => it.IsConnectedToMaster));
        Assert.That(door.Count, Is.EqualTo(Limits.Communities + 1), "for each new version, one of the attacker's had to go");
    }

    [Test]
    public void A_version_from_each_of_many_networks_throws_out_the_latest_of_those_that_fewest_play()
    {
        var door = new FarDoor();
        RealtimeClient ada = door.Come("house", "real");
        RealtimeClient[] others = [.. Enumerable.Range(1, Limits.Communities - 1).Select(it => door.Come($"attacker {it}", $"{it}"))];
        // Joins the version of the last in others, which now has two players; the rest have one
        // each.
        door.Come("a friend", $"{Limits.Communities - 1}");

        door.Come("one more", "one more");
        // The last of others is spared for its second player, and Ada, though alone, because her
        // version came first. That leaves the last but one.
        Assert.That(others.Prepend(ada).Where(it => !it.IsConnectedToMaster), Is.EqualTo(new[] { others[^2] }));
    }

    [Test]
    public void A_network_fills_only_so_many_rooms_and_leaves_each_enough_for_a_match()
    {
        var door = new FarDoor();
        RealtimeClient[] hoarders = [.. Enumerable.Range(0, 9).Select(_ => door.Lead("festival"))];
        // The rooms are filled one after the other, so the first takes all it may and the last
        // gets what the network's budget still allows.
        int[] kept = [.. hoarders.Select(it => Fill(it, Limits.ObjectsPerRoom))];
        Assert.That((kept[0], kept[^1]), Is.EqualTo((Limits.ObjectsPerRoom, 91)));
        Assert.That(Fill(door.Lead("house"), Limits.ObjectsPerRoom), Is.EqualTo(Limits.ObjectsPerRoom), "others have their own budget");

        // Two ways to give objects back: leaving the room, and loading another scene in it.
        hoarders[0].LeaveRoom();
        hoarders[1].Scene.LoadScene(2);
        door.Step();
        // The last room held 91, so it is asked for just as many as it lacks.
        Assert.That(hoarders[^2..].Select(it => Fill(it, Limits.ObjectsPerRoom - 91)), Is.All.EqualTo(Limits.ObjectsPerRoom), "it comes back");

        RealtimeClient ada = door.Lead("another house");
        // Writing to a register makes an object of the scene count. With all of them touched the
        // room is full, and the one that Fill asks for finds no place.
        for (int id = 1; id <= Limits.ObjectsPerRoom; id++) ada.Scene.Find(id)!.Registers[0] = 1;
        Assert.That(Fill(ada, 1), Is.EqualTo(Limits.ObjectsPerRoom), "what stands in the scene counts, too");

        // Returns how many objects the scene holds after the last step, not how many were asked
        // for. The names have the greatest length allowed, so each object is as costly as a name
        // can make it.
        int Fill(RealtimeClient it, int count)
        {
            string name = new('x', Limits.Name);
            // Lead makes no step after its report of being ready, so that goes out here, ahead of
            // the objects.
            it.Send();
            for (int i = 0; i < count; i++)
            {
                it.Scene.Create(name, default, Quaternion.Identity, isOfRoom: true, name);
                if (i % 100 == 0) door.Step();
            }
            door.Step();
            return it.Scene.Objects.Count;
        }
    }

    [TestCase(1, 2000, true, Description = "twice what players say")]
    [TestCase(3, 8000, false)]
    public void A_network_pays_for_everybody_who_has_to_listen(int timesPerSecond, int letters, bool isWelcome)
    {
        var door = new FarDoor();
        // Enough players for four full rooms, all from one network.
        RealtimeClient[] crowd = [.. Enumerable.Range(0, 4 * Limits.PlayersPerRoom).Select(_ => door.Come("festival"))];
        foreach (RealtimeClient it in crowd) it.JoinOrCreateRoom(new PropertyTable());
        door.Step();

        // Five seconds in either case: 5 rounds of one second, or 15 of a third. In each round a
        // player says its letters in pieces of 1000, each starting with other numbers so that the
        // value really changes. Whoever was thrown out is skipped.
        for (int i = 0; i < 5 * timesPerSecond; i++)
        {
            foreach (RealtimeClient it in crowd.Where(it => it.IsInRoom))
                for (int said = 0; said < letters; said += 1000) it.LocalPlayer.SetProperties(new PropertyTable { ["a"] = $"{i} {said}".PadRight(1000) });
            door.Step(1.0 / timesPerSecond);
        }
        // Within the budget everybody stays. Beyond it at least half have to go, but not all,
        // since the network pays less once fewer listen.
        Assert.That(crowd.Count(it => it.IsInRoom), isWelcome ? Is.EqualTo(crowd.Length) : Is.InRange(1, crowd.Length / 2));
    }

    [Test]
    public void A_network_pays_for_the_welcome_of_those_who_come_again_and_again()
    {
        var door = new FarDoor();
        RealtimeClient[] crowd = [.. Enumerable.Range(0, 4 * Limits.PlayersPerRoom).Select(_ => door.Come("festival"))];
        // Each player carries 1900 letters, which those who meet it in a room have to be told.
        foreach (RealtimeClient it in crowd) it.LocalPlayer.SetProperties(new PropertyTable { ["a"] = new string('a', 1900) });

        // Fifteen times in and out, three seconds in all. Nobody talks, so joining is the main
        // cost.
        for (int i = 0; i < 15; i++)
        {
            foreach (RealtimeClient it in crowd) it.JoinOrCreateRoom(new PropertyTable());
            door.Step(.1);
            foreach (RealtimeClient it in crowd) it.LeaveRoom();
            door.Step(.1);
        }
        // Some have to be thrown out, but the network is not shut out as a whole.
        Assert.That(door.Count, Is.InRange(1, crowd.Length - 1));
    }

    [Test]
    public void What_waits_for_a_crowd_that_does_not_listen_fits_into_the_memory()
    {
        Rooms rooms = Doors()[0];
        var ada = new Knock("house") { Kept = 500_000 };
        rooms.Admit(ada);
        // Ninety links that each report a million bytes waiting, against half a million for Ada.
        Knock[] crowd = [.. Enumerable.Range(0, 90).Select(_ => new Knock("festival") { Kept = 1_000_000 })];
        foreach (Knock it in crowd) rooms.Admit(it);
        // As many turns as there are links in the crowd, so closing one in each turn would be
        // enough.
        for (int i = 0; i < 90; i++) rooms.Advance(0.01);
        // A closed link holds nothing, so the sum falls with each one that the server closes.
        Assert.That(crowd.Sum(it => (long)it.Held), Is.LessThan(Limits.HeldTogether));
        // Ada, from another network and with less waiting, has to stay, and so does a part of the
        // crowd.
        Assert.That((ada.IsClosed, crowd.Any(it => !it.IsClosed)), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// Both get the same Attendance; with one for each, they would count separately.
    /// </summary>
    private static Rooms[] Doors()
    {
        var attendance = new Attendance();
        return [new((_, _, _) => true, attendance: attendance), new((_, _, _) => true, attendance: attendance)];
    }

    /// <summary>One to which players come from the networks that a test names.</summary>
    private sealed class FarDoor
    {
        private readonly Rooms rooms = new((_, _, _) => true);
        private readonly List<RealtimeClient> all = [];

        /// <summary>
        /// Clients stay in the list when they are thrown out, so this counts anew who is still
        /// connected.
        /// </summary>
        public int Count => all.Count(it => it.IsConnectedToMaster);

        public RealtimeClient Come(string network, string version = "")
        {
            // The client gets one end of a pair in memory; the server gets the other, wrapped so
            // that it names the network.
            var client = new RealtimeClient(Guest.Words, () =>
            {
                (Link here, Link there) = MemoryLink.Pair();
                rooms.Admit(new Line(there, network));
                return here;
            }, static _ => { })
            { Authentication = new() };
            // The number of clients so far makes each name new. A name used twice would push out
            // its earlier owner.
            client.Authentication.AddParameter("username", $"player {all.Count}");
            client.Settings.GameVersion = version;
            client.ConnectUsingSettings();
            all.Add(client);
            // Short, so that a large crowd can come in little server time, but needed before the
            // caller may ask whether the client is connected.
            Step(.003);
            return client;
        }

        /// <summary>Alone in the scene of a room.</summary>
        public RealtimeClient Lead(string network)
        {
            RealtimeClient it = Come(network);
            it.CreateRoom(new PropertyTable());
            // The room has to exist before a scene is loaded in it, and the scene before readiness
            // is reported, so the server gets a step after each.
            Step();
            it.Scene.LoadScene(1);
            Step();
            it.Scene.ReportReady();
            return it;
        }

        /// <summary>
        /// Three rounds share the time, so the server's clock moves by the given seconds in all.
        /// Within one step a client can ask, get the answer and react to it.
        /// </summary>
        public void Step(double seconds = .2)
        {
            for (int i = 0; i < 3; i++)
            {
                foreach (RealtimeClient it in all) it.Send();
                rooms.Advance(seconds / 3);
                foreach (RealtimeClient it in all) it.Receive(seconds / 3);
            }
        }
    }

    /// <summary>
    /// A link with nobody at the other end: what is sent is dropped, and it counts as connected
    /// until somebody closes it. Tests look at IsClosed to see whom the server turned away.
    /// </summary>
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
            // The server sets Received on this link, but the packets arrive at the inner one, so
            // the handler has to be passed on before each poll.
            inner.Received = Received;
            inner.Poll();
        }

        public override void Close() => inner.Close();
    }
}
