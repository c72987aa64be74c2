namespace Skirmora.Online;

/// <summary>Where a server is found: accounts and rooms have a port each.</summary>
/// <param name="Accounts">With a path for its operations, so it ends in a slash.</param>
public sealed record ServerAddress(Uri Accounts, string Rooms, int RoomsPort)
{
    public const int DefaultAccountsPort = 7070, DefaultRoomsPort = 7071;

    /// <param name="text">A host, or the whole address of its accounts: "play.example.org",
    /// "https://play.example.org".</param>
    /// <exception cref="UriFormatException">It is neither.</exception>
    public static ServerAddress Parse(string text)
    {
        var accounts = new Uri(text.Contains("://") ? text : $"http://{text}:{DefaultAccountsPort}");
        return new(accounts, accounts.Host, DefaultRoomsPort);
    }
}
