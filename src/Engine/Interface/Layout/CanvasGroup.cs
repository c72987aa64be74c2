namespace Skirmora.Engine;

/// <summary>Fades or switches off everything on and below its object.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled)
                foreach (Selectable it in gameObject.AllBelow<Selectable>()) it.Refresh();
        }
    } = true;
}

/// <summary>Hides what its area's children show outside of it.</summary>
public sealed class Mask : Component;
