namespace Skirmora.Engine;

/// <summary>A value between two others: to drag, to push with the arrow keys, or only to look at.</summary>
public class Slider : Selectable, IDrag
{
    private const float KeySteps = 20;

    private float value;

    public event Action<float>? ValueChanged;

    /// <summary>Reaches from the left end of the slider to its value.</summary>
    public Area? Fill { get; set; }

    /// <summary>Stands at the value.</summary>
    public Area? Handle { get; set; }

    public float MinValue { get; set { field = value; Value = this.value; Show(); } }
    public float MaxValue { get; set { field = value; Value = this.value; Show(); } } = 1;
    public bool WholeNumbers { get; set { field = value; Value = this.value; } }

    public float Value
    {
        get => value;
        set
        {
            value = Math.Max(MinValue, Math.Min(MaxValue, WholeNumbers ? MathF.Round(value) : value));
            if (value == this.value) return;
            this.value = value;
            Show();
            ValueChanged.RunEach(value);
        }
    }

    public float NormalizedValue
    {
        get => MaxValue > MinValue ? (Value - MinValue) / (MaxValue - MinValue) : 0;
        set => Value = float.Lerp(MinValue, MaxValue, value);
    }

    public override void OnPointerDown(PointerEvent it)
    {
        base.OnPointerDown(it);
        Follow(it);
    }

    public void OnBeginDrag(PointerEvent it) { }

    public void OnDrag(PointerEvent it) => Follow(it);

    public void OnEndDrag(PointerEvent it) { }

    protected internal override bool OnMove(Vector2 direction)
    {
        if (direction.X == 0 || !IsInteractable) return false;
        Value += direction.X * (WholeNumbers ? 1 : (MaxValue - MinValue) / KeySteps);
        return true;
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    private void Follow(PointerEvent it)
    {
        if (!IsInteractable || !Matrix3x2.Invert(Area.Matrix, out Matrix3x2 back)) return;
        NormalizedValue = Math.Clamp((Vector2.Transform(it.Position, back).X - Area.Rect.X) / Area.Rect.Width, 0, 1);
    }

    private void Show()
    {
        float part = NormalizedValue;
        if (Fill is not null) Fill.Anchors = Fill.Anchors with { Max = Fill.Anchors.Max with { X = part } };
        if (Handle is not null)
            Handle.Anchors = new(Handle.Anchors.Min with { X = part }, Handle.Anchors.Max with { X = part });
    }
}
