using SDL;
using Skirmora.Engine;
using static SDL.SDL3;
using static SDL.SDL_GamepadAxis;
using static SDL.SDL_GamepadButton;
using static SDL.SDL_GamepadButtonLabel;
using static SDL.SDL_GamepadType;

namespace Skirmora.Desktop;

/// <summary>As many as are plugged in. They are heard only while the player looks at the game.</summary>
internal sealed unsafe class Gamepads : IDisposable
{
    private static readonly Dictionary<SDL_GamepadButton, Control> buttons = new()
    {
        [SDL_GAMEPAD_BUTTON_SOUTH] = Control.PadA, [SDL_GAMEPAD_BUTTON_EAST] = Control.PadB,
        [SDL_GAMEPAD_BUTTON_WEST] = Control.PadX, [SDL_GAMEPAD_BUTTON_NORTH] = Control.PadY,
        [SDL_GAMEPAD_BUTTON_DPAD_UP] = Control.PadUp, [SDL_GAMEPAD_BUTTON_DPAD_DOWN] = Control.PadDown,
        [SDL_GAMEPAD_BUTTON_DPAD_LEFT] = Control.PadLeft, [SDL_GAMEPAD_BUTTON_DPAD_RIGHT] = Control.PadRight,
        [SDL_GAMEPAD_BUTTON_LEFT_SHOULDER] = Control.PadLeftShoulder, [SDL_GAMEPAD_BUTTON_RIGHT_SHOULDER] = Control.PadRightShoulder,
        [SDL_GAMEPAD_BUTTON_START] = Control.PadStart, [SDL_GAMEPAD_BUTTON_BACK] = Control.PadSelect,
        [SDL_GAMEPAD_BUTTON_LEFT_STICK] = Control.PadLeftThumb, [SDL_GAMEPAD_BUTTON_RIGHT_STICK] = Control.PadRightThumb,
    };

    private static readonly Dictionary<SDL_GamepadButtonLabel, string> labels = new()
    {
        [SDL_GAMEPAD_BUTTON_LABEL_A] = "A", [SDL_GAMEPAD_BUTTON_LABEL_B] = "B",
        [SDL_GAMEPAD_BUTTON_LABEL_X] = "X", [SDL_GAMEPAD_BUTTON_LABEL_Y] = "Y",
        [SDL_GAMEPAD_BUTTON_LABEL_CROSS] = "×", [SDL_GAMEPAD_BUTTON_LABEL_CIRCLE] = "○",
        [SDL_GAMEPAD_BUTTON_LABEL_SQUARE] = "□", [SDL_GAMEPAD_BUTTON_LABEL_TRIANGLE] = "△",
    };

    private readonly Dictionary<SDL_JoystickID, Controller> controllers = [];

    public Gamepads() => SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);

    public void Hear(in SDL_Event it)
    {
        if (it.Type == SDL_EventType.SDL_EVENT_GAMEPAD_ADDED) Connect(it.gdevice.which);
        else if (controllers.TryGetValue(it.gdevice.which, out Controller? controller)) Hear(it, controller);
    }

    public void Dispose()
    {
        foreach (Controller it in controllers.Values) Input.Disconnect(it);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);
    }

    private void Connect(SDL_JoystickID id)
    {
        SDL_Gamepad* pad = SDL_OpenGamepad(id);
        if (pad == null || controllers.ContainsKey(id)) return;
        Controller controller = controllers[id] = Input.Connect(new(ControllerKind.Gamepad, SDL_GetGamepadName(pad) ?? ""));
        Label(controller, pad);
    }

    private void Hear(in SDL_Event it, Controller controller)
    {
        SDL_Gamepad* pad = SDL_GetGamepadFromID(it.gdevice.which);
        switch (it.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                if (buttons.TryGetValue(it.gbutton.Button, out Control control)) controller.Set(control, it.gbutton.down ? 1 : 0);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                ReadSticks(controller, pad);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMAPPED:
                Label(controller, pad);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                controllers.Remove(it.gdevice.which);
                Input.Disconnect(controller);
                SDL_CloseGamepad(pad);
                break;
        }
    }

    private static void ReadSticks(Controller controller, SDL_Gamepad* pad)
    {
        controller.SetStick(Control.LeftStickX, Control.LeftStickY, new(Read(SDL_GAMEPAD_AXIS_LEFTX), -Read(SDL_GAMEPAD_AXIS_LEFTY)));
        controller.SetStick(Control.RightStickX, Control.RightStickY, new(Read(SDL_GAMEPAD_AXIS_RIGHTX), -Read(SDL_GAMEPAD_AXIS_RIGHTY)));
        controller.Set(Control.PadLeftTrigger, MathF.Round(Read(SDL_GAMEPAD_AXIS_LEFT_TRIGGER)));
        controller.Set(Control.PadRightTrigger, MathF.Round(Read(SDL_GAMEPAD_AXIS_RIGHT_TRIGGER)));

        float Read(SDL_GamepadAxis axis) => SDL_GetGamepadAxis(pad, axis) / (float)short.MaxValue;
    }

    /// <summary>What is printed on it.</summary>
    private static void Label(Controller controller, SDL_Gamepad* pad)
    {
        foreach ((SDL_GamepadButton button, Control control) in buttons)
            controller.SetLabel(control, labels.GetValueOrDefault(SDL_GetGamepadButtonLabel(pad, button)));
        (string? left, string? right, string? leftTrigger, string? rightTrigger) = SDL_GetGamepadType(pad) switch
        {
            SDL_GAMEPAD_TYPE_PS3 or SDL_GAMEPAD_TYPE_PS4 or SDL_GAMEPAD_TYPE_PS5 => ("L1", "R1", "L2", "R2"),
            SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_PRO or SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_PAIR => ("L", "R", "ZL", "ZR"),
            _ => default,
        };
        controller.SetLabel(Control.PadLeftShoulder, left);
        controller.SetLabel(Control.PadRightShoulder, right);
        controller.SetLabel(Control.PadLeftTrigger, leftTrigger);
        controller.SetLabel(Control.PadRightTrigger, rightTrigger);
    }
}
