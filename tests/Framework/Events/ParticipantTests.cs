using Quillmark.GameEventSystem;

namespace Skirmora.Tests.Framework;

public class ParticipantTests
{
    private readonly record struct Knock;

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
}
