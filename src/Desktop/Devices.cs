using SDL;
using Skirmora.Engine;
using static SDL.SDL3;

namespace Skirmora.Desktop;

/// <summary>Tells the engine what the player does with keyboard, mouse, fingers and gamepads.</summary>
internal sealed unsafe class Devices : IDisposable
{
    /// <summary>No system tells how high its keyboard is. Most take less than half of the screen.</summary>
    private const float KeyboardShare = .5f;

    /// <summary>By their places, which have the names of an American keyboard.</summary>
    private static readonly (SDL_Scancode key, Control control)[] keys =
    [
        .. Series(SDL_Scancode.SDL_SCANCODE_A, Control.A, 26), .. Series(SDL_Scancode.SDL_SCANCODE_1, Control.Digit1, 9),
        .. Series(SDL_Scancode.SDL_SCANCODE_F1, Control.F1, 12), (SDL_Scancode.SDL_SCANCODE_0, Control.Digit0),
        (SDL_Scancode.SDL_SCANCODE_GRAVE, Control.Backquote), (SDL_Scancode.SDL_SCANCODE_SPACE, Control.Space),
        (SDL_Scancode.SDL_SCANCODE_RETURN, Control.Enter), (SDL_Scancode.SDL_SCANCODE_KP_ENTER, Control.Enter),
        (SDL_Scancode.SDL_SCANCODE_ESCAPE, Control.Escape), (SDL_Scancode.SDL_SCANCODE_TAB, Control.Tab),
        (SDL_Scancode.SDL_SCANCODE_BACKSPACE, Control.Backspace), (SDL_Scancode.SDL_SCANCODE_DELETE, Control.Delete),
        (SDL_Scancode.SDL_SCANCODE_LEFT, Control.Left), (SDL_Scancode.SDL_SCANCODE_RIGHT, Control.Right),
        (SDL_Scancode.SDL_SCANCODE_UP, Control.Up), (SDL_Scancode.SDL_SCANCODE_DOWN, Control.Down),
        (SDL_Scancode.SDL_SCANCODE_HOME, Control.Home), (SDL_Scancode.SDL_SCANCODE_END, Control.End),
        (SDL_Scancode.SDL_SCANCODE_PAGEUP, Control.PageUp), (SDL_Scancode.SDL_SCANCODE_PAGEDOWN, Control.PageDown),
        (SDL_Scancode.SDL_SCANCODE_LSHIFT, Control.Shift), (SDL_Scancode.SDL_SCANCODE_RSHIFT, Control.Shift),
        (SDL_Scancode.SDL_SCANCODE_LCTRL, Control.Ctrl), (SDL_Scancode.SDL_SCANCODE_RCTRL, Control.Ctrl),
    ];

    private readonly SDL_Window* window;
    private readonly Gamepads gamepads = new();
    private InputField? field;

    public Devices(SDL_Window* window)
    {
        this.window = window;
        Clipboard.Read = static () => SDL_GetClipboardText() ?? "";
        Clipboard.Write = static text => SDL_SetClipboardText(text);
        NameKeys();
        if (HasTouchScreen()) Input.Expect(Input.Touch);
    }

