namespace Skirmora.Engine;

public class Toggle : Selectable, IPointerClick
{
    public event Action<bool>? ValueChanged;

    /// <summary>Seen while the toggle is on.</summary>
    public Graphic? Mark { get; set; }

    public bool IsOn
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ShowMark();
            ValueChanged.RunEach(value);
        }
    }

    public virtual void OnPointerClick(PointerEvent it)
    {
        if (IsInteractable) IsOn = !IsOn;
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        ShowMark();
    }

    private void ShowMark()
    {
        if (Mark is not null) Mark.Alpha = IsOn ? 1 : 0;
    }
}
