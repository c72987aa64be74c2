using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game.Session;

/// <summary>Players go into a match and come back, as several games on one server.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class MatchTests
{
    private const float Frame = 1 / 60f;

    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
    private readonly Backend backend = new(":memory:");
    private readonly List<Client> clients = [];
    private Rooms rooms = null!;

    [SetUp]
    public void Begin() => rooms = new Rooms(backend.SpendToken);

    [TearDown]
    public void End()
    {
        foreach (Client client in clients) client.Dispose();
        backend.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Test]
    public void Into_a_match_and_back()
    {
        Client ada = Start("Ada");
        ada.Ask<bool>("play");
        Until(ada, "is playing");
        ada.Ask<bool>("leave");
        Until(ada, "is in lobby");
    }

    private Client Start(string name, string version = "1")
    {
        Func<BackendCall, Task<BackendReply>> call = it => Task.FromResult(backend.Answer(it));
        var client = new Client(typeof(MatchGame), Path.Combine(folder, name), call, (Func<Link>)rooms.Connect, version);
        clients.Add(client);
        Until(client, "is logged in");
        Until(client, "is in lobby");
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

    private void Until(Client client, string what)
    {
        for (int i = 0; !client.Ask<bool>(what); i++)
        {
            if (i == 600) Assert.Fail($"Not so after ten seconds: {what}\n{client.Ask<string>("errors")}\n{client.Ask<string>("scene")}");
            Step(Frame);
        }
        Assert.That(client.Ask<string>("errors"), Is.Empty);
    }
}
