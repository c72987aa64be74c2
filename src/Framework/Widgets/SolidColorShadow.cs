namespace Quillmark.UISystem;

/// <summary>Lays a sharp shadow under the plate or disc beside it, for as long as it is on.</summary>
public sealed class SolidColorShadow : Component
{
    public Color effectColor = Color.Black.WithAlpha(.5f);

    /// <summary>How far down it lies.</summary>
    public float effectDistance = 1;

    private Solid Target => field ??= gameObject.Need<Solid>();

    protected override void OnEnable() => Target.Shadow = new(effectColor, Blur: 0, effectDistance);

    protected override void OnDisable() => Target.Shadow = default;
}
