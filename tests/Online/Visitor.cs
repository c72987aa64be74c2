using System.Diagnostics;

namespace Skirmora.Tests.Online;

/// <summary>
/// What this assembly does when it is started as a program: meets one other player, says hello, and goes.
/// </summary>
internal sealed class Visitor(RealtimeClient client, BackendClient backend, string name) :
    IConnectionCallbacks, IMatchmakingCallbacks, ISceneCallbacks
{
    private static readonly PropertyTable meeting = new() { ["m"] = "smoke" };

    private bool hasHeard;

    private static int Main(string[] args)
    {
        (string address, int port, string name) = (args[0], int.Parse(args[1]), args[2]);
        using var http = new HttpBackend(new Uri(address));
        var backend = new BackendClient(http.Send);
        var words = new Dialect([], new RemoteCall("Say", -1, ValueKind.Text));
        var client = new RealtimeClient(words, () => new UdpLink("127.0.0.1", port, patience: 60), Console.Error.WriteLine);
        var visitor = new Visitor(client, backend, name);
        client.AddCallbackTarget(visitor);

        visitor.Enter();

        var clock = Stopwatch.StartNew();
        for (double last = 0; clock.Elapsed.TotalSeconds < 60 && !visitor.IsDone; Thread.Sleep(10))
        {
            double now = clock.Elapsed.TotalSeconds;
            backend.Receive();
            client.Receive(now - last);
            if (now % 0.2 < last % 0.2) visitor.Greet();
            client.Send();
            last = now;
        }
        bool isDone = visitor.IsDone;
        client.Disconnect();
        client.Receive(0);
        return isDone ? 0 : 1;
    }

    private bool IsDone =>
        hasHeard && client.CurrentRoom is { } room
        && room.Players.Values.All(it => it.IsLocal || it.Properties.ContainsKey("heard"));

    /// <summary>A busy machine may need more than one try.</summary>
    private void Enter() => client.LogIn(backend, name, _ => Enter());

    /// <summary>Whoever came later may have missed it, so it is said again.</summary>
    private void Greet() => client.Scene.Call(client.Scene.Find(1)!, "Say", $"{name} says hello");

    void IConnectionCallbacks.OnDisconnected(DisconnectCause cause)
    {
        if (cause != DisconnectCause.ByClient) Enter();
    }

    void IConnectionCallbacks.OnConnectedToMaster() => client.JoinRandomRoom(meeting, 2);

    void IMatchmakingCallbacks.OnJoinRandomFailed(short code, string message)
    {
        if (name == "Ada") client.CreateRoom(meeting, 2);
        else client.JoinRandomRoom(meeting, 2);
    }

    void IMatchmakingCallbacks.OnCreatedRoom() => client.Scene.LoadScene(1);

    void ISceneCallbacks.OnSceneChanged(int buildIndex) => client.Scene.ReportReady();

    void ISceneCallbacks.OnRemoteCall(NetworkObject target, string call, object?[] arguments)
    {
        if (hasHeard || arguments[0] is not string text || text.StartsWith(name)) return;
        hasHeard = true;
        Console.WriteLine(text);
        client.LocalPlayer.SetProperties(new PropertyTable { ["heard"] = true });
    }
}
