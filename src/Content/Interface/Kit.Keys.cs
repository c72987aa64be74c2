namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>The key for an action, on the device that the player used last. After a touch there is none.</summary>
    /// <param name="isBackwards">The key that pushes the other way: left or down.</param>
    public static GameObject Key(string action, float height = 20, bool isBackwards = false, string? onPad = null)
    {
        Plate cap = Face(new(Theme.Text, Color.Hex("CFCBBF")), radius: 4);
        (cap.Lip, cap.LipColor) = (2, Theme.Ink);
        return NewKey(new(action) { IsBackwards = isBackwards, OnPad = onPad }, height, cap, Theme.Ink);
    }

    /// <summary>For keys on amber and gold.</summary>
    public static GameObject DarkKey(string action, float height = 20) =>
        NewKey(new(action), height, Face(Theme.Ink.WithAlpha(.82f), radius: 4), Theme.Text);

    /// <summary>The key that confirms, on a button that has the focus. It promises nothing while another one would act.</summary>
    public static GameObject ConfirmKey(float height = 20)
    {
        GameObject key = DarkKey(MenuActions.Confirm, height);
        var group = key.Add(new CanvasGroup());
        key.Add(new Follower<bool>(
            Binding.Watch(() => EventSystem.Window?.Focus is { } focus && focus == key.GetAbove<Selectable>()),
            isMeant => group.Alpha = isMeant ? 1 : 0));
        return key;
    }

    /// <summary>A key with what it does.</summary>
    public static GameObject KeyHint(string action, string key) =>
        WithKeys(Row(Key(action), Text(key).In(Theme.Regular(14, Theme.Muted))));

    /// <summary>What keys do, and what a finger does instead.</summary>
    public static GameObject KeyText(string key, string forFingers, string? onPad = null) => Text(new LocalizedBinding(
        Binding.Watch(() => Input.LastUsed switch
        {
            ControllerKind.Touch => forFingers,
            ControllerKind.Gamepad => onPad ?? key,
            _ => key,
        }))!);

    /// <summary>Fingers have no keys, so they need no words for them.</summary>
    private static GameObject WithKeys(GameObject hint)
    {
        var group = hint.Add(new CanvasGroup());
        hint.Add(new Follower<bool>(
            Binding.Watch(static () => Input.LastUsed != ControllerKind.Touch), hasKeys => group.Alpha = hasKeys ? 1 : 0));
        return hint;
    }

    private static GameObject NewKey(KeyName key, float height, Plate cap, Color ink)
    {
        GameObject name = new GameObject(new Area { Grow = 1 }, new Label { HasTags = false })
            .In(Theme.Bold(height * .6f, ink)).Aligned(.5f);
        return new(
            new Area { Size = new(0, height) }, new Row(), key,
            new GameObject(new Area { Grow = 1 }, cap, new Row { Padding = new(height * .27f, 0, height * .27f, 0) }, name));
    }
}

/// <summary>Writes the name of an action's key into the cap below it.</summary>
public sealed class KeyName(string action) : Component
{
    /// <summary>Letters too small to tell apart.</summary>
    private static readonly Dictionary<string, string> signs = new()
    {
        ["×"] = "<sprite name=pad-cross>", ["○"] = "<sprite name=pad-circle>",
        ["□"] = "<sprite name=pad-square>", ["△"] = "<sprite name=pad-triangle>",
    };

    public bool IsBackwards { get; init; }

    /// <summary>The action that does the same with a gamepad.</summary>
    public string? OnPad { get; init; }

    protected override void OnEnable()
    {
        Input.LastUsedChanged += Show;
        Input.LabelsChanged += Show;
        Show();
    }

    protected override void OnDisable()
    {
        Input.LastUsedChanged -= Show;
        Input.LabelsChanged -= Show;
    }

    private void Show() => Show(Input.LastUsed);

    private void Show(ControllerKind device)
    {
        Control control = Find(device);
        GameObject cap = gameObject.Children[0];
        Label label = cap.GetBelow<Label>(includeInactive: true)!;
        string name = NameOf(control);
        label.HasTags = signs.TryGetValue(name, out string? sign);
        label.Text = sign ?? name;
        cap.SetActive(control != Control.None);
        gameObject.Need<Area>().Enabled = control != Control.None; // or a row would leave a gap for it
    }

    /// <summary>Keyboard and mouse are used together.</summary>
    private Control Find(ControllerKind device)
    {
        if (device is ControllerKind.Touch) return Control.None;
        if (device is ControllerKind.Gamepad)
        {
            Control it = Input.Map.ControlFor(OnPad ?? action, device, IsBackwards);
            return it is Control.LeftStickX or Control.RightStickX ? Control.None : it; // the cap for up names the stick already
        }
        Control key = Input.Map.ControlFor(action, ControllerKind.Keyboard, IsBackwards);
        return key != Control.None ? key : Input.Map.ControlFor(action, ControllerKind.Mouse, IsBackwards);
    }

    /// <summary>What is printed there, as far as our font can write it.</summary>
    private static string NameOf(Control control)
    {
        string? label = (control < Control.PadA ? Input.Keyboard : Input.Gamepad)?.LabelOf(control);
        bool isKnown = label is not null && label.EnumerateRunes().All(static it => Theme.Label.Font.Has(it.Value));
        return isKnown ? label! : UsualNameOf(control);
    }

    private static string UsualNameOf(Control control) => control switch
    {
        Control.Escape => "Esc",
        Control.MouseLeft or Control.MouseRight or Control.AimX or Control.AimY => "Mouse",
        Control.PadLeftShoulder => "LB",
        Control.PadRightShoulder => "RB",
        Control.PadLeftTrigger => "LT",
        Control.PadRightTrigger => "RT",
        >= Control.LeftStickX and <= Control.LeftStickY => "LS",
        >= Control.RightStickX and <= Control.RightStickTilt => "RS",
        >= Control.Digit0 and <= Control.Digit9 => control.ToString()[5..],
        >= Control.PadA and <= Control.PadSelect => control.ToString()[3..],
        _ => control.ToString(),
    };
}
