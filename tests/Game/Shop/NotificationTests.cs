/*
 * Checks how the notification window queues messages and shows them one by one. OpenWindow builds
 * the window with a small animator whose states run from Play through Exit to Idle, and Raise
 * broadcasts the messages. The tests then step time and read title and state, so the state lengths
 * set here decide the times used in them.
 */
namespace Skirmora.Tests.Game;

public sealed class NotificationTests : RecordTest
{
    private UINotificationWindow window = null!;

    private string Title => window.notification.titleLabel.Text;

    private string State => window.notification.animator.GetState().Name;

    [SetUp]
    public void OpenWindow()
    {
        var controller = new AnimatorController();
        // Play lasts 1 second and Exit 0.2, so an undisturbed message is back at Idle after about
        // 1.2 seconds.
        AnimatorState idle = controller.State("Idle"), exit = controller.State("Exit", new(.2f)).Then(idle);
        controller.State("Play", new(1)).Then(exit);
        var animator = new Animator { Controller = controller };
        window = new()
        {
            notification = new()
            {
                animator = animator, playStateName = "Play", exitStateName = "Exit", idleStateName = "Idle",
                iconImage = new(), titleLabel = new(), descriptionLabel = new(),
            },
        };
        new GameObject(animator, window, window.notification).Enter();
    }

    [Test]
    public void Good_news_come_one_after_the_other()
    {
        Raise("first", "second");
        Loop.Step(.1f);
        Assert.That((Title, State), Is.EqualTo(("first", "Play")));
        // At 1.5 seconds the first message has run out but its title still stands. The second must
        // have begun by 2.0.
        Loop.Step(1.4f);
        Assert.That((Title, State), Is.EqualTo(("first", "Idle")), "there is a gap between them");
        Loop.Step(.5f);
        Assert.That((Title, State), Is.EqualTo(("second", "Play")));

        // A skip during Play goes to Exit at once instead of waiting for the rest of the second.
        window.SkipButtonClicked();
        Assert.That(State, Is.EqualTo("Exit"));
        Loop.Step(1);
        // Nothing is queued any more and the animation is at rest, so this skip ends the window
        // itself.
        window.SkipButtonClicked();
        Assert.That((State, window.IsLive), Is.EqualTo(("Idle", false)));
    }

    [Test]
    public void A_window_that_was_switched_off_in_the_middle_goes_on_with_the_next()
    {
        Raise("first", "second");
        Loop.Step(.1f);
        // Switching off gives up the message being shown. It is not played again, and the queue
        // behind it survives.
        window.gameObject.SetActive(false);
        window.gameObject.SetActive(true);
        Loop.Step(.1f);

        Assert.That((Title, State), Is.EqualTo(("second", "Play")));
    }

    private static void Raise(params string[] titles)
    {
        foreach (string it in titles) GameEvent.Broadcast(new NotificationData(null, it, "", null));
    }
}
