using Quillmark.DebugUtility;

namespace Quillmark;

/// <summary>An asset with a log gate of its own.</summary>
public abstract class AbstractDebuggableNamespaceAsset<TAsset> : Asset, IDebugSettings
    where TAsset : AbstractDebuggableNamespaceAsset<TAsset>
{
    public LogTypeMask logTypeMask = LogTypeMask.All;

    public LogTypeMask LogTypeMask => logTypeMask;

    /// <summary>What log lines call it; by default its class, in words.</summary>
    public string DebuggableNamespace
    {
        get => field is { Length: > 0 } ? field : field = typeof(TAsset).Name.ToWords();
        set;
    } = "";

    /// <summary>For the one asset of its class: once, when it is first asked for.</summary>
    protected virtual void Initialize() { }

    /// <summary>The asset that is named after its class.</summary>
    /// <param name="loaded">Has it before it is initialized, which may well ask for it again.</param>
    private protected static TAsset LoadSingleton(ref TAsset? loaded, Func<string, TAsset>? create = null)
    {
        string name = typeof(TAsset).Name;
        loaded = Assets.Load<TAsset>(name) ?? create?.Invoke(name)
            ?? throw new InvalidOperationException($"No content defines {name}.");
        try { loaded.Initialize(); }
        catch
        {
            loaded = null; // or the next one who asks would get half of it
            throw;
        }
        return loaded;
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

    public static TAsset I => loaded ?? LoadSingleton(ref loaded, Assets.DefineDefault<TAsset>);

    /// <summary>Loads it, as any other use would: <c>UISettings.I.Touch()</c></summary>
    public void Touch() { }
}

/// <summary>
/// The one settings asset of its class, named after it in words: "Dialogue Settings". It is looked for once; content that
/// has none can do without.
/// </summary>
public abstract class AbstractSingletonAsset<TAsset> : AbstractDebuggableNamespaceAsset<TAsset>
    where TAsset : AbstractSingletonAsset<TAsset>
{
    public static bool IsInitialized { get; private set; }

    public static TAsset? Instance
    {
        get
        {
            if (IsInitialized) return field;
            field = Assets.Load<TAsset>(typeof(TAsset).Name.ToWords());
            IsInitialized = true;
            return field;
        }
    }
}
