using Microsoft.Data.Sqlite;

namespace Skirmora.Tests.Online;

[TestFixture(Way.Embedded)]
[TestFixture(Way.Sockets)]
public sealed class BackendTests(Way way) : IDisposable
{
    private const string Evil = "'; DROP TABLE data; --";

    private readonly Site site = new(way);

    [OneTimeTearDown]
    public void Dispose() => site.Dispose();

    [Test]
    public void An_account_is_found_again_with_all_that_was_stored()
    {
        Guest ada = site.Invite("Ada");
        var who = new LoginRequest { CustomId = "secret id of Ada", CreateAccount = false };
        Assert.That(Refused(ada, "LoginWithCustomID", who).Error, Is.EqualTo(BackendErrorCode.AccountNotFound));
        LoginResult first = ada.Login();
        ada.Ask<UserDataChangeResult>("UpdateUserData", new UserDataChange { Data = { ["a"] = "1", ["b"] = Evil } });
        ada.Ask<UserDataChangeResult>("UpdateUserData", new UserDataChange { Data = { ["a"] = null } });

        Guest again = site.Invite("Ada");
        LoginResult second = again.Login();
        Assert.That(
            (first.NewlyCreated, second.NewlyCreated, second.PlayFabId), Is.EqualTo((true, false, first.PlayFabId)));
        UserDataResult stored = again.Ask<UserDataResult>("GetUserData", new UserDataRequest());
        Assert.That(stored.Data.ToDictionary(it => it.Key, it => it.Value.Value),
            Is.EqualTo(new Dictionary<string, string> { ["b"] = Evil }));
        Assert.That(stored.DataVersion, Is.EqualTo(2));
        Assert.That(stored.Request!, Is.TypeOf<UserDataRequest>());

        Guest ben = site.Invite("Ben");
        ben.Login();
        Assert.That(ben.Ask<UserDataResult>("GetUserData", new UserDataRequest()).Data, Is.Empty);
    }

    [TestCase("GetUserData", BackendErrorCode.NotLoggedIn)]
    [TestCase("PurchaseItem", BackendErrorCode.NotOffered)]
    [TestCase("LoginWithCustomID", BackendErrorCode.InvalidRequest)]
    public void What_cannot_be_done_is_an_error_without_secrets(string operation, BackendErrorCode code)
    {
        var request = new LoginRequest
        {
            AuthenticationContext = new() { SessionTicket = "stolen ticket" },
            PlayerSecret = "xxx",
            CustomData = "mine",
        };
        BackendError error = Refused(site.Invite("Eve"), operation, request);
        Assert.That((error.Error, error.ApiEndpoint, error.CustomData), Is.EqualTo((code, operation, "mine")));
        Assert.That(error.Report, Does.Not.Contain("stolen").And.Not.Contain("xxx"));
    }

    private BackendError Refused(Guest guest, string operation, BackendRequest request)
    {
        BackendError? error = null;
        guest.Backend.Call<BackendResult>(operation, request, _ => Assert.Fail("It was accepted."), it => error = it);
        site.Until(() => error is not null);
        return error!;
    }

    [Test]
    public void A_token_is_for_an_application_with_a_name_of_common_length()
    {
        Guest eve = site.Invite("Eve");
        eve.Login();
        var request = new RealtimeTokenRequest { PhotonApplicationId = new string('x', 100_000) };
        Assert.That(Refused(eve, "GetPhotonAuthenticationToken", request).Error, Is.EqualTo(BackendErrorCode.InvalidRequest));
    }

    [Test]
    public void A_player_keeps_few_tokens_and_the_latest_one_works()
    {
        using var backend = new Backend(":memory:");
        var client = new BackendClient(call => Task.FromResult(backend.Answer(call)));
        var who = new LoginRequest { CustomId = "one of us", CreateAccount = true };
        client.Call<LoginResult>("LoginWithCustomID", who, _ => { }, _ => { });
        client.Receive();
        List<string> tokens = [];
        for (int i = 0; i < 100; i++)
            client.Call<RealtimeTokenResult>("GetPhotonAuthenticationToken", new RealtimeTokenRequest(),
                it => tokens.Add(it.PhotonCustomAuthenticationToken), _ => { });
        client.Receive();
        Assert.That(backend.SpendToken("", client.Login!.PlayFabId!, tokens[^1]));
        Assert.That(tokens.Count(it => backend.SpendToken("", client.Login!.PlayFabId!, it)), Is.LessThan(10));
    }

