using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

/// <summary>Players go into a match and come back, as several games on one server.</summary>
[Parallelizable(ParallelScope.All), FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class MatchTests
{
    private readonly TestServer server = new();

    [TearDown]
    public void End() => server.Dispose();

    [Test]
    public void Fifty_matches_end_in_a_usable_lobby_whatever_ends_them()
    {
        Client ada = Start("Ada");
        (string state, Action end)[] ends =
        [
            ("Disconnected", Leave), ("Authenticating", Leave), ("Joining", Leave), ("InRoom", Leave), ("Playing", Leave),
            ("Authenticating", Cut), ("Joining", Cut), ("InRoom", Cut), ("Playing", Cut),
        ];
        for (int i = 0; i < 50; i++)
        {
            (string state, Action end) = ends[i % ends.Length];
            bool isRefusing = i % 10 == 9;
            server.IsDown = it => isRefusing && it.Operation == "GetPhotonAuthenticationToken";
            ada.Ask<bool>("play");
            if (!isRefusing)
            {
                Until(() => state == "Playing" ? ada.Ask<bool>("is playing") : ada.Ask<string>("state") == state, state);
                end();
            }
            Until(() => ada.Ask<bool>("is in lobby"), $"lobby after {state}");
            Assert.That(ada.Ask<string>("errors"), isRefusing ? Is.Not.Empty : Is.Empty);
            ada.Ask<int>("forget errors");
        }

        Assert.That(ada.Ask<string>("scene"), Is.EqualTo(""), "the lobby of this test is empty");
        Assert.That(ada.Ask<int>("forgotten sessions"), Is.GreaterThanOrEqualTo(49));
    }

    [Test]
    public void Who_loses_the_connection_reads_why_in_the_lobby()
    {
        Client ada = Start("Ada");
        Play(ada);
        Cut();
        Until(() => ada.Ask<bool>("is in lobby"), "lobby");
        Assert.That(ada.Ask<string>("notice"), Is.EqualTo("Message.Match.Lost in the lobby"));
    }

    [Test]
    public void Who_never_got_into_the_first_match_has_the_lessons_still_to_come()
    {
        Client ada = Start("Ada");
        server.IsDown = it => it.Operation == "GetPhotonAuthenticationToken";
        ada.Ask<bool>("play the lessons");
        Until(() => ada.Ask<bool>("is in lobby"), "lobby");
        Assert.That(ada.Ask<bool>("has lessons to come"));
    }

    [Test]
    public void Who_hears_nothing_from_the_server_gets_out_all_the_same([Values(0, 5)] int silence)
    {
        Client ada = Start("Ada");
        Play(ada);
        ada.Step(silence);
        Leave();
        ada.Step(3);
        Assert.That(ada.Ask<bool>("is in lobby"));
        Assert.That(ada.Ask<string>("notice"), Is.Empty);
    }

    [Test]
    public void A_server_without_a_free_room_sends_the_player_back()
    {
        for (int i = 0; i < 1000; i++) Squat(new Dialect([]), []);
        Client ada = Start("Ada");
        ada.Ask<bool>("play");
        Until(() => ada.Ask<string>("state") == "Joining", "looking for a room");
        Until(() => ada.Ask<bool>("is in lobby"), "back");
    }

    [Test]
    public void Players_of_one_tier_mode_and_version_meet_and_who_comes_late_sees_everybody()
    {
        Client ada = Start("Ada"), old = Start("Olaf", version: "0"), ben = Start("Ben");
        foreach (Client it in new[] { ada, old, ben }) PlayAmongOthers(it);
        server.Step(3);
        Client cem = Start("Cem");
        PlayAmongOthers(cem);
        server.Step(0.5f);

        string players = cem.Ask<string>("players");
        Assert.That(players.Split(' '), Has.Length.EqualTo(3));
        Assert.That(new[] { ada, ben }.Select(it => it.Ask<string>("players")), Is.All.EqualTo(players));
        Assert.That(old.Ask<string>("players").Split(' '), Has.Length.EqualTo(1));
        Assert.That(server.Clients.Select(it => it.Ask<string>("errors")), Is.All.Empty);
    }

    [Test]
    public void Who_look_for_each_other_at_the_same_time_meet()
    {
        Client ada = Start("Ada"), ben = Start("Ben");
        foreach (Client it in server.Clients) it.Ask<int>("climb");
        foreach (Client it in server.Clients) it.Ask<bool>("play");
        Until(() => ada.Ask<bool>("is playing") && ben.Ask<bool>("is playing"), "playing");
        Assert.That(ada.Ask<string>("room"), Is.EqualTo(ben.Ask<string>("room")));
    }

    [Test]
    public void A_timed_match_is_the_same_for_everybody_also_for_who_comes_late()
    {
        Client ada = Start("Ada"), ben = Start("Ben"), cem = Start("Cem");
        foreach (Client it in server.Clients) it.Ask<int>("climb");
        Play(ada, "play rounds");
        Play(ben, "play rounds");
        Until(() => ada.Ask<bool>("kill a bot"), "a bot to kill");
        Until(() => ben.Ask<bool>("kill a player"), "Ada to kill");
        Play(cem, "play rounds");

        server.Step(0.5f);
        AssertAgreement("clock", within: 0.1f);
        Until(() => cem.Ask<float>("clock") < 3, "the spurt");
        Assert.That(cem.Ask<bool>("kill a player"), Is.True);
        Until(() => cem.Ask<float>("pause") > 0, "the end");
        server.Step(0.2f);

        AssertAgreement("pause", within: 0.1f);
        Assert.That(server.Clients.Select(it => it.Ask<string>("errors")), Is.All.Empty);
        string standings = ada.Ask<string>("standings");
        Assert.That(
            standings, Does.Match(@"^1\. .+ 7, 2\. .+ 3, 3\. .+ 3, 4\. .+ 0"), "5 for a kill, 7 in the spurt, and 2 less for a death");
        Assert.That(server.Clients.Select(it => it.Ask<string>("standings")), Is.All.EqualTo(standings));
        Assert.That(server.Clients.Select(it => it.Ask<string>("phases")), Is.All.EqualTo("normal spurt"));

        ada.Ask<bool>("leave"); // she was the room's master
        Until(() => ben.Ask<float>("clock") > 0 && cem.Ask<float>("clock") > 0, "the next segment");
        Assert.That(ben.Ask<string>("standings"), Does.Match("^1. .+ 0, 2. .+ 0").And.EqualTo(cem.Ask<string>("standings")));
    }

    [Test]
    public void Who_falls_comes_back_when_he_says_so_and_everybody_is_paid_for_what_he_has_played()
    {
        Client ada = Start("Ada"), ben = Start("Ben"), cem = Start("Cem"), dan = Start("Dan");
        foreach (Client it in server.Clients)
        {
            it.Ask<int>("climb");
            it.Ask<bool>("pay for rounds");
            it.Ask<bool>("play long pauses");
        }
        foreach (Client it in new[] { ada, ben, cem }) Play(it, "play rounds");
        Until(() => ada.Ask<float>("clock") < 4, "the spurt");
        Fall(ben);
        Assert.That(ben.Ask<int>("ask for the next"), Is.EqualTo(1));
        Until(() => ada.Ask<float>("clock") < .3f, "the last moment");
        Assert.That(ben.Ask<bool>("is playing"), Is.False, "only the next one is free");
        Fall(cem);
        Until(() => server.Clients.SkipLast(1).All(it => it.Ask<float>("pause") > 0), "the pause");
        Assert.That(
            string.Join(", ", server.Clients.SkipLast(1).Select(it => it.Ask<string>("paid"))), Is.EqualTo("Finish Place, Place, Place"));

        dan.Ask<bool>("play rounds");
        Until(() => dan.Ask<float>("pause") > 0, "the pause");
        Assert.That(dan.Ask<string>("paid"), Is.Empty, "he hasn't played yet");
        ada.Ask<bool>("leave"); // the room's master
        Until(() => ben.Ask<float>("clock") > 0, "the next round");
        server.Step(1);
        Assert.That(
            string.Join(", ", server.Clients.Select(it => it.Ask<bool>("is playing"))), Is.EqualTo("False, True, False, True"), "Cem was silent");

        Until(() => cem.Ask<float>("pause") > 0, "another pause");
        Assert.That((cem.Ask<string>("paid"), dan.Ask<string>("paid")), Is.EqualTo(("", "Finish Place")));
        cem.Ask<int>("ask for the next");
        Until(() => cem.Ask<bool>("is playing"), "his return");
        Assert.That(server.Clients.Select(it => it.Ask<string>("errors")), Is.All.Empty);

        void Fall(Client who)
        {
            who.Ask<int>("stumble");
            Assert.That(who.Ask<bool>("has fallen"));
        }
    }

    [Test]
    public void Over_bad_lines_all_see_the_same_board_when_a_round_is_over()
    {
        const int Rounds = 10;
        server.Weather = (.1, .1);
        Client[] all = [Start("Ada"), Start("Ben"), Start("Cem")];
        foreach (Client it in all) it.Ask<int>("climb");
        foreach (Client it in all) it.Ask<bool>("play long pauses");
        foreach (Client it in all) Play(it, "play rounds");
        for (int round = 0; round < Rounds; round++)
        {
            Until(() => all.All(it => it.Ask<float>("clock") > 0), "a round");
            foreach (Client it in all.Where(it => !it.Ask<bool>("is playing"))) it.Ask<int>("come back");
            Until(() => all.All(it => it.Ask<bool>("is playing")), "playing");
            Until(() => all[0].Ask<float>("clock") < 2, "its end");
            while (all.Any(it => it.Ask<float>("pause") <= 0))
            {
                if (TestLuck.Random.Next(10) == 0)
                    TestLuck.Random.GetItems(all, 1)[0].Ask<bool>(TestLuck.Random.Next(3) > 0 ? "kill a bot" : "kill a player");
                server.Step(TestServer.Frame);
            }
            server.Step(2); // the last news are under way
            string[] boards = [.. all.Select(it => it.Ask<string>("standings"))];
            server.Step(1.2f); // by now the cheering is over
            Assert.That(boards.Concat(all.Select(it => it.Ask<string>("standings"))), Is.All.EqualTo(boards[0]), $"round {round}");
        }
    }

    [Test]
    public void Everybody_counts_a_spree_alike_also_who_comes_in_the_middle_of_it()
    {
        Client ada = Start("Ada"), ben = Start("Ben"), cem = Start("Cem");
        PlayAmongOthers(ben);
        PlayAmongOthers(ada);
        for (int i = 0; i < 2; i++) KnockOut();
        PlayAmongOthers(cem);
        for (int i = 0; i < 2; i++) KnockOut();

        Assert.That(server.Clients.Select(it => it.Ask<string>("spree")), Is.EqualTo(new[] { "1234", "1234", "34" }));

        void KnockOut()
        {
            Until(() => ada.Ask<bool>("kill a player"), "somebody to kill");
            server.Step(1);
            foreach (Client it in server.Clients) it.Ask<int>("come back");
        }
    }

    [Test]
    public void Who_wins_leaves_the_others_an_arena_full_of_opponents()
    {
        Client ada = Start("Ada"), ben = Start("Ben"), cem = Start("Cem");
        foreach (Client it in server.Clients) it.Ask<int>("climb");
        Play(ada, "play to win");
        Play(ben, "play to win");
        Play(cem);
        Win(ada); // the room's master
        for (int i = 0; i < 4; i++) Until(() => cem.Ask<bool>("kill a bot"), "opponents");
        Win(ben);
        ada.Ask<bool>("leave");
        Until(() => ben.Ask<bool>("is master"), "another master");
        for (int i = 0; i < 4; i++) Until(() => cem.Ask<bool>("kill a bot"), "opponents again");
        Assert.That(server.Clients.Select(it => it.Ask<string>("errors")), Is.All.Empty);

        void Win(Client winner)
        {
            Until(() => winner.Ask<bool>("kill a bot"), "a bot to kill");
            Until(() => !winner.Ask<bool>("is playing"), "cheers");
            server.Step(4);
            Assert.That((winner.Ask<int>("come back"), winner.Ask<bool>("is playing")), Is.EqualTo((0, false)), "he has won");
        }
    }

    [Test]
    public void The_next_mode_follows_without_the_lobby()
    {
        Client ada = Start("Ada");
        Play(ada);
        string room = ada.Ask<string>("room");
        ada.Ask<bool>("go on");
        Until(() => ada.Ask<string>("room") == "", "between two rooms");
        Until(() => ada.Ask<bool>("is playing"), "playing again");
        Assert.That(ada.Ask<string>("room"), Is.Not.EqualTo(room));
        Assert.That(ada.Ask<string>("errors"), Is.Empty);
    }

    [Test]
    public void Bots_fill_the_free_places_and_make_room_for_players()
    {
        Client ada = Start("Ada");
        PlayAmongOthers(ada);
        server.Step(15);
        Assert.That(ada.Ask<string>("slots"), Is.EqualTo("#... x##."), "three players are wanted here");

        Client ben = Start("Ben");
        PlayAmongOthers(ben);
        Assert.That(ada.Ask<string>("slots"), Is.EqualTo("#..# x##x"));
        ben.Ask<bool>("leave");
        Until(() => ben.Ask<bool>("is in lobby"), "lobby");
        Assert.That(ada.Ask<string>("slots"), Is.EqualTo("#... x##."));
    }

    [Test]
    public void What_a_player_does_in_a_match_counts_and_who_falls_may_come_back()
    {
        Client ada = Start("Ada");
        Play(ada);
        server.Step(15);
        ada.Ask<bool>("kill a bot");
        Assert.That(ada.Ask<string>("deeds"), Is.EqualTo("1 kills, 0 deaths, 60 experience, 120 score"));
        ada.Ask<bool>("fall");
        Assert.That(ada.Ask<string>("deeds"), Is.EqualTo("1 kills, 1 deaths, 60 experience, 80 score"));

        Assert.That(ada.Ask<bool>("is playing"), Is.False);
        Assert.That(ada.Ask<int>("come back"), Is.EqualTo(1));
        Until(() => ada.Ask<bool>("is playing"), "a new life");
        Assert.That(ada.Ask<int>("come back"), Is.Zero, "one is enough");
        Assert.That(ada.Ask<string>("errors"), Is.Empty);
    }

    [Test]
    public void A_broken_rule_neither_hides_the_match_nor_keeps_the_player_in_it()
    {
        Client ada = Start("Ada");
        ada.Ask<bool>("break a rule");
        Play(ada);
        Leave();
        Until(() => ada.Ask<bool>("is in lobby"), "lobby");
        Assert.That(ada.Ask<string>("errors"), Does.Contain("A broken rule."));
    }

    [Test]
    public void A_master_with_a_slow_line_hands_the_match_over()
    {
        server.Weather = (0, .1);
        Client ada = Start("Ada");
        PlayAmongOthers(ada);
        Assert.That(ada.Ask<bool>("is master"));
        server.Weather = default;
        Client ben = Start("Ben");
        PlayAmongOthers(ben);
        Until(() => ben.Ask<bool>("is master"), "a faster master");
    }

    [Test]
    public void Nobody_and_nothing_is_left_lying_about_however_often_the_master_leaves()
    {
        Client[] all = [Start("Ada"), Start("Ben")];
        foreach (Client it in all) PlayAmongOthers(it);
        for (int i = 0; i < 8; i++)
        {
            Client master = all.First(it => it.Ask<bool>("is master")), other = all.First(it => it != master);
            server.Step(TestLuck.Random.Next(6));
            for (int deeds = 0; deeds < 3; deeds++)
            {
                (TestLuck.Random.Next(2) == 0 ? master : other).Ask<object>(TestLuck.Random.Next(2) == 0 ? "kill a bot" : "drop a purse");
                server.Step(TestLuck.Random.Next(12) * TestServer.Frame);
            }
            master.Ask<bool>("leave");
            Until(() => master.Ask<bool>("is in lobby") && other.Ask<bool>("is master"), "another master");
            Play(master);
        }

        server.Step(10); // the last ones fall, and purses are gone by then
        Assert.That(all.Select(it => it.Ask<string>("left over")), Is.All.Empty);
        Assert.That(all.Select(it => it.Ask<string>("errors")), Is.All.Empty);
    }

    [Test]
    public void Who_comes_in_while_the_master_hangs_clears_up_after_him([Range(0, 2)] int frames)
    {
        Client ada = Start("Ada"), ben = Start("Ben");
        PlayAmongOthers(ada);
        server.Step(10);
        ada.Ask<bool>("kill a bot");
        ada.Ask<bool>("daze a bot");
        server.Step(.1f);
        server.Hanging = ada;
        server.Step(5 + frames * TestServer.Frame); // its last clip is over
        PlayAmongOthers(ben); // and hears at once, or a little later, that he leads
        server.Step(1);
        Assert.That((ben.Ask<bool>("is master"), ben.Ask<string>("left over"), ben.Ask<string>("dazed")), Is.EqualTo((true, "", "")));
    }

    [Test]
    public void Who_has_handed_over_sees_what_the_new_master_sees()
    {
        (Client ada, Client ben) = PlayTogether(delay: .08);
        server.Step(10);
        ada.Ask<bool>("hand over");
        ada.Ask<bool>("set a bot going"); // too late for everybody else
        server.Step(1);
        Assert.That(ada.Ask<string>("gaits"), Is.EqualTo(ben.Ask<string>("gaits")));
    }

    [Test]
    public void Who_knocks_a_bot_out_just_after_he_has_handed_over_has_done_it_once()
    {
        (Client ada, Client ben) = PlayTogether(delay: .08);
        server.Step(10);
        ada.Ask<bool>("hand over");
        ada.Ask<bool>("kill a bot"); // two masters say so
        server.Step(1);
        Assert.That((ada.Ask<string>("deeds")[..7], ben.Ask<bool>("is master")), Is.EqualTo(("1 kills", true)));
    }

    [Test]
    public void Two_masters_who_each_say_that_the_other_has_done_it_are_both_paid()
    {
        (Client ada, Client ben) = PlayTogether(delay: .08);
        server.Step(10);
        ada.Ask<bool>("hand over");
        server.Step(.1f);
        ada.Ask<int>("leave a bot to the other");
        Until(() => ben.Ask<bool>("is master"), "another master");
        ben.Ask<int>("leave a bot to the other");
        server.Step(1);
        Assert.That(server.Clients.Select(it => it.Ask<string>("deeds")[..7]), Is.All.EqualTo("1 kills"));
    }

    [Test]
    public void A_dazed_bot_comes_round_though_its_master_leaves_just_then()
    {
        (Client ada, Client ben) = PlayTogether(delay: .08);
        server.Step(10);
        ben.Ask<bool>("daze a bot"); // for a second
        server.Step(.95f);
        Assert.That(ada.Ask<string>("dazed"), Is.Not.Empty);
        ada.Ask<bool>("leave");
        Until(() => ben.Ask<bool>("is master"), "another master");
        server.Step(1);
        Assert.That(ben.Ask<string>("dazed"), Is.Empty);
    }

    [TestCase("start a skill", 0)]
    [TestCase("start a blow", 1)]
    public void A_bot_whose_master_leaves_ends_its_blow_and_has_its_hands_free_after_a_skill(string action, int left)
    {
        (Client ada, Client ben) = PlayTogether();
        ada.Ask<bool>(action);
        Until(() => ben.Ask<int>("started") == 1, "the other's view");
        ada.Ask<bool>("leave");
        Until(() => ben.Ask<bool>("is master"), "another master");
        server.Step(.1f);
        Assert.That(ben.Ask<int>("started"), Is.EqualTo(left));
    }

    [Test]
    public void A_bot_that_comes_round_while_it_changes_hands_does_so_for_everybody()
    {
        server.Weather = (0, .08);
        Client ada = Start("Ada"), ben = Start("Ben");
        Start("Cem");
        foreach (Client it in server.Clients) PlayAmongOthers(it);
        server.Step(10);
        HandOver(ada, ben);
        HandOver(ben, ada);
        ben.Ask<bool>("daze a bot");
        server.Step(.95f);
        HandOver(ada, ben);
        Assert.That(server.Clients.Select(it => it.Ask<string>("dazed")), Is.All.Empty);
    }

    [Test]
    public void A_master_who_leads_again_owes_nothing_from_before()
    {
        (Client ada, Client ben) = PlayTogether();
        for (int i = 0; i < 30; i++) ada.Ask<int>("drop a purse"); // one comes every .1 s
        server.Step(.5f);
        HandOver(ada, ben);
        int lying = ada.Ask<int>("purses");
        Assert.That(lying, Is.GreaterThan(0));
        HandOver(ben, ada);
        Assert.That(ada.Ask<int>("purses"), Is.LessThanOrEqualTo(lying));
    }

    [Test]
    public void Two_players_buy_at_once_and_the_kiosk_opens_again_for_everybody_though_its_master_has_left()
    {
        (Client ada, Client ben) = PlayTogether();
        foreach (Client it in server.Clients) it.Ask<bool>("go shopping");
        server.Step(.2f);
        Assert.That(server.Clients.Select(it => it.Ask<string>("kiosk")), Is.All.EqualTo("open, 12 coins, 100"));

        foreach (Client it in server.Clients) it.Ask<bool>("buy");
        server.Step(.2f);
        Assert.That(server.Clients.Select(it => it.Ask<string>("kiosk")), Is.All.EqualTo("closed, 7 coins, 150"));

        ada.Ask<bool>("leave");
        server.Step(1);
        Assert.That(ben.Ask<string>("kiosk"), Does.StartWith("closed"));
        Until(() => ben.Ask<string>("kiosk").StartsWith("open", StringComparison.Ordinal), "the kiosk");

        Play(ada);
        ada.Ask<bool>("go shopping");
        server.Step(.2f);
        ada.Ask<bool>("buy");
        server.Step(.2f);
        Assert.That((ada.Ask<string>("kiosk"), ben.Ask<string>("kiosk")), Is.EqualTo(("closed, 7 coins, 150", "closed, 7 coins, 150")));
        Assert.That(server.Clients.Select(it => it.Ask<string>("errors")), Is.All.Empty);
    }

    [Test]
    public void A_master_who_is_suspended_hands_the_match_over()
    {
        (Client ada, Client ben) = PlayTogether();
        ada.Ask<bool>("suspend");
        Until(() => ada.Ask<bool>("is in lobby"), "lobby");
        server.Step(3);
        Assert.That((ben.Ask<bool>("is playing"), ben.Ask<bool>("is master")), Is.EqualTo((true, true)));
    }

    [Test]
    public void A_master_whose_machine_hangs_loses_the_lead_and_finds_the_others_where_they_are()
    {
        (Client ada, Client ben) = PlayTogether();
        server.Step(10);
        server.Hanging = ada;
        Until(() => ben.Ask<bool>("is master"), "another master");
        Until(() => ben.Ask<bool>("kill a bot"), "a bot to kill");
        string slots = ada.Ask<string>("slots"), comings = ada.Ask<string>("comings");
        server.Hanging = null;
        server.Step(1);

        Assert.That(ada.Ask<bool>("is master"), Is.False);
        Assert.That((ada.Ask<string>("slots"), ada.Ask<string>("comings")), Is.EqualTo((slots, comings)), "nobody has come or left");
        Assert.That(ada.Ask<string>("standings"), Is.EqualTo(ben.Ask<string>("standings")));
        Assert.That(server.Clients.Select(it => it.Ask<string>("errors")), Is.All.Empty);
    }

    [Test]
    public void Who_is_left_alone_by_the_master_chooses_the_arena()
    {
        Client ada = Start("Ada");
        RealtimeClient master = Squat(ada.Ask<Dialect>("dialect"), new() { ["m"] = "Release.1.Brawl", ["t"] = 1 }, limit: 4);
        ada.Ask<int>("climb");
        ada.Ask<bool>("play");
        server.Step(1);
        Assert.That((ada.Ask<string>("room"), ada.Ask<bool>("is playing")), Is.EqualTo((master.CurrentRoom!.Name, false)));

        master.LeaveRoom();
        master.Send();
        Until(() => ada.Ask<bool>("is playing"), "playing");
    }

    [Test]
    public void Nobody_leads_an_arena_before_he_knows_what_stands_there()
    {
        Client ada = Start("Ada"), ben = Start("Ben");
        PlayAmongOthers(ada);
        Hang(ben, "Joining");
        ada.Ask<bool>("hand over");
        server.Step(.2f);
        Assert.That(ada.Ask<bool>("is master"));

        ada.Ask<bool>("leave");
        server.Step(.2f);
        server.Hanging = null;
        Until(() => ben.Ask<bool>("is playing") && ben.Ask<bool>("is master"), "playing");
        server.Step(.2f);
        Assert.That(ben.Ask<int>("kiosks"), Is.EqualTo(1));
    }

    [Test]
    public void What_the_first_master_was_too_slow_to_bring_the_next_one_brings()
    {
        Client ada = Start("Ada"), ben = Start("Ben");
        Hang(ada, "InRoom");
        PlayAmongOthers(ben);
        Until(() => ben.Ask<int>("kiosks") == 1, "the kiosk");
        server.Hanging = null;
        Until(() => ada.Ask<bool>("is playing"), "playing");
        server.Step(.2f);
        Assert.That(server.Clients.Select(it => it.Ask<int>("kiosks")), Is.All.EqualTo(1));
    }

    /// <summary>On the way into a match.</summary>
    private void Hang(Client client, string state)
    {
        client.Ask<int>("climb");
        client.Ask<bool>("play");
        Until(() => client.Ask<string>("state") == state, state);
        server.Hanging = client;
        server.Step(.2f);
    }

    /// <summary>Somebody opens a room and does nothing in it.</summary>
    private RealtimeClient Squat(Dialect dialect, Dictionary<string, object?> properties, int limit = 0)
    {
        var client = new RealtimeClient(dialect, server.Connect, static error => throw error) { Authentication = new() };
        (client.Settings.ApplicationID, client.Settings.GameVersion) = (AppSettings.I.photon.appID_Realtime, "1");
        client.Authentication.AddParameter("username", $"{TestServer.Squatter} {Guid.NewGuid()}");
        client.ConnectUsingSettings();
        while (!client.IsInRoom)
        {
            client.CreateRoom(properties, limit);
            client.Send();
            server.Rooms.Advance(0);
            client.Receive(0);
        }
        return client;
    }

    private void Leave() => server.Clients[0].Ask<bool>("leave");

    private void Cut() => server.Line!.Close();

    private Client Start(string name, string version = "1")
    {
        Client client = server.Start(typeof(MatchGame), name, version);
        Until(() => client.Ask<bool>("is logged in") && client.Ask<bool>("is in lobby"), "ready");
        return client;
    }

    private void AssertAgreement(string clock, float within)
    {
        float[] times = [.. server.Clients.Select(it => it.Ask<float>(clock))];
        Assert.That(times.Max() - times.Min(), Is.LessThan(within), string.Join(' ', times));
        Assert.That(times.Min(), Is.GreaterThan(0));
    }

    private void Play(Client client, string how = "play")
    {
        client.Ask<bool>(how);
        Until(() => client.Ask<bool>("is playing"), "playing");
    }

    /// <summary>Beginners meet nobody, so the player has to have come further.</summary>
    private void PlayAmongOthers(Client client)
    {
        client.Ask<int>("climb");
        Play(client);
    }

    /// <summary>The first of the two leads the match.</summary>
    private (Client ada, Client ben) PlayTogether(double delay = 0)
    {
        server.Weather = (0, delay);
        Client ada = Start("Ada"), ben = Start("Ben");
        foreach (Client it in server.Clients) PlayAmongOthers(it);
        return (ada, ben);
    }

    private void HandOver(Client from, Client to)
    {
        from.Ask<bool>("hand over");
        Until(() => to.Ask<bool>("is master"), "another master");
        server.Step(1);
    }

    private void Until(Func<bool> condition, string what) => server.Until(condition, "errors", what);
}
