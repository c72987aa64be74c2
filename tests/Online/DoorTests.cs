namespace Skirmora.Tests.Online;

/// <summary>Who gets in, and what happens to those who misbehave.</summary>
[TestFixture(Way.Embedded)]
[TestFixture(Way.Sockets)]
[Parallelizable(ParallelScope.All)]
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class DoorTests(Way way) : IDisposable
{
    private readonly Site site = new(way);

    public void Dispose() => site.Dispose();

    [Test]
    public void Only_a_fresh_token_of_ones_own_opens_the_door()
    {
        Guest ada = site.Welcome("Ada"), ben = site.Invite("Ben");
        ben.Login();
        string used = ben.GetToken();
        ben.Connect(used);
        site.Until(() => ben.Client.IsConnectedToMaster);
        ben.Client.Disconnect();
        site.Until(() => ben.Client.State == ClientState.Disconnected);

        foreach (string token in new[] { used, ada.GetToken(), "guess", "" })
        {
            ben.Connect(token);
            site.Step(0.5);
            Assert.That(ben.Client.IsConnected, Is.False);
            ben.Client.Disconnect();
            site.Until(() => ben.Client.State == ClientState.Disconnected);
        }
        ben.Connect(ben.GetToken());
        site.Until(() => ben.Client.IsConnectedToMaster);
    }

    [Test]
    public void Who_comes_back_before_being_missed_takes_the_place_of_who_was_there()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        Guest again = site.Welcome("Ada");
        site.Until(() => all[0].Heard.Contains("disconnected: ConnectionLost") && all[1].Heard.Contains("Ada went"));
        again.Client.JoinRandomRoom(new PropertyTable());
        site.Until(() => again.Client.IsInRoom);
        Assert.That(again.Client.CurrentRoom!.Players, Has.Count.EqualTo(2));
    }

    [Test]
    public void Nobody_is_there_twice_not_even_with_another_version()
    {
        Guest ada = site.Gather("Ada")[0], twin = site.Invite("Ada");
        twin.Client.Settings.GameVersion = "2";
        twin.Login();
        twin.Connect(twin.GetToken());
        site.Until(() => ada.Heard.Contains("disconnected: ConnectionLost") && twin.Client.IsConnectedToMaster);
    }

    [Test]
    public void What_may_get_lost_throws_nobody_out()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        for (byte message = 0; message < 32; message++) site.Links[0].Send([message], reliable: false);
        site.Step(0.5);
        all[0].Client.LocalPlayer.SetProperties(new PropertyTable { ["still"] = "here" });
        site.Until(() => all[1].Client.CurrentRoom!.Master!.Properties.ContainsKey("still"));
        Assert.That(all[1].Heard, Does.Not.Contain("Ada went"));
    }

    [Test]
    public void Players_of_another_version_or_dialect_never_meet()
    {
        Guest ada = site.Gather("Ada")[0], ben = site.Invite("Ben");
        ben.Client.Settings.GameVersion = "2";
        ben.Login();
        ben.Connect(ben.GetToken());
        site.Until(() => ben.Client.IsConnectedToMaster);
        ben.Client.JoinRandomRoom(new PropertyTable());
        site.Until(() => ben.Heard.Contains("no room"));
        Assert.That(ada.Client.CurrentRoom!.Players, Has.Count.EqualTo(1));
        Assert.That(ben.Client.AreOthersApart);
        site.Until(() => ada.Client.AreOthersApart);
    }

    [Test]
    public void Nobody_acts_for_the_object_of_another()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        site.Until(() => all[1].Find(rook) is not null);
        NetworkObject seen = all[1].Find(rook)!;

        all[1].Client.Scene.Call(seen, "Hit", $"{rook.ID}", 99);
        all[1].Client.Scene.Call(seen, "Say", "sorry", 0f, Vector3.Zero, Quaternion.Identity,
            new Dictionary<string, string>(), new Dictionary<string, float>());
        site.Until(() => all[0].Heard.Contains("Say sorry"));
        Assert.That(all[0].Heard, Has.None.StartsWith("Hit"));
        Assert.That(all[1].Client.Scene.Destroy(seen), Is.False);
    }

    [Test]
    public void Nobody_acts_as_somebody_who_never_was_or_as_the_master()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        site.Until(() => all[1].Find(rook) is not null);
        SharedScene bens = all[1].Client.Scene;
        bens.Call(bens.Find(1)!, "Hit", "2777", 99);
        bens.Call(bens.Find(1)!, "Drop", "purse");

        NetworkObject ghost = bens.Create("Rook", default, Quaternion.Identity)!;
        bens.Destroy(ghost);
        bens.Call(bens.Find(1)!, "Hit", $"{ghost.ID}", 1);
        site.Until(() => all[0].Heard.Contains($"Hit {ghost.ID}")); // the dead still burn others
        Assert.That(all[0].Heard, Has.None.StartsWith("Drop").And.None.EqualTo("Hit 2777"));
        all[0].Client.Scene.Call(rook, "Drop", "coin");
        site.Until(() => all[1].Heard.Contains("Drop coin"));
    }

    [Test]
    public void A_scene_remembers_only_so_many_of_its_dead_and_nobody_pushes_out_those_of_another()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        SharedScene ada = all[0].Client.Scene, ben = all[1].Client.Scene;
        string hers = Bury(ada);
        site.Until(() => all[1].Heard.Contains($"{hers} destroyed"));
        List<string> his = [];
        for (int i = 1; i <= Limits.ObjectsPerRoom; i++)
        {
            his.Add(Bury(ben));
            if (i % 100 == 0) site.Until(() => all[0].Heard.Contains($"{his[^1]} destroyed"));
        }

        ada.Call(ada.Find(1)!, "Hit", hers, 1);
        foreach (string it in (string[])[his[0], his[^1]]) ben.Call(ben.Find(1)!, "Hit", it, 1);
        site.Until(() => all[1].Heard.Contains($"Hit {hers}") && all[0].Heard.Contains($"Hit {his[^1]}"));
        Assert.That(all[0].Heard, Does.Not.Contain($"Hit {his[0]}"));

        static string Bury(SharedScene scene)
        {
            NetworkObject it = scene.Create("Rook", default, Quaternion.Identity)!;
            it.Destroy();
            return $"{it.ID}";
        }
    }

    [Test]
    public void Nobody_brings_more_than_the_game_allows()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        for (int i = 0; i < 50; i++) all[1].Client.Scene.Create("Rook", default, Quaternion.Identity);
        site.Until(() => all[1].Client.Scene.Objects.Count <= Guest.MostObjects && all[0].Client.Scene.Objects.Count == Guest.MostObjects);
    }

    [Test]
    public void Nobody_talks_himself_into_the_lead_and_a_master_who_pauses_loses_it()
    {
        Guest[] all = site.Gather("Ada", "Ben", "Cid");
        site.Step(1.5);
        all[1].Client.LocalPlayer.SetProperties(new PropertyTable { [Player.Latency] = -1, ["said"] = true });
        site.Until(() => all[0].Client.CurrentRoom!.Players[2].Properties.ContainsKey("said"));
        Assert.That(all[0].Client.CurrentRoom!.Players[2].Properties[Player.Latency], Is.InRange(0, 500));

        Guest dan = site.Welcome("Dan");
        dan.Client.LocalPlayer.SetProperties(new PropertyTable { [Player.Latency] = -1 });
        dan.Client.JoinRandomRoom(new PropertyTable());
        site.Until(() => all[0].Heard.Contains("Dan came"));
        Assert.That(all[0].Client.CurrentRoom!.Players[4].Properties, Does.Not.ContainKey(Player.Latency), "nor by bringing it along");

        all[1].Client.LocalPlayer.SetProperties(new PropertyTable { [Player.Paused] = true });
        site.Until(() => all[0].Client.CurrentRoom!.Players[2].Properties.GetValueOrDefault(Player.Paused) is true);
        all[0].Client.LocalPlayer.SetProperties(new PropertyTable { [Player.Paused] = true });
        site.Until(() => all.All(it => it.Heard.Contains("Cid leads")));
        Assert.That(all[2].Heard, Does.Not.Contain("Ben leads"));
    }

    [Test]
    public void A_flood_ends_the_connection_and_the_others_play_on()
    {
        Guest[] all = site.Gather("Ada", "Ben", "Cid");
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        site.Until(() =>
        {
            for (int i = 0; i < 5000; i++) all[2].Client.LocalPlayer.SetProperties(new PropertyTable { ["i"] = i });
            return all[2].Heard.Contains("disconnected: ConnectionLost");
        });
        site.Until(() => all[0].Heard.Contains("Cid went"));
        all[0].Client.Scene.Call(rook, "Hit", $"{rook.ID}", 1);
        site.Until(() => all[1].Heard.Contains($"Hit {rook.ID}"));
    }

    [Test]
    public void An_error_in_a_callback_stops_nobody_else()
    {
        Guest[] all = site.Gather("Ada", "Ben");
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        all[1].Called = (_, _) => throw new InvalidOperationException("oops");
        for (int i = 0; i < 2; i++) all[0].Client.Scene.Call(rook, "Hit", $"{rook.ID}", i);
        site.Until(() => all[1].Errors.Count == 2);
        Assert.Throws<ArgumentException>(() => all[0].Client.Scene.Call(rook, "Hit", $"{rook.ID}", "two"));
        Assert.That(all[0].Client.IsInRoom && all[1].Client.IsInRoom);
    }
}
