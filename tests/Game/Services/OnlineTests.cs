using Microsoft.Data.Sqlite;
using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Game;

/// <summary>Two whole games meet on one server, and one sees what the other does.</summary>
[Parallelizable(ParallelScope.All), FixtureLifeCycle(LifeCycle.InstancePerTestCase)]
public sealed class OnlineTests
{
    private readonly TestServer server = new();

    [TearDown]
    public void End() => server.Dispose();

    [Test]
    public void Two_games_meet_and_see_the_same()
    {
        (Client ada, Client ben) = Meet();
        ada.Ask<object>("spawn slugger");
        server.Step(0.5f);
        ada.Ask<float>("run");
        ada.Ask<int>("hurt");
        server.Step(1);
        float lag = ada.Ask<Vector3>("where is slugger").X - ben.Ask<Vector3>("where is slugger").X;
        Assert.That(lag, Is.InRange(0.2f, 0.8f), "it runs 4.4 m/s, and is seen a tenth of a second later");
        Assert.That(server.Clients.Select(it => it.Ask<string>("slugger")), Is.All.EqualTo("Run 40"));

        ada.Ask<object>("spawn walker");
        server.Step(0.2f);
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
            Assert.That(ben.Ask<Vector3>("where is walker").Z, Is.LessThan(0.1f).Or.GreaterThan(29.9f));
        }
        Assert.That(ben.Ask<Vector3>("where is walker").Z, Is.EqualTo(30).Within(0.1f));
        Assert.That(server.Clients.Select(it => it.Ask<string>("heard")), Has.None.Contains("Exception"));
    }

    [Test]
    public void Properties_keep_their_types_and_their_owners()
    {
        (Client ada, Client ben) = Meet();
        Assert.That(ada.Ask<string>("properties").Split('\n'), Is.EqualTo(new[]
        {
            "zBiter", "zBiter", "InvalidCastException: A Int32 is no Boolean.", "7", "null", "written", "x",
        }));
        Assert.That(ben.Ask<string>("properties").Split('\n')[5..], Has.All.Contains("Update Now Allowed"));
    }

    [Test]
    public void A_game_alone_has_a_server_of_its_own_that_remembers()
    {
        foreach (bool isNew in new[] { true, false })
        {
            Client ada = server.Start(typeof(OnlineGame), "Ada", true);
            Until(() => ada.Ask<bool>("is logged in"));
            ada.Ask<object>("connect");
            Until(() => ada.Ask<bool>("is connected"));
            ada.Ask<bool>("create");
            Until(() => ada.Ask<bool>("is ready"));
            Assert.That(ada.Ask<string>("heard"), Does.Contain($"logged in, new: {isNew}"));
            ada.Ask<object>("close");
        }
    }

    [Test]
    public void An_unreadable_account_file_is_kept_aside_and_the_player_plays()
    {
        string folder = Directory.CreateDirectory(Path.Combine(server.Folder, "Ada")).FullName;
        File.WriteAllText(Path.Combine(folder, "accounts.db"), new string('?', 5000));
        Client ada = server.Start(typeof(OnlineGame), "Ada", true);
        Until(() => ada.Ask<bool>("is logged in"));
        Assert.That(Directory.GetFiles(folder, "accounts.db.unreadable*"), Has.Length.EqualTo(1));
        ada.Ask<object>("close");
    }

    [TestCase("settings")] // as on a disk that is full at the start
    [TestCase("accounts")] // or at the login
    public void Who_plays_alone_needs_no_place_for_accounts(string full)
    {
        string path = Path.Combine(Directory.CreateDirectory(Path.Combine(server.Folder, "Ada")).FullName, "accounts.db");
        new Backend(path).Dispose();
        using (var database = new SqliteConnection($"Data Source={path};Pooling=False"))
        {
            database.Open();
            using SqliteCommand fill = database.CreateCommand();
            fill.CommandText = $"DELETE FROM settings; CREATE TRIGGER full BEFORE INSERT ON {full} BEGIN SELECT RAISE(ABORT, 'full'); END";
            fill.ExecuteNonQuery();
        }
        Client ada = server.Start(typeof(OnlineGame), "Ada", true);
        Until(() => ada.Ask<bool>("is logged in"));
        ada.Ask<object>("close");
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
        Assert.That(ada.Ask<string>("heard"),
            Does.EndWith("client logged in\ndirected login\nlogged in, new: True\nuser data"));

        ada.Ask<int>("buy");
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("user data"), "no answer comes inside the call");
        server.Step(0.1f);
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("NotOffered, hat"));
    }

    [Test]
    public void A_session_can_find_its_room_by_the_bus_alone()
    {
        Client ada = server.Start(typeof(BusGame), "Ada");
        server.Until(() => ada.Ask<string>("heard") == "master lobby room", "heard");
        ada.Ask<object>("leave");
        server.Step(0.1f);
        ada.Ask<object>("join another");
        server.Until(() => ada.Ask<string>("heard") == "master lobby room none", "heard");
        Assert.That(ada.Ask<int>("connector listens"), Is.EqualTo(2), "and so does the session");

        int before = ada.Ask<int>("matchmaking listens");
        ada.Ask<object>("dispose of matchmaking");
        Assert.That((before, ada.Ask<int>("matchmaking listens")), Is.EqualTo((1, 0)));

        ada.Ask<object>("be refused");
        server.Step(0.1f);
        Assert.That((ada.Ask<bool>("is there"), ada.Ask<int>("connector listens")), Is.EqualTo((false, 0)));
    }

    [Test]
    public void Requests_go_out_as_whoever_logged_in_last()
    {
        List<BackendCall> calls = [];
        server.IsDown = it =>
        {
            calls.Add(it);
            return false;
        };
        Client ada = Start("Ada");
        Until(() => ada.Ask<bool>("is logged in"));

        ada.Ask<int>("forget objects");
        Assert.That(ada.Ask<(bool, bool)>("logins"), Is.EqualTo((true, false)));
        ada.Ask<int>("link");
        string ticket = calls[^1].Ticket;
        Assert.That((calls[^1].Operation, calls[^1].IsPacked, ticket), Is.EqualTo(("LinkKongregate", true, ticket)));
        Assert.That(ticket, Is.Not.Empty);

        ada.Ask<int>("forget all");
        Assert.That(ada.Ask<(bool, bool)>("logins"), Is.EqualTo((false, false)));
        ada.Ask<int>("link");
        Assert.That(calls[^1].Ticket, Is.EqualTo(ticket));

        ada.Ask<bool>("run script");
        Assert.That(calls[^1].Body, Does.Contain("\"FunctionName\":\"Wish\"").And.Contain("a hat"));
        server.Step(0.1f);
        Assert.That(ada.Ask<string>("heard"), Does.EndWith("no wish: NotOffered").And.Not.Contain(ticket));
    }

    [Test]
    public void Whatever_is_asked_of_the_backend_gets_one_answer_of_its_own()
    {
        Client ada = Start("Ada");
        Until(() => ada.Ask<bool>("is logged in"));
        server.Step(0.1f);

        Assert.That(ada.Ask<int>("ask everything"), Is.EqualTo(157));
        server.Step(0.1f);
        Assert.That(ada.Ask<string[]>("answers"), Is.EquivalentTo(new[] { "DirectedLogin", "ExecuteRemoteScript" }),
            "these two are for others than the routers");
    }

    [TestCase("\"granted\"", "wish: granted")]
    [TestCase("{\"hats\":3}", "CloudScript result deserialization failed => App: Wish, ID: ")]
    [TestCase("null", "CloudScript result deserialization failed => App: Wish, ID: ")]
    [TestCase("\"many\"", "CloudScript result deserialization failed => App: Wish, ID: ", "run script for a number")]
    public void A_script_answers_or_the_log_says_that_it_made_no_sense(string returned, string heard, string call = "run script")
    {
        server.Says = it => it.Operation == "ExecuteRemoteScript"
            ? new(200, $$"""{"FunctionName":"Wish","FunctionResult":{{returned}}}""") : null;
        Client ada = Start("Ada");
        Until(() => ada.Ask<bool>("is logged in"));
        ada.Ask<bool>(call);
        server.Step(0.1f);
        Assert.That(ada.Ask<string>("heard"), Does.Contain($"\n{heard}").And.Not.Contain("JsonException"));
    }

    [Test]
    public void New_players_are_asked_once_who_they_are()
    {
        Client form = server.Start(typeof(LoginForm), "Newcomer");
        form.Step(0.1f);
        string first = form.Ask<string>("text");
        Assert.That((first.Length, form.Ask<string>("saved"), form.Ask<float>("time scale")), Is.EqualTo((36, "", 0f)));

        form.Ask<object>("generate");
        Assert.That(form.Ask<string>("text"), Has.Length.EqualTo(36).And.Not.EqualTo(first));
        form.Ask<object>("");
        Assert.That(form.Ask<string>("text"), Is.EqualTo(first), "there is always something to go on with");

        form.Ask<object>("somebody");
        form.Ask<object>("save");
        form.Ask<object>("submit");
        form.Step(0.1f);
        Assert.That(form.Ask<bool>("is logged in"));
        Assert.That((form.Ask<string>("saved"), form.Ask<float>("time scale")), Is.EqualTo(("somebody", 1f)));
        form.Ask<object>("close");

        Client later = server.Start(typeof(LoginForm), "Newcomer");
        later.Step(0.1f);
        Assert.That(later.Ask<bool>("is logged in"));
        later.Ask<object>("close");
    }

    [TestCase("Android", "LoginWithAndroidDeviceID")]
    [TestCase("IPhone", "LoginWithIOSDeviceID")]
    public void A_phone_says_itself_who_it_is(string platform, string call)
    {
        List<string> calls = [];
        server.IsDown = it =>
        {
            calls.Add(it.Operation);
            return false;
        };
        Client phone = server.Start(typeof(LoginForm), "Newcomer", platform);
        phone.Step(0.1f);
        Assert.That(phone.Ask<bool>("is logged in"));
        Assert.That(calls, Is.EqualTo(new[] { call }));
    }

    [Test]
    public void A_failed_login_says_why_and_offers_another_try()
    {
        server.IsDown = static _ => true;
        Client form = server.Start(typeof(LoginForm), "Newcomer");
        form.Step(0.1f);
        form.Ask<object>("submit");
        form.Step(0.1f);
        Assert.That((form.Ask<string>("failure"), form.Ask<bool>("is asking")), Is.EqualTo(("ConnectionError", true)));

        server.IsDown = static _ => false;
        form.Ask<object>("submit");
        form.Step(0.1f);
        Assert.That(form.Ask<bool>("is logged in"));
    }

    private (Client, Client) Meet()
    {
        Client ada = Start("Ada"), ben = Start("Ben");
        Until(() => server.Clients.All(it => it.Ask<bool>("is logged in")));
        foreach (Client it in server.Clients) it.Ask<object>("connect");
        Until(() => server.Clients.All(it => it.Ask<bool>("is connected")));
        ada.Ask<bool>("create");
        Until(() => ada.Ask<bool>("is ready"));
        ben.Ask<bool>("join");
        Until(() => ben.Ask<bool>("is ready"));
        server.Step(0.2f);
        return (ada, ben);
    }

    private Client Start(string name) => server.Start(typeof(OnlineGame), name);

    private void Until(Func<bool> condition) => server.Until(condition, "heard");
}
