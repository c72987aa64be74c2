using static Skirmora.Tests.Stage.TestScreen;

namespace Skirmora.Tests.Engine;

public sealed class InputTests
{
    private TestScreen screen = null!;

    [SetUp]
    public void Open()
    {
        screen = new();
        Input.Map["Move Horizontal"] = [Control.D, Source.Minus(Control.A), Control.LeftStickX, "Axis LX"];
        Input.Map["Move Vertical"] = [Control.W, Source.Minus(Control.S), Control.LeftStickY, "Axis LY"];
        Input.Map["Action Horizontal"] = [Control.RightStickX, Control.AimX];
        Input.Map["Dash"] = [Control.Space, Control.PadA, "Button 1"];
    }

    [TearDown]
    public void Close() => screen.Dispose();

    private static Vector2 Move => Input.Player.GetAxis2D("Move Horizontal", "Move Vertical");

    [Test]
    public void Keys_gamepad_and_touch_stick_move_the_same_action()
    {
        Input.Keyboard.Set(Control.A, 1);
        Input.Keyboard.Set(Control.W, 1);
        Frame();
        Assert.That(Move, Is.EqualTo(new Vector2(-1, 1)));
        Input.Keyboard.ReleaseAll();

        var pad = Input.Connect(new Controller(ControllerKind.Gamepad, "Pad"));
        pad.SetStick(Control.LeftStickX, Control.LeftStickY, new(.05f, -.2f));
        Frame();
        Assert.That(Move, Is.EqualTo(Vector2.Zero), "a worn stick at rest");
        pad.SetStick(Control.LeftStickX, Control.LeftStickY, new(1, 0));
        Frame();
        Assert.That(Move, Is.EqualTo(Vector2.UnitX));
        pad.SetStick(Control.LeftStickX, Control.LeftStickY, new(-.22f, .05f));
        Frame();
        Assert.That(Move, Is.EqualTo(Vector2.Zero), "it springs back beyond its middle");
        pad.SetStick(Control.LeftStickX, Control.LeftStickY, new(1, 0));
        Frame();
        Assert.That(Input.LastUsed, Is.EqualTo(ControllerKind.Gamepad));
        Input.Disconnect(pad);
        Frame();
        Assert.That(Move, Is.EqualTo(Vector2.Zero), "pulled out while it was held");

        var stick = new TouchStick { HorizontalElement = "Axis LX", VerticalElement = "Axis LY" };
        screen.Open(new GameObject(new Area { Size = new(100, 100) }, new Disc { IsPointerTarget = true }, stick));
        Input.SetTouch(1, new(640, 360), true);
        Frame();
        Input.SetTouch(1, new(640, 100), true);
        Frame(2);
        Assert.That(Move, Is.EqualTo(Vector2.UnitY));
        Assert.That(Input.LastUsed, Is.EqualTo(ControllerKind.Touch));
        Input.SetTouch(1, new(640, 100), false);
        Frame(2);
        Assert.That(Move, Is.EqualTo(Vector2.Zero));
    }

    [TestCase(0)]
    [TestCase(1)]
    public void Two_quick_taps_are_two_fingers(int framesBetween)
    {
        int taps = 0;
        for (int i = 0; i < 2; i++)
        {
            Input.SetTouch(1, new(640, 360), true);
            See(framesBetween);
            Input.SetTouch(1, new(640, 360), false);
            See(framesBetween);
        }
        See(3);
        Assert.That((taps, Input.Touches.Count), Is.EqualTo((2, 0)));

        void See(int frames)
        {
            for (; frames > 0; frames--)
            {
                Frame();
                taps += Input.Touches.Count(it => it.WentDown);
            }
        }
    }

    [Test]
    public void A_press_is_seen_for_one_frame_at_least()
    {
        Input.Keyboard.Set(Control.Space, 1);
        Input.Keyboard.Set(Control.Space, 0);
        Frame();
        Assert.That(Input.Player.GetButtonDown("Dash"), Is.True);
        Assert.That(Input.AnyDown, Is.True);
        Frame();
        Assert.That(Input.Player.GetButtonUp("Dash"), Is.True);
        Assert.That(Input.AnyDown, Is.False);
        Frame();
        Assert.That(Input.Player.GetButtonUp("Dash"), Is.False);
    }

    [Test]
    public void No_key_stays_down_when_the_window_loses_the_player()
    {
        Input.Keyboard.Set(Control.D, 1);
        Frame();
        Application.HasFocus = false;
        Frame();
        Application.HasFocus = true;
        Assert.That(Move, Is.EqualTo(Vector2.Zero));
        Input.Keyboard.Set(Control.D, 1);
        Frame();
        Assert.That(Move, Is.EqualTo(Vector2.Zero), "still held when he comes back");
        Input.Keyboard.Set(Control.D, 0);
        Input.Keyboard.Set(Control.D, 1);
        Frame();
        Assert.That(Move, Is.EqualTo(Vector2.UnitX));
    }

