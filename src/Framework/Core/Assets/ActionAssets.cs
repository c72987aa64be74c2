using Quillmark.GameEventSystem;

namespace Quillmark;

/// <summary>Something to do on behalf of an object, for content to hang on buttons and other widgets.</summary>
public abstract class AbstractObjectInvokerAsset<TObject> : Asset
{
    public abstract void Invoke(TObject entryPoint);
}

public abstract class AbstractGameObjectInvokerAsset : AbstractObjectInvokerAsset<GameObject>;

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
