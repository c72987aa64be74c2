using System.Net;

namespace Skirmora.Online;

/// <summary>Where a server is found: accounts and rooms have a port each.</summary>
public static class ServerAddress
{
    public const int DefaultAccountsPort = 7070, DefaultRoomsPort = 7071;

    /// <summary>The header in which every answer says at which port the rooms are.</summary>
    public const string RoomsHeader = "Rooms-Port";

    /// <summary>The header in which game and server tell each other how they greet in the rooms.</summary>
    public const string GreetingHeader = "Rooms-Greeting";

    /// <param name="text">A host, with a port or without, or the whole address of its accounts: "play.example.org",
    /// "192.168.1.7:8080", "https://play.example.org".</param>
    /// <exception cref="UriFormatException">It is none of these, or would carry logins in plain over a network.</exception>
    public static Uri Parse(string text)
    {
        text = text.Trim();
        if (!text.Contains("://"))
        {
            text = text.TrimEnd('/');
            if (!text.StartsWith('[') && IPAddress.TryParse(text, out IPAddress? address) && text.Contains(':')) text = $"[{address}]";
            text = "https://" + text;
            if (new Uri(text).IsDefaultPort && !text.EndsWith(":443")) text += $":{DefaultAccountsPort}";
        }

        var server = new Uri(text);
        if (server.Scheme != Uri.UriSchemeHttps && server.Scheme != Uri.UriSchemeHttp)
            throw new UriFormatException("A server is reached over https.");
        if (!IsSafe(server)) throw new UriFormatException("Plain http reaches only this machine: leave \"http://\" out.");
        return server;
    }

    /// <summary>Whether the other side, which has sent this header or none, will be understood in the rooms.</summary>
    public static bool IsOurGreeting(string? said) => (said ?? "Skirmora 3") == UdpListener.Greeting; // the last who didn't say it

    /// <summary>A household gets 2 to the power of 72 addresses of version 6, so those count as one.</summary>
    public static string NetworkOf(IPAddress? address)
    {
        if (address is null) return "";
        if (address.IsIPv4MappedToIPv6) address = address.MapToIPv4();
        byte[] bytes = address.GetAddressBytes();
        bytes.AsSpan(Math.Min(bytes.Length, 7)).Clear();
        return $"{new IPAddress(bytes)}";
    }

    /// <summary>Where a proxy stands, too.</summary>
    public static bool IsThisMachine(IPAddress? address) =>
        address is not null && (address.IsIPv4MappedToIPv6 ? address.MapToIPv4() : address) is var it
        && (it.Equals(IPAddress.Loopback) || it.Equals(IPAddress.IPv6Loopback));

    /// <summary>Nobody else hears what is said there.</summary>
    public static bool IsSafe(Uri server) => server.Scheme == Uri.UriSchemeHttps || server.IsLoopback;
}
