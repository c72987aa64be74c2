namespace Skirmora.Content.Interface;

/// <summary>Says more about its object while a pointer is over it: below it, and in front of everything else.</summary>
public sealed class Hint(Func<GameObject> build) : Component, IPointerHover
{
    private const float Gap = 8;
    private const int Order = 880;

    private GameObject? shown;

    public void OnPointerEnter(PointerEvent it)
    {
        Area area = gameObject.Need<Area>();
        Rect place = area.Rect.Transform(area.Matrix);
        GameObject hint = build().At(Anchors.TopRight, Engine.Screen.Canvas.X - place.Right, place.Bottom + Gap).Passes(Passage.Fade);
        shown = new GameObject(new Canvas { Order = Order }, hint).Enter();
    }

    public void OnPointerExit(PointerEvent it) => Hide();

    protected override void OnDisable() => Hide();

    private void Hide()
    {
        shown?.Destroy();
        shown = null;
    }
}

public static class HintExtensions
{
    /// <summary>Whoever points at it learns more.</summary>
    public static GameObject Explained(this GameObject it, Func<GameObject> tooltip)
    {
        it.Add(new Plate { Color = Color.Clear });
        it.Add(new Hint(tooltip));
        return it;
    }
}
