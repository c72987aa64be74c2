using Quillmark.GameEventSystem;

namespace Skirmora.Tests.Framework;

public class ParticipantTests
{
    private readonly record struct Knock;
    private readonly record struct Visit(string name);

    private sealed class Door : AbstractGameEventBaseComponent
    {
        public int refreshes, knocks;

        public override void ForceRefresh() => refreshes++;

        protected override void SubscribeGameEvents() => SubscribeGameEvent<Knock>(_ => ++knocks > 0);
    }

    [Test]
    public void A_component_listens_while_enabled_and_refreshes_when_it_comes_back()
    {
        var door = new Door();
        new GameObject(door).Enter();
        Assert.That((GameEvent.Broadcast(new Knock()), door.refreshes), Is.EqualTo((1, 0)));

        Loop.Frame(0);
        Assert.That(door.refreshes, Is.EqualTo(1));

        door.Enabled = false;
        Assert.That(GameEvent.Broadcast(new Knock()), Is.Zero);

        door.Enabled = true;
        Assert.That((GameEvent.Broadcast(new Knock()), door.refreshes), Is.EqualTo((1, 2)));

        door.gameObject.Destroy();
        Loop.Frame(0);
        Assert.That((GameEvent.Broadcast(new Knock()), door.refreshes), Is.EqualTo((0, 2)));
    }

    [Test]
    public void A_value_follows_an_event_while_somebody_watches_it()
    {
        Binding<string?> visitor = Binding.On((Visit it) => it.name);
        List<string?> seen = [];
        var board = new Follower<string?>(visitor, seen.Add);
        new GameObject(board).Enter();
        GameEvent.Broadcast(new Visit("Pip"));
        board.Enabled = false;
        Assert.That((seen, GameEvent.Broadcast(new Visit("Bo"))), Is.EqualTo((new[] { null, "Pip" }, 0)));
    }
}
