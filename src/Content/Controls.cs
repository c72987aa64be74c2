using static Skirmora.Engine.Control;
using static Skirmora.Game.RewiredInputController;

namespace Skirmora.Content;

/// <summary>
/// What the keys, the mouse, a gamepad and the controls on the screen do in a match. The menus' own keys are the engine's.
/// </summary>
public static class Controls
{
    public const string Attack = "Attack", Skill = "Skill", RaceSkill = "Race Skill", BoughtSkill = "Bought Skill";

    /// <summary>The whole line at once, then the next one.</summary>
    public const string GoOn = "Go On";

    /// <summary>Back to the lobby at once, where a single key could be a mistake.</summary>
    public const string Leave = "Leave Match", Sure = "Sure";

    /// <summary>The offers of a kiosk, from left to right: with the keyboard, and with a gamepad.</summary>
    public static readonly string[]
        KioskItems = ["Kiosk Item 1", "Kiosk Item 2", "Kiosk Item 3", "Kiosk Item 4"],
        KioskItemsOnPad = ["Pad Kiosk Item 1", "Pad Kiosk Item 2", "Pad Kiosk Item 3", "Pad Kiosk Item 4"];

    /// <summary>Held with a letter, it works wonders; but only for testers.</summary>
    public const string Wonder = "Tester";

    public static void Bind(InputMap map)
    {
        map[leftXAxisActionName] = [D, Right, Source.Minus(A), Source.Minus(Left), LeftStickX, leftXAxisElementName];
        map[leftYAxisActionName] = [W, Up, Source.Minus(S), Source.Minus(Down), LeftStickY, leftYAxisElementName];
        map[rightXAxisActionName] = [AimX, RightStickX, rightXAxisElementName];
        map[rightYAxisActionName] = [AimY, RightStickY, rightYAxisElementName];

        map[Attack] = [MouseLeft, RightStickTilt, PadRightTrigger, ElementOf(Attack)];
        map[Skill] = [Control.Space, PadA, ElementOf(Skill)];
        map[RaceSkill] = [Q, PadX, ElementOf(RaceSkill)];
        map[BoughtSkill] = [E, PadY, ElementOf(BoughtSkill)];

        map[GoOn] = [Enter, PadLeftShoulder];

        map[Leave] = [Backspace, PadSelect];
        map[Sure] = [Shift, PadLeftShoulder];

        Control[] digits = [Digit1, Digit2, Digit3, Digit4], directions = [PadLeft, PadUp, PadDown, PadRight];
        for (int i = 0; i < KioskItems.Length; i++) (map[KioskItems[i]], map[KioskItemsOnPad[i]]) = ([digits[i]], [directions[i]]);

        if (!Application.IsDebugBuild) return;
        map[Wonder] = [Backquote];
        for (Control key = Control.A; key <= F12; key++) map[ForTesters(key)] = [key];
    }

    /// <summary>The action of a key that nobody else uses.</summary>
    public static string ForTesters(Control key) => $"{Wonder} {key}";

    /// <summary>The control on the screen that does the same.</summary>
    public static string ElementOf(string action) => $"Button {action}";
}