    [TestCase(null)]
    [TestCase("")]
    [TestCase("null")]
    [TestCase("<html>")]
    [TestCase("{\"Time\": 7}")]
    public void Whatever_comes_back_the_player_hears_an_answer(string? reply)
    {
        var client =
            new BackendClient(_ => reply is null ? throw new NotSupportedException() : Task.FromResult(new BackendReply(200, reply)));
        BackendErrorCode? heard = null;
        client.Call<TimeResult>("GetTime", new BackendRequest(), _ => { }, it => heard = it.Error);
        client.Receive();
        Assert.That(heard, Is.EqualTo(BackendErrorCode.ConnectionError));
    }

    [Test]
    public void Who_guesses_logins_soon_waits_and_nobody_else_does()
    {
        var clock = new Clock();
        using var backend = new Backend(":memory:", clock);
        Assert.That(Login("one of us", "10.0.0.1", create: true), Is.EqualTo(200));

        int guesses = 0;
        while (Login($"guess {guesses}", "10.0.0.2") != 429) guesses++;
        Assert.That(guesses, Is.InRange(50, 200));
        Assert.That(Login("one of us", "10.0.0.2"), Is.EqualTo(429), "a right guess must not stand out");
        Assert.That(Login("one of us", "10.0.0.1"), Is.EqualTo(200));
        for (int i = 0; i < 1000; i++, clock.Now += TimeSpan.FromSeconds(1))
            if (Login("one of us", "10.0.0.3") != 200) Assert.Fail("Who knows his login may come as often as he likes.");
        Assert.That(Login("one of us", "10.0.0.2"), Is.EqualTo(200), "later they may try again");
        Assert.That(Login("ada", "10.0.0.1", create: true), Is.EqualTo(400), "anybody would guess that");

        int Login(string id, string network, bool create = false) => backend.Answer(new("LoginWithCustomID", "",
            BackendJson.Write(new LoginRequest { CustomId = id, CreateAccount = create }), Origin: network)).Status;
    }

    [Test]
    public void A_clock_that_is_set_back_locks_nobody_out()
    {
        var clock = new Clock();
        using var backend = new Backend(":memory:", clock);
        for (int i = 0; i < 3; i++) Assert.That(backend.MayCall("10.0.0.1"));
        clock.Behind = TimeSpan.FromHours(1);
        Assert.That(backend.MayCall("10.0.0.1"));
    }

    [Test]
    public void Nobody_fills_the_disk()
    {
        using var backend = new Backend(":memory:", new Clock());
        int accounts = 0;
        string ticket = "";
        for (long stored = 0; stored < 50_000_000; stored += 15_000)
        {
            BackendReply reply = backend.Answer(new("UpdateUserData", ticket, BackendJson.Write(
                new UserDataChange { Data = { [$"{stored}"] = new('x', 15_000) } }), Origin: "10.0.0.1"));
            if (reply.Status == 429) return;
            if (reply.Status == 200) continue;
            reply = backend.Answer(new("LoginWithCustomID", "", // a full account needs a successor
                BackendJson.Write(new LoginRequest { CustomId = $"account {accounts++}", CreateAccount = true }), Origin: "10.0.0.1"));
            if (reply.Status == 429) return;
            ticket = BackendJson.Read<LoginResult>(reply.Body)!.SessionTicket;
        }
        Assert.Fail("50 MB from one network");
    }

    [TestCase("""{"Data":null}""", "")]
    [TestCase("""{"Data":""", "")]
    [TestCase("not packed", "gzip")]
    public async Task A_senseless_request_gets_an_answer_like_any_other(string body, string encoding)
    {
        if (way == Way.Embedded) return;
        using var plain = new HttpClient(new HttpClientHandler { ServerCertificateCustomValidationCallback = (_, _, _, _) => true });
        plain.DefaultRequestHeaders.Authorization = new("Bearer", site.Invite("Ada").Login().SessionTicket);
        using var content = new StringContent(body);
        if (encoding != "") content.Headers.ContentEncoding.Add(encoding);
        HttpResponseMessage reply = await plain.PostAsync(new Uri(site.Address, "UpdateUserData"), content);
        var error = BackendJson.Read<BackendError>(await reply.Content.ReadAsStringAsync())!;
        Assert.That(((int)reply.StatusCode, error.Error), Is.EqualTo((400, BackendErrorCode.InvalidRequest)));
    }

