namespace Skirmora.Game;

/// <summary>Tells of one charm for as long as it lasts. It takes no room while there is none.</summary>
public sealed class UICharacterHudCharm : Component
{
    /// <summary>The frame says good or bad, the ring around it how much time is left.</summary>
    public required Image icon, frame;
    public required Disc ground, ring;
    public required Label stackLabel;

    private CharmProperty? control;

    public bool IsVisible { get => gameObject.ActiveSelf; private set => gameObject.SetActive(value); }

    public int Stack
    {
        get;
        set
        {
            if (value == field) return;
            field = value;
            stackLabel.Text = value > 1 ? $"{value}" : "";
        }
    }

    /// <summary>The part of its time that is left.</summary>
    public float Normal { get => ring.To; set => ring.To = Math.Clamp(value, 0, 1); }

    public void Initialize(CharmProperty property)
    {
        if (property == control) return;
        control = property;
        CharmProperty.CharmDecoration look = property.Decoration;
        Show(look.IconSprite, look.IconColor, look.CategorySprite, look.CategoryColor);
    }

    public void Show(string? sprite, Color color, string? frameSprite, Color frameColor)
    {
        (icon.Sprite, ground.Color) = (sprite, Color.Lerp(color, Color.Black, .55f));
        (frame.Sprite, frame.Color, ring.Color) = (frameSprite, frameColor, frameColor);
        (Stack, Normal, IsVisible) = (1, 1, true);
    }

    public void UpdateComponent()
    {
        if (control is not null) (Stack, Normal) = (control.Stack.Count, control.Lifetime.Normal);
    }

    public void Dispose()
    {
        control = null;
        IsVisible = false;
    }
}
