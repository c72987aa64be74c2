namespace Skirmora.Engine;

public enum SelectableState { Normal, Highlighted, Pressed, Selected, Disabled }

/// <summary>Whatever a player can point at, press or give the focus. What its states look like is up to its listeners.</summary>
public class Selectable : Element, IPointerHover, IPointerPress
{
    private bool isHovered;

    /// <summary>Its own switch; see <see cref="IsInteractable"/>.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    } = true;

    /// <summary>Switched on, and so are all groups above it.</summary>
    public bool IsInteractable => Interactable && IsInLiveGroup;

    /// <summary>No group above it is switched off, as those of windows are that come or go.</summary>
    public bool IsInLiveGroup
    {
        get
        {
            for (GameObject? it = gameObject; it is not null; it = it.Parent)
                if (it.Get<CanvasGroup>() is { Interactable: false }) return false;
            return true;
        }
    }

    /// <summary>
    /// Shared by controls that take each other's place and do the same, such as the way back on each page: quick clicks go through
    /// them all.
    /// </summary>
    public string? Series { get; set; }

    /// <summary>Keys can reach it. A disabled control may still have something to say.</summary>
    public bool IsFocusable { get; set; } = true;

    public SelectableState State { get; private set; }

    /// <summary>The new state, and whether to show it at once, without motion.</summary>
    public event Action<SelectableState, bool>? StateChanged;

    internal bool CanHaveFocus => IsFocusable && IsInLiveGroup;

    /// <summary>It has the focus and the player uses keys.</summary>
    internal bool IsFocusShown { get; set { field = value; Refresh(); } }

    internal bool IsPressed { get; set { field = value; Refresh(); } }

    public virtual void OnPointerEnter(PointerEvent it)
    {
        isHovered = true;
        if (!it.IsTouch && CanHaveFocus && InputField.Edited is null && gameObject.GetAbove<Canvas>() is { } canvas)
        {
            if (canvas.IsFocusMoved || canvas.Focus is null) canvas.Focus = this;
            Input.SwitchTo(ControllerKind.Mouse);
        }
        Refresh();
    }

    public virtual void OnPointerExit(PointerEvent it)
    {
        isHovered = false;
        Refresh();
    }

    public virtual void OnPointerDown(PointerEvent it) => IsPressed = true;

    public virtual void OnPointerUp(PointerEvent it) => IsPressed = false;

    /// <summary>A direction was pushed while this has the focus.</summary>
    /// <returns>False lets the focus move on.</returns>
    protected internal virtual bool OnMove(Vector2 direction) => false;

    protected virtual void DoStateTransition(SelectableState state, bool instant) =>
        StateChanged.RunEach(static (listener, it) => listener(it.state, it.instant), (state, instant));

    protected internal override void OnEnable() => Refresh(instant: true);

    protected internal override void OnDisable()
    {
        isHovered = false;
        IsPressed = IsFocusShown = false;
    }

    internal void Refresh(bool instant = false)
    {
        if (!IsActiveAndEnabled) return;
        bool staysPressed = this is IDrag;
        SelectableState state =
            !IsInteractable ? SelectableState.Disabled
            : IsPressed && (isHovered || IsFocusShown || staysPressed) ? SelectableState.Pressed
            : isHovered ? SelectableState.Highlighted
            : IsFocusShown ? SelectableState.Selected
            : SelectableState.Normal;
        if (state == State && !instant) return;
        State = state;
        DoStateTransition(state, instant);
    }
}
