namespace Skirmora.Tests.Online;

[TestFixture(Way.Embedded)]
[TestFixture(Way.Sockets)]
[TestFixture(Way.BadNetwork)]
[Parallelizable(ParallelScope.All)]
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class RoomTests(Way way) : IDisposable
{
    private readonly Site site = new(way);

    public void Dispose() => site.Dispose();

    [Test]
    public void Players_meet_by_properties_and_limit_and_see_each_other()
    {
        Guest ada = site.Welcome("Ada"), ben = site.Welcome("Ben");
        ada.Client.LocalPlayer.SetProperties(new PropertyTable
        {
            ["int"] = 1,
            ["bool"] = true,
            ["text"] = "arena",
            ["none"] = null,
            ["day"] = DayOfWeek.Friday,
        });
        Assert.That(() => ada.Client.CreateRoom(new PropertyTable(), Limits.PlayersPerRoom + 1), Throws.InstanceOf<ArgumentException>());
        ada.Client.CreateRoom(new PropertyTable { ["m"] = "arena", ["t"] = 2 }, maxPlayers: 4);
        site.Until(() => ada.Client.IsInRoom);

        ben.Client.JoinRandomRoom(new PropertyTable { ["m"] = "arena", ["t"] = 1 }, maxPlayers: 4);
        site.Until(() => ben.Heard.Contains("no room"));
        ben.Client.JoinRandomRoom(new PropertyTable { ["m"] = "arena", ["t"] = 2 }, maxPlayers: 5);
        site.Until(() => ben.Heard.Count(it => it == "no room") == 2);
        ben.Client.JoinRandomRoom(new PropertyTable { ["m"] = "arena", ["t"] = 2 }, maxPlayers: 4);
        site.Until(() => ben.Client.IsInRoom && ada.Heard.Contains("Ben came"));

        Player seen = ben.Client.CurrentRoom!.Master!;
        Assert.That(seen.Nickname, Is.EqualTo("Ada"));
        Assert.That(seen.UserID, Is.EqualTo(ada.ID));
        Assert.That(
            seen.Properties.Select(it => $"{it.Key}: {it.Value} {it.Value?.GetType().Name}"), Is.EquivalentTo(new[]
            {
                "int: 1 Int32", "bool: True Boolean", "text: arena String", "none:  ", "day: 5 Int32",
            }));

        ada.Client.LocalPlayer.SetProperties(new PropertyTable { ["int"] = 7 });
        site.Until(() => Equals(seen.Properties["int"], 7));
        Assert.That(ben.Client.CurrentRoom.SetProperties(new PropertyTable { ["t"] = 3 }), Is.False, "not the master");
    }

    [Test]
    public void Who_look_for_a_room_at_the_same_time_share_it_until_it_is_full()
    {
        Guest[] all = [site.Welcome("Ada"), site.Welcome("Ben"), site.Welcome("Cid")];
        foreach (Guest it in all) it.Client.JoinOrCreateRoom(new PropertyTable { ["m"] = "arena" }, maxPlayers: 2);
        site.Until(() => all.Sum(it => it.Client.CurrentRoom?.Players.Count) == 5);
        Assert.That(all.Count(it => it.Heard.Contains("created")), Is.EqualTo(2));
    }

    [Test]
    public void Who_would_also_take_each_others_room_share_one()
    {
        Guest[] all = [site.Welcome("Ada"), site.Welcome("Ben")];
        PropertyTable[] tiers = [new() { ["t"] = 1 }, new() { ["t"] = 2 }];
        foreach (PropertyTable[] order in (PropertyTable[][])[tiers, [tiers[1], tiers[0]]])
        {
            foreach ((Guest it, PropertyTable tier) in all.Zip(order)) it.Client.JoinRandomRoom(tier);
            site.Until(() => all.All(it => it.Client.IsConnectedToMaster));
        }
        foreach ((Guest it, PropertyTable tier) in all.Zip(tiers)) it.Client.JoinOrCreateRoom(tier);
        site.Until(() => all.All(it => it.Client.CurrentRoom?.Players.Count == 2));
    }

    [Test]
    public void A_call_runs_on_its_sender_at_once_and_on_the_others_in_order()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        all[0].Called = (_, arguments) => // a hit sets off the next one, inside the first
        {
            if ((int)arguments[1]! < 3) Hit((int)arguments[1]! + 1);
        };
        object?[]? said = null;
        all[1].Called = (name, arguments) => said = name == "Say" ? arguments : said;

        Hit(1);
        Assert.That(all[0].Heard.Count(it => it.StartsWith("Hit")), Is.EqualTo(3));
        all[0].Called = null;
        object?[] words =
        [
            "psst", 1.5f, new Vector3(1, 2, 3), Quaternion.Identity,
            new Dictionary<string, string> { ["id"] = "Burn" }, new Dictionary<string, float> { ["f"] = 0.25f },
        ];
        all[0].Client.Scene.Call(rook, "Say", words);

        site.Until(() => said is not null);
        Assert.That(said, Is.EqualTo(words));
        Assert.That(all[1].Heard.Where(it => it.StartsWith("Hit") || it.StartsWith("Say")),
            Is.EqualTo(new[] { $"Hit {rook.ID}", $"Hit {rook.ID}", $"Hit {rook.ID}", "Say psst" }));

        void Hit(int amount) => all[0].Client.Scene.Call(rook, "Hit", $"{rook.ID}", amount);
    }

    [Test]
    public void Registers_arrive_together_and_in_order()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        for (int i = 0; i < 50; i++)
        {
            rook.Registers[1] = rook.Registers[4] = i;
            site.Step();
        }
        site.Until(() => all[1].Find(rook)?.Registers[4] == 49);

        List<string> heard = [.. all[1].Heard.Where(it => it.Contains('['))];
        Assert.That(heard[^2..], Is.EqualTo(new[] { $"{rook.ID}[1] = 49", $"{rook.ID}[4] = 49" }));
        int[] values = [.. heard.Select(it => int.Parse(it.Split('=')[1]))];
        Assert.That(values, Is.Ordered);
        for (int i = 0; i < values.Length; i += 2) Assert.That(values[i], Is.EqualTo(values[i + 1]));
    }

    [Test]
    public void A_call_finds_what_was_written_before_it_and_a_new_master_tells_how_things_stand()
    {
        Guest[] all = site.Gather("Ada", "Ben", "Cid");
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity, isOfRoom: true)!;
        List<int> found = [];
        all[1].Called = (_, _) => found.Add(all[1].Find(rook)!.Registers[2]);
        for (int i = 0; i < 5; i++)
        {
            rook.Registers[2] = i;
            rook.Call("Hit", $"{rook.ID}", i);
        }
        site.Until(() => found.Count == 5);
        Assert.That(found, Is.Ordered.And.Unique);

        all[0].Client.SetMaster(all[0].Client.CurrentRoom!.Players[2]);
        rook.Registers[2] = 99; // too late: the server has another master by then
        site.Until(() => all[0].Heard.Contains("Ben leads") && all.All(it => it.Find(rook)?.Registers[2] == 4));
    }

    [Test]
    public void Late_joiners_find_the_room_as_it_is()
    {
        Guest[] early = site.Gather("Ada", "Cid");
        Guest ada = early[0];
        NetworkObject rook = ada.Client.Scene.Create("Rook", new(1, 0, 0), Quaternion.Identity)!;
        NetworkObject gone = ada.Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        NetworkObject hall = ada.Client.Scene.Find(1)!; // stands in the scene from the start
        rook.Registers[2] = 5;
        hall.Registers[0] = 1;
        rook.Move(new(9, 0, -4), 90);
        rook.Animate(new(ada.Client.ServerTime, AnimatorPart.State, 0, 7));
        ada.Client.Scene.Destroy(gone);
        site.Until(() => early[1].Heard.Contains($"{gone.ID} destroyed") && early[1].Find(rook)!.Pose.Position.X > 8.9f);

        Guest ben = site.Welcome("Ben");
        Vector3 place = default;
        ben.Client.AddCallbackTarget(new Witness(position => place = position));
        ben.Client.JoinRandomRoom(new PropertyTable());
        site.Until(() => ben.Find(rook)?.Registers[2] == 5);

        Assert.That(ben.Heard, Does.Contain("scene 3"));
        Assert.That(Vector3.Distance(place, new(9, 0, -4)), Is.LessThan(0.02));
        Assert.That(ben.Find(hall)!.Registers[0], Is.EqualTo(1));
        Assert.That(ben.Find(gone), Is.Null);
        AnimatorNews news = default;
        site.Until(() => ben.Find(rook)!.TryAnimate(out news));
        Assert.That((news.Part, news.Value), Is.EqualTo((AnimatorPart.StateUnderWay, 7)));
    }

    private sealed class Witness(Action<Vector3> created) : ISceneCallbacks
    {
        public void OnObjectCreated(NetworkObject it, Vector3 position, Quaternion rotation) => created(position);
    }

    [Test]
    public void The_room_survives_its_master()
    {
        Guest[] all = site.Gather("Ada", "Ben", "Cid");
        NetworkObject own = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        NetworkObject shared = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity, isOfRoom: true)!;
        shared.Registers[3] = 8;
        site.Until(() => all[1..].All(it => it.Find(shared)?.Registers[3] == 8));

        Assert.That(all[1].Client.SetMaster(all[2].Client.LocalPlayer), Is.False, "only the master hands over");
        all[0].Client.SetMaster(all[0].Client.CurrentRoom!.Players[2]);
        site.Until(() => all.All(it => it.Heard.Contains("Ben leads")));
        Assert.That(all[1].Find(shared)!.IsMine, Is.True);
        Assert.That(all[0].Client.Scene.Destroy(shared), Is.False);

        all[1].Client.Disconnect();
        site.Until(() => all[2].Heard.Contains("Ben went") && all[2].Heard.Contains("Ada leads"));
        all[0].Client.LeaveRoom();
        site.Until(() => all[2].Client.LocalPlayer.IsMaster);
        Assert.That(all[2].Find(own), Is.Null);
        Assert.That(all[2].Heard, Does.Contain($"{own.ID} destroyed"));
        Assert.That(all[2].Find(shared)!.IsMine, Is.True);
        Assert.That(all[2].Find(shared)!.Registers[3], Is.EqualTo(8));
    }

    [Test]
    public void Leaving_goes_in_stages_with_one_answer_each()
    {
        Guest ada = site.Gather("Ada")[0];
        ada.Client.AddCallbackTarget(new Leaver(ada.Client));
        ada.Heard.Clear();
        ada.Client.LeaveRoom();
        ada.Client.LeaveRoom();
        Assert.That(ada.Heard, Is.Empty, "no answer comes inside the call");
        site.Until(() => ada.Client.State == ClientState.Disconnected);
        site.Step(0.3);
        Assert.That(ada.Heard, Is.EqualTo(new[] { "left room", "left lobby", "disconnected: ByClient" }));
    }

    /// <summary>Each answer leads to the next step, from inside the callback.</summary>
    private sealed class Leaver(RealtimeClient client) : IMatchmakingCallbacks, ILobbyCallbacks
    {
        public void OnLeftRoom() => client.LeaveLobby();
        public void OnLeftLobby() => client.Disconnect();
    }

    [Test]
    public void Others_see_a_glide_and_a_warp_a_moment_later()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        double last = all[0].Client.ServerTime, hitch = 0;
        int smooth = 0;
        site.Until(() =>
        {
            double now = all[0].Client.ServerTime;
            (last, hitch) = (now, Math.Max(hitch, now - last));
            rook.Move(Place(now), (float)(now * 10 % 360));
            if (all[1].Find(rook) is not { HasPose: true } seen) return false;

            // Where time is real, a busy machine holds the figure up as long as it does the players.
            bool isOnPath = Vector3.Distance(seen.Pose.Position, Place(seen.ShownTime)) < 5 * (0.03 + hitch);
            double age = all[1].Client.ServerTime - seen.ShownTime;
            smooth = isOnPath && age > 0.08 && age < 0.4 + hitch ? smooth + 1 : 0;
            return smooth == 60;
        });

        bool wasBetween = false;
        rook.Move(new(0, 3, 31), 0, warps: true);
        site.Until(() => all[1].Find(rook)!.Pose.Position.Y is var y && (wasBetween |= y is > 0.1f and < 2.9f) | y > 2.9f);
        Assert.That(wasBetween, Is.False);
        Assert.That(all[1].Find(rook)!.Pose.Position, Is.EqualTo(new Vector3(0, 3, 31)));

        // Five metres a second, round and round: straight ahead, the rook would soon be farther than poses reach.
        static Vector3 Place(double time) => 5 * new Vector3((float)Math.Cos(time), 0, (float)Math.Sin(time));
    }

    [Test]
    public void Clocks_agree()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        site.Step(3);
        site.Until(() => Math.Abs(all[0].Client.ServerTime - all[1].Client.ServerTime) < 0.05);
        site.Until(() => way == Way.BadNetwork ? all[0].Client.RoundTripTime >= 200 : all[0].Client.RoundTripTime is > 0 and <= 200);
    }
}
