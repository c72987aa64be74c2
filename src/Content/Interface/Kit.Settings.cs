namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>A switch. Changes go to the listener; the binding, if any, says what it shows.</summary>
    public static GameObject Switch(Binding<bool>? isOn, Action<bool> changed)
    {
        var toggle = new GenericToggle { behaviourGroup = audible };
        toggle.ValueChanged += changed;
        var it = new GameObject(new Area { Size = new(56, 30) }, new Plate { Color = Color.Clear }, toggle, new SwitchLook());
        if (isOn is not null) it.Add(new Follower<bool>(isOn, now => toggle.IsOn = now));
        return it;
    }

    /// <summary>A value to drag or to push with the arrow keys, from 0 to 1 unless said otherwise.</summary>
    public static GameObject Slider(Binding<float> value, Action<float> changed, float from = 0, float to = 1)
    {
        var fill = new Area { Anchors = Anchors.FillLeft };
        var handle = new Area { Anchors = Anchors.Left, Pivot = new(.5f), Size = new(24, 24) };
        var slider = new Slider { MaxValue = to, MinValue = from, Fill = fill, Handle = handle };
        slider.ValueChanged += changed;
        return new(
            new Area { Size = new(220, 30) }, new Plate { Color = Color.Clear }, slider,
            new Follower<float>(value, now => slider.Value = now),
            Layers(NewTrack(), new GameObject(fill, Face(Theme.AmberFace, radius: 4)))
                .At(new(new(0, .5f), new(1, .5f))).Sized(0, 8),
            new GameObject(handle, new Disc { Color = new(Theme.Text, Color.Hex("CFCBBF")), Shadow = Depth(.45f, 5) }));
    }

    /// <summary>A line of text to type. Without a binding it keeps what is typed, also when it has been out of sight.</summary>
    public static GameObject TextField(Binding<string?>? text, Action<string> submitted, string placeholder, int maxLength)
    {
        GameObject label = new GameObject(new Area(), new Label()).In(Theme.Running).At(new(new(0, .5f), new(1, .5f)));
        GameObject hint = Text(placeholder).In(Theme.Running with { Color = Theme.Disabled }).At(Anchors.Left);
        var field = new GenericInputField { Label = label.Need<Label>(), Placeholder = hint.Need<Label>(), MaxLength = maxLength };
        field.Submitted += submitted;
        var it = new GameObject(
            new Area { Size = new(240, 40) }, NewTrack(), field,
            new GameObject(new Area(), new Mask(), hint, label).Fill(new(14, 2, 14, 2)));
        if (text is not null) it.Add(new RichInputFieldTextSetter(text));
        return it;
    }

    private static Plate NewTrack() =>
        new() { Color = Theme.Ink.WithAlpha(.85f), Radius = 4, Border = Theme.BrightLine, BorderWidth = 1 };
}

/// <summary>A knob that slides over and lights up.</summary>
public sealed class SwitchLook : Component
{
    private const float Time = .12f, On = 26;

    private readonly Plate track = new()
    {
        Radius = 15, Border = Theme.BrightLine, BorderWidth = 1, IsPointerTarget = false,
    };

    private readonly Area knob = new() { Anchors = Anchors.Left, Size = new(22, 22), Position = new(4, 0) };
    private Routine? motion;

    protected override void OnCreate()
    {
        new GameObject(new Area(), track).Fill().Enter(gameObject);
        var face = new Disc { Color = Theme.Text, Shadow = new(Color.Black.WithAlpha(.45f), 4, 2) };
        new GameObject(knob, face).Enter(gameObject);
        var toggle = gameObject.Need<Toggle>();
        toggle.ValueChanged += isOn =>
        {
            float from = knob.Shift.X, to = isOn ? On : 0;
            StopRoutine(motion);
            motion = StartRoutine(Tween.Over(Time, Ease.Out, t => Show(float.Lerp(from, to, t))));
        };
        Show(toggle.IsOn ? On : 0);
    }

    private void Show(float x)
    {
        knob.Shift = new(x, 0);
        track.Color = Color.Lerp(Theme.Ink, Theme.Amber, x / On);
    }
}
