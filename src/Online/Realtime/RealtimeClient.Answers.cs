namespace Skirmora.Online;

// What the server says.
public sealed partial class RealtimeClient
{
    private void Receive(ReadOnlySpan<byte> packet, bool reliable)
    {
        heard = now;
        if (!reliable) { Handle(packet); return; }
        var inbox = new Inbox(packet);
        while (inbox.Next()) Handle(inbox.Current);
    }

    private void Handle(ReadOnlySpan<byte> packet)
    {
        if (packet.IsEmpty || State == ClientState.Disconnecting) return;
        var message = (Message)packet[0];
        var reader = new WireReader(packet[1..], Dialect);
        try
        {
            if (message is Message.Pong or Message.OthersApart or < Message.PlayerProperties) HandleAnswer(message, ref reader);
            else CurrentRoom?.Hear(message, ref reader);
            if (reader.IsBroken) throw new InvalidDataException($"The server sent a bad message ({message}).");
        }
        catch (Exception error) { report(error); }
    }

    private void HandleAnswer(Message message, ref WireReader from)
    {
        switch (message)
        {
            case Message.Pong:
                double asked = from.Double(), time = from.Double();
                int players = from.Count(int.MaxValue), rooms = from.Count(int.MaxValue);
                if (!from.IsComplete) break;
                (CountOfPlayers, CountOfRooms) = (players, rooms);
                clock.Hear(asked, time, now);
                scratch.Clear();
                scratch.Byte((int)Message.Pong);
                scratch.Double(time);
                link?.Send(scratch.Written, reliable: false);
                break;

            case Message.Welcome:
                clock.Start(from.Double(), now);
                AreOthersApart = from.Bool();
                State = ClientState.ConnectedToMaster;
                Raise<IConnectionCallbacks>(it => it.OnConnectedToMaster());
                break;

            case Message.OthersApart:
                AreOthersApart = true;
                Raise<IConnectionCallbacks>(it => it.OnOthersApart());
                break;

            case Message.Refused:
                Raise<IConnectionCallbacks>(it => it.OnCustomAuthenticationFailed("The token was not accepted."));
                End(DisconnectCause.AuthenticationFailed);
                break;

            case Message.Joined when State == ClientState.Joining:
                var room = new Room(this);
                room.Read(ref from);
                CurrentRoom = room;
                State = ClientState.InRoom;
                if (isCreating && LocalPlayer.IsMaster) Raise<IMatchmakingCallbacks>(it => it.OnCreatedRoom());
                Raise<IMatchmakingCallbacks>(it => it.OnJoinedRoom());
                break;

            case Message.JoinFailed when State == ClientState.Joining:
                State = ClientState.ConnectedToMaster;
                if (isCreating) Raise<IMatchmakingCallbacks>(it => it.OnCreateRoomFailed(1, "The server is full."));
                else Raise<IMatchmakingCallbacks>(it => it.OnJoinRandomFailed(2, "No room fits."));
                break;

            case Message.Leave when State == ClientState.Leaving:
                State = ClientState.ConnectedToMaster;
                Raise<IMatchmakingCallbacks>(it => it.OnLeftRoom());
                break;
        }
    }
}
