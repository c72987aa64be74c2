namespace Skirmora.Engine;

public enum ControllerKind { Keyboard, Mouse, Gamepad, Touch }

/// <summary>
/// One device. The window's program, an on-screen control or a test sets its values at any time; the game sees them
/// from the next frame on. Besides the known controls it can have elements of any name.
/// </summary>
public sealed class Controller(ControllerKind kind, string name)
{
    private const float DeadZone = .25f, PressedFrom = .5f, LetGoBelow = .4f;
    private static readonly int Count = Enum.GetValues<Control>().Length;

    private readonly float[] set = new float[Count], taps = new float[Count];
    private float[] now = new float[Count], before = new float[Count];
    private readonly Dictionary<string, float> elements = [];
    private readonly string?[] labels = new string?[Count];
    private readonly bool[] isLeftOver = new bool[Count];
    private bool areLabelsSet;

    public ControllerKind Kind { get; } = kind;
    public string Name { get; } = name;

    /// <summary>Some control left its rest this frame.</summary>
    public bool WasUsed { get; private set; }

    public bool IsAnyDown { get; private set; }

    /// <summary>Something else is printed on it since this frame.</summary>
    internal bool HasNewLabels { get; private set; }

    public float this[Control control] => now[(int)control];

    public float this[string element] => elements.GetValueOrDefault(element);

    public bool IsDown(Control control) => IsPressed(now[(int)control]);

    public bool WentDown(Control control) => IsPressed(now[(int)control]) && !IsPressed(before[(int)control]);

    public void Set(Control control, float value)
    {
        if (value == 0) isLeftOver[(int)control] = false;
        else if (isLeftOver[(int)control]) return;
        if (value != 0 && set[(int)control] == 0) taps[(int)control] = value;
        set[(int)control] = value;
    }

    public void Set(string element, float value) => elements[element] = value;

    /// <summary>What is printed on that control of this very device, or null for its usual name.</summary>
    public void SetLabel(Control control, string? text)
    {
        areLabelsSet |= text != labels[(int)control];
        labels[(int)control] = text;
    }

    public string? LabelOf(Control control) => labels[(int)control];

    /// <summary>A stick as the device reports it, up being positive. The rest of a worn stick counts as its middle.</summary>
    public void SetStick(Control xAxis, Control yAxis, Vector2 value)
    {
        float tilt = value.Length();
        value = tilt <= DeadZone ? default : value / tilt * Math.Min(1, (tilt - DeadZone) / (1 - DeadZone));
        Set(xAxis, value.X);
        Set(yAxis, value.Y);
        if (xAxis == Control.RightStickX) SetTravel(Control.RightStickTilt, value.Length());
    }

    /// <summary>What is pressed further and further, like a trigger. A hand that trembles halfway neither presses nor lets go.</summary>
    public void SetTravel(Control control, float value) =>
        Set(control, value >= (set[(int)control] != 0 ? LetGoBelow : PressedFrom) ? 1 : 0);

    /// <summary>For a device that was pulled out, or a window that lost the player's attention.</summary>
    public void ReleaseAll()
    {
        if (!Application.HasFocus) // what is still held when the player comes back was meant for something else
            for (int i = 0; i < Count; i++) isLeftOver[i] |= set[i] != 0;
        Array.Clear(set);
        Array.Clear(taps);
        elements.Clear();
    }

    /// <summary>A press counts for one frame at least, even when it was over before.</summary>
    internal void Sample()
    {
        (now, before) = (before, now);
        WasUsed = IsAnyDown = false;
        for (int i = 0; i < Count; i++)
        {
            now[i] = set[i] != 0 ? set[i] : taps[i];
            WasUsed |= now[i] != 0 && before[i] == 0;
            IsAnyDown |= IsPressed(now[i]);
        }
        Array.Clear(taps);
        (HasNewLabels, areLabelsSet) = (areLabelsSet, false);
    }

    internal static bool IsPressed(float value) => MathF.Abs(value) >= PressedFrom;
}
