namespace Quillmark;

/// <summary>What a scene object counts as when objects meet, are looked for, or are drawn.</summary>
public enum Layer
{
    Default = 0,
    TransparentFX = 1,
    IgnoreRayCast = 2,
    Water = 4,
    UI = 5,
    Obstacle = 8,
    Switch = 9,
    Kiosk = 10,
    Item = 11,
    Bush = 12,
    Projectile = 13,
    Floor = 18,
    ObstacleWatcher = 19,
    HumanoidPreview = 22,
    Humanoid = 23,
    HumanoidScope = 24,
    Echo = 28,
    PostProcessing = 29,
    Minimap = 30,
    Editor = 31,
}

public static class LayerExtensions
{
    public static int ToLayerMask(this Layer layer) => 1 << (int)layer;

    /// <summary>All of them in one mask.</summary>
    public static int ToLayerMask(this IEnumerable<Layer> layers) =>
        layers.Aggregate(0, (mask, layer) => mask | layer.ToLayerMask());

    /// <summary>The mask has any of them.</summary>
    public static bool Contains(this int layerMask, params IEnumerable<Layer> layers) =>
        (layerMask & layers.ToLayerMask()) != 0;

    public static bool Contains(this int layerMask, params IEnumerable<int> layers) =>
        layers.Any(it => (layerMask & 1 << it) != 0);

    public static bool IsLayer(this GameObject it, Layer layer) => it.IsLayer((int)layer);

    public static bool IsLayer(this GameObject it, int layer) => it.Layer == layer;

    /// <summary>On the object and everything below it.</summary>
    public static void SetLayer(this GameObject it, Layer layer) => it.SetLayer((int)layer);

    public static void SetLayer(this GameObject it, int layer)
    {
        it.Layer = layer;
        foreach (GameObject child in it.Children) child.SetLayer(layer);
    }
}
