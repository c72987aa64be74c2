using System.Net;
using System.Net.Sockets;
using System.Text;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Online;

/// <summary>Somebody sits on the line between a player and a server.</summary>
public class SealTests
{
    [Test]
    public void Who_listens_on_the_line_learns_nothing_and_can_repeat_or_change_nothing()
    {
        using var site = new Site(Way.Sockets);
        Guest[] all = site.Gather("Ada", "Ben");
        List<byte[]> overheard = [];
        site.Lines[0].Spy = it =>
        {
            byte[] changed = [.. it];
            changed[it.Length / 2] ^= 1;
            lock (overheard) overheard.Add(it);
            return [changed, it, it];
        };

        // Others hear where she is from datagrams that may get lost: the network library would take a second copy of them.
        NetworkObject rook = all[0].Client.Scene.Create("Rook", default, Quaternion.Identity)!;
        for (int i = 0; i < 20; i++)
        {
            rook.Move(new(i, 0, 0), 0);
            all[0].Client.LocalPlayer.SetProperties(new PropertyTable { ["whisper"] = $"the key is under stone {i}" });
            site.Step(0.05);
        }
        site.Until(() => all[1].Client.CurrentRoom!.Master!.Properties["whisper"] is "the key is under stone 19");
        site.Until(() => all[1].Find(rook)!.Pose.Position.X > 18.9f);
        lock (overheard)
        {
            Assert.That(overheard, Has.Count.GreaterThan(20));
            Assert.That(overheard.Select(Encoding.Latin1.GetString), Has.None.Contain("stone"));
        }
    }

    [Test]
    public void Datagrams_that_were_caught_open_nothing_elsewhere()
    {
        using var site = new Site(Way.Sockets);
        List<byte[]> caught = [];
        Guest ada = site.Gather("Ada")[0];
        site.Lines[0].Spy = it =>
        {
            lock (caught) caught.Add(it);
            return [it];
        };
        site.Step(1);

        using var thief = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        thief.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        lock (caught) foreach (byte[] it in caught) thief.SendTo(it, new IPEndPoint(IPAddress.Loopback, site.Port));
        site.Step(1);
        Assert.That(thief.Available, Is.Zero, "what is meant for her went to somebody else");
        Assert.That(ada.Client.Silence, Is.LessThan(1));
    }

    [Test]
    public void Who_overhears_a_player_and_is_quicker_does_not_get_his_answers()
    {
        using var site = new Site(Way.Sockets);
        Guest[] all = site.Gather("Ada", "Ben");
        using var thief = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        thief.Bind(new IPEndPoint(IPAddress.Parse("127.0.0.9"), 0));
        var server = new IPEndPoint(IPAddress.Loopback, site.Port);
        site.Lines[0].Spy = it =>
        {
            thief.SendTo(it, server);
            Thread.Sleep(1);
            return [it];
        };
        site.Step(Limits.Move + 1);
        Assert.That(thief.Available, Is.Zero);
        Assert.That(all[0].Client.Silence, Is.LessThan(1));
    }

    [Test]
    public void Who_moves_to_another_address_plays_on()
    {
        using var site = new Site(Way.Sockets);
        Guest[] all = site.Gather("Ada", "Ben");
        using var way = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        way.Bind(new IPEndPoint(IPAddress.Parse("127.0.0.9"), 0));
        var server = new IPEndPoint(IPAddress.Loopback, site.Port);
        site.Lines[0].Spy = it =>
        {
            way.SendTo(it, server);
            return [];
        };
        site.Until(() => way.Available > 0);
        Assert.That(all[1].Client.CurrentRoom!.Players, Has.Count.EqualTo(2));
    }

