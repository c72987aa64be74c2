using System.IO.Compression;
using System.Net;
using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Text;

namespace Skirmora.Online;

/// <summary>Carries a client's calls to a backend on the network.</summary>
public sealed class HttpBackend : IDisposable
{
    /// <summary>A name's next address is tried when the one before has had so much time.</summary>
    private static readonly TimeSpan headStart = TimeSpan.FromMilliseconds(250);

    private readonly Uri address;
    private readonly KnownServer server;
    private readonly HttpClient client;

    public HttpBackend(Uri address, KnownServer? server = null)
    {
        (this.address, this.server) = (address, server ?? new());
        RoomsHost = address.IdnHost;
        // An older connection may lead into a network that this machine has left.
        var handler = new SocketsHttpHandler { ConnectCallback = Connect, PooledConnectionIdleTimeout = TimeSpan.FromSeconds(5) };
        handler.SslOptions.RemoteCertificateValidationCallback = (_, certificate, _, errors) => this.server.Recognise(certificate, errors);
        client = new(handler) { BaseAddress = address, Timeout = TimeSpan.FromSeconds(10) };
        client.DefaultRequestHeaders.Add(ServerAddress.GreetingHeader, UdpListener.Greeting);
    }

    /// <summary>What is said to the rooms has to be sealed, too.</summary>
    public bool IsSealed => address.Scheme == Uri.UriSchemeHttps;

    /// <summary>Of all the server's addresses, the one that has answered.</summary>
    public string RoomsHost { get; private set; }

    /// <summary>The rest of them. That one may still let no datagram through.</summary>
    public IPAddress[] OtherHosts { get; private set; } = [];

    /// <summary>Known for sure once something was answered.</summary>
    public int RoomsPort { get; private set; } = ServerAddress.DefaultRoomsPort;

    public async Task<BackendReply> Send(BackendCall call)
    {
        try { return await Ask(call).ConfigureAwait(false); }
        catch (HttpRequestException) when (server.IsImpostor)
        {
            return Backend.Refuse(call.Operation, 495, BackendErrorCode.StrangeServer, "This server can't prove that it is the one from before.");
        }
    }

    public void Dispose() => client.Dispose();

    private async Task<BackendReply> Ask(BackendCall call)
    {
        string body = call.Operation.StartsWith("LoginWith") ? await Disguise(call.Body).ConfigureAwait(false) : call.Body;
        using var request = new HttpRequestMessage(HttpMethod.Post, call.Operation);
        request.Content = call.IsPacked ? Pack(body) : new StringContent(body, Encoding.UTF8, "application/json");
        if (call.Ticket != "") request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", call.Ticket);
        foreach ((string name, string value) in call.Headers ?? new Dictionary<string, string>())
            request.Headers.TryAddWithoutValidation(name, value);

        using HttpResponseMessage reply = await client.SendAsync(request).ConfigureAwait(false);
        if (reply.Content.Headers.ContentType?.MediaType != "application/json")
            throw new IOException("Something else answers in the server's place, such as the page of a café's network.");
        if (reply.Headers.TryGetValues(ServerAddress.RoomsHeader, out IEnumerable<string>? said)
            && ushort.TryParse(said.First(), out ushort port)) RoomsPort = port;
        reply.Headers.TryGetValues(ServerAddress.GreetingHeader, out IEnumerable<string>? greeting);
        if (!ServerAddress.IsOurGreeting(greeting?.First())) // a server may be updated while its players are logged in
            return Backend.Refuse(call.Operation, 426, BackendErrorCode.OtherVersion, "This server plays another version.");
        return new BackendReply((int)reply.StatusCode, await reply.Content.ReadAsStringAsync().ConfigureAwait(false));
    }

    /// <summary>Some of a name's addresses may lead nowhere from here, as those of version 6 often do.</summary>
    private async ValueTask<Stream> Connect(SocketsHttpConnectionContext to, CancellationToken cancel)
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        IPAddress[] places = await Dns.GetHostAddressesAsync(to.DnsEndPoint.Host, cancel).ConfigureAwait(false);
        Task<Socket>[] tries = [.. places.Select((it, i) => Reach(new(it, to.DnsEndPoint.Port), i * headStart, end.Token))];
        await foreach (Task<Socket> it in Task.WhenEach(tries).ConfigureAwait(false))
        {
            if (!it.IsCompletedSuccessfully) continue;
            await end.CancelAsync().ConfigureAwait(false);
            Socket socket = await it.ConfigureAwait(false);
            bool isServer = to.DnsEndPoint.Host == address.IdnHost; // and no proxy
            IPAddress host = ((IPEndPoint)socket.RemoteEndPoint!).Address;
            if (IPAddress.IsLoopback(host)) places = [.. places.Union(OwnPlaces())]; // its rooms may be at one of these alone
            if (isServer) (RoomsHost, OtherHosts) = ($"{host}", [.. places.Where(it => !it.Equals(host))]);
            return new NetworkStream(socket, ownsSocket: true);
        }
        throw new HttpRequestException("None of the server's addresses answers.");
    }

    private static IEnumerable<IPAddress> OwnPlaces() => NetworkInterface.GetAllNetworkInterfaces()
        .SelectMany(static it => it.GetIPProperties().UnicastAddresses).Select(static it => it.Address);

    private static async Task<Socket> Reach(IPEndPoint place, TimeSpan pause, CancellationToken cancel)
    {
        await Task.Delay(pause, cancel).ConfigureAwait(false);
        var socket = new Socket(place.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try { await socket.ConnectAsync(place, cancel).ConfigureAwait(false); }
        catch
        {
            socket.Dispose();
            throw;
        }
        return socket;
    }

    private async Task<string> Disguise(string body)
    {
        if (IsSealed && !server.HasMet) (await client.GetAsync("").ConfigureAwait(false)).Dispose();
        LoginRequest login = BackendJson.Read<LoginRequest>(body)!;
        login.CustomId = For(login.CustomId);
        login.DeviceId = For(login.DeviceId);
        login.AndroidDeviceId = For(login.AndroidDeviceId);
        return BackendJson.Write(login);

        string? For(string? id) => string.IsNullOrEmpty(id) ? id : server.Disguise(id, address.Host);
    }

    private static ByteArrayContent Pack(string text)
    {
        using var packed = new MemoryStream();
        using (var packing = new GZipStream(packed, CompressionLevel.Fastest))
            packing.Write(Encoding.UTF8.GetBytes(text));
        return new ByteArrayContent(packed.ToArray()) { Headers = { ContentEncoding = { "gzip" } } };
    }
}
