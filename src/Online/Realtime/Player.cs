namespace Skirmora.Online;

public sealed class Player
{
    /// <summary>
    /// Properties that the server knows, too: it writes the first itself, in milliseconds, and a master with the second leads
    /// no longer.
    /// </summary>
    public const string Latency = "Latency", Paused = "Paused";

    private readonly RealtimeClient client;
    private readonly PropertyTable properties = [];

    internal Player(RealtimeClient client) => this.client = client;

    /// <summary>Counts from 1 in each room; 0 outside.</summary>
    public int ActorNumber { get; internal set; }

    public string UserID { get; internal set; } = "";

    public string Nickname { get; set; } = "";

    public bool IsLocal => this == client.LocalPlayer;

    public bool IsMaster => client.CurrentRoom?.MasterActorNumber == ActorNumber;

    public IReadOnlyDictionary<string, object?> Properties => properties;

    /// <summary>What this player's objects are showing now.</summary>
    internal Playback Playback { get; } = new();

    /// <summary>Holds here at once. Set before a room is joined, properties travel with the join.</summary>
    /// <returns>False when the rules forbid it, and nothing has changed.</returns>
    public bool SetProperties(IReadOnlyDictionary<string, object?> changes)
    {
        if (!IsLocal && !client.LocalPlayer.IsMaster) return false;
        if (client.IsInRoom)
            client.Tell(Message.PlayerProperties, it =>
            {
                it.Count(ActorNumber);
                PropertyTable.Write(it, changes);
            });
        Merge(changes);
        return true;
    }

    internal void Merge(IReadOnlyDictionary<string, object?> changes) => properties.Merge(changes);

    internal void Read(ref WireReader from)
    {
        ActorNumber = from.Count(int.MaxValue);
        UserID = from.Text();
        Nickname = from.Text();
        Merge(PropertyTable.Read(ref from));
    }

    public override string ToString() => $"Player {ActorNumber}";
}
