namespace Skirmora.Game.Data;

/// <summary>How a noise looks to zombies.</summary>
public sealed class EchoData : Asset, IStringIdentity
{
    public Color color = Color.White;

    /// <summary>Higher lies on top.</summary>
    public int depth;

    /// <summary>The camera of whoever made the noise shakes with it.</summary>
    public bool animateMainCamera;

    /// <summary>Seconds at full size.</summary>
    public float lifetimeAtMax;

    /// <summary>It reaches as far as it expands in this time.</summary>
    public float lifetimeAtVoid;
    public float size = 1, expandSpeed, recoilSpeed;

    public string ID => Name;

    /// <summary>How far it can be heard, in metres.</summary>
    public float Reach => expandSpeed * lifetimeAtVoid;

    /// <summary>Shares of the size in a second: larger is faster.</summary>
    public float expandTime => expandSpeed / size;
    public float recoilTime => recoilSpeed / size;
}

public enum EchoMode { Line, Sprite }

public sealed class EchoSettings : AbstractDataHubAssetSettings<EchoSettings, EchoData>
{
    public EchoMode echoMode;
    public LineEchoSystem lineEchoSystem = new();
    public FootSystem footSystem = new();

    public Brush footprint = new();
    public Color footstepColor = Color.Black;

    /// <summary>What a zombie player has around the own character.</summary>
    public Template? sensePrefab;

    public sealed class LineEchoSystem
    {
        /// <summary>Rays around each noise, and steps to find the edge between two of them.</summary>
        public int _pointResolveIteration = 120, _edgeResolveIteration = 6;

        /// <summary>When there are more lines than this, so many of the oldest go.</summary>
        public int _maxLineCount = 100, _removeLineCount = 50;
    }

    public sealed class FootSystem
    {
        public int _maxFootCount = 1000;

        /// <summary>Seconds until a print has faded.</summary>
        public float lifetime = 5;
    }
}