    [Test]
    public void Tokens_expire()
    {
        var clock = new Clock();
        using var backend = new Backend(":memory:", clock);
        string player = "", ticket = "", token = "";
        var client = new BackendClient(call => Task.FromResult(backend.Answer(call)));
        client.Call<LoginResult>("LoginWithCustomID", new LoginRequest { CustomId = "one of us", CreateAccount = true },
            it => (player, ticket) = (it.PlayFabId, it.SessionTicket), _ => { });
        client.Receive();
        foreach ((int seconds, bool isGood) in new[] { (50, true), (70, false) })
        {
            client.Call<RealtimeTokenResult>(
                "GetPhotonAuthenticationToken", new RealtimeTokenRequest { PhotonApplicationId = "app" },
                it => token = it.PhotonCustomAuthenticationToken, _ => { });
            client.Receive();
            clock.Now += TimeSpan.FromSeconds(seconds);
            Assert.That(backend.SpendToken("app", player, token), Is.EqualTo(isGood));
        }
    }

    [Test]
    public void Who_stays_for_days_is_still_known()
    {
        var clock = new Clock();
        using var backend = new Backend(":memory:", clock);
        List<string> calls = [], later = [];
        var client = new BackendClient(call =>
        {
            calls.Add(call.Operation);
            return Task.FromResult(backend.Answer(call));
        });
        string first = "";
        client.Call<LoginResult>("LoginWithCustomID", new LoginRequest { CustomId = "one of us", CreateAccount = true },
            it => first = it.PlayFabId, _ => { });
        client.Receive();
        clock.Now += TimeSpan.FromDays(3);
        for (int i = 0; i < 2; i++)
            client.Call<UserDataResult>("GetUserData", new UserDataRequest(),
                it => later.Add(it.Request!.AuthenticationContext!.PlayFabId!), _ => { });
        for (int i = 0; i < 3; i++) client.Receive();
        Assert.That(later, Is.EqualTo(new[] { first, first }));
        Assert.That(calls.Count(it => it == "LoginWithCustomID"), Is.EqualTo(2), "both went through one new login");
    }

    [Test]
    public void Who_stays_while_an_older_backup_is_put_back_still_gets_into_the_rooms()
    {
        using Backend before = new(":memory:"), after = new(":memory:");
        Backend backend = before;
        var client = new BackendClient(call => Task.FromResult(backend.Answer(call)));
        client.Call<LoginResult>("LoginWithCustomID", new LoginRequest { CustomId = "one of us", CreateAccount = true }, _ => { }, _ => { });
        client.Receive();
        backend = after;
        string player = "", token = "";
        client.Call<RealtimeTokenResult>("GetPhotonAuthenticationToken", new RealtimeTokenRequest { PhotonApplicationId = "app" },
            it => (player, token) = (it.Request!.AuthenticationContext!.PlayFabId!, it.PhotonCustomAuthenticationToken), _ => { });
        for (int i = 0; i < 3; i++) client.Receive();
        Assert.That(after.SpendToken("app", player, token));
    }

    [Test]
    public void A_plain_copy_of_a_running_servers_file_is_the_same_server_and_a_broken_one_says_so()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName, file = $"{folder}/a.db", copy = $"{folder}/b.db";
        using (var running = new Backend(file))
        {
            running.Keep("certificate", () => "key");
            File.Copy(file, copy);
            using var moved = new Backend(copy);
            Assert.That(moved.Keep("certificate", () => "another"), Is.EqualTo("key"));

            string said = "";
            running.Failed += it => said = it;
            using var vandal = new SqliteConnection($"Data Source={file};Pooling=False");
            vandal.Open();
            using SqliteCommand command = vandal.CreateCommand();
            command.CommandText = "DROP TABLE accounts";
            command.ExecuteNonQuery();
            BackendReply reply = running.Answer(new("LoginWithCustomID", "", """{"CustomId": "one of us", "CreateAccount": true}"""));
            Assert.That((BackendJson.Read<BackendError>(reply.Body)!.Error, said),
                Is.EqualTo((BackendErrorCode.CantStore, "Nobody can log in or store anything: SQLite Error 1: 'no such table: accounts'.")));
        }
        Directory.Delete(folder, recursive: true);
    }

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);

        /// <summary>What it shows too little, since somebody has set it back.</summary>
        public TimeSpan Behind { get; set; }

        public override long TimestampFrequency => TimeSpan.TicksPerSecond;

        public override DateTimeOffset GetUtcNow() => Now - Behind;

        public override long GetTimestamp() => Now.Ticks;
    }
}
