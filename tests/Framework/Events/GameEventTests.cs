/*
 * Fixes the rules of the static event bus: the order of handlers, groups, requests with answers,
 * and what becomes of changes made while a broadcast runs. Broadcast returns how many handlers
 * returned true, which the tests use along with heard, where the handlers made by Listen note
 * their names. Subscriptions live in static state, so Forget purges them before each test.
 * Removals and new orders wait until a running broadcast of the same event is over, while
 * newcomers join it at once.
 */
using Quillmark.DebugUtility;
using Quillmark.GameEventSystem;

namespace Skirmora.Tests.Framework;

public class GameEventTests : IGameEventSubscriber
{
    private readonly record struct Ping(int Number);
    private readonly record struct Pong;

    private readonly List<string> heard = [];

    [SetUp]
    public void Forget()
    {
        GameEvent.Purge();
        // The log test sets the mask to All, which would otherwise stay for the tests after it.
        GameEventSettings.I.logTypeMask = LogTypeMask.Error;
        heard.Clear();
    }

    /// <summary>
    /// A newcomer goes in where a binary search first meets an equal order, in front of the one
    /// found. With four zeros the list grows 1, then 2 1, then 3 2 1; the middle of three is 2, so
    /// 4 goes before it: 3 4 2 1. The last case has orders outside the range of int, which must not
    /// wrap round.
    /// </summary>
    [TestCase("0 0 0 0", "3 4 2 1")]
    [TestCase("0 0 0 0 0", "3 5 4 2 1")]
    [TestCase("10 -5 0 0 0 3", "2 5 4 3 6 1")]
    [TestCase("2147483647 0 -2147483648 -9000000000 9000000000", "4 3 2 1 5")]
    public void Handlers_run_by_order_and_equal_ones_where_the_search_put_them(string orders, string turns)
    {
        int name = 0;
        foreach (string order in orders.Split(' ')) Listen<Ping>($"{++name}", order: long.Parse(order));

        GameEvent.Broadcast(new Ping());

        Assert.That(string.Join(' ', heard), Is.EqualTo(turns));
    }

    [Test]
    public void A_group_is_a_channel_of_its_own()
    {
        Listen<Ping>("everyone");
        Listen<Ping>("five", group: 5);

        Assert.That(GameEvent.Broadcast(new Ping(), group: 6), Is.Zero);
        Assert.That(GameEvent.Broadcast(new Ping(), group: 5), Is.EqualTo(1));
        GameEvent.Broadcast(new Ping());
        Assert.That(heard, Is.EqualTo(["five", "everyone"]));
    }

    [Test]
    public void A_request_collects_the_answers_of_those_it_concerns()
    {
        GameEventSubscriptions half = new(), nobody = new(), twice = new();
        Assert.That(GameEvent.Broadcast<Ping, int>(out var responses, new(4)), Is.Zero);
        Assert.That(responses, Is.Null);

        GameEvent.Subscribe<Ping, int>(half, (it, out answer) => { answer = it.Number / 2; return true; }, order: 1);
        // Returning false withholds the answer: the 99 is neither counted nor kept.
        GameEvent.Subscribe<Ping, int>(nobody, (it, out answer) => { answer = 99; return false; }, order: 2);
        GameEvent.Subscribe<Ping, int>(twice, (it, out answer) => { answer = it.Number * 2; return true; }, order: 3);

        Assert.That(GameEvent.Broadcast(out responses, new Ping(4)), Is.EqualTo(2));
        Assert.That(responses, Is.EqualTo(new GameEventValidResponse<int>[] { new(half, 2), new(twice, 8) }));
    }

    [Test]
    public void Who_is_unsubscribed_during_the_broadcast_still_has_this_turn()
    {
        IGameEventSubscription last = null!;
        GameEvent.Subscribe<Ping>(this, _ => { last.Unsubscribe(); return false; });
        last = Listen<Ping>("last", order: 1);

        GameEvent.Broadcast(new Ping());
        GameEvent.Broadcast(new Ping());

        Assert.That(heard, Is.EqualTo(["last"]));
    }

    [Test]
    public void Changes_wait_for_the_outermost_broadcast_only_where_their_own_event_runs()
    {
        IGameEventSubscription ping = Listen<Ping>("ping", order: -1), other = Listen<int>("other");
        GameEvent.Subscribe<Ping>(this, _ => GameEvent.Broadcast(new Pong()) > 0);
        GameEvent.Subscribe<Pong>(this, _ =>
        {
            // Ping is still running further out, so its new order waits; the int event isn't, so
            // that removal holds at once and the next broadcast finds nobody. Moved now, ping
            // would land behind the running handler and could have a second turn.
            ping.Order = 1;
            other.Unsubscribe();
            Assert.That(GameEvent.Broadcast(0), Is.Zero);
            return true;
        });
        Listen<Ping>("end", order: 0);

        GameEvent.Broadcast(new Ping());
        Assert.That(heard, Is.EqualTo(["ping", "end"]));
        GameEvent.Broadcast(new Ping());
        Assert.That(heard, Is.EqualTo(["ping", "end", "end", "ping"]));
    }

    [TestCase(-1, "first running")] // it has missed its turn, and the running handler gets no second one
    [TestCase(0, "first running")]
    [TestCase(1, "first running new")]
    public void Who_joins_during_the_broadcast_runs_if_its_turn_is_still_to_come(int order, string turns)
    {
        Listen<Ping>("first", order: -2);
        GameEvent.Subscribe<Ping>(this, _ =>
        {
            heard.Add("running");
            // Equal orders go in before the one found, so with 0 the new handler lands in front of
            // the running one and misses this turn, as with -1.
            Listen<Ping>("new", order: order);
            return true;
        });

        GameEvent.Broadcast(new Ping());

        Assert.That(string.Join(' ', heard), Is.EqualTo(turns));
    }

