namespace Skirmora.Game;

/// <summary>
/// The player's controls in a match, whatever the device. Switched off, all of them read as untouched, and so they do while a
/// window takes the keys: whoever chooses in the settings doesn't want to walk, or to strike.
/// </summary>
public static class RewiredInputController
{
    // What the sticks mean: the left one walks, the right one aims.
    public const string leftXAxisActionName = "Move Horizontal", leftYAxisActionName = "Move Vertical";
    public const string rightXAxisActionName = "Action Horizontal", rightYAxisActionName = "Action Vertical";

    // The sticks on the screen, as devices know them.
    public const string leftXAxisElementName = "Axis LX", leftYAxisElementName = "Axis LY";
    public const string rightXAxisElementName = "Axis RX", rightYAxisElementName = "Axis RY";

    public static bool IsActive { get; set; } = true;

    /// <summary>Reads on when this is switched off: for hotkeys, and for the controls on the screen.</summary>
    public static InputPlayer Player => Input.Player;

    /// <summary>Gives the player every device that is there. Those that are plugged in come by themselves.</summary>
    public static void Refresh()
    {
        foreach (Controller it in Input.Controllers) Player.Add(it);
    }

    public static bool IsHeard => IsActive && EventSystem.Window is null;

    /// <summary>Where the player walks, and where it aims.</summary>
    public static Vector2 Move => GetAxis2D(leftXAxisActionName, leftYAxisActionName);

    /// <inheritdoc cref="Move"/>
    public static Vector2 Aim => GetAxis2D(rightXAxisActionName, rightYAxisActionName);

    /// <summary>The yaw that a stick means: up on the screen is -z in the arena.</summary>
    public static float HeadingOf(Vector2 stick) => MathF.Atan2(stick.X, -stick.Y) / Space.Radians;

    public static Vector2 GetAxis2D(string xAction, string yAction) => IsHeard ? Player.GetAxis2D(xAction, yAction) : default;

    public static bool GetButton(string action) => IsHeard && Player.GetButton(action);

    public static bool GetButtonDown(string action) => IsHeard && Player.GetButtonDown(action);

    public static bool GetButtonUp(string action) => IsHeard && Player.GetButtonUp(action);
}
