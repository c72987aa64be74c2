namespace Skirmora.Engine;

/// <summary>Something to see in the arena. Its switch shows and hides it.</summary>
public abstract class Renderer : Component
{
    /// <summary>The first one paints the thing itself. With a <see cref="Shading.Shadow"/> after it, it casts one.</summary>
    public Material[] materials = [Material.Lit];

    /// <summary>Among see-through things, higher ones lie in front. Among equals, the one that was switched on last does.</summary>
    public int sortingOrder;

    private static readonly List<Renderer> all = [];
    private static int switchedOn;

    /// <summary>All that are switched on.</summary>
    public static IReadOnlyList<Renderer> All => all;

    public Material Material
    {
        get => materials[0];
        set => materials = [value, .. materials.AsSpan(1)];
    }

    /// <summary>How many were switched on before it.</summary>
    public int Turn { get; private set; }

    protected internal override void OnEnable()
    {
        Turn = switchedOn++;
        all.Add(this);
    }

    protected internal override void OnDisable() => all.Remove(this);
}

/// <summary>A solid thing that doesn't bend.</summary>
public sealed class MeshRenderer : Renderer
{
    public required Mesh mesh;

    /// <summary>Never moves: its light is computed once, with shadows, and its pixels then cost next to nothing.</summary>
    public bool isStatic;

    /// <summary>Drawn as a chequered pattern, so that whoever stands inside shows through.</summary>
    public bool isSeeThrough;

    /// <summary>Takes the place of the scenery's own look where that is nothing but outlines.</summary>
    public Material? outline;
}

/// <summary>The ground of an arena, painted once with the light of all lamps.</summary>
public sealed class FloorRenderer : Renderer
{
    /// <summary>Width and depth in metres, with the object in the middle.</summary>
    public required Vector2 size;

    /// <summary>
    /// The colour at a place, given as x and z in metres from the middle, as if it were fully lit. Many threads ask.
    /// </summary>
    public required Func<float, float, Color> paint;
}
