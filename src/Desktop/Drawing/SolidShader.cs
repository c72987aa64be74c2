using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>One kind of shading for figures and other solids.</summary>
internal class SolidShader : IDisposable
{
    private static readonly Color FlashColor = Color.Hex("#F2EFE6");
    private static readonly Vector3 BrightestLamp = Color.Hex("#FFB060").Rgb * .95f;
    private const float LampShare = .8f, FlashShare = .7f;

    protected readonly Shader shader;
    private readonly Uniform bones, viewProjection;
    private readonly Uniform towardsEye, towardsKey, keyColor, skyColor, groundColor, rimColor, towardsLamp, lampColor;
    private readonly Uniform tint, flash, bodyStrength, rimStrength, direction, floorHeight;

    public SolidShader(string fragment, string vertex = "figure", string? option = null)
    {
        shader = new(vertex, fragment, option);
        (bones, viewProjection) = (shader["bones"u8], shader["viewProjection"u8]);
        (towardsEye, towardsKey, keyColor) = (shader["towardsEye"u8], shader["towardsKey"u8], shader["keyColor"u8]);
        (skyColor, groundColor, rimColor) = (shader["skyColor"u8], shader["groundColor"u8], shader["rimColor"u8]);
        (towardsLamp, lampColor) = (shader["towardsLamp"u8], shader["lampColor"u8]);
        (tint, flash) = (shader["tint"u8], shader["flash"u8]);
        (bodyStrength, rimStrength) = (shader["bodyStrength"u8], shader["rimStrength"u8]);
        (direction, floorHeight) = (shader["direction"u8], shader["floorHeight"u8]);
    }

    public virtual void Use(in Lens lens)
    {
        shader.Use();
        viewProjection.Set(lens.ViewProjection);
        Ambience ambience = lens.Camera.ambience;
        towardsKey.Set(ambience.Towards);
        keyColor.Set(ambience.Key.Rgb);
        skyColor.Set(ambience.Sky.Rgb);
        groundColor.Set(ambience.Ground.Rgb);
        rimColor.Set(ambience.Rim.Rgb);
    }

    public void Set(in Lens lens, Material material, Vector3 feet, float fade, float flashing)
    {
        switch (material.shading)
        {
            case Shading.Shadow:
                Vector4 way = material.GetVector(Material.ShadowDirection);
                direction.Set(new Vector3(way.X, way.Y, way.Z));
                floorHeight.Set(material.GetFloat(Material.ShadowHeight));
                tint.Set(material.GetVector(Material.ShadowColor));
                return;
            case Shading.Lit:
                TakeLamps(feet + new Vector3(0, .9f, 0), lens.Camera.ambience.HasLamps);
                break;
            case Shading.Silhouette:
                bodyStrength.Set(material.GetFloat(Material.BodyStrength));
                rimStrength.Set(material.GetFloat(Material.RimStrength));
                break;
        }
        towardsEye.Set(lens.TowardsEye(feet));
        tint.Set(material.GetVector(Material.BaseColor) * new Vector4(1, 1, 1, fade));
        flash.Set(new Vector4(FlashColor.Rgb, flashing * FlashShare));
    }

    public void Place(ReadOnlySpan<Vector4> columns) => bones.Set(columns);

    public virtual void Dispose() => shader.Dispose();

    /// <summary>Gathers the lamps in reach into one.</summary>
    private void TakeLamps(Vector3 chest, bool hasLamps)
    {
        Vector3 color = default, direction = new(0, .001f, 0);
        for (int i = 0; i < Light.All.Count; i++)
        {
            if (!hasLamps && !Light.All[i].isPassing) continue;
            LightSource lamp = Light.All[i].Source;
            float strength = lamp.StrengthAt(chest);
            if (strength <= 0) continue;
            color += lamp.Color * strength;
            direction += Vector3.Normalize(lamp.Position - chest) * strength;
        }
        lampColor.Set(Vector3.Min(color, BrightestLamp) * LampShare);
        towardsLamp.Set(Vector3.Normalize(Vector3.Normalize(direction) + new Vector3(0, .25f, .25f)));
    }
}
