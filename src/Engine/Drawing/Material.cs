namespace Skirmora.Engine;

/// <summary>How a surface gets its colours.</summary>
public enum Shading
{
    /// <summary>In steps, from the sky, the key light and the lamps nearby.</summary>
    Lit,

    /// <summary>A dark body with a glowing edge: how zombies see.</summary>
    Silhouette,

    /// <summary>The mesh's own colours, in any light.</summary>
    Plain,

    /// <summary>Not the thing itself but its shadow on the floor.</summary>
    Shadow,

    /// <summary>
    /// With lamps and hard shadows on every pixel: for the scenery of a <see cref="Photo"/>, too slow for every frame.
    /// </summary>
    Still,
}

/// <summary>
/// What a renderer paints with: a kind of shading and its values by name. A change shows at once on every renderer that
/// shares the material.
/// </summary>
public sealed class Material : Asset
{
    /// <summary>Tints everything.</summary>
    public const string BaseColor = "_BaseColor";

    /// <summary>Brightness of a silhouette's body and of its edge.</summary>
    public const string BodyStrength = "_BodyStrength", RimStrength = "_RimStrength";

    /// <summary>Where a shadow falls to (the way the light travels), its colour, and the height of the floor.</summary>
    public const string ShadowDirection = "_ShadowDirection", ShadowColor = "_ShadowColor", ShadowHeight = "_ShadowHeight";

    public static readonly Material Lit = new() { Name = "Lit" };
    public static readonly Material Plain = new() { Name = "Plain", shading = Shading.Plain };
    public static readonly Material Still = new() { Name = "Still", shading = Shading.Still };
    public static readonly Material Shadow = NewShadow();

    public Shading shading;

    private readonly Dictionary<string, Vector4> vectors = [];
    private readonly Dictionary<string, int> integers = [];

    public Material() => SetColor(BaseColor, Color.White);

    /// <summary>A copy with values of its own.</summary>
    public Material(Material original)
    {
        Name = original.Name;
        shading = original.shading;
        vectors = new(original.vectors);
        integers = new(original.integers);
    }

    public static Material Silhouette(Color color, float body, float rim)
    {
        var material = new Material { shading = Shading.Silhouette };
        material.SetColor(BaseColor, color);
        material.SetFloat(BodyStrength, body);
        material.SetFloat(RimStrength, rim);
        return material;
    }

    public bool Has(string name) => vectors.ContainsKey(name) || integers.ContainsKey(name);

    /// <summary>A value that was never set reads as 0.</summary>
    public Vector4 GetVector(string name) => vectors.GetValueOrDefault(name);

    public void SetVector(string name, Vector4 value) => vectors[name] = value;

    public void SetColor(string name, Color value) => SetVector(name, new(value.R, value.G, value.B, value.A));

    public float GetFloat(string name) => GetVector(name).X;

    public void SetFloat(string name, float value) => SetVector(name, new(value, 0, 0, 0));

    public int GetInteger(string name) => integers.GetValueOrDefault(name);

    public void SetInteger(string name, int value) => integers[name] = value;

    private static Material NewShadow()
    {
        var material = new Material { Name = "Shadow", shading = Shading.Shadow };
        material.SetVector(ShadowDirection, new(-Ambience.KeyDirection, 0));
        material.SetColor(ShadowColor, Color.Black);
        material.SetFloat(ShadowHeight, .02f);
        return material;
    }
}
