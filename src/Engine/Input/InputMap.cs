namespace Skirmora.Engine;

/// <summary>One thing that moves an action: a known control, or an element of an on-screen control by its name.</summary>
public readonly record struct Source(Control Control, string? Element = null, float Factor = 1)
{
    public static implicit operator Source(Control control) => new(control);

    public static implicit operator Source(string element) => new(Control.None, element);

    /// <summary>Pushes the action the other way: left and down.</summary>
    public static Source Minus(Control control) => new(control, Factor: -1);

    internal float Read(Controller controller) =>
        Factor * (Element is null ? controller[Control] : controller[Element]);
}

/// <summary>Which controls move which named action. The menus' own actions are in every map.</summary>
public sealed class InputMap : Dictionary<string, Source[]>
{
    public InputMap()
    {
        this[MenuActions.Horizontal] =
            [Control.D, Control.Right, Control.PadRight, Control.LeftStickX, Source.Minus(Control.A), Source.Minus(Control.Left),
                Source.Minus(Control.PadLeft)];
        this[MenuActions.Vertical] =
            [Control.W, Control.Up, Control.PadUp, Control.LeftStickY, Source.Minus(Control.S), Source.Minus(Control.Down),
                Source.Minus(Control.PadDown)];
        this[MenuActions.Confirm] = [Control.Enter, Control.Space, Control.PadA];
        this[MenuActions.Back] = [Control.Escape, Control.PadB];
        this[MenuActions.NextTab] = [Control.E, Control.PadRightShoulder];
        this[MenuActions.PreviousTab] = [Control.Q, Control.PadLeftShoulder];
    }

    /// <summary>The control that a hint should name for an action on a kind of device, or None.</summary>
    /// <param name="isBackwards">The one that pushes the other way: left or down.</param>
    public Control ControlFor(string action, ControllerKind device, bool isBackwards = false)
    {
        foreach (Source source in this[action])
            if (source.Element is null && KindOf(source.Control) == device && source.Factor < 0 == isBackwards) return source.Control;
        return Control.None;
    }

    private static ControllerKind KindOf(Control control) => control switch
    {
        < Control.MouseLeft => ControllerKind.Keyboard,
        < Control.PadA => ControllerKind.Mouse,
        _ => ControllerKind.Gamepad,
    };
}

public static class MenuActions
{
    public const string Horizontal = "Menu Horizontal", Vertical = "Menu Vertical", Confirm = "Menu Confirm",
        Back = "Back", NextTab = "Next Tab", PreviousTab = "Previous Tab";
}
