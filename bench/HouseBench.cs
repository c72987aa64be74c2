/*
 * Plays three matches with twelve clients against a backend and rooms held in this process, all
 * seeming to come from one address, and prints traffic and refusals. Play advances the rooms and
 * then the friends, frame by frame; each Friend acts as a player and answers the questions put
 * through Client.Ask. Their calls reach the backend through Answer, their connections reach the
 * rooms through Connect, which wraps the server's end in a counting Line. Refused calls and
 * unusual log lines gather in complaints. The backend's timestamps follow rooms.Time, so they move
 * with the simulated frames.
 */
using Skirmora.Content;
using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Bench;

/// <summary>
/// Twelve friends behind one address play the whole game all evening, match after match. No limit of the server may be for them.
/// </summary>
internal sealed class HouseBench : TimeProvider
{
    private const int Friends = 12, Matches = 3, MatchSeconds = 40;
    private const float Frame = 1 / 60f;
    private const string House = "192.0.2.1";

    private readonly Backend backend;
    private readonly Rooms rooms;
    private readonly List<string> complaints = [];
    private readonly List<Line> lines = [];

    private HouseBench()
    {
        backend = new(":memory:", this);
        // Coming and going is ordinary; any other line of the rooms counts as a complaint.
        rooms = new(backend.SpendToken, line => { if (!line.EndsWith("has come.") && !line.EndsWith("has gone.")) complaints.Add(line); });
    }

    /// <summary>
    /// rooms is still null while the backend is constructed, so its constructor must not ask for a
    /// timestamp. At rooms.Time 2.5 and a frequency of 10,000,000, this gives 25,000,000.
    /// </summary>
    public override long GetTimestamp() => (long)(rooms.Time * TimestampFrequency);

    public static void Run() => new HouseBench().Play();

    private void Play()
    {
        string folder = Directory.CreateTempSubdirectory("skirmora-").FullName;
        List<Client> friends = [];
        for (int i = 0; i < Friends; i++)
            friends.Add(new(typeof(Friend), Path.Combine(folder, $"{i}"), (Func<BackendCall, Task<BackendReply>>)Answer, (Func<Link>)Connect));
        Step(10);
        int most = 0;
        for (int match = 0; match < Matches; match++)
        {
            foreach (Client it in friends) it.Ask<bool>("play");
            Step(MatchSeconds);
            // Counted once a match, just before they leave, so whoever dropped out earlier isn't
            // in it.
            most = Math.Max(most, friends.Count(it => it.Ask<bool>("is playing")));
            foreach (Client it in friends) it.Ask<bool>("leave");
            Step(10);
        }
        Console.WriteLine($"{most} of {Friends} played together, {lines.Count} times somebody came");
        Console.WriteLine($"a second: {lines.Max(it => it.MostMessages)} messages of one, at most, and {lines.Max(it => it.MostBytes) / 1024.0:0.0} KB; "
            + $"{lines.Average(it => it.Messages / Math.Max(it.Seconds, 1)):0} and {lines.Average(it => it.Bytes / 1024.0 / Math.Max(it.Seconds, 1)):0.0} KB on average");
        Console.WriteLine($"refused: {complaints.Count}");
        foreach (IGrouping<string, string> it in complaints.GroupBy(it => it)) Console.WriteLine($"{it.Count()} × {it.Key}");
        foreach (Client it in friends) Console.Write(it.Ask<string>("errors"));
        Directory.Delete(folder, recursive: true);

        void Step(float seconds)
        {
            for (float time = 0; time < seconds; time += Frame)
            {
                // The rooms advance on this thread; Parallel.ForEach returns when the last friend
                // has stepped, so the next advance waits for them all.
                rooms.Advance(Frame);
                Parallel.ForEach(friends, it => it.Step(Frame));
            }
        }
    }

    /// <summary>
    /// The limit is asked first and under the same address the call then carries, so all twelve
    /// share one allowance. Friends step in parallel, hence the lock around complaints.
    /// </summary>
    private Task<BackendReply> Answer(BackendCall call)
    {
        BackendReply reply = backend.MayCall(House) ? backend.Answer(call with { Origin = House }) : Backend.RefuseMore(call.Operation);
        if (reply.Status != 200) lock (complaints) complaints.Add($"{call.Operation}: {reply.Status}");
        return Task.FromResult(reply);
    }

