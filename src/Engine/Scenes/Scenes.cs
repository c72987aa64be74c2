namespace Skirmora.Engine;

/// <summary>The scenes of the build, and the objects that are in play now.</summary>
public static class Scenes
{
    private static readonly List<Scene> all = [];
    private static readonly List<SceneLoad> loads = [];

    internal static List<GameObject> RootList { get; } = [];

    public static Scene? Active { get; private set; }

    /// <summary>The objects without a parent, those of all loaded scenes.</summary>
    public static IReadOnlyList<GameObject> Roots => RootList;

    /// <summary>After all objects of the new scene were created and enabled, before their first start.</summary>
    public static event Action<Scene, SceneLoadMode>? Loaded;

    /// <summary>Adds a scene to the build's list; the first one is where the program begins.</summary>
    public static Scene Define(string path, Func<IEnumerable<GameObject>> build)
    {
        var scene = new Scene(path, build);
        all.Add(scene);
        return scene;
    }

    /// <summary>The scene's place in the build's list, or -1.</summary>
    public static int IndexOf(string path) => all.FindIndex(scene => scene.Path == path);

    /// <summary>Asks for a scene; it comes at the end of a frame. Null when the build has no scene of that index.</summary>
    public static SceneLoad? Load(int buildIndex, SceneLoadMode mode = SceneLoadMode.Single)
    {
        if (buildIndex < 0 || buildIndex >= all.Count)
        {
            Log.Error($"There is no scene {buildIndex}.");
            return null;
        }

        var load = new SceneLoad(all[buildIndex], mode);
        loads.Add(load);
        return load;
    }

    /// <summary>The first component of a kind on an active object.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (GameObject root in RootList)
            if (root is { ActiveSelf: true, IsLeaving: false } && root.GetBelow<T>() is { } found) return found;
        return null;
    }

    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        foreach (GameObject root in RootList)
            if (!root.IsLeaving && (includeInactive || root.ActiveSelf)) root.Collect(found, includeInactive);
        return found;
    }

    /// <summary>
    /// The first active object of a name, or at the end of a path: "/Arena/Floors" begins at the top, "Arena/Floors" anywhere.
    /// </summary>
    public static GameObject? Find(string name) =>
        name.StartsWith('/')
            ? FindAt(RootList, name[1..].Split('/'), isAnywhere: false) : FindAt(RootList, name.Split('/'), isAnywhere: true);

    private static GameObject? FindAt(IReadOnlyList<GameObject> among, ReadOnlySpan<string> path, bool isAnywhere)
    {
        foreach (GameObject it in among)
        {
            if (it is not { ActiveSelf: true, IsLeaving: false }) continue;
            if (it.Name == path[0] && (path.Length == 1 ? it : FindAt(it.Children, path[1..], isAnywhere: false)) is { } found)
                return found;
            if (isAnywhere && FindAt(it.Children, path, isAnywhere) is { } below) return below;
        }
        return null;
    }

    internal static void AddRoot(GameObject it, Scene? scene)
    {
        it.Scene = scene;
        RootList.Add(it);
    }

    internal static void RemoveRoot(GameObject it) => RootList.Remove(it);

    internal static void RunLoads()
    {
        for (int i = 0; i < loads.Count; i++)
            if (loads[i].MayActivate)
            {
                SceneLoad load = loads[i];
                loads.RemoveAt(i--);
                Open(load);
            }
    }

    private static void Open(SceneLoad load)
    {
        if (load.Mode == SceneLoadMode.Single)
        {
            // What some of them make on their way out goes, too.
            while (RootList.Find(static it => !it.IsPersistent) is { } root) Life.DestroyNow(root);
            Active = load.Scene;
        }
        Active ??= load.Scene;

        try
        {
            GameObject[] objects = load.Scene.Build();
            foreach (GameObject it in objects) it.Scene = load.Scene;
            foreach (GameObject it in objects) it.Enter();
        }
        catch (Exception error) { Log.Exception(error, null); }

        load.IsDone = true;
        Loaded.RunEach(static (listener, it) => listener(it.Scene, it.Mode), load);
    }
}
