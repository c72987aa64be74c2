using Skirmora.Engine;

namespace Skirmora.Desktop;

/// <summary>Lights scenery pixel by pixel, with the shadows of everything around.</summary>
internal sealed class StillShader : SolidShader
{
    private const int MapSize = 2048, LampCount = 5;
    private const float MapWidth = 19, Distance = 40;

    /// <summary>Photos of other places stand close by, and have lamps of their own.</summary>
    private const float LampReach = 20;

    private static readonly Vector3 TowardsKey = Vector3.Normalize(new(-.15f, 1, .75f));

    private readonly Target shadows = new(hasPicture: false);
    private readonly Camera light = new()
    {
        visibleHeight = MapWidth, nearPlane = 5, farPlane = 80, targetTexture = new(MapSize, MapSize),
    };

    private readonly Vector4[] lamps = new Vector4[2 * LampCount];
    private readonly Uniform lampValues, eyePlace, key, toLight, shadowMap;
    private Lens lens;
    private Vector3 middle;

    public StillShader() : base("still", "still")
    {
        (lampValues, eyePlace, key) = (shader["lamps"u8], shader["eye"u8], shader["key"u8]);
        (toLight, shadowMap) = (shader["toLight"u8], shader["shadows"u8]);
        _ = new GameObject(light);
        light.transform.Rotation = Quaternion.CreateFromYawPitchRoll(
            MathF.Atan2(-TowardsKey.X, -TowardsKey.Z), MathF.Asin(TowardsKey.Y), 0);
    }

    /// <summary>Draw everything that throws a shadow through the lens of the key light, then go on elsewhere.</summary>
    public Lens BeginShadows(Vector3 middle)
    {
        this.middle = middle;
        light.transform.Position = middle + Vector3.UnitY + TowardsKey * Distance;
        shadows.Begin(MapSize, MapSize, Color.Clear);
        return lens = new(light);
    }

    public override void Use(in Lens eye)
    {
        base.Use(eye);
        Array.Clear(lamps);
        for (int i = 0, count = 0; i < Light.All.Count && count < LampCount; i++)
        {
            LightSource lamp = Light.All[i].Source;
            if (Vector3.Distance(lamp.Position, middle) > LampReach) continue;
            lamps[count] = new(lamp.Position, 1);
            lamps[LampCount + count++] = new(lamp.Color, 1);
        }
        lampValues.Set(lamps);
        eyePlace.Set(eye.Eye);
        key.Set(TowardsKey);
        toLight.Set(lens.ViewProjection);
        shadowMap.Set(1, shadows.Depth!.ID);
    }

    public override void Dispose()
    {
        base.Dispose();
        shadows.Dispose();
    }
}
