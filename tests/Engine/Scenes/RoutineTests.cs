/*
 * Checks how routines, iterators started on a component, advance with the loop and end with their
 * component. Each test starts them on a fresh Actor in the scene and reads the steps they took
 * from heard, or asks the Routine whether it is done. Leave sets the time scale back, since it is
 * static and would reach the tests that follow.
 */
using System.Collections;

namespace Skirmora.Tests.Engine;

public class RoutineTests
{
    private sealed class Actor : Component;

    private readonly List<string> heard = [];
    private Actor actor = null!;

    [SetUp]
    public void Enter()
    {
        heard.Clear();
        actor = new Actor();
        new GameObject(actor).Enter();
    }

    [TearDown]
    public void Leave()
    {
        Time.Scale = 1;
        actor.gameObject.Destroy();
        Loop.Frame(0);
    }

    private IEnumerator Nothing()
    {
        yield break;
    }

    /// <summary>
    /// The wait is what the routine yields first: null for the next frame, or Seconds for game
    /// time.
    /// </summary>
    private IEnumerator Steps(object? wait)
    {
        heard.Add("first");
        yield return wait;
        heard.Add("second");
        // Nothing ends without yielding, so the third step follows in the same frame as the
        // second.
        yield return Nothing();
        heard.Add("third");
    }

    [Test]
    public void The_first_step_runs_at_once_and_a_finished_nested_routine_costs_no_frame()
    {
        actor.StartRoutine(Steps(null));
        Assert.That(heard, Is.EqualTo(["first"]));
        Loop.Frame(0.01f);
        Assert.That(heard, Is.EqualTo(["first", "second", "third"]));
    }

    [Test]
    public void Routines_run_on_while_game_time_stands_still_but_its_seconds_don_t()
    {
        Time.Scale = 0;
        Routine frame = actor.StartRoutine(Steps(null)), seconds = actor.StartRoutine(Steps(new Seconds(0.1f)));
        Loop.Step(1);
        Assert.That((frame.IsDone, seconds.IsDone), Is.EqualTo((true, false)));

        Time.Scale = 1;
        Loop.Step(0.2f);
        Assert.That(seconds.IsDone);
    }

    [Test]
    public void A_routine_that_switches_itself_off_finishes_its_step_and_cleans_up_once()
    {
        actor.StartRoutine(Farewell());
        Loop.Step(0.1f);
        Assert.That(heard, Is.EqualTo(["switched off", "cleaned up"]));

        IEnumerator Farewell()
        {
            try
            {
                yield return null;
                // Switching off doesn't cut the running step short; the routine gets as far as its
                // next yield, and then the finally block runs.
                actor.Enabled = false;
                heard.Add("switched off");
                yield return null;
                heard.Add("still there");
            }
            finally { heard.Add("cleaned up"); }
        }
    }

    [Test]
    public void A_routine_ends_with_its_component_and_cleans_up()
    {
        actor.StartRoutine(Guarded());
        // Being switched on again doesn't revive it. The finally block runs because the first step
        // had already entered the try when the routine started.
        actor.Enabled = false;
        actor.Enabled = true;
        Loop.Step(0.1f);
        Assert.That(heard, Is.EqualTo(["cleaned up"]));

        IEnumerator Guarded()
        {
            try
            {
                while (true) yield return null;
            }
            finally { heard.Add("cleaned up"); }
        }
    }
}
