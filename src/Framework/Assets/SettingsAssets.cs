using Quillmark.DebugUtility;

namespace Quillmark;

/// <summary>An asset with a log gate of its own. Shipped, it lets only errors through.</summary>
public abstract class AbstractDebuggableNamespaceAsset<TAsset> : Asset, IDebugSettings
    where TAsset : AbstractDebuggableNamespaceAsset<TAsset>
{
    public LogTypeMask logTypeMask = LogTypeMask.Error | LogTypeMask.Exception;

    public LogTypeMask LogTypeMask => logTypeMask;

    /// <summary>What log lines call it.</summary>
    public string DebuggableNamespace { get => field ??= typeof(TAsset).Name.ToWords(); set; }

    /// <summary>For the one asset of its class: once, when it is first asked for.</summary>
    protected virtual void Initialize() { }

    /// <summary>The asset that is named after its class.</summary>
    private protected static TAsset LoadSingleton()
    {
        string name = typeof(TAsset).Name;
        TAsset asset = Assets.Load<TAsset>(name) ?? throw new InvalidOperationException($"No content defines {name}.");
        asset.Initialize();
        return asset;
    }
}

/// <summary>
/// The one settings asset of its class, named after it: <c>GameEventSettings.I</c>. What no content defines has its
/// defaults.
/// </summary>
public abstract class AbstractDataAutoSingletonAsset<TAsset> : AbstractDebuggableNamespaceAsset<TAsset>
    where TAsset : AbstractDataAutoSingletonAsset<TAsset>, new()
{
    private static TAsset? loaded;

    public static TAsset I => loaded ??= Load();

    private static TAsset Load()
    {
        string name = typeof(TAsset).Name;
        if (Assets.Load<TAsset>(name) is null) Assets.Define<TAsset>(name, static _ => { });
        return LoadSingleton();
    }
}
