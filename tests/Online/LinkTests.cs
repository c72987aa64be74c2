using System.Diagnostics;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Skirmora.Server;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Online;

public class LinkTests
{
    [TestCase("no.such.host.invalid")]
    [TestCase("127.0.0.1")] // where nobody listens
    public void A_server_that_is_not_there_counts_as_gone(string host)
    {
        var ear = new Ear();
        var client = new RealtimeClient(Guest.Words, () => new UdpLink(host, port: 9, patience: 1), _ => { });
        client.AddCallbackTarget(ear);
        client.ConnectUsingSettings();
        for (var clock = Stopwatch.StartNew(); ear.Heard is null && clock.Elapsed.TotalSeconds < 60; Thread.Sleep(10)) client.Receive(.01);
        Assert.That(ear.Heard, Is.EqualTo(DisconnectCause.NoAnswer));
    }

    private sealed class Ear : IConnectionCallbacks
    {
        public DisconnectCause? Heard { get; private set; }

        public void OnDisconnected(DisconnectCause cause) => Heard = cause;
    }

    [Test]
    public void Whoever_speaks_before_the_server_knows_him_is_let_in_again()
    {
        byte[] heard = [];
        var forgetful = new UdpListener(0, _ => { });
        int port = forgetful.Port;
        using var line = new Relay(port);
        var link = new UdpLink("127.0.0.1", line.Port, patience: 60);
        Until(() => link.IsConnected, forgetful);
        line.IsCut = true;
        long before = line.BytesToClients;
        forgetful.Dispose();
        SpinWait.SpinUntil(() => line.BytesToClients > before); // its farewell is lost, however late the relay comes to it
        using var server = new UdpListener(port, it => it.Received = (packet, _) => heard = packet.ToArray());

        link.Send([1, 2, 3], reliable: true);
        line.IsCut = false;
        Until(() => heard.Length > 0, server);
        Assert.That(heard, Is.EqualTo(new byte[] { 1, 2, 3 }));
        link.Close();

        void Until(Func<bool> condition, UdpListener door)
        {
            for (var clock = Stopwatch.StartNew(); !condition() && clock.Elapsed.TotalSeconds < 60; Thread.Sleep(5))
            {
                door.Poll();
                link.Poll();
            }
            Assert.That(condition());
        }
    }

    [TestCase("192.0.2.7", "192.0.2.7")]
    [TestCase("::ffff:192.0.2.7", "192.0.2.7")]
    [TestCase("2001:db8:1:2ff:3::4", "2001:db8:1:200::")] // a household's share
    public void Addresses_of_one_household_are_one_network(string address, string expected) =>
        Assert.That(ServerAddress.NetworkOf(IPAddress.Parse(address)), Is.EqualTo(expected));

    [TestCase("", BackendErrorCode.NotOffered)]
    [TestCase("/somewhere/else/", BackendErrorCode.ConnectionError)]
    public async Task Only_a_server_answers_as_one_and_says_where_its_rooms_are(string path, BackendErrorCode expected)
    {
        await using var server = await GameServer.Start("--urls", "http://127.0.0.1:0", "--port", "0", "--database", ":memory:");
        string name = server.Address.Replace("127.0.0.1", "localhost"); // which is also ::1, where nobody listens
        using var http = new HttpBackend(new Uri(name + path));
        var client = new BackendClient(http.Send);
        BackendError? error = null;
        client.Call<BackendResult>("DrawMoney", new BackendRequest(), _ => { }, it => error = it);
        for (int i = 0; i < 1000 && error is null; i++)
        {
            await Task.Delay(10);
            client.Receive();
        }
        Assert.That((error?.Error, http.RoomsPort == server.Ports[0]), Is.EqualTo((expected, path == "")));
        Assert.That(http.RoomsHost, Is.EqualTo("127.0.0.1"));
    }

    [TestCase("LoginWithCustomID", UdpListener.Greeting, 200)]
    [TestCase("LoginWithCustomID", "Skirmora 2", 426)]
    [TestCase("GetPhotonAuthenticationToken", "Skirmora 2", 426)] // the server has changed since the login
    public async Task Who_would_not_be_understood_in_the_rooms_hears_it_before(string operation, string greeting, int expected)
    {
        using var server = new TcpListener(IPAddress.Loopback, 0);
        server.Start();
        Task answering = Answer();
        using var http = new HttpBackend(new Uri($"http://{server.LocalEndpoint}"));
        Assert.That((await http.Send(new(operation, "", "{}"))).Status, Is.EqualTo(expected));
        await answering;

        async Task Answer()
        {
            using TcpClient game = await server.AcceptTcpClientAsync();
            _ = await game.GetStream().ReadAsync(new byte[4096]);
            await game.GetStream().WriteAsync(Encoding.ASCII.GetBytes(
                $"HTTP/1.1 200 OK\r\nContent-Type: application/json\r\n{ServerAddress.GreetingHeader}: {greeting}\r\nContent-Length: 2\r\n\r\n{{}}"));
        }
    }

