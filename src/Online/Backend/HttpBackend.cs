using System.IO.Compression;
using System.Net.Http.Headers;
using System.Text;

namespace Skirmora.Online;

/// <summary>Carries a client's calls to a backend on the network.</summary>
public sealed class HttpBackend(Uri address) : IDisposable
{
    private readonly HttpClient client = new()
    {
        BaseAddress = address,
        Timeout = TimeSpan.FromSeconds(10),
    };

    /// <summary>On the same host. Known for sure once something was answered.</summary>
    public int RoomsPort { get; private set; } = ServerAddress.DefaultRoomsPort;

    public async Task<BackendReply> Send(BackendCall call)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, call.Operation);
        request.Content =
            call.IsPacked ? Pack(call.Body) : new StringContent(call.Body, Encoding.UTF8, "application/json");
        if (call.Ticket != "") request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", call.Ticket);
        foreach ((string name, string value) in call.Headers ?? new Dictionary<string, string>())
            request.Headers.TryAddWithoutValidation(name, value);

        using HttpResponseMessage reply = await client.SendAsync(request).ConfigureAwait(false);
        if (reply.Content.Headers.ContentType?.MediaType != "application/json")
            throw new IOException("Something else answers in the server's place, such as the page of a café's network.");
        if (reply.Headers.TryGetValues(ServerAddress.RoomsHeader, out IEnumerable<string>? said)
            && ushort.TryParse(said.First(), out ushort port)) RoomsPort = port;
        string body = await reply.Content.ReadAsStringAsync().ConfigureAwait(false);
        return new BackendReply((int)reply.StatusCode, body);
    }

    private static ByteArrayContent Pack(string text)
    {
        using var packed = new MemoryStream();
        using (var packing = new GZipStream(packed, CompressionLevel.Fastest))
            packing.Write(Encoding.UTF8.GetBytes(text));
        return new ByteArrayContent(packed.ToArray()) { Headers = { ContentEncoding = { "gzip" } } };
    }

    public void Dispose() => client.Dispose();
}
