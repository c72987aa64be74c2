using Quillmark.DebugUtility;

namespace Quillmark;

/// <summary>An asset with a log gate of its own. Shipped, it lets only errors through.</summary>
public abstract class AbstractDebuggableNamespaceAsset<TAsset> : Asset, IDebugSettings
{
    public LogTypeMask logTypeMask = LogTypeMask.Error | LogTypeMask.Exception;

    public LogTypeMask LogTypeMask => logTypeMask;
}

/// <summary>The one settings asset of its class: <c>GameEventSettings.I</c>. Content that defines none gets the defaults.</summary>
public abstract class AbstractDataAutoSingletonAsset<TAsset> : AbstractDebuggableNamespaceAsset<TAsset>
    where TAsset : AbstractDataAutoSingletonAsset<TAsset>, new()
{
    private static TAsset? loaded;

    public static TAsset I => loaded ?? Load();

    /// <summary>Loads the asset ahead of its first use.</summary>
    public void Touch() { }

    protected virtual void Initialize() { }

    private static TAsset Load()
    {
        string name = typeof(TAsset).Name;
        loaded = Assets.Load<TAsset>(name) ?? Assets.Define<TAsset>(name, static _ => { });
        loaded.Initialize();
        return loaded;
    }
}
