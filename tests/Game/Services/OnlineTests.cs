using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game.Services;

/// <summary>Two whole games meet on one server, and one sees what the other does.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class OnlineTests
{
    private const float Frame = 1 / 60f;

    private readonly string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
    private readonly Backend backend = new(":memory:");
    private readonly List<Client> clients = [];
    private Rooms rooms = null!;
    private bool isDown;

    [SetUp]
    public void Begin() => rooms = new Rooms(backend.SpendToken);

    [TearDown]
    public void End()
    {
        foreach (Client client in clients) client.Dispose();
        backend.Dispose();
    }

    [Test]
    public void Two_games_meet_and_see_the_same()
    {
        Client ada = Start("Ada"), ben = Start("Ben");
        Until(() => ada.Ask<bool>("is logged in") && ben.Ask<bool>("is logged in"));
        foreach (Client it in clients) it.Ask<object>("connect");
        Until(() => clients.All(it => it.Ask<bool>("is connected")));
        ada.Ask<bool>("create");
        Until(() => ada.Ask<bool>("is ready"));
        ben.Ask<bool>("join");
        Until(() => ben.Ask<bool>("is ready"));
        Step(0.2f);

        Assert.That(ada.Ask<string>("properties").Split('\n'), Is.EqualTo(new[]
        {
            "zBiter", "zBiter", "InvalidCastException: A Int32 is no Boolean.", "7", "null", "written", "x",
        }));
        Assert.That(ben.Ask<string>("properties").Split('\n')[5..], Has.All.Contains("Update Now Allowed"));

        ada.Ask<object>("spawn");
        ada.Ask<float>("run");
        Step(1);
        float lag = ada.Ask<Vector3>("where").X - ben.Ask<Vector3>("where").X;
        Assert.That(lag, Is.InRange(0.3f, 0.9f), "5 m/s, seen a tenth of a second later");

        ada.Ask<object>("swing");
        Assert.That(ada.Ask<string>("state"), Is.EqualTo("Swing"));
        Assert.That(ben.Ask<string>("state"), Is.EqualTo("Idle"));
        Step(0.3f);
        Assert.That(ben.Ask<string>("state"), Is.EqualTo("Swing"));
        Step(1);
        Assert.That(ben.Ask<string>("state"), Is.EqualTo("Idle"));
        Assert.That(clients.Select(it => it.Ask<string>("clip events")), Is.All.EqualTo("one two "));

        ada.Ask<Vector3>("jump");
        for (int i = 0; i < 30; i++)
        {
            Step(Frame);
            Assert.That(ben.Ask<Vector3>("where").Z, Is.LessThan(0.1f).Or.GreaterThan(49.9f));
        }
        Assert.That(ben.Ask<Vector3>("where").Z, Is.EqualTo(50).Within(0.1f));
        Assert.That(clients.Select(it => it.Ask<string>("heard")), Has.None.Contains("Exception"));
    }

    [Test]
    public void A_login_goes_on_until_the_server_answers()
    {
        isDown = true;
        Client ada = Start("Ada");
        Step(2);
        Assert.That(ada.Ask<string>("heard"), Does.Contain("Message.Login.Failed").And.Not.Contain("logged in"));
        isDown = false;
        Until(() => ada.Ask<bool>("is logged in"));
        Step(0.1f);
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("client logged in\ndirected login\nlogged in, True\nuser data"));

        ada.Ask<int>("buy");
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("user data"), "no answer comes inside the call");
        Step(0.1f);
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("NotOffered, hat"));
    }

    private Client Start(string name)
    {
        Func<BackendCall, Task<BackendReply>> call =
            it => isDown ? Task.FromException<BackendReply>(new IOException()) : Task.FromResult(backend.Answer(it));
        var client = new Client(typeof(OnlineGame), Path.Combine(folder, name), call, (Func<Link>)rooms.Connect);
        clients.Add(client);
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

    private void Until(Func<bool> condition)
    {
        for (int i = 0; !condition(); i++)
        {
            if (i == 600) Assert.Fail(string.Join("\n\n", clients.Select(it => it.Ask<string>("heard"))));
            Step(Frame);
        }
    }
}
