namespace Skirmora.Game;

/// <summary>Whatever a match brings into the scene stands below one of these, so that the scene stays readable.</summary>
public static class Containers
{
    private static GameObject? objects, characters, bushes, kiosks, itemBundles;

    public static GameObject Objects => Get(ref objects, "Container Objects", null);
    public static GameObject Characters => Get(ref characters, "Container Characters", Objects);
    public static GameObject Bushes => Get(ref bushes, "Container Bushes", Objects);
    public static GameObject Kiosks => Get(ref kiosks, "Container Kiosks", Objects);
    public static GameObject ItemBundles => Get(ref itemBundles, "Container ItemBundles", Objects);

    private static GameObject Get(ref GameObject? known, string name, GameObject? parent) =>
        known.Exists() ? known : known = new GameObject(name).Enter(parent);
}
