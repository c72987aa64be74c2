namespace Skirmora.Engine;

public class Button : Selectable, IPointerClick
{
    /// <summary>Listeners get the button's object, from where they find what it is about.</summary>
    public event Action<GameObject>? Clicked;

    /// <summary>Also called when the button is switched off, so that it can say why.</summary>
    public virtual void OnPointerClick(PointerEvent it)
    {
        if (IsInteractable) Clicked.RunEach(gameObject);
    }
}
