namespace Skirmora.Engine;

/// <summary>A place to be: a path that names it, and the function that builds its objects.</summary>
public sealed class Scene(string path, Func<IEnumerable<GameObject>> build)
{
    private Task<GameObject[]>? ahead;

    public string Path { get; } = path;

    /// <summary>The place in the build's list; scenes are known by it on the wire.</summary>
    public int BuildIndex => Scenes.IndexOf(Path);

    /// <summary>Has its objects built beside the game, for whoever comes here next. Nothing in them may need the game itself.</summary>
    public void Prepare() => ahead ??= Task.Run(() => build().ToArray());

    /// <summary>New objects that have yet to enter.</summary>
    public GameObject[] Build()
    {
        Task<GameObject[]>? built = ahead;
        ahead = null;
        return built is null ? [.. build()] : built.GetAwaiter().GetResult();
    }

    public override string ToString() => Path;
}

public enum SceneLoadMode { Single, Additive }

/// <summary>A scene on its way in. It is done when all its objects stand in place.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(Scene scene, SceneLoadMode mode) => (Scene, Mode) = (scene, mode);

    public Scene Scene { get; }

    public SceneLoadMode Mode { get; }

    public bool IsDone { get; internal set; }

    /// <summary>Set to false to hold the scene back until everything else is ready.</summary>
    public bool MayActivate { get; set; } = true;
}
