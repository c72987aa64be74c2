using System.Security.Cryptography;
using Skirmora.Server;

GameServer server;
try { server = await GameServer.Start(args); }
// A port or a file can't be had, or a setting or a certificate makes no sense.
catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidOperationException or FormatException
    or ArgumentException or CryptographicException or NotSupportedException)
{
    string about = error is CryptographicException ? "Its certificate or key can't be used: " : "";
    Console.Error.WriteLine($"The server can't start. {about}{error.Message}");
    return 1;
}
await using (server) await server.WaitForShutdown();
return 0;