    public void Hear(in SDL_Event it)
    {
        switch (it.Type)
        {
            // As in every other program, Ctrl and a letter go by what is printed on the key.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when field is not null && (it.key.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0
                && it.key.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z:
                Control letter = Control.A + (int)(it.key.key - SDL_Keycode.SDLK_A);
                foreach (Control key in (ReadOnlySpan<Control>)[Control.Ctrl, letter])
                {
                    Input.Keyboard.Set(key, 0);
                    Input.Keyboard.Set(key, 1); // counts in this frame, even if it is up again by then
                }
                Input.Keyboard.Set(letter, 0);
                Input.Keyboard.Set(Control.Ctrl, IsDown(Control.Ctrl) ? 1 : 0); // another key may stand in for it
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN or SDL_EventType.SDL_EVENT_KEY_UP:
                // By now a quick key is up again, and the other Shift may still be down.
                foreach ((SDL_Scancode key, Control control) in keys)
                    if (key == it.key.scancode) Input.Keyboard.Set(control, it.key.down || IsDown(control) ? 1 : 0);
                break;
            case SDL_EventType.SDL_EVENT_KEYMAP_CHANGED:
                NameKeys();
                break;
            case SDL_EventType.SDL_EVENT_SCREEN_KEYBOARD_SHOWN or SDL_EventType.SDL_EVENT_SCREEN_KEYBOARD_HIDDEN:
                Screen.Covered = SDL_ScreenKeyboardShown(window) ? Screen.Height * KeyboardShare : 0;
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(it.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                // Some composers mark the syllable that they are working on, and mean its end.
                Input.Compose(it.edit.GetText() ?? "", it.edit.start + Math.Max(0, it.edit.length));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.MousePointer.Position = new Vector2(it.motion.x, it.motion.y) * SDL_GetWindowPixelDensity(window);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP:
                Press(it.button.Button, it.button.down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.MousePointer.TurnWheel(new(-it.wheel.x, it.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_UP:
                Input.SetTouch(NumberOf(it.tfinger), PlaceOf(it.tfinger), isDown: it.Type == SDL_EventType.SDL_EVENT_FINGER_DOWN);
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                Input.MoveTouch(NumberOf(it.tfinger), PlaceOf(it.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                Input.CancelTouch(NumberOf(it.tfinger));
                break;
            case >= SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION and <= SDL_EventType.SDL_EVENT_GAMEPAD_REMAPPED:
                gamepads.Hear(it);
                break;
        }
    }

    /// <summary>Once a frame. Letters are heard only while a text field waits for them: in a match, they would compose Korean.</summary>
    public void Follow()
    {
        if (InputField.Edited != field)
        {
            field = InputField.Edited;
            SDL_StopTextInput(window);
            if (field is not null) SDL_StartTextInput(window);
        }
        if (field is null) return;
        Rect caret = field.CaretOnScreen.Enlarge(1 / SDL_GetWindowPixelDensity(window));
        var place = new SDL_Rect { x = (int)caret.X, y = (int)caret.Y, w = (int)caret.Width, h = (int)caret.Height };
        SDL_SetTextInputArea(window, &place, cursor: 0); // where lists of candidates appear
    }

    public void Dispose() => gamepads.Dispose();

    /// <summary>Some systems count touchpads, too.</summary>
    private static bool HasTouchScreen()
    {
        using SDLArray<SDL_TouchID>? all = SDL_GetTouchDevices();
        for (int i = 0; i < all?.Count; i++)
            if (SDL_GetTouchDeviceType(all[i]) == SDL_TouchDeviceType.SDL_TOUCH_DEVICE_DIRECT) return true;
        return false;
    }

    private static void Press(SDLButton button, bool isDown)
    {
        if (button == SDLButton.SDL_BUTTON_LEFT) Input.MousePointer.Press(isDown);
        else if (button == SDLButton.SDL_BUTTON_RIGHT) Input.Mouse.Set(Control.MouseRight, isDown ? 1 : 0);
        else if (button == SDLButton.SDL_BUTTON_MIDDLE) Input.Mouse.Set(Control.MouseMiddle, isDown ? 1 : 0);
    }

    private static int NumberOf(in SDL_TouchFingerEvent it) => HashCode.Combine(it.touchID, it.fingerID) & int.MaxValue;

    private static Vector2 PlaceOf(in SDL_TouchFingerEvent it) => new(it.x * Screen.Width, it.y * Screen.Height);

    /// <summary>By now, while events tell what happened since the frame before. Some controls have two keys.</summary>
    private static bool IsDown(Control control)
    {
        SDLBool* state = SDL_GetKeyboardState(null);
        foreach ((SDL_Scancode key, Control its) in keys)
            if (its == control && state[(int)key]) return true;
        return false;
    }

    /// <summary>A French keyboard has its Z where others have a W.</summary>
    private static void NameKeys()
    {
        foreach ((SDL_Scancode key, Control control) in keys)
            if (control is >= Control.A and <= Control.Z or Control.Backquote)
                Input.Keyboard.SetLabel(control, SDL_GetKeyName(SDL_GetKeyFromScancode(key, SDL_Keymod.SDL_KMOD_NONE, key_event: true)));
    }

    private static IEnumerable<(SDL_Scancode, Control)> Series(SDL_Scancode key, Control control, int count) =>
        Enumerable.Range(0, count).Select(i => (key + i, control + i));
}
