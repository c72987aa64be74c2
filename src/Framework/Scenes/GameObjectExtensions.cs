namespace Quillmark;

public static class GameObjectExtensions
{
    /// <summary>Leaves the layer of the template as it is.</summary>
    public const int OwnLayer = 32;

    /// <summary>An empty object below the parent, or in the scene itself.</summary>
    /// <inheritdoc cref="InstantiateChild(GameObject, Template, int)"/>
    public static GameObject InstantiateChild(this GameObject? parent, int layer = -1)
    {
        var child = new GameObject();
        if (parent is not null) SetLayer(child, parent, layer);
        return child.Enter(parent);
    }

    /// <summary>A copy of the template in the very place of its parent, unturned, in its own size, and switched on.</summary>
    /// <param name="layer">0 to 31; -1 stands for the parent's, anything else for the template's.</param>
    public static GameObject InstantiateChild(this GameObject parent, Template prefab, int layer = -1) =>
        prefab.Instantiate(it =>
        {
            SetLayer(it, parent, layer);
            (it.transform.LocalPosition, it.transform.LocalRotation) = (default, Quaternion.Identity);
            it.transform.LocalScale = Vector3.One;
            it.SetActive(true);
        }, parent);

    /// <summary>An empty object below the parent, which stays in the middle of the world.</summary>
    public static GameObject AddChild(this GameObject it, string name)
    {
        GameObject child = new GameObject(name).Enter();
        child.SetParent(it);
        return child;
    }

    /// <summary>Takes all children off at once; they disappear after the delay.</summary>
    public static void DestroyChildren(this GameObject parent, float delay = 0)
    {
        while (parent.Children is [{ } child, ..])
        {
            child.SetParent(null);
            child.Destroy(delay);
        }
    }

    /// <summary>Those that are there now; waking children may bring others.</summary>
    public static void SetActiveChildren(this GameObject parent, bool state)
    {
        foreach (GameObject child in parent.Children.ToArray()) child.SetActive(state);
    }

    public static void DisableChildren(this GameObject parent) => parent.SetActiveChildren(false);

    /// <summary>Looks only once: the answer stays, also when it was nothing. So do the other five.</summary>
    public static T? GetComponentCache<T>(this GameObject it, ref T? cache, ref bool flag) where T : class =>
        flag ? cache : Keep(it.Get<T>(), ref cache, ref flag);

    public static T? GetComponentCacheInChildren<T>(this GameObject it, ref T? cache, ref bool flag) where T : class =>
        flag ? cache : Keep(it.GetBelow<T>(), ref cache, ref flag);

    public static T? GetComponentCacheInParent<T>(this GameObject it, ref T? cache, ref bool flag) where T : class =>
        flag ? cache : Keep(it.GetAbove<T>(), ref cache, ref flag);

    public static T[]? GetComponentsCache<T>(this GameObject it, ref T[]? cache, ref bool flag) where T : class =>
        flag ? cache : Keep([.. it.Components.OfType<T>()], ref cache, ref flag);

    public static T[]? GetComponentsCacheInChildren<T>(this GameObject it, ref T[]? cache, ref bool flag) where T : class =>
        flag ? cache : Keep([.. it.AllBelow<T>()], ref cache, ref flag);

    public static T[]? GetComponentsCacheInParent<T>(this GameObject it, ref T[]? cache, ref bool flag) where T : class =>
        flag ? cache : Keep([.. it.Ancestry().SelectMany(above => above.Components).OfType<T>()], ref cache, ref flag);

    public static bool CompareTags(this GameObject it, params IEnumerable<string>? tags) => tags?.Contains(it.Tag) == true;

    /// <summary>The names from the root down to the object.</summary>
    public static string GetHierarchyPath(this GameObject it, string delimiter = "/") =>
        string.Join(delimiter, it.Ancestry().Reverse().Select(above => above.Name));

    /// <summary>Loads the scene, and holds it back until its <see cref="SceneLoad.MayActivate"/> is set.</summary>
    public static SceneLoad? AsyncScene(int index)
    {
        SceneLoad? load = Scenes.Load(index);
        if (load is not null) load.MayActivate = false;
        return load;
    }

    /// <summary>The object, the one above it, and so on.</summary>
    private static IEnumerable<GameObject> Ancestry(this GameObject it)
    {
        for (GameObject? above = it; above is not null; above = above.Parent) yield return above;
    }

    private static void SetLayer(GameObject child, GameObject parent, int layer)
    {
        if (layer is >= -1 and < OwnLayer) child.Layer = layer < 0 ? parent.Layer : layer;
    }

    private static T Keep<T>(T found, ref T cache, ref bool flag)
    {
        flag = true;
        return cache = found;
    }
}
