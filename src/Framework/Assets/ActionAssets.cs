using Quillmark.GameEventSystem;

namespace Quillmark;

/// <summary>Something to do on behalf of an object, for content to hang on buttons and other widgets.</summary>
public abstract class AbstractObjectInvokerAsset<TObject> : Asset
{
    public abstract void Invoke(TObject entryPoint);
}

public abstract class AbstractGameObjectInvokerAsset : AbstractObjectInvokerAsset<GameObject>;

/// <summary>A rule that content may swap.</summary>
public abstract class AbstractFunctionAsset<TData, TResult> : Asset
{
    public abstract TResult GetResult(TData data);
}

/// <summary>Steps for an object, to be started on one of its components.</summary>
public abstract class AbstractGameObjectRoutineAsset : Asset
{
    public abstract IEnumerator Routine(GameObject gameObject);
}

/// <summary>Broadcasts an event that is made from the object.</summary>
public abstract class AbstractGameEventBroadcastAction<TEvent> : AbstractGameObjectInvokerAsset
{
    public sealed override void Invoke(GameObject entryPoint) => GameEvent.Broadcast(GetGameEventData(entryPoint));

    protected abstract TEvent GetGameEventData(GameObject entryPoint);
}

/// <summary>What content has to say about one scene.</summary>
public abstract class AbstractSceneReferenceRegistry : Asset
{
    public Scene reference = null!;

    /// <summary>The scene's place in the build's list, or -1.</summary>
    public int BuildIndex => reference.BuildIndex;
}
