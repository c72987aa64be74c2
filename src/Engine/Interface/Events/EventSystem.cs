namespace Skirmora.Engine;

/// <summary>Delivers pointer events, and knows the one control that has the focus. Switched off, it delivers nothing.</summary>
public sealed class EventSystem : Component
{
    /// <summary>How far a press may wander before it is a drag.</summary>
    private const float DragFrom = 8;

    /// <summary>How far beside its first place a finger may come down again.</summary>
    private const float FingerWidth = 48;

    /// <summary>Seconds from one click to the other.</summary>
    private const float DoubleClick = .4f;

    /// <summary>Seconds that it takes to see that this is another scene.</summary>
    private const float Recognition = .5f;

    private readonly Dictionary<Pointer, PointerEvent> pointers = [];
    private Selectable? shownFocus;
    private float unseen;
    private (object? target, Vector2 place, double time) lastClick = (null, default, double.NegativeInfinity);

    /// <summary>The one that is switched on.</summary>
    public static EventSystem? Current { get; private set; }

    /// <summary>The topmost window, which alone takes keys.</summary>
    public static Canvas? Window
    {
        get
        {
            for (int i = Canvas.All.Count - 1; i >= 0; i--)
                if (Canvas.All[i].IsWindow) return Canvas.All[i];
            return null;
        }
    }

    /// <summary>The keys that count for that window.</summary>
    public static InputPlayer Keys => Guard?.Player ?? Input.Player;

    /// <summary>Some key, button or finger that counts for it went down this frame.</summary>
    public static bool AnyDown => Guard?.AnyDown ?? (Input.AnyDown && Current is not { unseen: > 0 });

    /// <summary>What keys act on. Every window remembers its own.</summary>
    public Selectable? Focus => Window?.Focus;

    /// <summary>Highlighting is enough for the mouse, and a finger needs neither.</summary>
    public static bool ShowsFocus => Input.LastUsed is ControllerKind.Keyboard or ControllerKind.Gamepad;

    private static PressGuard? Guard => Window?.gameObject.Get<PressGuard>();

    protected internal override void OnEnable()
    {
        Current = this;
        Scenes.Loaded += BeUnseen;
    }

    protected internal override void OnDisable()
    {
        if (Current == this) Current = null;
        Scenes.Loaded -= BeUnseen;
        foreach (PointerEvent it in pointers.Values) Cancel(it);
        pointers.Clear();
        ShowFocus(null);
    }

    internal void Update(Pointer pointer)
    {
        if (!pointers.TryGetValue(pointer, out PointerEvent? it))
            pointers.Add(pointer, it = new() { IsTouch = pointer.IsTouch, Position = pointer.OnCanvas });

        it.Delta = pointer.OnCanvas - it.Position;
        it.Position = pointer.OnCanvas;
        it.Scroll = pointer.Scroll;
        it.Over = (pointer.IsTouch ? Canvas.FindForFinger(it.Position) : Canvas.Find(it.Position))?.gameObject;

        bool isResting = it.Delta == default && !pointer.IsDown && Input.LastUsed != ControllerKind.Mouse;
        if (!isResting) Hover(it, FindAbove<IPointerHover>(it.Over));
        if (pointer.WentDown || IsWaiting(pointer, it)) Press(it);
        if (pointer.IsDown && it.Delta != default) Drag(it);
        if (pointer is { WentUp: true, IsCanceled: true }) Cancel(it);
        else if (pointer.WentUp) Release(it);
        if (it.Scroll != default) Send<IScroll>(FindAbove<IScroll>(it.Over), it, static (on, it) => on.OnScroll(it));
        if (pointer.IsTouch && !pointer.IsDown)
        {
            Hover(it, null);
            pointers.Remove(pointer);
        }
    }

    private void BeUnseen(Scene scene, SceneLoadMode mode)
    {
        if (mode == SceneLoadMode.Single) unseen = Recognition;
    }

    /// <summary>Once a frame, however long it took: most of the first one went by before there was a picture.</summary>
    internal void Look() => unseen -= Time.UnscaledDelta;

    /// <summary>Keeps the look of controls in line with the focus, whoever moved it.</summary>
    internal void ShowFocus() => ShowFocus(ShowsFocus ? Focus : null);

    /// <summary>A key confirms the focused control, as a click in its middle.</summary>
    internal void Click(Selectable control)
    {
        lastClick = (Meaning(control.gameObject), default, Time.SinceStart);
        Vector2 middle = Vector2.Transform(control.Area.Rect.Middle, control.Area.Matrix);
        var it = new PointerEvent { Position = middle, PressPosition = middle, Over = control.gameObject };
        Send<IPointerClick>(control.gameObject, it, static (on, it) => on.OnPointerClick(it));
    }

    private void ShowFocus(Selectable? focus)
    {
        if (focus == shownFocus) return;
        Selectable? before = shownFocus;
        shownFocus = focus;
        if (before.Exists()) before.IsFocusShown = false;
        if (focus.Exists()) focus.IsFocusShown = true;
    }

