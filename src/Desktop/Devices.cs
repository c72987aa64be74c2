using Raylib_cs;
using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Tells the engine what the player does with keyboard, mouse and gamepads.</summary>
public sealed class Devices
{
    private const int MostGamepads = 4;
    private const Gesture Mark = Gesture.PinchOut;

    /// <summary>The window library keeps one more than it has names for.</summary>
    private const int MouseButtons = 8;

    private static readonly (KeyboardKey key, Control control)[] keys =
    [
        .. Series(KeyboardKey.A, Control.A, 26), .. Series(KeyboardKey.Zero, Control.Digit0, 10), .. Series(KeyboardKey.F1, Control.F1, 12),
        (KeyboardKey.Space, Control.Space), (KeyboardKey.Enter, Control.Enter), (KeyboardKey.KpEnter, Control.Enter),
        (KeyboardKey.Escape, Control.Escape), (KeyboardKey.Tab, Control.Tab),
        (KeyboardKey.Backspace, Control.Backspace), (KeyboardKey.Delete, Control.Delete),
        (KeyboardKey.Left, Control.Left), (KeyboardKey.Right, Control.Right),
        (KeyboardKey.Up, Control.Up), (KeyboardKey.Down, Control.Down),
        (KeyboardKey.Home, Control.Home), (KeyboardKey.End, Control.End),
        (KeyboardKey.PageUp, Control.PageUp), (KeyboardKey.PageDown, Control.PageDown),
        (KeyboardKey.LeftShift, Control.Shift), (KeyboardKey.RightShift, Control.Shift),
        (KeyboardKey.LeftControl, Control.Ctrl), (KeyboardKey.RightControl, Control.Ctrl),
        (KeyboardKey.LeftAlt, Control.Alt), (KeyboardKey.RightAlt, Control.Alt), (KeyboardKey.Grave, Control.Backquote),
    ];

    private static readonly (GamepadButton button, Control control)[] buttons =
    [
        (GamepadButton.RightFaceDown, Control.PadA), (GamepadButton.RightFaceRight, Control.PadB),
        (GamepadButton.RightFaceLeft, Control.PadX), (GamepadButton.RightFaceUp, Control.PadY),
        (GamepadButton.LeftFaceUp, Control.PadUp), (GamepadButton.LeftFaceDown, Control.PadDown),
        (GamepadButton.LeftFaceLeft, Control.PadLeft), (GamepadButton.LeftFaceRight, Control.PadRight),
        (GamepadButton.LeftTrigger1, Control.PadLeftShoulder), (GamepadButton.RightTrigger1, Control.PadRightShoulder),
        (GamepadButton.LeftTrigger2, Control.PadLeftTrigger), (GamepadButton.RightTrigger2, Control.PadRightTrigger),
        (GamepadButton.MiddleRight, Control.PadStart), (GamepadButton.MiddleLeft, Control.PadSelect),
        (GamepadButton.LeftThumb, Control.PadLeftThumb), (GamepadButton.RightThumb, Control.PadRightThumb),
    ];

    private readonly Controller?[] gamepads = new Controller?[MostGamepads];
    private bool isMouseDown;

    public Devices()
    {
        SetMark();
        Clipboard.Read = Raylib.GetClipboardText_;
        Clipboard.Write = Raylib.SetClipboardText;
        // Gamepads that the window library doesn't know are described here, as for other games.
        if (Environment.GetEnvironmentVariable("SDL_GAMECONTROLLERCONFIG") is { Length: > 0 } descriptions)
            Raylib.SetGamepadMappings(descriptions);
    }

    /// <summary>Once a frame, before the engine's.</summary>
    public void Read()
    {
        ReadKeyboard();
        ReadMouse();
        for (int i = 0; i < MostGamepads; i++) ReadGamepad(i);
    }

    private static void ReadKeyboard()
    {
        // A key that went down and up since the last frame is only in the queue.
        for (int pressed = Raylib.GetKeyPressed(); pressed != 0; pressed = Raylib.GetKeyPressed())
            foreach (var (key, control) in keys)
                if ((int)key == pressed) Input.Keyboard.Set(control, 1);

        for (int i = 0; i < keys.Length; i++)
        {
            bool isDown = Raylib.IsKeyDown(keys[i].key);
            bool isTwin = i > 0 && keys[i - 1].control == keys[i].control;
            if (isDown || !isTwin) Input.Keyboard.Set(keys[i].control, isDown ? 1 : 0);
        }
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            Input.Type(char.ConvertFromUtf32(letter));
    }

    private void ReadMouse()
    {
        float pixels = Raylib.GetRenderWidth() / (float)Math.Max(1, Raylib.GetScreenWidth());
        Input.MousePointer.Position = Raylib.GetMousePosition() * pixels;
        if (WasClicked()) Input.MousePointer.Press();
        Input.MousePointer.Press(Raylib.IsMouseButtonDown(MouseButton.Left));
        Input.MousePointer.TurnWheel(Raylib.GetMouseWheelMoveV());
        Input.Mouse.Set(Control.MouseRight, Raylib.IsMouseButtonDown(MouseButton.Right) ? 1 : 0);
        Input.Mouse.Set(Control.MouseMiddle, Raylib.IsMouseButtonDown(MouseButton.Middle) ? 1 : 0);
    }

    /// <summary>Somebody has pressed a button and let it go since the last frame. Nothing tells which, so it counts as the left one.</summary>
    private bool WasClicked()
    {
        bool wasDown = isMouseDown, isOver = Raylib.GetGestureDetected() != Mark;
        isMouseDown = false;
        for (int i = 0; i < MouseButtons; i++) isMouseDown |= Raylib.IsMouseButtonDown((MouseButton)i);
        if (isOver) SetMark();
        return isOver && !wasDown && !isMouseDown;
    }

    /// <summary>
    /// Touchpads click faster than a frame, and the window library forgets that. But each click ends the gesture that it knows of, so
    /// it is told of one that nobody makes with a mouse.
    /// </summary>
    private static unsafe void SetMark()
    {
        const uint SetGesture = 17; // the library has no name for it
        var mark = new AutomationEvent { Type = SetGesture };
        mark.Params[0] = (int)Mark;
        Raylib.PlayAutomationEvent(mark);
    }

    private void ReadGamepad(int index)
    {
        ref Controller? gamepad = ref gamepads[index];
        if (!Raylib.IsGamepadAvailable(index))
        {
            if (gamepad is not null) Input.Disconnect(gamepad);
            gamepad = null;
            return;
        }

        gamepad ??= Input.Connect(new(ControllerKind.Gamepad, Raylib.GetGamepadName_(index)));
        foreach (var (button, control) in buttons)
            gamepad.Set(control, Raylib.IsGamepadButtonDown(index, button) ? 1 : 0);
        gamepad.SetStick(Control.LeftStickX, Control.LeftStickY, Stick(GamepadAxis.LeftX, GamepadAxis.LeftY));
        gamepad.SetStick(Control.RightStickX, Control.RightStickY, Stick(GamepadAxis.RightX, GamepadAxis.RightY));

        Vector2 Stick(GamepadAxis x, GamepadAxis y) =>
            new(Raylib.GetGamepadAxisMovement(index, x), -Raylib.GetGamepadAxisMovement(index, y));
    }

    private static IEnumerable<(KeyboardKey, Control)> Series(KeyboardKey key, Control control, int count) =>
        Enumerable.Range(0, count).Select(i => (key + i, control + i));
}