    [Test]
    public void A_server_may_answer_from_another_of_its_addresses()
    {
        using var site = new Site(Way.Sockets);
        Guest ada = site.Invite("Ada");
        ada.Login();
        var link = new UdpLink("127.0.0.2", site.Port, ada.GetToken()); // it answers from 127.0.0.1
        site.Until(() =>
        {
            link.Poll();
            return link.IsConnected;
        });
        link.Close();
    }

    [Test]
    public void Where_one_address_of_the_server_stays_silent_another_is_used()
    {
        using var site = new Site(Way.Sockets);
        Guest ada = site.Invite("Ada");
        ada.Login();
        using var line = new Relay(site.Port); // hears at 127.0.0.1 alone
        var link = new UdpLink("127.0.0.2", line.Port, ada.GetToken(), patience: 60, door: site.Port, others: IPAddress.Loopback);
        site.Until(() =>
        {
            link.Poll();
            return link.IsConnected;
        });
        link.Close();
    }

    [Test]
    public void An_address_that_this_machine_does_not_have_is_no_crash() => Assert.ThrowsAsync<IOException>(() =>
        GameServer.Start("--urls", "https://192.0.2.1:0;https://192.0.2.2:0", "--port", "0", "--database", ":memory:"));

    [Test, Parallelizable] // the server looks every few seconds
    public async Task A_certificate_that_is_renewed_while_the_server_runs_is_shown()
    {
        var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        int port = ((IPEndPoint)free.LocalEndpoint).Port;
        free.Dispose();
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName, certificate = $"{folder}/cert.pem", key = $"{folder}/key.pem";
        Renew("CN=old");
        await using (await GameServer.Start("--urls", $"https://127.0.0.1:{port}", "--port", "0", "--database", ":memory:",
            "--Kestrel:Certificates:Default:Path", certificate, "--Kestrel:Certificates:Default:KeyPath", key))
        {
            Assert.That(Shown(), Is.EqualTo("CN=old"));
            Renew("CN=new");
            Assert.That(Shown, Is.EqualTo("CN=new").After(60000, 100));
        }
        Directory.Delete(folder, recursive: true);

        void Renew(string name)
        {
            using var made = ECDsa.Create(ECCurve.NamedCurves.nistP256);
            File.WriteAllText(key, made.ExportPkcs8PrivateKeyPem());
            var request = new CertificateRequest(name, made, HashAlgorithmName.SHA256);
            using X509Certificate2 signed = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddDays(1));
            File.WriteAllText(certificate, signed.ExportCertificatePem());
        }