    /// <summary>
    /// The client keeps the plain end and the rooms get the counted one. The lock also admits one
    /// line at a time.
    /// </summary>
    private Link Connect()
    {
        (Link client, Link server) = MemoryLink.Pair();
        var line = new Line(server, () => rooms.Time);
        lock (lines)
        {
            lines.Add(line);
            rooms.Admit(line);
        }
        return client;
    }

    /// <summary>The server's end, as if it led to the house, and what is said on it.</summary>
    private sealed class Line(Link inner, Func<double> clock) : Link
    {
        private readonly double start = clock();
        /// <summary>
        /// Start of the current counting second, at first 0. Seconds runs only to this point and
        /// can be negative before the first packet; Play raises anything below 1 to 1 before it
        /// divides.
        /// </summary>
        private double second;
        private int messages, bytes;

        public override bool IsConnected => inner.IsConnected;

        public override bool IsClosed => inner.IsClosed;

        public override string Origin => House;

        public int Messages { get; private set; }

        public int Bytes { get; private set; }

        public int MostMessages { get; private set; }

        public int MostBytes { get; private set; }

        public double Seconds => second - start;

        public override void Send(ReadOnlySpan<byte> packet, bool reliable) => inner.Send(packet, reliable);

        public override void Poll()
        {
            // Packets pass through Count first, which hands them on to this line's own Received.
            inner.Received = Count;
            inner.Poll();
        }

        public override void Close() => inner.Close();

        private void Count(ReadOnlySpan<byte> packet, bool reliable)
        {
            // A new count starts with the first packet more than a second after the last start:
            // after 10.0, one at 10.9 still adds, one at 11.2 begins anew.
            if (clock() > second + 1) (second, messages, bytes) = (clock(), 0, 0);
            // The packet itself counts as one message, and each message inside a reliable one as
            // another: three inside make four.
            Say();
            if (reliable)
                for (var inbox = new Inbox(packet); inbox.Next();) Say();
            bytes += packet.Length;
            Bytes += packet.Length;
            (MostMessages, MostBytes) = (Math.Max(MostMessages, messages), Math.Max(MostBytes, bytes));
            Received?.Invoke(packet, reliable);

            void Say() => (messages, Messages) = (messages + 1, Messages + 1);
        }
    }

    /// <summary>Runs about, and strikes.</summary>
    private sealed class Friend : IClientScript
    {
        private readonly List<string> errors = [];
        private readonly Random random = new();
        private float time;

        public Friend(string folder, Func<BackendCall, Task<BackendReply>> backend, Func<Link> rooms)
        {
            Profile.Use(folder);
            GameContent.Open();
            Log.Written += (line, trace, type) =>
            {
                if (type is LogType.Error or LogType.Exception) errors.Add(line + trace + "\n");
            };
            OnlineService.Use(backend, rooms);
            DataHub.Initialize();
            Scenes.Load(GameModeSettings.I.lobbyScene.BuildIndex);
            _ = new PlayFabDirectedLogin(); // nobody is there to fill in a form
        }

        public void Step(float seconds)
        {
            // True about once in each half second, on the first step into it, so sticks and
            // buttons keep their random state for about 0.5 s.
            if (time % .5f < seconds)
            {
                foreach (string axis in (string[])[
                    RewiredInputController.leftXAxisActionName, RewiredInputController.leftYAxisActionName,
                    RewiredInputController.rightXAxisActionName, RewiredInputController.rightYAxisActionName])
                    Input.Player.Hold(axis, 2 * random.NextSingle() - 1);
                foreach (string it in (string[])[Controls.Attack, Controls.Skill, Controls.RaceSkill]) Input.Player.Hold(it, random.Next(2));
            }
            time += seconds;
            Loop.Frame(seconds);
        }

        public object? Ask(string what)
        {
            switch (what)
            {
                case "play":
                    GameEvent.Broadcast(new RequestCharacterScoreUpdate(DataHub.Account.ActiveCharacter, 250)); // beginners meet nobody
                    DataHub.Account.SelectActiveGameMode(DataHub.GameModes.Get(Modes.NightMarket));
                    DataHub.Account.PlayActiveGameMode();
                    return true;
                case "leave":
                    if (GameSession.IsInitialized) DataHub.Account.ActiveGameMode.RequestExit();
                    return true;
                // Needs at least seven in the room; without a room the comparison with null is
                // false.
                case "is playing": return GameSession.Instance is { IsSceneLoaded: true } && OnlineService.Realtime.CurrentRoom?.Players.Count > 6;
                case "errors": return string.Concat(errors.Distinct().Take(3));
                default: throw new ArgumentException(what);
            }
        }
    }
}
