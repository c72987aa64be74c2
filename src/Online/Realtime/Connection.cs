namespace Skirmora.Online;

public enum ClientState
{
    Disconnected, Connecting, Authenticating, ConnectedToMaster, InLobby, Joining, InRoom, Leaving, Disconnecting,
}

/// <summary>As what a client connects. Only clients with equal values meet.</summary>
public sealed class RealtimeSettings
{
    public string ApplicationID { get; set; } = "";

    public string ChatApplicationID { get; set; } = "";

    public string GameVersion { get; set; } = "";
}

/// <summary>Who connects, and what proves it.</summary>
/// <param name="Type">0 is a token from our backend, the only proof our servers accept.</param>
public sealed record AuthenticationValues(byte Type = 0)
{
    private readonly Dictionary<string, string> parameters = [];

    public void AddParameter(string name, string value) => parameters[name] = value;

    /// <summary>What the backend has issued to this player.</summary>
    public string Token => this["token"];

    internal string this[string name] => Type == 0 ? parameters.GetValueOrDefault(name, "") : "";

    /// <summary>Keeps the token out of every log.</summary>
    public override string ToString() => nameof(AuthenticationValues);
}