    private static void Hover(PointerEvent it, GameObject? target)
    {
        if (target == it.Hovered) return;
        GameObject? before = it.Hovered;
        it.Hovered = target;
        Send<IPointerHover>(before, it, static (on, it) => on.OnPointerExit(it));
        Send<IPointerHover>(target, it, static (on, it) => on.OnPointerEnter(it));
    }

    /// <summary>A thumb is often back in its place before the control below it is.</summary>
    private static bool IsWaiting(Pointer pointer, PointerEvent it) =>
        pointer is { IsTouch: true, IsDown: true } && it is { Pressed: null, Dragged: null } && it.Over?.GetAbove<TouchControl>() is not null;

    private void Press(PointerEvent it)
    {
        it.PressPosition = it.Position;
        it.Dragged = FindAbove<IDrag>(it.Over);
        it.Pressed = FindAbove<IPointerPress>(it.Over) ?? FindAbove<IPointerClick>(it.Over);
        bool isHeard = it.Pressed?.Root.Get<PressGuard>()?.Hears(it.IsTouch ? ControllerKind.Touch : ControllerKind.Mouse) ?? true;
        if (!isHeard || IsMeantForAnother(it.Pressed, it) || it.Pressed?.Get<Selectable>() is { IsInLiveGroup: false })
            it.Pressed = null; // so letting go is no click either
        Send<IPointerPress>(it.Pressed, it, static (on, it) => on.OnPointerDown(it));
    }

    /// <summary>
    /// The second half of a double click was meant for what the first one hit, and not for what has come there since. Whoever presses as
    /// soon as a scene appears had grown impatient with the one before.
    /// </summary>
    /// <param name="press">Keys have none, and no place either.</param>
    internal bool IsMeantForAnother(GameObject? target, PointerEvent? press = null)
    {
        float precision = press is { IsTouch: true } ? FingerWidth * Screen.ScaleForFingers : DragFrom;
        return unseen > 0 || !Equals(Meaning(target), lastClick.target) && Time.SinceStart < lastClick.time + DoubleClick
            && Vector2.Distance(press?.Position ?? default, lastClick.place) < precision;
    }

    private static object? Meaning(GameObject? target) => target?.Get<Selectable>()?.Series ?? (object?)target?.InstanceID;

    /// <summary>Whoever moves the focus means what it is on then.</summary>
    internal void ForgetClick() => lastClick.time = double.NegativeInfinity;

    private static void Drag(PointerEvent it)
    {
        if (it.Dragged is null) return;
        if (!it.IsDragging)
        {
            if (Vector2.Distance(it.Position, it.PressPosition) < DragFrom) return;
            it.IsDragging = true;
            if (it.Pressed != it.Dragged) LetGo(it);
            Send<IDrag>(it.Dragged, it, static (on, it) => on.OnBeginDrag(it));
        }
        Send<IDrag>(it.Dragged, it, static (on, it) => on.OnDrag(it));
    }

    private void Release(PointerEvent it)
    {
        GameObject? clicked = it.IsDragging ? null : FindAbove<IPointerClick>(it.Over);
        if (clicked != it.Pressed) clicked = null;
        if (clicked is not null) lastClick = (Meaning(clicked), it.Position, Time.SinceStart);
        LetGo(it);
        Send<IPointerClick>(clicked, it, static (on, it) => on.OnPointerClick(it));
        if (it.IsDragging) Send<IDrop>(FindAbove<IDrop>(it.Over), it, static (on, it) => on.OnDrop(it));
        EndDrag(it);
    }

    private static void Cancel(PointerEvent it)
    {
        LetGo(it);
        EndDrag(it);
        Hover(it, null);
    }

    private static void LetGo(PointerEvent it)
    {
        GameObject? pressed = it.Pressed;
        it.Pressed = null;
        Send<IPointerPress>(pressed, it, static (on, it) => on.OnPointerUp(it));
    }

    private static void EndDrag(PointerEvent it)
    {
        if (it.IsDragging) Send<IDrag>(it.Dragged, it, static (on, it) => on.OnEndDrag(it));
        it.IsDragging = false;
        it.Dragged = null;
    }

    private static GameObject? FindAbove<T>(GameObject? from)
    {
        for (; from is not null; from = from.Parent)
            foreach (Component component in from.ComponentList)
                if (component is T && component.IsActiveAndEnabled) return from;
        return null;
    }

    private static void Send<T>(GameObject? target, PointerEvent it, Action<T, PointerEvent> call)
    {
        Send(target, it, call, toControl: true);
        Send(target, it, call, toControl: false);
    }

    /// <summary>The control itself hears it first, and whatever sits beside it then finds it in its new state.</summary>
    private static void Send<T>(GameObject? target, PointerEvent it, Action<T, PointerEvent> call, bool toControl)
    {
        if (!target.Exists()) return;
        for (int i = 0; i < target.ComponentList.Count; i++) // a handler may add components
            if (target.ComponentList[i] is T handler and Component { IsActiveAndEnabled: true } component
                && component is Selectable == toControl)
                try { call(handler, it); }
                catch (Exception error) { Log.Exception(error, component); }
    }
}
