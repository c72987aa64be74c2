namespace Skirmora.Engine;

/// <summary>
/// A line of text to type. A click or the confirm key begins editing; Enter submits, Escape takes everything back, and so do the
/// same buttons of a gamepad.
/// </summary>
public class InputField : Selectable, IPointerClick, IDrag
{
    private const float BlinkTime = .5f;

    private static readonly Control[] editingKeys =
    [
        Control.Backspace, Control.Delete, Control.Left, Control.Right, Control.Home, Control.End,
        Control.Enter, Control.Escape, Control.Tab, Control.A, Control.C, Control.X, Control.V, Control.PadA, Control.PadB,
    ];

    private readonly TextEdit edit = new();
    private readonly Plate caret = Mark(Color.White), selection = Mark(Color.White.WithAlpha(.25f)), composing = Mark(Color.White);
    private string text = "", before = "";
    private (string Text, int Caret) composed = ("", 0);
    private Repeater<Control> repeater;
    private float blink;

    /// <summary>The field that is being edited.</summary>
    public static InputField? Edited { get; private set; }

    /// <summary>Shows the text, and moves when the caret would leave its area. A mask around it hides the rest.</summary>
    public required Label Label { get; init; }

    /// <summary>Seen while there is no text.</summary>
    public Graphic? Placeholder { get; set; }

    /// <summary>In characters; 0 sets no limit.</summary>
    public int MaxLength { get => edit.MaxLength; set => edit.MaxLength = value; }

    /// <summary>Shows a dot for every character. Set it before the text.</summary>
    public bool IsSecret { get; set; }

    public bool IsEditing => Edited == this;

    /// <summary>In pixels of the window, for what the system shows beside it.</summary>
    public Rect CaretOnScreen => caret.Area.Rect.Transform(caret.Area.Matrix).Enlarge(Screen.Scale);

    public event Action<string>? ValueChanged, EndEdit, Submitted;

    public string Text
    {
        get => text;
        set
        {
            edit.Set(value);
            Take();
        }
    }

    public void BeginEdit()
    {
        if (IsEditing || !IsInteractable) return;
        Edited?.Finish();
        Edited = this;
        before = Text;
        edit.SelectAll();
    }

    /// <summary>Hands the text over, as Enter does.</summary>
    protected void Submit()
    {
        Finish();
        Submitted.RunEach(Text);
    }

    public override void OnPointerDown(PointerEvent it)
    {
        base.OnPointerDown(it);
        if (IsEditing) MoveTo(it);
    }

    public void OnPointerClick(PointerEvent it) => BeginEdit();

    public void OnBeginDrag(PointerEvent it)
    {
        BeginEdit();
        MoveTo(it);
    }

    public void OnDrag(PointerEvent it) => MoveTo(it, isSelecting: true);

    public void OnEndDrag(PointerEvent it) { }

    protected internal override void OnCreate()
    {
        Label.HasTags = false;
        Label.Fit = TextFit.Overflow;
        foreach (Plate mark in (ReadOnlySpan<Plate>)[selection, composing, caret])
            new GameObject(new Area { Anchors = Anchors.Left }, mark).Enter(Label.gameObject);
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Take();
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Finish();
    }

    protected internal override void OnFocus(bool hasFocus)
    {
        if (!hasFocus) StopComposing(keep: true);
    }

    protected internal override void OnLateFrame()
    {
        caret.Enabled = IsEditing && (blink += Time.UnscaledDelta) % (2 * BlinkTime) < BlinkTime;
        selection.Enabled = IsEditing && edit.From != edit.To;
        composing.Enabled = IsEditing && composed.Text != "";
        if (!IsEditing) return;

        float at = Label.PenAt(edit.Pen), left = Label.PenAt(edit.From), height = Label.FontSize * 1.2f;
        (caret.Area.Position, caret.Area.Size) = (new(at, 0), new(1.5f, height));
        (selection.Area.Position, selection.Area.Size) = (new(left, 0), new(Label.PenAt(edit.To) - left, height));
        left = Label.PenAt(edit.Caret);
        (composing.Area.Position, composing.Area.Size) = (new(left, height / 2), new(Label.PenAt(edit.ComposedEnd) - left, 1.5f));
        float room = Label.Area.Rect.Width, hidden = -Label.Area.Shift.X;
        if (room <= 2) return; // in its first frame it has no place yet
        Label.Area.Shift = new(-Math.Clamp(hidden, Math.Max(0, at + 2 - room), Math.Max(at, 0)), 0);
    }

