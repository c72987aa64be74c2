using Skirmora.Online;
using Skirmora.Tests.Support;

namespace Skirmora.Tests.Stage;

/// <summary>A server in this process, and several whole games on it that take their turns.</summary>
public sealed class TestServer : IDisposable
{
    public const float Frame = 1 / 60f;

    private readonly Backend backend = new(":memory:");
    private readonly List<Client> clients = [];

    public TestServer() =>
        Rooms = new((application, player, token) => player.StartsWith(Squatter) || backend.SpendToken(application, player, token));

    /// <summary>Whose name begins like this needs no account.</summary>
    public static string Squatter => "Squatter";

    public Rooms Rooms { get; }

    /// <summary>Holds one for each player.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("skirmora-").FullName;

    public IReadOnlyList<Client> Clients => clients;

    /// <summary>The last line to the rooms that was opened.</summary>
    public Link? Line { get; private set; }

    /// <summary>Whose machine hangs.</summary>
    public Client? Hanging { get; set; }

    /// <summary>Which calls to the backend get lost.</summary>
    public Predicate<BackendCall> IsDown { get; set; } = static _ => false;

    /// <summary>What the backend says in place of its own answer.</summary>
    public Func<BackendCall, BackendReply?> Says { get; set; } = static _ => null;

    /// <param name="game">An <see cref="IClientScript"/> that takes a folder, the backend, the rooms, and what else is given.</param>
    public Client Start(Type game, string name, params object[] more)
    {
        var client =
            new Client(game, [Path.Combine(Folder, name), (Func<BackendCall, Task<BackendReply>>)Answer, (Func<Link>)Connect, .. more]);
        clients.Add(client);
        return client;
    }

    /// <summary>Part of all packets that get lost, and seconds that each takes one way, on lines opened from now on.</summary>
    public (double loss, double delay) Weather { get; set; }

    public Link Connect()
    {
        Link line = Rooms.Connect();
        return Line = Weather == default ? line : new BadLine(line, () => Rooms.Time, Weather.loss, Weather.delay, TestLuck.Random);
    }

    public void Step(float seconds)
    {
        for (float left = seconds; left > Frame / 2; left -= Frame)
        {
            Rooms.Advance(Frame);
            foreach (Client client in clients)
                if (client != Hanging) client.Step(Frame);
        }
    }

    /// <summary>Fails after ten seconds, with whatever the games answer to the question.</summary>
    public void Until(Func<bool> condition, string question, string what = "")
    {
        for (int i = 0; !condition(); i++)
        {
            if (i == 600) throw new TimeoutException(
                string.Join("\n\n", [$"Not so after ten seconds: {what}", .. clients.Select(it => it.Ask<string>(question))]));
            Step(Frame);
        }
    }

    public void Dispose()
    {
        foreach (Client client in clients) client.Dispose();
        backend.Dispose();
        Directory.Delete(Folder, recursive: true);
    }

    private Task<BackendReply> Answer(BackendCall call) =>
        IsDown(call) ? Task.FromException<BackendReply>(new IOException()) : Task.FromResult(Says(call) ?? backend.Answer(call));
}