    [Test]
    public void Who_is_quicker_from_the_first_word_on_keeps_no_newcomer_out()
    {
        using var site = new Site(Way.Sockets);
        using var thief = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        thief.Bind(new IPEndPoint(IPAddress.Parse("127.0.0.9"), 0));
        var server = new IPEndPoint(IPAddress.Loopback, site.Doors[0]);
        site.Spy = it =>
        {
            thief.SendTo(it, server);
            Thread.Sleep(20); // the server has heard it by then
            return [it];
        };
        Guest ada = site.Welcome("Ada");
        Assert.That(thief.Available, Is.Positive, "nobody was quicker");
        ada.Client.CreateRoom(new PropertyTable());
        site.Until(() => ada.Client.IsInRoom);
    }

    [Test]
    public void An_overheard_datagram_keeps_nobody_out()
    {
        using var site = new Site(Way.Sockets, "--doors", "2");
        Guest ada = site.Invite("Ada");
        ada.Login();
        byte[] first = [];
        string token = ada.GetToken();
        using (var ear = new Relay(site.Port) { Spy = it => { first = it; return []; } })
        {
            var link = new UdpLink("127.0.0.1", ear.Port, token, door: site.Port);
            site.Until(() => first.Length > 0);
            link.Close();
        }
        using var thief = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp);
        foreach (int door in site.Doors)
        {
            byte[] it = [.. first];
            if (door == site.Port) it[0] ^= 1; // elsewhere, not even the true one is worth anything
            thief.SendTo(it, new IPEndPoint(IPAddress.Loopback, door));
        }
        site.Step(0.1);
        ada.Connect(token);
        site.Until(() => ada.Client.IsConnectedToMaster);
    }

    [Test]
    public void Without_a_seal_only_this_machine_is_heard()
    {
        using var server = new UdpListener(0, _ => { });
        foreach ((string from, bool isHeard) in new[] { ("127.0.0.1", true), ("127.0.0.2", false) })
        {
            using var line = new Relay(server.Port, from: from);
            var link = new UdpLink("127.0.0.1", line.Port, patience: 60);
            for (int i = 0; i < (isHeard ? 10_000 : 100) && !link.IsConnected; i++)
            {
                Thread.Sleep(5);
                server.Poll();
                link.Poll();
            }
            Assert.That((link.IsConnected, line.BytesToClients > 0), Is.EqualTo((isHeard, isHeard)), from);
            link.Close();
        }
    }

    [Test]
    public void A_player_knows_a_server_again_and_no_other()
    {
        string remembered = "";
        using (var site = new Site(Way.Sockets))
        {
            Assert.That(Ask(site, new("", it => remembered = it)), Is.Null);
            Assert.That(remembered, Is.Not.Empty);
            Assert.That(Ask(site, new(remembered)), Is.Null);
        }
        using (var another = new Site(Way.Sockets))
            Assert.That(Ask(another, new(remembered)), Is.EqualTo(BackendErrorCode.StrangeServer));

        static BackendErrorCode? Ask(Site site, KnownServer known)
        {
            using var http = new HttpBackend(site.Address, known);
            var client = new BackendClient(http.Send);
            (bool isAnswered, BackendErrorCode? error) = (false, null);
            client.Call<TimeResult>("GetTime", new BackendRequest(), _ => isAnswered = true, it => (isAnswered, error) = (true, it.Error));
            while (!isAnswered) { Thread.Sleep(5); client.Receive(); }
            return error;
        }
    }

    [Test]
    public async Task A_host_learns_no_login_that_works_elsewhere()
    {
        using var site = new Site(Way.Sockets);
        site.Invite("Ada").Login();
        using var plain = new HttpClient(new HttpClientHandler { ServerCertificateCustomValidationCallback = (_, _, _, _) => true });
        HttpResponseMessage reply = await plain.PostAsync(
            new Uri(site.Address, "LoginWithCustomID"), new StringContent("""{"CustomId": "secret id of Ada", "CreateAccount": false}"""));
        Assert.That(reply.StatusCode, Is.EqualTo(HttpStatusCode.NotFound));
    }
}
