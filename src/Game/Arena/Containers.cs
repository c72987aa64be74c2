namespace Skirmora.Game;

/// <summary>Whatever a match brings into the scene stands below one of these, so that the scene stays readable.</summary>
public static class Containers
{
    private static GameObject? objects, characters;

    public static GameObject Objects => Get(ref objects, "Container Objects", null);
    public static GameObject Characters => Get(ref characters, "Container Characters", Objects);

    private static GameObject Get(ref GameObject? known, string name, GameObject? parent) =>
        known.Exists() ? known : known = new GameObject(name).Enter(parent);
}
