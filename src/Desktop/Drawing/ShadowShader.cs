namespace Skirmora.Desktop;

/// <summary>Paints the floor anew where a shadow lies, only darker. So it doesn't matter how many shadows meet there.</summary>
internal sealed class ShadowShader() : SolidShader("shadow", "shadow")
{
    /// <summary>Set it before the first shadow on it.</summary>
    public Floor? Floor { get; set; }

    public override void Use(in Lens lens)
    {
        base.Use(lens);
        shader["area"u8].Set(Floor!.Area);
        shader["picture"u8].Set(0, Floor.Picture.ID);
    }
}
