using Quillmark.GameEventSystem;
using Quillmark.UISystem;

namespace Skirmora.Tests.Framework;

public class MessageTests
{
    [Test]
    public void A_oneshot_message_waits_until_it_is_clicked_away()
    {
        (OneshotMessageDisplay display, GameObject root) = Open();
        Assert.That(display.pivot.IsActive, Is.False);

        Assert.That(GameEvent.Broadcast(new OneshotMessageData("Elsewhere", "no")), Is.Zero);
        Assert.That(GameEvent.Broadcast(new OneshotMessageData("Milestone", "Well done!")), Is.EqualTo(1));
        Assert.That((display.pivot.IsActive, display.label.Text), Is.EqualTo((true, "Well done!")));
        root.Destroy();

        (display, root) = Open();
        Assert.That((display.pivot.IsActive, display.label.Text), Is.EqualTo((true, "Well done!")));
        display.OnClick();
        Assert.That(display.pivot.IsActive, Is.False);
        root.Destroy();

        OneshotMessageDisplay.Enqueue("Milestone", "Later");
        (display, root) = Open();
        Assert.That(display.label.Text, Is.EqualTo("Later"));
        OneshotMessageDisplay.Dequeue("Milestone");
        display.ForceRefresh();
        Assert.That(display.pivot.IsActive, Is.False);
        root.Destroy();
        Loop.Frame(0);
    }

    private static (OneshotMessageDisplay, GameObject) Open()
    {
        var label = new Label();
        var pivot = new GameObject(new Area(), label);
        var display = new OneshotMessageDisplay { scopeName = "Milestone", pivot = pivot, label = label };
        GameObject root = new GameObject(display, pivot).Enter();
        Loop.Frame(0);
        return (display, root);
    }
}
