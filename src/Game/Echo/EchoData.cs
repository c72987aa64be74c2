namespace Skirmora.Game;

/// <summary>How a noise looks to zombies.</summary>
public sealed class EchoData : Asset, IStringIdentity
{
    /// <summary>The ring that is seen instead of lines, where the settings say so. It has a <see cref="Renderer_SpriteEcho"/>.</summary>
    public Template prefab = null!;

    /// <summary>Quiet ones are less opaque.</summary>
    public Color color = Color.White;

    /// <summary>Higher lies on top. Among equals, the latest does.</summary>
    public int depth;

    /// <summary>The camera of whoever made the noise shakes with it.</summary>
    public bool animateMainCamera;

    /// <summary>Seconds for which walls shine that the sound meets.</summary>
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

/// <summary>Lines trace the walls. A sprite is only a ring that runs through them.</summary>
public enum EchoMode { Line, Sprite }

public sealed class EchoSettings : AbstractDataHubAssetSettings<EchoSettings, EchoData>
{
    public EchoMode echoMode;
    public LineEchoSystem lineEchoSystem = new();
    public LineEchoLook lineEchoLook = new();

    /// <summary>The ground under a zombie's feet.</summary>
    public Template floorPrefab = null!;

    /// <summary>Has a <see cref="Renderer_Footstep"/>.</summary>
    public Template footPrefab = null!;
    public Color footstepColor = Color.Black;
    public FootSystem footSystem = new();

    /// <summary>How closely sounds look around, and how many lines there are at a time. Sprites keep to the same limits.</summary>
    public sealed class LineEchoSystem
    {
        /// <summary>Rays in a full turn, and more between two of them that meet different things.</summary>
        public int pointResolveIteration = 120, edgeResolveIteration = 6;

        /// <summary>When there are more, so many of the oldest go.</summary>
        public int maxLineCount = 100, removeLineCount = 50;
    }

    public sealed class FootSystem
    {
        public int maxFootCount = 1000;
    }
}

/// <summary>What lines of sound look like, at their brightest. Sizes are metres, and strengths go from 0 to 1.</summary>
public sealed class LineEchoLook
{
    /// <summary>Of the front on its way: a thin line, and the light around it.</summary>
    public EchoBand frontCore, frontGlow;

    /// <summary>Of what it has met.</summary>
    public EchoBand wallCore, wallGlow;

    /// <summary>How white a wall is, and over how many metres its glow fades at its ends.</summary>
    public float wallWhiteness, wallTaper;

    /// <summary>A wall flares up for so many seconds, and then shines with a part of its strength.</summary>
    public float wallFlare = 1, wallRest = 1;

    /// <summary>The light that stands on walls.</summary>
    public float curtainHeight, curtainStrength;

    /// <summary>The light between the source and what it meets. Whatever lies behind a corner stays dark.</summary>
    public float fanStrength;

    /// <summary>Noises that reach further than this have a second, weaker front behind the first.</summary>
    public float loudReach = float.MaxValue, secondFrontDistance, secondFrontStrength;
}

/// <summary>A strip along a line, to both sides of it.</summary>
public readonly record struct EchoBand(float halfWidth, float strength, float edgeStrength = 0);
