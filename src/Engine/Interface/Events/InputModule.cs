namespace Skirmora.Engine;

/// <summary>
/// Hands pointers and keys to the <see cref="EventSystem"/> at the start of each frame. Switched off, the interface
/// stands still, while code may go on moving the focus.
/// </summary>
public sealed class InputModule : Component
{
    private static readonly Control[] directions =
        [Control.PadUp, Control.PadDown, Control.PadLeft, Control.PadRight, Control.LeftStickX, Control.LeftStickY];

    /// <summary>Seconds until a key repeats that is still held, as if it were pressed anew.</summary>
    private const float LongestRepeat = 1;

    private Repeater<Vector2> repeater;
    private Selectable? pressed;
    private Canvas? window;
    private float untilTrusted;

    internal static InputModule? Current { get; private set; }

    protected internal override void OnEnable() => Current = this;

    protected internal override void OnDisable()
    {
        if (Current == this) Current = null;
        LetGo();
    }

    internal void Update()
    {
        if (EventSystem.Current is not { } events) return;

        events.Look();
        events.Update(Input.MousePointer);
        for (int i = 0; i < Input.Touches.Count; i++) events.Update(Input.Touches[i]);
        if (InputField.Edited is { } field && field.gameObject.Root == EventSystem.Window?.gameObject && !IsLeft(field))
        {
            field.ReadKeys();
            (window, repeater) = (EventSystem.Window, default); // whatever is pushed next leads on from the field
        }
        else ReadKeys(events, EventSystem.Window);
        events.ShowFocus();
    }

    /// <summary>Somebody presses elsewhere, or pushes a gamepad, which has no other use for directions there.</summary>
    private static bool IsLeft(InputField field)
    {
        bool isLeft = Input.MousePointer.WentDown && !field.IsPressed;
        foreach (Pointer finger in Input.Touches) isLeft |= finger.WentDown && !field.IsPressed;
        foreach (Controller it in Input.Controllers)
            foreach (Control direction in directions) isLeft |= it.WentDown(direction);
        if (!isLeft) return false;
        field.ReadText();
        field.Finish();
        return true;
    }

    private void ReadKeys(EventSystem events, Canvas? top)
    {
        InputPlayer keys = EventSystem.Keys;
        Vector2 direction = Direction.Of(keys.GetAxis2D(MenuActions.Horizontal, MenuActions.Vertical));
        if (top != window) repeater.Ignore(direction); // it was meant for what was there before
        window = top;
        if (window is null) return;

        if (repeater.Fires(direction))
        {
            events.ForgetClick();
            if (window.Focus?.OnMove(direction) is not true) window.MoveFocus(direction);
        }

        if (Application.HasFocus) untilTrusted -= Time.UnscaledDelta;
        if (keys.GetButtonDown(MenuActions.Confirm) && untilTrusted <= 0 && window.Focus is { IsInLiveGroup: true } focus
            && !events.IsMeantForAnother(focus.gameObject))
        {
            pressed = focus;
            focus.IsPressed = true;
        }
        if (pressed is { } control && !keys.GetButton(MenuActions.Confirm))
        {
            LetGo();
            if (!keys.GetButtonUp(MenuActions.Confirm)) untilTrusted = LongestRepeat; // the system has taken it away
            else if (control.Exists() && control == window.Focus) events.Click(control);
        }
        if (keys.GetButtonDown(MenuActions.Back)) window.GoBack();
    }

    private void LetGo()
    {
        if (pressed.Exists()) pressed.IsPressed = false;
        pressed = null;
    }
}

/// <summary>What is held down fires at once, after a moment again, and then quickly.</summary>
internal struct Repeater<T>
{
    private const float First = .35f, Next = .09f;

    private T? held;
    private float wait;

    /// <summary>It doesn't count until it is let go, or becomes something else.</summary>
    public void Ignore(T value) => (held, wait) = (value, float.PositiveInfinity);

    /// <param name="value">The type's default means that nothing is held.</param>
    public bool Fires(T value)
    {
        bool isSame = EqualityComparer<T>.Default.Equals(value, held);
        wait = isSame ? wait - Time.UnscaledDelta : First;
        held = value;
        if (EqualityComparer<T>.Default.Equals(value, default)) return false;
        if (!isSame) return true;
        if (wait > 0) return false;
        wait += Next;
        return true;
    }
}
