namespace Quillmark.UISystem;

/// <summary>Closes waiting loaders: the one of that id, or all when there is none.</summary>
public readonly record struct DestroySceneLoader(string? id);

public readonly record struct LoadSceneRequest(int index, SceneLoadMode mode);
public readonly record struct LoadSceneResult(Scene index, SceneLoadMode mode);

/// <summary>
/// Covers the screen, loads a scene behind it, and leaves when the scene stands. Without a scene it waits for
/// <see cref="DestroySceneLoader"/>. Set the scene right after making one.
/// </summary>
public sealed class UISceneLoader : AbstractAnimationSequencePlayer
{
    public string id = "";

    /// <summary>-1 loads nothing.</summary>
    public int sceneBuildIndex = -1;
    public SceneLoadMode sceneLoadMode;

    /// <summary>Something else begins behind it at once; <see cref="DestroySceneLoader"/> says when that is ready.</summary>
    public bool staysWhenLoaded;

    public GameObject? tipsOnEnter, tipsOnExit;

    private SceneLoad? load;
    private bool hasBegun;

    /// <summary>Shows what helps on the way into a match, or what helps on the way back.</summary>
    public bool IsSceneEnteringLoader
    {
        set
        {
            tipsOnEnter?.SetActive(value);
            tipsOnExit?.SetActive(!value);
        }
    }

    /// <summary>A scene that can't be loaded is no reason to stay.</summary>
    public override bool IsDone => hasBegun && !staysWhenLoaded && load is not { IsDone: false };

    protected override bool IsPersistent => true;

    protected override void SubscribeGameEvents() => SubscribeGameEvent<DestroySceneLoader>(OnDestroySceneLoader);

    protected override void OnStateEnter(SequenceState state)
    {
        if (state == SequenceState.Entered) BeginLoad();
    }

    /// <summary>Whoever closes the cover early still gets the scene behind it.</summary>
    protected override void Exit()
    {
        BeginLoad();
        if (gameObject.Get<Canvas>() is { } canvas) canvas.IsWindow = false; // what is behind it can be used already
        base.Exit();
    }

    private void BeginLoad()
    {
        if (sceneBuildIndex < 0 || hasBegun) return;
        hasBegun = true;
        load = Scenes.Load(sceneBuildIndex, sceneLoadMode);
    }

    private bool OnDestroySceneLoader(DestroySceneLoader request)
    {
        if (!string.IsNullOrEmpty(request.id) && request.id != id) return false;
        Exit();
        return true;
    }
}

/// <summary>For a button that leads into another scene.</summary>
public sealed class LoadSceneAction : AbstractGameObjectInvokerAsset
{
    public Template loaderPrefab = null!;

    /// <summary>Left out, the loader's own scene and mode hold.</summary>
    public bool overrideLoader = true;
    public int sceneBuildIndex = -1;
    public SceneLoadMode sceneLoadMode;

    public override void Invoke(GameObject entryPoint)
    {
        UISceneLoader loader = loaderPrefab.Instantiate().Need<UISceneLoader>();
        if (overrideLoader) (loader.sceneBuildIndex, loader.sceneLoadMode) = (sceneBuildIndex, sceneLoadMode);
    }
}