        string Shown()
        {
            using var client = new TcpClient("127.0.0.1", port);
            using var line = new SslStream(client.GetStream(), leaveInnerStreamOpen: false, (_, _, _, _) => true);
            line.AuthenticateAsClient("");
            return line.RemoteCertificate!.Subject;
        }
    }

    [Test]
    public async Task Who_sends_slowly_through_a_proxy_keeps_out_nobody_else()
    {
        await using var server = await GameServer.Start("--urls", "http://127.0.0.1:0", "--port", "0", "--database", ":memory:");
        List<TcpClient> slow = [];
        for (int i = 0; i < Limits.ConnectionsPerNetwork; i++) slow.Add(await Ask("192.0.2.1", length: 2000));
        string refused = await Hear(await Ask("192.0.2.1", length: 0));
        for (int i = 0; i < 600 && !refused.Contains("429"); i++) refused = await Hear(await Ask("192.0.2.1", length: 0)); // not all are heard yet
        Assert.That(refused, Does.Contain("429"));
        Assert.That(await Hear(await Ask("192.0.2.2", length: 0)), Does.Contain("400"), "nothing was asked, but the server has listened");
        foreach (TcpClient it in slow) it.Dispose();

        async Task<TcpClient> Ask(string visitor, int length)
        {
            var proxy = new TcpClient();
            await proxy.ConnectAsync(IPAddress.Loopback, new Uri(server.Address).Port);
            await proxy.GetStream().WriteAsync(Encoding.ASCII.GetBytes(
                $"POST /GetTime HTTP/1.1\r\nHost: here\r\nX-Forwarded-For: {visitor}\r\nContent-Length: {length}\r\n\r\n"));
            return proxy;
        }

        static async Task<string> Hear(TcpClient proxy)
        {
            using (proxy) return await new StreamReader(proxy.GetStream()).ReadLineAsync() ?? "";
        }
    }

    [TestCase("play.example.org", "https://play.example.org:7070/")]
    [TestCase("localhost:8080", "https://localhost:8080/")]
    [TestCase("cellar/", "https://cellar:7070/")]
    [TestCase(" 192.168.1.7 ", "https://192.168.1.7:7070/")]
    [TestCase("192.168.1.7:443", "https://192.168.1.7/")]
    [TestCase("::1", "https://[::1]:7070/")]
    [TestCase("[::1]:8080", "https://[::1]:8080/")]
    [TestCase("https://play.example.org", "https://play.example.org/")]
    [TestCase("http://127.0.0.1:8080", "http://127.0.0.1:8080/")]
    [TestCase("http://play.example.org:7070", null)] // everybody on the way would learn the login
    [TestCase("ftp://play.example.org", null)]
    [TestCase("play example", null)]
    [TestCase("play:host", null)]
    [TestCase("https://", null)]
    public void A_server_is_named_in_whatever_way_comes_to_mind(string text, string? expected)
    {
        if (expected is null) Assert.Throws<UriFormatException>(() => ServerAddress.Parse(text));
        else Assert.That(ServerAddress.Parse(text).AbsoluteUri, Is.EqualTo(expected));
    }

    [Test]
    public void Nobody_waits_for_a_master_who_has_fallen_silent()
    {
        using var site = new Site(Way.Sockets);
        Guest[] all = site.Gather("Ada", "Ben");
        NetworkObject hurt = Create(), lost = Create();
        hurt.Registers[5] = 100;
        site.Until(() => all[1].Find(lost) is not null && all[1].Find(hurt)?.Registers[5] == 100);

        site.Lines[0].IsCut = true;
        site.Until(() => all[1].Find(hurt)!.IsMine);
        Assert.That(all[0].Client.Silence, Is.GreaterThan(1));

        // As far as she knows, all of this is still hers to decide.
        for (int i = 0; i < 30; i++) hurt.Call("Hit", "", i);
        hurt.Registers[5] = 0;
        lost.Destroy();
        NetworkObject dreamt = Create();
        all[1].Find(hurt)!.Registers[6] = 1;
        site.Step(0.1);

        site.Lines[0].IsCut = false;
        site.Until(() => all[0].Find(lost) is not null && all[0].Find(hurt)?.Registers is [.., 100, 1]);
        site.Until(() => all[0].Find(dreamt) is null);
        Assert.That((all[0].Client.IsInRoom, all[1].Heard.Exists(it => it.StartsWith("Hit"))), Is.EqualTo((true, false)));

        NetworkObject Create() => all[0].Client.Scene.Create("Rook", default, Quaternion.Identity, isOfRoom: true)!;
    }

    [Test]
    public void Who_hangs_leaves_the_others_after_a_while()
    {
        using var site = new Site(Way.Sockets);
        Guest[] all = site.Gather("Ada", "Ben");
        all[1].IsHanging = true;
        site.Until(() => all[0].Heard.Contains("Ben went"));
    }

    [Test]
    public void A_newcomer_hears_of_everything_however_much_it_is()
    {
        using var site = new Site(Way.BadNetwork);
        Guest ada = site.Gather("Ada")[0];
        string name = new('x', 100);
        for (int i = 0; i < 500; i++)
        {
            NetworkObject it = ada.Client.Scene.Create(name, default, Quaternion.Identity, isOfRoom: true, name)!;
            for (int part = 0; part < 6; part++) it.Animate(new(ada.Client.ServerTime, AnimatorPart.Parameter, part, int.MaxValue));
            if (i % 35 == 0) site.Step(1); // the server sends away whoever says more at once than any game
        }
        Guest ben = site.Welcome("Ben");
        ben.Client.JoinRandomRoom(new PropertyTable());
        site.Until(() => ben.Client.Scene.Objects.Count == 500);
    }
}
