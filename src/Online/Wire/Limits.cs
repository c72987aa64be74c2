namespace Skirmora.Online;

/// <summary>
/// What one client may ask of a server, and how long anybody waits. Honest players stay far below. Whoever uses up all of
/// it at once makes a door keep about 580 MB, by calculation: 115 for the program, 135 in the network library, 80 of objects,
/// 180 of wishes, 32 that wait, 20 of dialects, and the players themselves.
/// </summary>
public static class Limits
{
    // One message.
    public const int Text = 8192;
    public const int Entries = 64;
    public const int Message = 16 * 1024;
    public const int Arguments = 16;

    /// <summary>No further message joins a packet that has grown to this size: links carry no endless ones.</summary>
    public const int Packet = 32 * 1024;

    /// <summary>A datagram of this size passes every common network whole.</summary>
    public const int Datagram = 960;

    // The words that a game brings along. Ours has 200 names in 3 KB; the server keeps those of every version that is about.
    public const int Hello = 16 * 1024;
    public const int Names = 1024;
    public const int Calls = 256;

    /// <summary>Games that differ too much to meet. Friends use one or two, and each costs up to 200 KB.</summary>
    public const int Communities = 100;

    /// <summary>Of these, what those may bring who play behind one address.</summary>
    public const int CommunitiesPerNetwork = 5;

    // A room with all its players has to fit into the one message that welcomes a newcomer.
    public const int PlayersPerRoom = 24;
    public const int Name = 100;
    public const int Properties = 2048;

    // Rooms that somebody has asked for in vain, and still gets if they open before his own. Ours ask for five, by two properties.
    public const int Wishes = 5;
    public const int WishedProperties = 4;

    // A match of ours has 100 objects: characters, kiosks, bushes and bundles. Each player owns one of them.
    public const int ObjectsPerRoom = 500;
    public const int ObjectsPerPlayer = 100;

    /// <summary>What the objects of any room may weigh. A match of ours has 30 KB at its fullest.</summary>
    public const int ObjectBytesPerRoom = 64 * 1024;

    /// <summary>What rooms may have beyond that behind one door: for those from one network, and for all.</summary>
    public const int ObjectBytesPerNetwork = 2 * 1024 * 1024, ObjectBytesTogether = 16 * 1024 * 1024;

    /// <summary>Layers or parameters of one animator. Ours have up to 12.</summary>
    public const int AnimatorParts = 16;

    // Behind one door.
    public const int Rooms = 1000;

    /// <summary>
    /// Twice as many as keep a core half busy. The network library keeps up to 64 datagrams of each, 90 KB, that overtook one
    /// which never comes.
    /// </summary>
    public const int Connections = 1500;

    /// <summary>
    /// At all doors together. A school or a festival plays behind one address; a single guest must not fill the server.
    /// </summary>
    public const int ConnectionsPerNetwork = 100;

    /// <summary>Seconds that a connection may take to say who it is.</summary>
    public const double Introduction = 10;

    /// <summary>
    /// Seconds without a word after which either end counts as gone. Whoever loses the network for less goes on playing.
    /// </summary>
    public const float Silence = 8;

    /// <summary>
    /// Seconds in which a player has confirmed nothing that was sent to his address, before another one is tried, too. The
    /// network library in a game that loads answers once a second.
    /// </summary>
    public const float Move = 2;

    /// <summary>Bad messages after which a connection ends.</summary>
    public const int Mistakes = 20;

    /// <summary>Datagrams that are on their way to a client before it gets more. A newcomer hears of a full room in portions.</summary>
    public const int Backlog = 200;

    /// <summary>Bytes that may wait for a client that doesn't keep up: the fullest room, and some time in it.</summary>
    public const int Waiting = 1024 * 1024;

    /// <summary>The same for all behind one door together, and for packets of which they have sent the beginning.</summary>
    public const int HeldTogether = 32 * 1024 * 1024;

    /// <summary>A player says 50 messages a second, and up to 250 while he leads a match that begins.</summary>
    public const double MessagesPerSecond = 300, BytesPerSecond = 64 * 1024;

    /// <summary>What may come to a door from one network: a festival of a hundred players.</summary>
    public const double MessagesPerNetwork = 6000;

    /// <summary>
    /// What they say in a second, once for each who hears it, and what they are answered: enough for a hundred who each lead a full
    /// match for players elsewhere.
    /// </summary>
    public const double BytesPassedOnPerNetwork = 8 * 1024 * 1024;

    /// <summary>Seconds' worth that may come at once, as it does when a connection comes back.</summary>
    public const double Burst = 4;

    /// <summary>Seconds in which a token has to be used: a game asks for one when it connects.</summary>
    public const double TokenLife = 60;

    /// <summary>A player who changes his mind a few times still enters with the last one.</summary>
    public const int TokensPerAccount = 5;

    // What an account may store, in letters. A save of ours has 20,000.
    public const int Key = 100;
    public const int Keys = 100;
    public const int StoredValue = 20_000;
    public const int StoredTotal = 100_000;

    /// <summary>One for each machine on which a player may be logged in at a time.</summary>
    public const int SessionsPerAccount = 5;

    /// <summary>What a request may hold, also when it comes packed: all that an account may store, and what is around it.</summary>
    public const int Request = 128 * 1024;

    // What may come from one network. A game calls five times when it starts and once for each match; the first of these
    // numbers let a hundred of them start together, the second are what one attacker gets in the long run.
    public const double CallsAtOnce = 500, CallsPerSecond = 20;

    /// <summary>Logins with an id that nobody has: new players, and guesses.</summary>
    public const double StrangersAtOnce = 100, StrangersPerSecond = 0.02;

    public const double StoredAtOnce = 5_000_000, StoredPerSecond = 1000;

    /// <summary>What a server writes down about its rooms: a lively evening, and no more than 50 MB a day.</summary>
    public const double LinesAtOnce = 500, LinesPerSecond = 5;

    /// <summary>Networks that are remembered for having called.</summary>
    public const int Networks = 10_000;
}
