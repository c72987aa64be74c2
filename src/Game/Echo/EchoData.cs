namespace Skirmora.Game;

/// <summary>How a noise looks to zombies.</summary>
public sealed class EchoData : Asset, IStringIdentity
{
    /// <summary>Quiet ones are less opaque.</summary>
    public Color color = Color.White;

    /// <summary>Higher lies on top.</summary>
    public int depth;

    /// <summary>The camera of whoever made the noise shakes with it.</summary>
    public bool animateMainCamera;

    /// <summary>Seconds for which walls shine after the sound has met them.</summary>
    public float lifetimeAtMax;

    /// <summary>It reaches as far as it expands in this time.</summary>
    public float lifetimeAtVoid;
    public float size = 1, expandSpeed, recoilSpeed;

    public string ID => Name;

    /// <summary>How far it can be heard, in metres.</summary>
    public float Reach => expandSpeed * lifetimeAtVoid;

    /// <summary>Until the last wall has faded.</summary>
    public float Lifetime => lifetimeAtVoid + lifetimeAtMax;

    /// <summary>Shares of the size in a second: larger is faster.</summary>
    public float expandTime => expandSpeed / size;
    public float recoilTime => recoilSpeed / size;
}

/// <summary>Lines trace the walls. A sprite is only a ring that runs through them.</summary>
public enum EchoMode { Line, Sprite }

public sealed class EchoSettings : AbstractDataHubAssetSettings<EchoSettings, EchoData>
{
    public EchoMode echoMode;

    /// <summary>How many there are at once. A new one takes the place of the oldest.</summary>
    public int maxLineCount = 100, maxFootCount = 1000;

    public Brush footprint = new();
    public Color footstepColor = Color.Black;

    /// <summary>Seconds until a footprint has faded.</summary>
    public float footstepLifetime = 3.5f;

    /// <summary>Of walls that a zombie has heard or felt.</summary>
    public Color memoryColor = Color.White;

    /// <summary>Seconds until a wall is forgotten.</summary>
    public float memoryLifetime = 14;
}