    [Test]
    public void Two_unsubscribes_during_a_broadcast_remove_both_duplicates()
    {
        GameEventAction<Ping> action = _ => { heard.Add("twin"); return true; };
        GameEvent.Subscribe(this, action, order: 1);
        GameEvent.Subscribe(this, action, order: 2);
        // The single bar makes both calls run. While the broadcast lasts they return false, so
        // this handler isn't counted and the 2 below comes from the twins, who still have their
        // turn.
        GameEvent.Subscribe<Ping>(this, _ => GameEvent.Unsubscribe(this, action) | GameEvent.Unsubscribe(this, action));

        Assert.That(GameEvent.Broadcast(new Ping()), Is.EqualTo(2));
        Assert.That(GameEvent.Broadcast(new Ping()), Is.Zero);
        Assert.That(GameEvent.Unsubscribe(this, action), Is.False);
    }

    [Test]
    public void A_handler_that_throws_stops_this_broadcast_and_no_later_one()
    {
        IGameEventSubscription faulty = null!;
        faulty = GameEvent.Subscribe<Ping>(this, _ =>
        {
            // The removal is asked for before the throw and must still be carried out as the
            // broadcast breaks off. The event must also count as finished, or the next broadcast
            // would reach nobody.
            faulty.Unsubscribe();
            throw new InvalidOperationException();
        });
        Listen<Ping>("next", order: 1);

        Assert.Throws<InvalidOperationException>(() => GameEvent.Broadcast(new Ping()));
        Assert.That(heard, Is.Empty);
        Assert.That(GameEvent.Broadcast(new Ping()), Is.EqualTo(1));
    }

    [Test]
    public void An_event_cannot_answer_itself()
    {
        int inner = -1;
        // The inner call comes while Ping is running and returns 0 without calling anyone; inner
        // starts at -1 to tell that from a handler that never ran.
        GameEvent.Subscribe<Ping>(this, _ => { inner = GameEvent.Broadcast(new Ping()); return true; });
        Listen<Ping>("next", order: 1);

        Assert.That(GameEvent.Broadcast(new Ping()), Is.EqualTo(2));
        Assert.That(inner, Is.Zero);
    }

    [Test]
    public void Who_has_left_comes_back_with_a_later_change_of_order()
    {
        IGameEventSubscription gone = Listen<Ping>("gone");
        GameEvent.Subscribe<Ping>(this, _ => { gone.Unsubscribe(); gone.Order = 7; return true; }, order: -1);
        GameEvent.Broadcast(new Ping());
        heard.Clear();
        GameEvent.Broadcast(new Ping());
        Assert.That(heard, Is.Empty, "both were asked for in one broadcast");

        // Outside a broadcast a new order puts the removed subscription back. The second change
        // has to move it, not add it again, so it is heard once.
        gone.Order = 8;
        gone.Order = 9;
        GameEvent.Broadcast(new Ping());
        Assert.That(heard, Is.EqualTo((string[])["gone"]));
    }

    [Test]
    public void Who_was_forgotten_comes_back_once_with_a_change_of_group()
    {
        IGameEventSubscription forgotten = Listen<Ping>("forgotten");
        // The purge empties the bus but the handle lives on, and setting its group subscribes it
        // again; the second change takes it from 5 to 6.
        GameEvent.Purge();
        forgotten.Group = 5;
        forgotten.Group = 6;

        Assert.That(GameEvent.Broadcast(new Ping(), group: 5), Is.Zero);
        Assert.That(GameEvent.Broadcast(new Ping(), group: 6), Is.EqualTo(1));
    }

    [Test]
    public void The_gate_shows_who_takes_a_message()
    {
        List<string> lines = [];
        void Keep(string line, string trace, LogType type) => lines.Add(line);
        Listen<Ping>("somebody");
        // It gets the message but returns false, so the log has its 2 of 2 line and no line of
        // receipt.
        GameEvent.Subscribe<Ping>(this, _ => false, order: 1);
        GameEventSettings.I.logTypeMask = LogTypeMask.All;
        Log.Written += Keep;
        GameEvent.Broadcast(new Ping());
        GameEvent.Broadcast(new Pong());
        Log.Written -= Keep;

        string ping = typeof(Ping).FullName!, pong = typeof(Pong).FullName!;
        Assert.That(lines, Is.EqualTo(
        [
            $"Game Event System::Broadcast signal {ping}",
            $"Game Event System::Broadcasting message signal {ping}: 1 of 2",
            $"Game Event System::Message signal {ping} 1 of 2 received by {this}",
            $"Game Event System::Broadcasting message signal {ping}: 2 of 2",
            $"Game Event System::Broadcast signal {pong}",
            $"Game Event System::No subscriptions for {pong}!",
        ]));
    }

    [Test]
    public void A_broadcast_allocates_nothing()
    {
        for (int i = 0; i < 10; i++) GameEvent.Subscribe<Ping>(this, static it => it.Number > 0);
        // The first broadcast gets one-time allocations out of the way before the count begins.
        GameEvent.Broadcast(new Ping(1));

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) GameEvent.Broadcast(new Ping(1));

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private IGameEventSubscription Listen<TEvent>(string name, long? group = null, long order = 0) =>
        GameEvent.Subscribe<TEvent>(this, _ => { heard.Add(name); return true; }, group, order);
}
