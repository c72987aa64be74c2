using Skirmora.Tests.Support;

namespace Skirmora.Tests.Engine;

public class ClientTests
{
    public sealed class Counter : IClientScript
    {
        private readonly int step;
        private int count;

        public Counter(int step)
        {
            this.step = step;
            new GameObject(new Ticker { script = this }).Enter();
        }

        public void Step(float seconds) => Loop.Step(seconds);

        public object? Ask(string what) => what == "count" ? count : (object)Time.Frame;

        private sealed class Ticker : Component
        {
            public required Counter script;

            protected override void OnFrame() => script.count += script.step;
        }
    }

    [Test]
    public void Two_games_run_in_one_process_and_share_nothing()
    {
        using Client one = new(typeof(Counter), 1), ten = new(typeof(Counter), 10);
        one.Step(0.5f);
        ten.Step(0.1f);
        one.Step(0.5f);

        Assert.That(one.Ask<int>("count"), Is.EqualTo(60));
        Assert.That(ten.Ask<int>("count"), Is.EqualTo(60));
        Assert.That((one.Ask<long>("frame"), ten.Ask<long>("frame")), Is.EqualTo((60, 6)));
    }
}
