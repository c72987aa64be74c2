using Quillmark.GameEventSystem;

namespace Quillmark;

/// <summary>The only one of its family, in all scenes. A second one is destroyed with its object.</summary>
public abstract class AbstractSingleInstance<TFamily> : AbstractGameEventBaseComponent
    where TFamily : AbstractSingleInstance<TFamily>
{
    public static bool IsInitialized => Instance is not null;

    public static TFamily? Instance { get; private set; }

    protected override void OnCreate()
    {
        if (IsInitialized)
        {
            gameObject.SetActive(false); // whatever else is on it must not take over first
            gameObject.Destroy();
            return;
        }
        Instance = (TFamily)this;
        gameObject.KeepAcrossScenes();
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