    [Test]
    public void What_the_player_has_not_let_go_is_no_release([Values] bool isFinger)
    {
        var pad = Input.Connect(new Controller(ControllerKind.Gamepad, "Pad"));
        screen.Open(new GameObject(
            new Area { Size = new(66, 66) }, new Disc { IsPointerTarget = true }, new TouchButton { Element = "Button 1" }));
        if (isFinger) Input.SetTouch(1, new(640, 360), true);
        else pad.Set(Control.PadA, 1);
        Frame(2);
        Assert.That(Input.Player.GetButton("Dash"));

        if (isFinger) Input.CancelTouch(1); // a gesture of the system's
        Input.Disconnect(pad);
        for (int i = 0; i < 3; i++)
        {
            Frame();
            Assert.That(Input.Player.GetButtonUp("Dash"), Is.False);
        }
        Assert.That(Input.Player.GetButton("Dash"), Is.False);
    }

    [Test]
    public void A_thumb_keeps_its_stick()
    {
        var stick = new TouchStick { HorizontalElement = "Axis LX", VerticalElement = "Axis LY" };
        var group = new CanvasGroup();
        screen.Open(new GameObject(new Area { Size = new(100, 100) }, new Disc { IsPointerTarget = true }, stick, group));
        Touch(1, 640, true);
        Touch(1, 680, true);
        Touch(2, 610, true);
        Touch(2, 610, false);
        Assert.That(Move, Is.EqualTo(Vector2.UnitX), "another finger came and went");

        stick.gameObject.SetActive(false);
        Frame();
        Assert.That(Move, Is.EqualTo(Vector2.Zero));
        stick.gameObject.SetActive(true);
        Frame(3);
        Assert.That(Move, Is.EqualTo(Vector2.UnitX), "it has waited");
        Input.CancelTouch(1);
        Frame(2);
        Assert.That(Move, Is.EqualTo(Vector2.Zero));
        Input.MoveTouch(1, new(681, 360));
        Frame(2);
        Assert.That(Move, Is.EqualTo(Vector2.UnitX), "the system had taken it away, but it has never left");
        Touch(1, 681, false);

        group.Interactable = false;
        Touch(1, 640, true);
        group.Interactable = true;
        Touch(1, 680, true);
        Assert.That(Move, Is.EqualTo(Vector2.UnitX), "it was there first");
        Touch(1, 680, false);
        Assert.That(Move, Is.EqualTo(Vector2.Zero));

        group.Interactable = false;
        Touch(1, 640, true);
        Touch(1, 680, true);
        GameObject page = new GameObject(new Canvas { IsWindow = true }).Enter();
        group.Interactable = true;
        Touch(1, 681, true);
        Assert.That(Move, Is.EqualTo(Vector2.Zero), "a page lies over it");
        page.Destroy();
        Frame(3);
        Assert.That(Move, Is.EqualTo(Vector2.UnitX), "it has waited for the page to close");

        static void Touch(int finger, float x, bool isDown)
        {
            Input.SetTouch(finger, new(x, 360), isDown);
            Frame(2);
        }
    }

    [Test]
    public void The_mouse_aims_at_the_world_but_not_through_a_button()
    {
        Input.MouseAim = static mouse => (mouse - new Vector2(640, 360)) / 120;
        screen.Open(new GameObject(new Area { Size = new(50, 50), Position = new(200, 0) }, new Plate(), new Button()));

        PointAt(new Vector2(840, 360));
        Input.MousePointer.Press();
        Frame();
        Assert.That(Input.Player.GetAxis("Action Horizontal"), Is.Zero);
        Input.MousePointer.Press(false);
        Frame();

        PointAt(new Vector2(580, 360));
        Input.MousePointer.Press();
        Frame();
        Assert.That(Input.Player.GetAxis("Action Horizontal"), Is.EqualTo(-.5f));
    }

    [Test]
    public void A_touch_button_that_is_switched_off_lets_go()
    {
        var dash = new TouchButton { Element = "Button 1" };
        List<string> notices = [];
        dash.TouchDown += () => notices.Add("down");
        dash.TouchUp += () => notices.Add("up");
        dash.VisibilityChanged += visible => notices.Add($"visible {visible}");
        screen.Open(new GameObject(new Area { Size = new(66, 66) }, new Disc { IsPointerTarget = true }, dash));

        PointAt(dash);
        Input.MousePointer.Press();
        Frame(2);
        Assert.That(Input.Player.GetButton("Dash"), Is.True);
        dash.Interactable = false;
        Frame();
        Assert.That(Input.Player.GetButton("Dash"), Is.False);
        dash.Visible = false;
        Assert.That(notices, Is.EqualTo(new[] { "down", "up", "visible False" }));
    }
}
