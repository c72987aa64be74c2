namespace Skirmora.Engine;

/// <summary>The light that reaches everything that moves, before the lamps, and what lies behind it all.</summary>
/// <param name="Key">From <see cref="KeyDirection"/>, in hard steps.</param>
/// <param name="Sky">On what faces up.</param>
/// <param name="Ground">On what faces down.</param>
/// <param name="Rim">Along the edges.</param>
public sealed record Ambience(Color Background, Color Key, Color Sky, Color Ground, Color Rim)
{
    /// <summary>Towards the light. Floor shadows and baked light follow it, so that everything agrees.</summary>
    public static readonly Vector3 KeyDirection = Vector3.Normalize(new(-.42f, 1, .34f));

    /// <summary>The arena as humans see it.</summary>
    public static readonly Ambience Night = new(
        Background: Color.Hex("#0E1116"),
        Key: Color.Hex("#A9CFE4") * .62f,
        Sky: Color.Hex("#5E86A6") * .80f,
        Ground: Color.Hex("#38355C") * .75f,
        Rim: Color.Hex("#8FD3F0") * .27f);

    /// <summary>A zombie among echoes: nothing but itself is lit.</summary>
    public static readonly Ambience Hunt = new(
        Background: Color.Hex("#040608"),
        Key: Color.Hex("#B9D6C0") * .55f,
        Sky: Color.Hex("#47655A") * .75f,
        Ground: Color.Hex("#241F38"),
        Rim: Color.Hex("#B6F03C") * .75f)
    {
        Scenery = Material.Silhouette(Color.Hex("#4FA8A4") * .8f, body: .12f, rim: .95f),
        HasLamps = false,
    };

    /// <summary>Warm and bright, for characters in menus. Nothing lies behind them.</summary>
    public static readonly Ambience Studio = new(
        Background: Color.Clear,
        Key: new Color(1, .86f, .68f) * .62f,
        Sky: new Color(.42f, .52f, .64f) * .86f,
        Ground: new(.20f, .22f, .33f),
        Rim: new Color(.45f, .66f, .78f) * .75f)
    { Towards = Vector3.Normalize(new(.15f, .75f, 1)) };

    /// <summary>Towards the key light.</summary>
    public Vector3 Towards { get; init; } = KeyDirection;

    /// <summary>What everything that never moves is painted with, instead of its own colours and baked light.</summary>
    public Material? Scenery { get; init; }

    /// <summary>What it is painted with here, if not as it is.</summary>
    public Material? OutlineOf(MeshRenderer it) => Scenery is null ? null : it.outline ?? (it.isStatic ? Scenery : null);

    /// <summary>Without them, only flashes light things up.</summary>
    public bool HasLamps { get; init; } = true;
}
