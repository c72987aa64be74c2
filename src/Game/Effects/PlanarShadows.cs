namespace Skirmora.Game;

/// <summary>Writes only what a material has, and only what differs.</summary>
public abstract class MaterialPropertyController : Component
{
    protected static void SetMaterialVector(Material material, string key, Vector4 value)
    {
        if (material.Has(key) && material.GetVector(key) != value) material.SetVector(key, value);
    }

    protected static void SetMaterialColor(Material material, string key, Color value) =>
        SetMaterialVector(material, key, new(value.R, value.G, value.B, value.A));

    protected static void SetMaterialFloat(Material material, string key, float value)
    {
        if (material.Has(key) && material.GetFloat(key) != value) material.SetFloat(key, value);
    }

    protected static void SetMatereialInteger(Material material, string key, int value)
    {
        if (material.Has(key) && material.GetInteger(key) != value) material.SetInteger(key, value);
    }
}

/// <summary>When a value is written. At set-up means: whenever there are other materials.</summary>
[Flags]
public enum ShadowRefresh { None = 0, OnSetup = 1, OnUpdate = 2, OnLateUpdate = 4, OnFixedUpdate = 8 }

/// <summary>Lets all shadows of an arena fall the same way, onto the same floor.</summary>
public sealed class PlanarShadowController : MaterialPropertyController
{
    public Material[]? targetMaterials;

    /// <summary>Looks the way the light travels; this object if nobody else does.</summary>
    public Transform? shadowDirectionProvider;
    public Color shadowColor = Color.Black;
    public float shadowHeight = .02f;

    public string shadowDirectionPropertyName = Material.ShadowDirection;
    public string shadowColorPropertyName = Material.ShadowColor, shadowHeightPropertyName = Material.ShadowHeight;
    public ShadowRefresh refreshShadowDirection = ShadowRefresh.OnSetup, refreshShadowColor = ShadowRefresh.OnSetup;
    public ShadowRefresh refreshShadowHeight = ShadowRefresh.OnSetup;

    /// <summary>The one that was switched on last.</summary>
    public static PlanarShadowController? Instance { get; private set; }

    public static bool IsInitialized => Instance is not null;

    public IReadOnlyList<Material>? TargetMaterials => targetMaterials;

    private Vector4 Direction => new((shadowDirectionProvider ?? transform).Forward, 0);

    public bool ValidateTargetMaterials() => targetMaterials is { Length: > 0 };

    public void SetTargetMaterials(Material[] materials)
    {
        targetMaterials = materials;
        Refresh(ShadowRefresh.OnSetup);
    }

    /// <summary>The runtime copy takes the asset's place.</summary>
    public void SetTargetMaterial(Material asset, Material instance)
    {
        if (targetMaterials is null) targetMaterials = [instance];
        else if (Array.IndexOf(targetMaterials, asset) is >= 0 and var place) targetMaterials[place] = instance;
        Refresh(ShadowRefresh.OnSetup);
    }

    public void ResetShadow()
    {
        SetShadowDirection(Direction);
        SetShadowColor(shadowColor);
        SetShadowHeight(shadowHeight);
    }

    public void SetShadowDirection(Vector4 shadowDirection)
    {
        foreach (Material it in targetMaterials ?? []) SetMaterialVector(it, shadowDirectionPropertyName, shadowDirection);
    }

    public void SetShadowColor(Color shadowColor)
    {
        foreach (Material it in targetMaterials ?? []) SetMaterialColor(it, shadowColorPropertyName, shadowColor);
    }

    /// <summary>Below the floor, nobody sees a shadow.</summary>
    public void SetShadowHeight(float shadowHeight)
    {
        foreach (Material it in targetMaterials ?? []) SetMaterialFloat(it, shadowHeightPropertyName, shadowHeight);
    }

    /// <summary>The arena before may have left other values in the same materials.</summary>
    protected override void OnEnable()
    {
        Instance = this;
        SharedMaterialNode.OnSharedMaterialInstantiated += SetTargetMaterial;
        Refresh(ShadowRefresh.OnSetup);
    }

    protected override void OnStart()
    {
        foreach (Material it in targetMaterials?.ToArray() ?? []) SharedMaterialNode.TickMaterialAction(it);
    }

    protected override void OnDisable()
    {
        SharedMaterialNode.OnSharedMaterialInstantiated -= SetTargetMaterial;
        if (Instance != this) return;
        ResetShadow(); // a hunter's arena hides them
        Instance = null;
    }

    protected override void OnFrame() => Refresh(ShadowRefresh.OnUpdate);
    protected override void OnLateFrame() => Refresh(ShadowRefresh.OnLateUpdate);
    protected override void OnPhysicsStep() => Refresh(ShadowRefresh.OnFixedUpdate);

    private void Refresh(ShadowRefresh now)
    {
        if ((refreshShadowDirection & now) != 0) SetShadowDirection(Direction);
        if ((refreshShadowColor & now) != 0) SetShadowColor(shadowColor);
        if ((refreshShadowHeight & now) != 0) SetShadowHeight(shadowHeight);
    }
}

/// <summary>Paints its renderer with copies that all such renderers share, so that one change reaches them all and no asset.</summary>
public sealed class SharedMaterialNode : Component
{
    /// <summary>For content's own order.</summary>
    public int group;

    /// <summary>The object's own if nobody says otherwise.</summary>
    public Renderer? targetRenderer;

    private static readonly Dictionary<Material, Material> sharedMaterialDictionary = [];

    /// <summary>An asset, and the copy that is used from now on.</summary>
    public static event Action<Material, Material>? OnSharedMaterialInstantiated;

    /// <summary>Tells it again, for who has come later.</summary>
    public static void TickMaterialAction(Material asset)
    {
        if (sharedMaterialDictionary.TryGetValue(asset, out Material? copy)) OnSharedMaterialInstantiated?.Invoke(asset, copy);
    }

    protected override void OnStart()
    {
        Renderer renderer = targetRenderer ??= gameObject.Need<Renderer>();
        renderer.materials = [.. renderer.materials.Select(CopyOf)];
    }

    private static Material CopyOf(Material asset)
    {
        if (sharedMaterialDictionary.TryGetValue(asset, out Material? copy)) return copy;
        sharedMaterialDictionary.Add(asset, copy = new(asset));
        OnSharedMaterialInstantiated?.Invoke(asset, copy);
        return copy;
    }
}

/// <summary>Marks what belongs together.</summary>
public sealed class SharedMaterialGroup : Component;
