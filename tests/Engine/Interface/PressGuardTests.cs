using static Skirmora.Tests.Stage.TestScreen;

namespace Skirmora.Tests.Engine;

public sealed class PressGuardTests
{
    private TestScreen screen = null!;
    private Controller pad = null!;
    private Button pay = null!, leave = null!;
    private string done = "";

    [SetUp]
    public void Open()
    {
        screen = new();
        pad = Input.Connect(new(ControllerKind.Gamepad, "Pad"));
        done = "";
    }

    [TearDown]
    public void Close()
    {
        screen.Dispose();
        Input.Disconnect(pad);
    }

    [TestCase(Control.Space, false)]
    [TestCase(Control.Enter, true)]
    [TestCase(Control.Escape, true)]
    public void A_key_that_was_down_is_no_press_and_then_counts_at_once_unless_it_only_fights(Control key, bool counts)
    {
        Input.Keyboard.Set(key, 1);
        Frame();
        OpenPage();
        Frame(120);
        Input.Keyboard.Set(key, 0);
        Frame(2);
        Assert.That(done, Is.Empty);
        Press(key);
        Frame(2);
        Assert.That(done, Is.EqualTo(!counts ? "" : key == Control.Escape ? "back" : "pay"));
    }

    [TestCase(Control.K, true)]
    [TestCase(Control.Enter, true)]
    [TestCase(Control.W, false)]
    public void Any_key_is_one_that_does_not_only_fight(Control key, bool counts)
    {
        OpenPage();
        Input.Keyboard.Set(key, 1);
        Frame();
        Assert.That(EventSystem.AnyDown, Is.EqualTo(counts));
        Frame();
        Assert.That(EventSystem.AnyDown, Is.False, "held");
        Input.Keyboard.Set(key, 0);
    }

    [Test]
    public void Directions_count_after_a_silence_and_letters_never([Values] bool isPad)
    {
        Controller device = isPad ? pad : Input.Keyboard;
        Control down = isPad ? Control.PadDown : Control.Down;
        device.Set(down, 1);
        OpenPage();
        Input.Keyboard.Set(Control.S, 1);
        Frame(200);
        device.Set(down, 0);
        for (int i = 0; i < 10; i++) Tap(device, down, 60);
        Assert.That(screen.Events.Focus, Is.EqualTo(pay), "held and tapped");
        Frame(60);
        Tap(device, down, 5);
        Assert.That(screen.Events.Focus, Is.EqualTo(leave));
        Tap(device, isPad ? Control.PadUp : Control.Up, 5);
        Assert.That(screen.Events.Focus, Is.EqualTo(pay), "trusted from then on");
    }

    [Test]
    public void Clicks_and_the_gamepad_count_after_a_silence()
    {
        OpenPage();
        PointAt(leave);
        for (int i = 0; i < 20; i++)
        {
            Click(leave);
            Tap(pad, Control.PadA, 60);
        }
        Assert.That(done, Is.Empty);
        Frame(60);
        Click(leave);
        Tap(pad, Control.PadA, 5);
        Assert.That(done, Is.EqualTo("leavepay"));
    }

    [Test]
    public void What_is_still_held_when_the_page_closes_means_nothing_to_the_one_below()
    {
        Button below = NewButton("below", 0);
        screen.Open(below.gameObject).Focus = below;
        Canvas page = OpenPage();
        Input.Keyboard.Set(Control.Space, 1);
        Frame(5);
        page.gameObject.Destroy();
        Frame(5);
        Input.Keyboard.Set(Control.Space, 0);
        Frame(5);
        Assert.That(done, Is.Empty);
    }

    private Canvas OpenPage()
    {
        (pay, leave) = (NewButton("pay", 0), NewButton("leave", 100));
        Canvas page = screen.Open(new PressGuard(), pay.gameObject, leave.gameObject);
        page.Focus = pay;
        page.Back += () => done += "back";
        return page;
    }

    private Button NewButton(string name, float y)
    {
        var it = new Button();
        it.Clicked += _ => done += name;
        _ = new GameObject(new Area { Position = new(0, y), Size = new(100, 50) }, new Plate(), it);
        return it;
    }

    private static void Tap(Controller device, Control key, int wait)
    {
        device.Set(key, 1);
        Frame(2);
        device.Set(key, 0);
        Frame(wait);
    }
}
