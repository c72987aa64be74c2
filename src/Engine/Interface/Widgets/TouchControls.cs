namespace Skirmora.Engine;

/// <summary>
/// An on-screen control for a finger or the mouse. It moves named elements of <see cref="Input.Touch"/>, which the input
/// map turns into the same actions as keys and gamepads.
/// </summary>
public abstract class TouchControl : Selectable, IDrag
{
    /// <summary>The finger that holds it. All others that come to lie on it do nothing.</summary>
    private PointerEvent? finger;

    /// <summary>The last one that came down on it, or moved there. It may lie there still when the control can be used again.</summary>
    private PointerEvent? last;

    protected TouchControl() => IsFocusable = false;

    public bool Visible
    {
        get => Area.Enabled;
        set
        {
            if (value == Visible) return;
            Area.Enabled = value;
            if (!value) LetGo();
            VisibilityChanged.RunEach(value);
        }
    }

    public event Action<bool>? VisibilityChanged;

    public event Action? TouchDown, TouchUp;

    public override void OnPointerDown(PointerEvent it)
    {
        if (finger is not null) return;
        last = it;
        base.OnPointerDown(it);
        if (!IsInteractable) return;
        finger = it;
        Feel(it.Position);
        TouchDown.RunEach();
    }

    public override void OnPointerUp(PointerEvent it)
    {
        if (finger is not null && finger != it) return;
        base.OnPointerUp(it);
        LetGo();
    }

    public void OnBeginDrag(PointerEvent it) { }

    public void OnDrag(PointerEvent it)
    {
        if (finger is null) last = it; // it was away for a while, and the finger has waited for it
        else if (finger == it) Feel(it.Position);
    }

    public void OnEndDrag(PointerEvent it)
    {
        if (finger == it) OnPointerUp(it); // one that has waited never pressed it
    }

    protected internal override void OnFrame()
    {
        if (finger is null && last?.Dragged == gameObject && Visible && IsInteractable && !IsCovered) OnPointerDown(last);
    }

    private bool IsCovered => EventSystem.Window is { } window && window.gameObject != gameObject.Root;

    protected abstract void Feel(Vector2 finger);

    protected abstract void Rest();

    protected override void DoStateTransition(SelectableState state, bool instant)
    {
        if (state == SelectableState.Disabled) LetGo();
        base.DoStateTransition(state, instant);
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        LetGo();
    }

    private void LetGo()
    {
        if (finger is null) return;
        finger = null;
        Rest();
        TouchUp.RunEach();
    }
}

public sealed class TouchButton : TouchControl
{
    public string Element { get; set; } = "";

    protected override void Feel(Vector2 finger) => Input.Touch.Set(Element, 1);

    protected override void Rest() => Input.Touch.Set(Element, 0);
}

/// <summary>Up and right are positive.</summary>
public sealed class TouchStick : TouchControl
{
    public string HorizontalElement { get; set; } = "";
    public string VerticalElement { get; set; } = "";

    /// <summary>Follows the finger.</summary>
    public Area? Knob { get; set; }

    /// <summary>How far the knob moves, as a share of the stick's width.</summary>
    public float Travel { get; set; } = .27f;

    protected override void Feel(Vector2 finger)
    {
        if (Matrix3x2.Invert(Area.Matrix, out Matrix3x2 back))
            Lean((Vector2.Transform(finger, back) - Area.Rect.Middle) / (Area.Rect.Width * Travel));
    }

    protected override void Rest() => Lean(default);

    private void Lean(Vector2 way)
    {
        if (way.LengthSquared() > 1) way = Vector2.Normalize(way);
        Input.Touch.Set(HorizontalElement, way.X);
        Input.Touch.Set(VerticalElement, -way.Y);
        if (Knob is not null) Knob.Shift = way * Area.Rect.Width * Travel;
    }
}
