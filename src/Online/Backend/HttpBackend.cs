using System.IO.Compression;
using System.Net.Http.Headers;
using System.Text;

namespace Skirmora.Online;

/// <summary>Carries a client's calls to a backend on the network.</summary>
public sealed class HttpBackend : IDisposable
{
    private readonly Uri address;
    private readonly KnownServer server;
    private readonly HttpClient client;

    public HttpBackend(Uri address, KnownServer? server = null)
    {
        (this.address, this.server) = (address, server ?? new());
        var handler = new SocketsHttpHandler();
        handler.SslOptions.RemoteCertificateValidationCallback = (_, certificate, _, errors) => this.server.Recognise(certificate, errors);
        client = new(handler) { BaseAddress = address, Timeout = TimeSpan.FromSeconds(10) };
    }

    /// <summary>What is said to the rooms has to be sealed, too.</summary>
    public bool IsSealed => address.Scheme == Uri.UriSchemeHttps;

    /// <summary>On the same host. Known for sure once something was answered.</summary>
    public int RoomsPort { get; private set; } = ServerAddress.DefaultRoomsPort;

    public async Task<BackendReply> Send(BackendCall call)
    {
        try { return await Ask(call).ConfigureAwait(false); }
        catch (HttpRequestException) when (server.IsImpostor)
        {
            return Backend.Refuse(call.Operation, 495, BackendErrorCode.StrangeServer, "This server has another key than before.");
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
        return new BackendReply((int)reply.StatusCode, await reply.Content.ReadAsStringAsync().ConfigureAwait(false));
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