    /// <summary>Once a frame while it is edited: everything typed belongs to the field.</summary>
    internal void ReadKeys()
    {
        ReadText();
        Control key = Array.Find(editingKeys, IsDown);
        if (!repeater.Fires(key)) return;
        Obey(key, Input.Keyboard.IsDown(Control.Shift), Input.Keyboard.IsDown(Control.Ctrl));
        blink = 0;
        Take();
    }

    internal void ReadText()
    {
        if (Input.Typed == "" && composed == (Input.Composed, Input.ComposedCaret)) return;
        // Behind another window nobody types: some systems hand over the syllable that was left there, and others drop it.
        if (Input.Typed != "" && Application.HasFocus) edit.Insert(Input.Typed);
        composed = (Input.Composed, Input.ComposedCaret);
        edit.Compose(composed.Text, composed.Caret);
        Take();
    }

    internal void Finish()
    {
        if (!IsEditing) return;
        Edited = null;
        StopComposing(keep: true);
        EndEdit.RunEach(Text);
    }

    private void Obey(Control key, bool isSelecting, bool isCommand)
    {
        switch (key)
        {
            case Control.Left: edit.Step(-1, isSelecting); break;
            case Control.Right: edit.Step(1, isSelecting); break;
            case Control.Home: edit.MoveTo(0, isSelecting); break;
            case Control.End: edit.MoveTo(int.MaxValue, isSelecting); break;
            case Control.Backspace: edit.Erase(-1); break;
            case Control.Delete: edit.Erase(1); break;
            case Control.Enter or Control.PadA: Submit(); break;
            case Control.Tab: Finish(); break;
            case Control.Escape or Control.PadB:
                StopComposing(keep: false);
                edit.Set(before);
                Take();
                Finish();
                break;
            case Control.A when isCommand: edit.SelectAll(); break;
            case Control.V when isCommand: edit.Insert(Clipboard.Read()); break;
            case Control.C or Control.X when isCommand:
                Clipboard.Write(edit.Selected);
                if (key == Control.X) edit.Insert("");
                break;
        }
    }

    private void Take()
    {
        string now = edit.Text;
        Label.Text = IsSecret ? new('•', edit.Shown.Length) : edit.Shown;
        if (Placeholder is not null) Placeholder.Enabled = Label.Text == "";
        if (now == text) return;
        text = now;
        ValueChanged.RunEach(text);
    }

    /// <summary>Whoever leaves the field in the middle of a syllable means what he sees.</summary>
    private void StopComposing(bool keep)
    {
        if (composed.Text == "") return;
        string last = edit.Composed;
        composed = ("", 0);
        edit.Compose("", 0);
        Input.Compose("", 0);
        if (keep) edit.Insert(last);
        Take();
    }

    /// <summary>What is being composed keeps the caret where it is.</summary>
    private void MoveTo(PointerEvent it, bool isSelecting = false)
    {
        if (composed.Text == "") edit.MoveTo(PlaceAt(it), isSelecting);
    }

    private int PlaceAt(PointerEvent it) =>
        Matrix3x2.Invert(Label.Area.Matrix, out Matrix3x2 back)
            ? Label.LetterAt(Vector2.Transform(it.Position, back).X - Label.Area.Rect.X)
            : 0;

    private static bool IsDown(Control key)
    {
        foreach (Controller it in Input.Controllers)
            if (it.IsDown(key)) return true;
        return false;
    }

    private static Plate Mark(Color color) => new() { Color = color, Radius = 0, IsPointerTarget = false, Enabled = false };
}
