namespace Skirmora.Desktop;

/// <summary>Paints the floor anew where a shadow lies, only darker. So it doesn't matter how many shadows meet there.</summary>
internal sealed class ShadowShader : SolidShader
{
    private readonly Uniform area, picture;

    public ShadowShader() : base("shadow", "shadow") => (area, picture) = (shader["area"u8], shader["picture"u8]);

    /// <summary>Set it before the first shadow on it.</summary>
    public Floor? Floor { get; set; }

    public override void Use(in Lens lens)
    {
        base.Use(lens);
        area.Set(Floor!.Area);
        picture.Set(0, Floor.Picture.ID);
    }
}
