using SDL;
using static SDL.SDL3;
using static Skirmora.Tests.Desktop.GameWindow;

namespace Skirmora.Tests.Desktop;

/// <summary>With gamepads and fingers that the window library can pretend to have.</summary>
public unsafe class DeviceTests
{
    private const int SouthButton = (int)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_SOUTH;

    private SDL_JoystickID plug;
    private SDL_Joystick* pad;

    [TestCase(0x045e, 0x028e, "A", "X", "Back")]
    [TestCase(0x054c, 0x09cc, "×", "□", "Share")]
    public void Hints_say_what_is_printed_on_the_gamepad(int maker, int product, string lower, string left, string middle)
    {
        Controller it = PlugIn(maker, product);
        Assert.That((it.LabelOf(Control.PadA), it.LabelOf(Control.PadX), it.LabelOf(Control.PadSelect)), Is.EqualTo((lower, left, middle)));
    }

    [TestCase(.2f, 0)]
    [TestCase(1, 1)]
    public void A_worn_stick_rests_in_its_middle(float lean, float meant)
    {
        Controller it = PlugIn();
        SDL_SetJoystickVirtualAxis(pad, (int)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_LEFTX, (short)(lean * short.MaxValue));
        Frame();
        Assert.That(it[Control.LeftStickX], Is.EqualTo(meant));
    }

    [Test]
    public void A_gamepad_plays_only_the_game_that_is_being_looked_at()
    {
        Controller it = PlugIn();
        SDL_Window* window = SDL_GetKeyboardFocus();
        SDL_MinimizeWindow(window);
        Await(hasFocus: false);
        Assert.That(IsHeard(), Is.False, "behind another window");

        SDL_RestoreWindow(window);
        Await(hasFocus: true);
        Assert.That(it.IsDown(Control.PadA), Is.False, "still held on coming back");
        SDL_SetJoystickVirtualButton(pad, SouthButton, false);
        Frame();
        Assert.That(IsHeard(), Is.True);

        bool IsHeard()
        {
            SDL_SetJoystickVirtualButton(pad, SouthButton, true);
            Frame();
            return it.IsDown(Control.PadA);
        }
    }

    [Test]
    public void A_key_counts_once_however_short_it_is()
    {
        Push(SDL_EventType.SDL_EVENT_KEY_DOWN);
        Push(SDL_EventType.SDL_EVENT_KEY_UP);
        Frame();
        Assert.That(Input.Keyboard.WentDown(Control.Q), Is.True);
        Frame();
        Assert.That(Input.Keyboard.IsDown(Control.Q), Is.False);

        static void Push(SDL_EventType what)
        {
            bool isDown = what == SDL_EventType.SDL_EVENT_KEY_DOWN;
            var it = new SDL_Event { key = new() { type = what, scancode = SDL_Scancode.SDL_SCANCODE_Q, down = isDown } };
            SDL_PushEvent(&it);
        }
    }

    [Test]
    public void Several_fingers_count_apart_and_never_as_the_mouse()
    {
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 1, .25f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_DOWN, 2, .5f);
        Frame();
        Touch(SDL_EventType.SDL_EVENT_FINGER_MOTION, 1, .75f);
        Touch(SDL_EventType.SDL_EVENT_FINGER_UP, 2, .5f);
        Frame();
        Assert.That(Input.Touches.Select(it => (it.Position.X / Screen.Width, it.IsDown)), Is.EqualTo([(.75f, true), (.5f, false)]));
        Assert.That(Input.MousePointer.IsDown, Is.False);

        Touch(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 1, .75f);
        Frame();
        Frame();
        Assert.That(Input.Touches, Is.Empty);

        static void Touch(SDL_EventType what, ulong finger, float x)
        {
            var it = new SDL_Event { tfinger = new() { type = what, touchID = (SDL_TouchID)1, fingerID = (SDL_FingerID)finger, x = x, y = .5f } };
            SDL_PushEvent(&it);
        }
    }

    [TearDown]
    public void Unplug()
    {
        if (pad == null) return;
        SDL_CloseJoystick(pad);
        SDL_DetachVirtualJoystick(plug);
        pad = null;
        Frame();
        Assert.That(Input.Controllers.Any(it => it.Kind == ControllerKind.Gamepad), Is.False);
    }

    private Controller PlugIn(int maker = 0, int product = 0)
    {
        var description = new SDL_VirtualJoystickDesc
        {
            version = (uint)sizeof(SDL_VirtualJoystickDesc), type = (ushort)SDL_JoystickType.SDL_JOYSTICK_TYPE_GAMEPAD,
            vendor_id = (ushort)maker, product_id = (ushort)product,
            naxes = (ushort)SDL_GamepadAxis.SDL_GAMEPAD_AXIS_COUNT, nbuttons = (ushort)SDL_GamepadButton.SDL_GAMEPAD_BUTTON_COUNT,
        };
        plug = SDL_AttachVirtualJoystick(&description);
        pad = SDL_OpenJoystick(plug);
        Frame();
        return Input.Controllers.Single(it => it.Kind == ControllerKind.Gamepad);
    }

    private static void Await(bool hasFocus)
    {
        for (int i = 0; i < 1000 && Application.HasFocus != hasFocus; i++) Frame();
        Assert.That(Application.HasFocus, Is.EqualTo(hasFocus));
    }
}
