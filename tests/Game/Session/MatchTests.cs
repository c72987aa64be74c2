using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game.Session;

/// <summary>Players go into a match and come back, as several games on one server.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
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
    public void A_server_without_a_free_room_sends_the_player_back()
    {
        for (int i = 0; i < 1000; i++)
        {
            var other = new RealtimeClient(new Dialect([]), server.Connect, static error => throw error) { Authentication = new() };
            other.Authentication.AddParameter("username", TestServer.Squatter);
            other.ConnectUsingSettings();
            while (!other.IsInRoom)
            {
                other.CreateRoom(new Dictionary<string, object?>());
                other.Send();
                server.Rooms.Advance(0);
                other.Receive(0);
            }
        }
        Client ada = Start("Ada");
        ada.Ask<bool>("play");
        Until(() => ada.Ask<string>("state") == "Joining", "looking for a room");
        Until(() => ada.Ask<bool>("is in lobby"), "back");
    }

    [Test]
    public void Players_of_one_tier_mode_and_version_meet_and_who_comes_late_sees_everybody()
    {
        Client ada = Start("Ada"), old = Start("Olaf", version: "0"), ben = Start("Ben");
        foreach (Client it in new[] { ada, old, ben })
        {
            it.Ask<int>("climb");
            Play(it);
        }
        server.Step(3);
        Client cem = Start("Cem");
        cem.Ask<int>("climb");
        Play(cem);
        server.Step(0.5f);

        string players = cem.Ask<string>("players");
        Assert.That(players.Split(' '), Has.Length.EqualTo(3));
        Assert.That(new[] { ada, ben }.Select(it => it.Ask<string>("players")), Is.All.EqualTo(players));
        Assert.That(old.Ask<string>("players").Split(' '), Has.Length.EqualTo(1));
        Assert.That(server.Clients.Select(it => it.Ask<string>("errors")), Is.All.Empty);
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

    private void Leave() => server.Clients[0].Ask<bool>("leave");

    private void Cut() => server.Line!.Close();

    private Client Start(string name, string version = "1")
    {
        Client client = server.Start(typeof(MatchGame), name, version);
        Until(() => client.Ask<bool>("is logged in") && client.Ask<bool>("is in lobby"), "ready");
        return client;
    }

    private void Play(Client client)
    {
        client.Ask<bool>("play");
        Until(() => client.Ask<bool>("is playing"), "playing");
    }

    private void Until(Func<bool> condition, string what) => server.Until(condition, "errors", what);
}
