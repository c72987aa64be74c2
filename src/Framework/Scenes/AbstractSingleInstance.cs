using Quillmark.GameEventSystem;

namespace Quillmark;

/// <summary>The only one of its class, in all scenes. A second one is destroyed with its object.</summary>
public abstract class AbstractSingleInstance<T> : AbstractGameEventBaseComponent where T : AbstractSingleInstance<T>
{
    public static T? Instance { get; private set; }

    protected override void OnCreate()
    {
        if (Instance is not null)
        {
            Enabled = false;
            gameObject.Destroy();
            return;
        }
        Instance = (T)this;
        gameObject.KeepAcrossScenes();
    }

    protected override void OnDestroy()
    {
        if (Instance == this) Instance = null;
    }
}
