/*
 * Keeps this client's picture of its room in step with the server. Read fills it from what the
 * server sends on joining. After that, Hear gives each message to a handler that changes the state
 * first and then raises an IInRoomCallbacks event, so listeners find the room as it now is.
 * Messages that aren't about the room or its players go on to the scene.
 */
namespace Skirmora.Online;

/// <summary>The room that this client is in.</summary>
public sealed class Room
{
    private readonly RealtimeClient client;
    private readonly PropertyTable properties = [];

    internal Room(RealtimeClient client) => this.client = client;

    public string Name { get; private set; } = "";

    public int MaxPlayers { get; private set; }

    public int MasterActorNumber { get; private set; }

    /// <summary>
    /// Null while no player has this number: the server sends 0 when nobody leads, and a master who
    /// has left keeps his number here until Message.Master names the next.
    /// </summary>
    public Player? Master => Players.GetValueOrDefault(MasterActorNumber);

    /// <summary>By actor number.</summary>
    public SortedList<int, Player> Players { get; } = [];

    public IReadOnlyDictionary<string, object?> Properties => properties;

    /// <summary>Only the master may; it holds here at once.</summary>
    /// <returns>False when it was refused, and nothing has changed.</returns>
    public bool SetProperties(IReadOnlyDictionary<string, object?> changes)
    {
        if (client.CurrentRoom != this || !client.LocalPlayer.IsMaster) return false;
        client.Tell(Message.RoomProperties, it => PropertyTable.Write(it, changes));
        // The server passes the change to everyone but its sender, so it has to be merged here.
        // OnRoomPropertiesUpdate isn't raised for it.
        properties.Merge(changes);
        return true;
    }

    /// <summary>Something has happened in here.</summary>
    internal void Hear(Message message, ref WireReader from)
    {
        switch (message)
        {
            case Message.PlayerProperties: HearPlayerProperties(ref from); break;
            case Message.RoomProperties: HearProperties(ref from); break;
            case Message.Master: HearMaster(ref from); break;
            case Message.PlayerEntered: HearEntered(ref from); break;
            case Message.PlayerLeft: HearLeft(ref from); break;
            default: client.Scene.Hear(message, ref from); break;
        }
    }

    /// <summary>
    /// Takes the fields in the order in which HostedRoom.Join writes them, so the two must change
    /// together.
    /// </summary>
    internal void Read(ref WireReader from)
    {
        Name = from.Text();
        MaxPlayers = from.Count(int.MaxValue);
        client.LocalPlayer.ActorNumber = from.Count(int.MaxValue);
        MasterActorNumber = from.Count(int.MaxValue);
        properties.Merge(PropertyTable.Read(ref from));
        for (int left = from.Count(Limits.PlayersPerRoom); left > 0 && !from.IsBroken; left--)
        {
            var player = new Player(client);
            player.Read(ref from);
            // The list includes whoever is joining: coming third after 1 and 2, he reads 1, 2 and
            // 3, and entry 3 gives way to LocalPlayer. Of that entry only the UserID is kept.
            if (player.ActorNumber == client.LocalPlayer.ActorNumber)
            {
                client.LocalPlayer.UserID = player.UserID;
                player = client.LocalPlayer;
            }
            Players[player.ActorNumber] = player;
        }
    }

    private void HearPlayerProperties(ref WireReader from)
    {
        int actor = from.Count(int.MaxValue);
        PropertyTable changes = PropertyTable.Read(ref from);
        if (!from.IsComplete || !Players.TryGetValue(actor, out Player? player)) return;
        player.Merge(changes);
        client.Raise<IInRoomCallbacks>(it => it.OnPlayerPropertiesUpdate(player, changes));
    }

    private void HearProperties(ref WireReader from)
    {
        PropertyTable changes = PropertyTable.Read(ref from);
        if (!from.IsComplete) return;
        properties.Merge(changes);
        client.Raise<IInRoomCallbacks>(it => it.OnRoomPropertiesUpdate(changes));
    }

    private void HearMaster(ref WireReader from)
    {
        if (!Players.TryGetValue(from.Count(int.MaxValue), out Player? next)) return;
        // The scene settles the room's objects while Master still names the former one, so this
        // stays ahead of the assignment.
        client.Scene.HandOver();
        MasterActorNumber = next.ActorNumber;
        client.Raise<IInRoomCallbacks>(it => it.OnMasterClientSwitched(next));
    }

    private void HearEntered(ref WireReader from)
    {
        var player = new Player(client);
        player.Read(ref from);
        if (!from.IsComplete) return;
        Players[player.ActorNumber] = player;
        client.Raise<IInRoomCallbacks>(it => it.OnPlayerEnteredRoom(player));
    }

    private void HearLeft(ref WireReader from)
    {
        if (!Players.Remove(from.Count(int.MaxValue), out Player? player)) return;
        // OnObjectDestroyed is raised for each of his objects before OnPlayerLeftRoom.
        client.Scene.Forget(player);
        client.Raise<IInRoomCallbacks>(it => it.OnPlayerLeftRoom(player));
    }
}
