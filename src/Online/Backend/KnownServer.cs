using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Skirmora.Online;

/// <summary>
/// How a player tells a server from one that only pretends to be it. A server shows a certificate that it has made for
/// itself; its key is remembered at the first meeting, and from then on nobody else will do. A certificate that the whole
/// internet trusts always will.
/// </summary>
/// <param name="known">What <paramref name="remember"/> was told last time; empty at the first meeting.</param>
/// <param name="remember">Called on any thread.</param>
public sealed class KnownServer(string known = "", Action<string>? remember = null)
{
    private const string Trusted = "trusted";

    private volatile string known = known;

    /// <summary>Somebody answered in the server's place.</summary>
    public bool IsImpostor { get; private set; }

    /// <summary>
    /// A login id opens an account, so each server gets one of its own: whoever runs it can't log in elsewhere with it.
    /// </summary>
    internal string Disguise(string id, string host) => Convert.ToHexString(HMACSHA256.HashData(
        Encoding.UTF8.GetBytes(id), Encoding.UTF8.GetBytes(known is "" or Trusted ? host : known)));

    /// <summary>Before the first meeting there is no telling which id it should get.</summary>
    internal bool HasMet => known != "";

    internal bool Recognise(X509Certificate? certificate, SslPolicyErrors errors)
    {
        if (certificate is null) return false;
        string shown = errors == SslPolicyErrors.None ? Trusted
            : Convert.ToHexString(SHA256.HashData(new X509Certificate2(certificate).PublicKey.ExportSubjectPublicKeyInfo()));
        if (known == "")
        {
            known = shown;
            remember?.Invoke(shown);
        }
        IsImpostor = shown != known && shown != Trusted;
        return !IsImpostor;
    }
}
