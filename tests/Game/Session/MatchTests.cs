using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game.Session;

/// <summary>Players go into a match and come back, as several games on one server.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class MatchTests
{
    private const float Frame = 1 / 60f;
    private const string Squatter = "Squatter";

    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
    private readonly Backend backend = new(":memory:");
    private readonly List<Client> clients = [];
    private readonly List<Link> lines = [];
    private Rooms rooms = null!;
    private bool isRefusing;

    [SetUp]
    public void Begin() => rooms = new Rooms((application, player, token) =>
        player == Squatter || backend.SpendToken(application, player, token));

    [TearDown]
    public void End()
    {
        foreach (Client client in clients) client.Dispose();
        backend.Dispose();
        Directory.Delete(folder, recursive: true);
    }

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
            isRefusing = i % 10 == 9;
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
            var other = new RealtimeClient(new Dialect([]), Connect, static error => throw error) { Authentication = new() };
            other.Authentication.AddParameter("username", Squatter);
            other.ConnectUsingSettings();
            while (!other.IsInRoom)
            {
                other.CreateRoom(new Dictionary<string, object?>());
                other.Send();
                rooms.Advance(0);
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
            it.Ask<bool>("play");
            Until(() => it.Ask<bool>("is playing"), "playing");
        }
        Step(3);
        Client cem = Start("Cem");
        cem.Ask<int>("climb");
        cem.Ask<bool>("play");
        Until(() => cem.Ask<bool>("is playing"), "playing");
        Step(0.5f);

        string players = cem.Ask<string>("players");
        Assert.That(players.Split(' '), Has.Length.EqualTo(3));
        Assert.That(new[] { ada, ben }.Select(it => it.Ask<string>("players")), Is.All.EqualTo(players));
        Assert.That(old.Ask<string>("players").Split(' '), Has.Length.EqualTo(1));
        Assert.That(clients.Select(it => it.Ask<string>("errors")), Is.All.Empty);
    }

    [Test]
    public void The_next_mode_follows_without_the_lobby()
    {
        Client ada = Start("Ada");
        ada.Ask<bool>("play");
        Until(() => ada.Ask<bool>("is playing"), "playing");
        string room = ada.Ask<string>("room");
        ada.Ask<bool>("go on");
        Until(() => ada.Ask<string>("room") == "", "between two rooms");
        Until(() => ada.Ask<bool>("is playing"), "playing again");
        Assert.That(ada.Ask<string>("room"), Is.Not.EqualTo(room));
        Assert.That(ada.Ask<string>("errors"), Is.Empty);
    }

    private void Leave() => clients[0].Ask<bool>("leave");

    private void Cut() => lines[^1].Close();

    private Client Start(string name, string version = "1")
    {
        var client = new Client(typeof(MatchGame), Path.Combine(folder, name), (Func<BackendCall, Task<BackendReply>>)Answer, (Func<Link>)Connect, version);
        clients.Add(client);
        Until(() => client.Ask<bool>("is logged in") && client.Ask<bool>("is in lobby"), "ready");
        return client;
    }

    private void Step(float seconds)
    {
        for (float left = seconds; left > Frame / 2; left -= Frame)
        {
            rooms.Advance(Frame);
            foreach (Client client in clients) client.Step(Frame);
        }
    }

    private void Until(Func<bool> condition, string what)
    {
        for (int i = 0; !condition(); i++)
        {
            if (i == 600)
                Assert.Fail(string.Join('\n', [$"Not so after ten seconds: {what}", .. clients.Select(it => it.Ask<string>("errors") + it.Ask<string>("scene"))]));
            Step(Frame);
        }
    }

    private Task<BackendReply> Answer(BackendCall call) => Task.FromResult(
        isRefusing && call.Operation == "GetPhotonAuthenticationToken" ? new BackendReply(403, "{}") : backend.Answer(call));

    private Link Connect()
    {
        lines.Add(rooms.Connect());
        return lines[^1];
    }
}
