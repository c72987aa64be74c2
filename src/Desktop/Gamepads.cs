using SDL;
using Skirmora.Engine;
using static SDL.SDL_GamepadAxis;
using static SDL.SDL_GamepadType;
using static SDL.SDL3;

namespace Skirmora.Desktop;

/// <summary>As many as are plugged in. They are heard only while the player looks at the game.</summary>
internal sealed unsafe class Gamepads : IDisposable
{
    /// <summary>In the order of <see cref="SDL_GamepadButton"/>.</summary>
    private static readonly Control[] buttons =
    [
        Control.PadA, Control.PadB, Control.PadX, Control.PadY, Control.PadSelect, Control.None, Control.PadStart,
        Control.PadLeftThumb, Control.PadRightThumb, Control.PadLeftShoulder, Control.PadRightShoulder,
        Control.PadUp, Control.PadDown, Control.PadLeft, Control.PadRight,
    ];

    /// <summary>In the order of <see cref="SDL_GamepadButtonLabel"/>.</summary>
    private static readonly string?[] labels = [null, "A", "B", "X", "Y", "×", "○", "□", "△"];

    private readonly Dictionary<SDL_JoystickID, Controller> controllers = [];

    public Gamepads() => SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);

    public void Hear(in SDL_Event it)
    {
        if (it.Type == SDL_EventType.SDL_EVENT_GAMEPAD_ADDED && !controllers.ContainsKey(it.gdevice.which))
            controllers.Add(it.gdevice.which, Input.Connect(new(ControllerKind.Gamepad, SDL_GetGamepadNameForID(it.gdevice.which) ?? "")));
        if (!controllers.TryGetValue(it.gdevice.which, out Controller? controller)) return;

        SDL_Gamepad* pad = SDL_GetGamepadFromID(it.gdevice.which);
        switch (it.Type)
        {
            case SDL_EventType.SDL_EVENT_GAMEPAD_ADDED:
                Label(controller, SDL_OpenGamepad(it.gdevice.which));
                Input.Expect(controller);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMAPPED:
                Label(controller, pad);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_DOWN or SDL_EventType.SDL_EVENT_GAMEPAD_BUTTON_UP:
                if (buttons.ElementAtOrDefault(it.gbutton.button) is not Control.None and var control)
                    controller.Set(control, it.gbutton.down ? 1 : 0);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_AXIS_MOTION:
                ReadSticks(controller, pad);
                break;
            case SDL_EventType.SDL_EVENT_GAMEPAD_REMOVED:
                controllers.Remove(it.gdevice.which);
                Input.Disconnect(controller);
                SDL_CloseGamepad(pad);
                break;
        }
    }

    public void Dispose() => SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_GAMEPAD);

    private static void ReadSticks(Controller controller, SDL_Gamepad* pad)
    {
        controller.SetStick(Control.LeftStickX, Control.LeftStickY, new(Read(SDL_GAMEPAD_AXIS_LEFTX), -Read(SDL_GAMEPAD_AXIS_LEFTY)));
        controller.SetStick(Control.RightStickX, Control.RightStickY, new(Read(SDL_GAMEPAD_AXIS_RIGHTX), -Read(SDL_GAMEPAD_AXIS_RIGHTY)));
        controller.SetTravel(Control.PadLeftTrigger, Read(SDL_GAMEPAD_AXIS_LEFT_TRIGGER));
        controller.SetTravel(Control.PadRightTrigger, Read(SDL_GAMEPAD_AXIS_RIGHT_TRIGGER));

        float Read(SDL_GamepadAxis axis) => SDL_GetGamepadAxis(pad, axis) / (float)short.MaxValue;
    }

    /// <summary>What is printed on it.</summary>
    private static void Label(Controller controller, SDL_Gamepad* pad)
    {
        for (int i = 0; i < buttons.Length; i++)
            controller.SetLabel(buttons[i], labels[(int)SDL_GetGamepadButtonLabel(pad, (SDL_GamepadButton)i)]);
        string?[] others = SDL_GetGamepadType(pad) switch
        {
            SDL_GAMEPAD_TYPE_XBOX360 => ["LB", "RB", "LT", "RT", "Start", "Back"],
            SDL_GAMEPAD_TYPE_XBOXONE => ["LB", "RB", "LT", "RT", "Menu", "View"],
            SDL_GAMEPAD_TYPE_PS3 => ["L1", "R1", "L2", "R2", "Start", "Select"],
            SDL_GAMEPAD_TYPE_PS4 => ["L1", "R1", "L2", "R2", "Options", "Share"],
            SDL_GAMEPAD_TYPE_PS5 => ["L1", "R1", "L2", "R2", "Options", "Create"],
            SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_PRO or SDL_GAMEPAD_TYPE_NINTENDO_SWITCH_JOYCON_PAIR => ["L", "R", "ZL", "ZR", "+", "-"],
            _ => new string?[6],
        };
        for (int i = 0; i < others.Length; i++) controller.SetLabel(Control.PadLeftShoulder + i, others[i]);
    }
}
