namespace Skirmora.Online;

/// <summary>Where a server is found: accounts and rooms have a port each.</summary>
public static class ServerAddress
{
    public const int DefaultAccountsPort = 7070, DefaultRoomsPort = 7071;

    /// <summary>The header in which every answer says at which port the rooms are.</summary>
    public const string RoomsHeader = "Rooms-Port";

    /// <param name="text">A host, or the whole address of its accounts: "play.example.org",
    /// "https://play.example.org".</param>
    /// <exception cref="UriFormatException">It is neither.</exception>
    public static Uri Parse(string text) => new(text.Contains("://") ? text : $"http://{text}:{DefaultAccountsPort}");
}
