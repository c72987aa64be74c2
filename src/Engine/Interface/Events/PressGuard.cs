namespace Skirmora.Engine;

/// <summary>
/// For a page that opens under the hands of somebody who is still fighting: it stands beside the page's canvas. What only fights
/// does nothing there. Arrows, a gamepad, the mouse and fingers count as soon as each has been left alone for a while. All other
/// keys count at once, unless they were down already.
/// </summary>
public sealed class PressGuard : Component
{
    private const float Silence = 1.5f;
    private static readonly Control[]
        fighting = [Control.W, Control.A, Control.S, Control.D, Control.Q, Control.E, Control.Space],
        arrows = [Control.Left, Control.Right, Control.Up, Control.Down];

    private readonly float[] silence = new float[Enum.GetValues<ControllerKind>().Length];
    private InputMap map = new();
    private float sinceVain;

    /// <summary>Reads the keys that count.</summary>
    public InputPlayer Player { get; } = new();

    /// <summary>A press that counts came in this frame.</summary>
    public bool AnyDown { get; private set; }

    /// <summary>Somebody presses without any effect, and should read that he only has to let go.</summary>
    public bool IsPressedInVain => sinceVain < Silence;

    public bool Hears(ControllerKind device) => silence[(int)device] >= Silence;

    protected internal override void OnEnable()
    {
        Input.Disconnected += Player.Remove;
        Array.Clear(silence);
        sinceVain = Silence;
        Player.Add(Input.Keyboard);
        ReadMap();
        Player.Sample(map);
        Player.Sample(map); // what is down by now is no new press
    }

    protected internal override void OnDisable() => Input.Disconnected -= Player.Remove;

    protected internal override void OnFrame()
    {
        sinceVain = IsAnyDown(fighting) ? 0 : sinceVain + Time.UnscaledDelta;
        bool heardArrows = Hears(ControllerKind.Keyboard), isPadDown = false;
        foreach (Controller it in Input.Controllers)
        {
            if (it.Kind != ControllerKind.Gamepad) continue;
            isPadDown |= it.IsAnyDown;
            if (Hears(ControllerKind.Gamepad)) Player.Add(it);
        }
        Listen(ControllerKind.Keyboard, IsAnyDown(arrows));
        Listen(ControllerKind.Gamepad, isPadDown);
        Listen(ControllerKind.Mouse, Input.MousePointer.IsDown);
        Listen(ControllerKind.Touch, Input.Touches.Count > 0);
        if (heardArrows != Hears(ControllerKind.Keyboard)) ReadMap();

        Player.Sample(map);
        AnyDown = IsAnyNew() || Hears(ControllerKind.Mouse) && Input.MousePointer.WentDown
            || Hears(ControllerKind.Touch) && Input.Touches.Count > 0;
    }

    /// <summary>Also of the keys without any use here.</summary>
    private bool IsAnyNew()
    {
        foreach (Controller it in Input.Controllers)
            if (it == Input.Keyboard || it.Kind == ControllerKind.Gamepad && Hears(it.Kind))
                for (Control control = Control.A; control <= Control.PadRightThumb; control++)
                    if (it.WentDown(control) && Counts(control)) return true;
        return false;
    }

    /// <summary>A device that has come to rest once is trusted from then on.</summary>
    private void Listen(ControllerKind device, bool isDown)
    {
        if (Hears(device)) return;
        silence[(int)device] = isDown ? 0 : silence[(int)device] + Time.UnscaledDelta;
        if (isDown) sinceVain = 0;
    }

    private void ReadMap()
    {
        map = new();
        foreach (var (action, sources) in Input.Map) map[action] = Array.FindAll(sources, Counts);
    }

    private bool Counts(Source it) =>
        !fighting.Contains(it.Control) && (Hears(ControllerKind.Keyboard) || !arrows.Contains(it.Control));

    private static bool IsAnyDown(Control[] keys)
    {
        foreach (Control key in keys)
            if (Input.Keyboard.IsDown(key)) return true;
        return false;
    }
}
