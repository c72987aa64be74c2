using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game.Services;

/// <summary>Two whole games meet on one server, and one sees what the other does.</summary>
[FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class OnlineTests
{
    private readonly TestServer server = new();

    [TearDown]
    public void End() => server.Dispose();

    [Test]
    public void Two_games_meet_and_see_the_same()
    {
        Client ada = Start("Ada"), ben = Start("Ben");
        Until(() => ada.Ask<bool>("is logged in") && ben.Ask<bool>("is logged in"));
        foreach (Client it in server.Clients) it.Ask<object>("connect");
        Until(() => server.Clients.All(it => it.Ask<bool>("is connected")));
        ada.Ask<bool>("create");
        Until(() => ada.Ask<bool>("is ready"));
        ben.Ask<bool>("join");
        Until(() => ben.Ask<bool>("is ready"));
        server.Step(0.2f);

        Assert.That(ada.Ask<string>("properties").Split('\n'), Is.EqualTo(new[]
        {
            "zBiter", "zBiter", "InvalidCastException: A Int32 is no Boolean.", "7", "null", "written", "x",
        }));
        Assert.That(ben.Ask<string>("properties").Split('\n')[5..], Has.All.Contains("Update Now Allowed"));

        ada.Ask<object>("spawn");
        ada.Ask<float>("run");
        server.Step(1);
        float lag = ada.Ask<Vector3>("where").X - ben.Ask<Vector3>("where").X;
        Assert.That(lag, Is.InRange(0.3f, 0.9f), "5 m/s, seen a tenth of a second later");

        ada.Ask<object>("swing");
        Assert.That(ada.Ask<string>("state"), Is.EqualTo("Swing"));
        Assert.That(ben.Ask<string>("state"), Is.EqualTo("Idle"));
        server.Step(0.3f);
        Assert.That(ben.Ask<string>("state"), Is.EqualTo("Swing"));
        server.Step(1);
        Assert.That(ben.Ask<string>("state"), Is.EqualTo("Idle"));
        Assert.That(server.Clients.Select(it => it.Ask<string>("clip events")), Is.All.EqualTo("one two "));

        ada.Ask<Vector3>("jump");
        for (int i = 0; i < 30; i++)
        {
            server.Step(TestServer.Frame);
            Assert.That(ben.Ask<Vector3>("where").Z, Is.LessThan(0.1f).Or.GreaterThan(49.9f));
        }
        Assert.That(ben.Ask<Vector3>("where").Z, Is.EqualTo(50).Within(0.1f));
        Assert.That(server.Clients.Select(it => it.Ask<string>("heard")), Has.None.Contains("Exception"));
    }

    [Test]
    public void A_login_goes_on_until_the_server_answers()
    {
        server.IsDown = static _ => true;
        Client ada = Start("Ada");
        server.Step(2);
        Assert.That(ada.Ask<string>("heard"), Does.Contain("Message.Login.Failed").And.Not.Contain("logged in"));
        server.IsDown = static _ => false;
        Until(() => ada.Ask<bool>("is logged in"));
        server.Step(0.1f);
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("client logged in\ndirected login\nlogged in, True\nuser data"));

        ada.Ask<int>("buy");
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("user data"), "no answer comes inside the call");
        server.Step(0.1f);
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("NotOffered, hat"));
    }

    private Client Start(string name) => server.Start(typeof(OnlineGame), name);

    private void Until(Func<bool> condition) => server.Until(condition, "heard");
}
