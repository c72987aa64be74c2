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

    /// <summary>The offers of a kiosk, from left to right.</summary>
    public static readonly string[] KioskItems = ["Kiosk Item 1", "Kiosk Item 2", "Kiosk Item 3", "Kiosk Item 4"];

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

        map[KioskItems[0]] = [Digit1, PadLeft];
        map[KioskItems[1]] = [Digit2, PadUp];
        map[KioskItems[2]] = [Digit3, PadDown];
        map[KioskItems[3]] = [Digit4, PadRight];
    }

    /// <summary>The control on the screen that does the same.</summary>
    public static string ElementOf(string action) => $"Button {action}";
}
