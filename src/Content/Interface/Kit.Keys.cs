namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>The key for an action, on the device that the player used last. After a touch there is none.</summary>
    public static GameObject Key(string action, float height = 20) => NewKey(new KeyName(action), height, isDark: false);

    /// <summary>For keys on amber and gold.</summary>
    public static GameObject DarkKey(string action, float height = 20) => NewKey(new KeyName(action), height, isDark: true);

    /// <summary>A key with what it does.</summary>
    public static GameObject KeyHint(string action, string key) => Row(Key(action), Text(key).In(Theme.Note with { Size = 14 }));

    private static GameObject NewKey(KeyName name, float height, bool isDark) => new(
        new Area { Size = new(0, height) }, name, new Row(),
        new GameObject(
            new Area { Grow = 1 }, new Row { Align = new(.5f), Padding = new(height * .27f, 0, height * .27f, 0) },
            isDark
                ? new Plate { Color = Theme.Ink.WithAlpha(.82f), Radius = 4, IsPointerTarget = false }
                : new Plate
                {
                    Color = new(Theme.Text, Color.Hex("CFCBBF")), Radius = 4, Lip = 2, LipColor = Theme.Ink, IsPointerTarget = false,
                },
            new GameObject(new Area(), new Label { HasTags = false }).In(new TextStyle(Theme.Bold, height * .6f) { Color = isDark ? Theme.Text : Theme.Ink }).Grow().Aligned(.5f)));
}

/// <summary>Writes the name of an action's key into the cap below it.</summary>
public sealed class KeyName(string action) : Component
{
    protected override void OnEnable()
    {
        Input.LastUsedChanged += Show;
        Show(Input.LastUsed);
    }

    protected override void OnDisable() => Input.LastUsedChanged -= Show;

    private void Show(ControllerKind device)
    {
        Control control = device switch
        {
            ControllerKind.Touch => Control.None,
            ControllerKind.Gamepad => Input.Map.ControlFor(action, device),
            _ => Input.Map.ControlFor(action, ControllerKind.Keyboard) is var key and not Control.None
                ? key
                : Input.Map.ControlFor(action, ControllerKind.Mouse),
        };
        GameObject cap = gameObject.Children[0];
        cap.GetBelow<Label>(includeInactive: true)!.Text = NameOf(control);
        cap.SetActive(control != Control.None);
    }

    private static string NameOf(Control control) => control switch
    {
        Control.Escape => "Esc",
        Control.MouseLeft or Control.MouseRight or Control.AimX or Control.AimY => "Mouse",
        Control.PadLeftShoulder => "LB",
        Control.PadRightShoulder => "RB",
        Control.PadLeftTrigger => "LT",
        Control.PadRightTrigger => "RT",
        >= Control.Digit0 and <= Control.Digit9 => control.ToString()[5..],
        >= Control.PadA and <= Control.PadSelect => control.ToString()[3..],
        _ => control.ToString(),
    };
}
