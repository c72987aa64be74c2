namespace Skirmora.Engine;

/// <summary>
/// What the player does, as of the start of this frame. The window's program or a test feeds the devices; the game reads
/// named actions from the <see cref="Player"/>.
/// </summary>
public static class Input
{
    private static readonly List<Controller> controllers = [];
    private static readonly List<Pointer> touches = [];
    private static string typing = "", composing = "";
    private static int composingCaret;
    private static bool isUsed, isTakenAway;

    public static event Action<Controller>? Connected, Disconnected;

    /// <summary>Holds every controller that is connected.</summary>
    public static InputPlayer Player { get; } = new();

    /// <summary>The same keys for everybody: content adds the game's actions.</summary>
    public static InputMap Map { get; } = new();

    public static IReadOnlyList<Controller> Controllers => controllers;
    public static Controller Keyboard { get; } = Connect(new(ControllerKind.Keyboard, "Keyboard"));
    public static Controller Mouse { get; } = Connect(new(ControllerKind.Mouse, "Mouse"));

    /// <summary>Moved by the on-screen sticks and buttons.</summary>
    public static Controller Touch { get; } = Connect(new(ControllerKind.Touch, "Touch"));

    public static Pointer MousePointer { get; } = new(Pointer.Mouse);

    /// <summary>The fingers on the screen. A lifted one stays for one more frame.</summary>
    public static IReadOnlyList<Pointer> Touches => touches;

    /// <summary>What was typed since the frame before, in any script.</summary>
    public static string Typed { get; private set; } = "";

    /// <summary>What a composer, as for Korean, is still working on. It comes as <see cref="Typed"/> when it is done.</summary>
    public static string Composed { get; private set; } = "";

    /// <summary>Where its caret stands, in characters.</summary>
    public static int ComposedCaret { get; private set; }

    /// <summary>Some key, button or finger went down this frame.</summary>
    public static bool AnyDown { get; private set; }

    /// <summary>
    /// Whatever goes up now was not released by the player: the window went to the back, a gamepad was pulled out, a gesture of the system's
    /// took a finger.
    /// </summary>
    public static bool IsTakenAway { get; private set; }

    /// <summary>Hints and the focus ring follow the device that the player touched last.</summary>
    public static ControllerKind LastUsed { get; private set; } = ControllerKind.Mouse;

    public static event Action<ControllerKind>? LastUsedChanged;

    /// <summary>The one that was touched last, if any was: what is printed on it is what hints should say.</summary>
    public static Controller? Gamepad { get; private set; }

    /// <summary>Something else is printed on what the player holds: another gamepad, or a keyboard that speaks another language.</summary>
    public static event Action? LabelsChanged;

    /// <summary>
    /// Where the mouse aims while its left button is down, by its place on the canvas; up is positive, and full strength is a
    /// length of 1. Only the game knows from where the player looks.
    /// </summary>
    public static Func<Vector2, Vector2>? MouseAim { get; set; }

    public static Controller Connect(Controller controller)
    {
        controllers.Add(controller);
        Player.Add(controller);
        Connected.RunEach(controller);
        return controller;
    }

    /// <summary>Until something is pressed, hints speak to somebody who has nothing else.</summary>
    public static void Expect(Controller controller)
    {
        if (isUsed) return;
        if (controller.Kind == ControllerKind.Gamepad) Gamepad = controller;
        SwitchTo(controller.Kind);
    }

    public static void Disconnect(Controller controller)
    {
        isTakenAway |= controller.IsAnyDown;
        controller.ReleaseAll();
        controllers.Remove(controller);
        Player.Remove(controller);
        Disconnected.RunEach(controller);
    }

    /// <summary>Also ends what was being composed: this is what became of it.</summary>
    public static void Type(string text)
    {
        typing += text;
        Compose("", 0);
    }

    /// <summary>Shown in the field that is being edited until the next call; an empty text ends it.</summary>
    /// <param name="caret">In characters; less than 0 means at the end.</param>
    public static void Compose(string text, int caret) => (composing, composingCaret) = (text, caret);

    public static void SetTouch(int id, Vector2 position, bool isDown)
    {
        Pointer? touch = FindTouch(id);
        if (touch is null && isDown) touches.Add(touch = new(id));
        if (touch is null) return;
        touch.Position = position;
        touch.Press(isDown);
    }

    /// <summary>One that was taken away, and has never left the screen, is back as soon as it moves.</summary>
    public static void MoveTouch(int id, Vector2 position)
    {
        Pointer? touch = FindTouch(id);
        if (touch is null)
        {
            touches.Add(touch = new(id));
            touch.Resume();
        }
        touch.Position = position;
    }

    /// <summary>The system needs the finger itself, as for a gesture of its own.</summary>
    public static void CancelTouch(int id) => FindTouch(id)?.Cancel();

    public static void ReleaseAll()
    {
        isTakenAway = true;
        foreach (Controller controller in controllers) controller.ReleaseAll();
        foreach (Pointer touch in touches) touch.Cancel();
        MousePointer.Cancel();
    }

    /// <summary>The first thing in a frame.</summary>
    internal static void Sample()
    {
        (Typed, typing) = (typing, "");
        (Composed, ComposedCaret) = (composing, composingCaret);
        AnyDown = false;
        // What a finger held on the screen goes up one frame after it.
        (IsTakenAway, isTakenAway) = (isTakenAway || touches.Exists(static it => it.IsCanceled), false);
        touches.RemoveAll(static it => it.WentUp);
        foreach (Pointer touch in touches)
        {
            touch.Sample();
            if (touch.WentDown) Use(ControllerKind.Touch);
        }

        MousePointer.Sample();
        SampleMouse();
        bool areLabelsNew = false;
        foreach (Controller controller in controllers)
        {
            controller.Sample();
            areLabelsNew |= controller.HasNewLabels;
            if (!controller.WasUsed) continue;
            if (controller.Kind == ControllerKind.Gamepad && controller != Gamepad) (Gamepad, areLabelsNew) = (controller, true);
            Use(controller.Kind);
        }
        if (areLabelsNew) LabelsChanged.RunEach();
        Player.Sample(Map);
    }

    /// <summary>Some screens number the next finger like the last.</summary>
    private static Pointer? FindTouch(int id) => touches.Find(it => it.ID == id && !it.IsLifted);

    private static void SampleMouse()
    {
        bool isFree = MousePointer is { IsDown: true, IsTaken: false };
        Vector2 aim = isFree ? MouseAim?.Invoke(MousePointer.OnCanvas) ?? default : default;
        if (aim.LengthSquared() > 1) aim = Vector2.Normalize(aim);
        Mouse.Set(Control.MouseLeft, isFree ? 1 : 0);
        Mouse.Set(Control.AimX, aim.X);
        Mouse.Set(Control.AimY, aim.Y);
        if (MousePointer.WentDown) Use(ControllerKind.Mouse);
    }

    private static void Use(ControllerKind device)
    {
        AnyDown = isUsed = true;
        SwitchTo(device);
    }

    /// <summary>Also for a mouse that only moves, once it moves the focus.</summary>
    internal static void SwitchTo(ControllerKind device)
    {
        if (LastUsed == device) return;
        LastUsed = device;
        LastUsedChanged.RunEach(device);
    }
}
