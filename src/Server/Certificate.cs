using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Skirmora.Online;

namespace Skirmora.Server;

/// <summary>What a server shows, so that players know it again: made at its first start, and kept with its accounts.</summary>
internal static class Certificate
{
    public static X509Certificate2 Of(Backend backend) =>
        X509CertificateLoader.LoadPkcs12(Convert.FromBase64String(backend.Keep("certificate", Make)), password: null);

    private static string Make()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=Skirmora", key, HashAlgorithmName.SHA256);
        // Players look at the key only, and would take a new one for somebody else's: it never ends.
        using X509Certificate2 made = request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), new(2200, 1, 1, 0, 0, 0, default));
        return Convert.ToBase64String(made.Export(X509ContentType.Pkcs12));
    }
}
