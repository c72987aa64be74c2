namespace Skirmora.Online;

/// <summary>
/// What client and server say to each other, each message behind its length. Down to <see cref="Leave"/> they are about
/// coming and going. What happens to objects is passed on as it came in, so it looks the same both ways.
/// </summary>
internal enum Message : byte
{
    None,

    // To the server: who I am. Back: welcome (server time, whether others here play another version), or why not.
    Hello, Welcome, Refused,

    // To the server: a wish for a room. Back: the whole room, or why not.
    CreateRoom, JoinRandom, JoinOrCreate, Joined, JoinFailed,

    // To the server, and back when it is done.
    Leave,

    // To the server, and on to the others in the room.
    PlayerProperties, RoomProperties, Master, Scene,

    // To the server: my scene stands, tell me what is in it.
    Ready,

    // From the server.
    PlayerEntered, PlayerLeft,

    // About objects; from their owner to the server, and on to everybody who is ready.
    Create, Registers, Animate, Destroy, Call,

    // Unreliable, alone in their datagrams. A client asks for the time twice a second, and says at once that it has heard.
    Ping, Pong, Poses,

    // From the server: now there is somebody who plays another version. Older games take no notice.
    OthersApart,
}
