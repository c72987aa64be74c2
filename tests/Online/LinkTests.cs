using System.Diagnostics;

namespace Skirmora.Tests.Online;

public class LinkTests
{
    [TestCase("no.such.host.invalid")]
    [TestCase("127.0.0.1")] // where nobody listens
    public void A_server_that_is_not_there_counts_as_gone(string host)
    {
        var link = new UdpLink(host, port: 9, patience: 1);
        for (var clock = Stopwatch.StartNew(); !link.IsClosed && clock.Elapsed.TotalSeconds < 20; Thread.Sleep(10)) link.Poll();
        Assert.That(link.IsClosed);
        link.Close();
    }
}
