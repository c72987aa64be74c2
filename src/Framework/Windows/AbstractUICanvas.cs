using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

public interface IUICanvas : IDisposable
{
    GameObject gameObject { get; }

    /// <summary>Only one stays: a new one closes all others.</summary>
    bool IsFullscreen { get; }

    bool IsInitialized { get; }
}

public readonly record struct AnyCanvasInitialize(IUICanvas canvas);
public readonly record struct AnyCanvasDeinitialize(IUICanvas canvas);

/// <summary>What a window is opened with: its template, and whatever it has to show.</summary>
public interface IUICanvasRegistry
{
    Template Prefab { get; }
}

/// <summary>
/// A window. Close it with <see cref="Dispose"/>, never by switching it off: it listens to events from its first
/// enabling to its first disabling only.
/// </summary>
public abstract class AbstractUICanvas : AbstractGameEventBaseComponent, IUICanvas
{
    private static readonly List<AbstractUICanvas> fullscreenBuffer = [];

    /// <summary>The open full-screen windows, oldest first. One that is closed stays until the frame ends.</summary>
    public static IReadOnlyList<IUICanvas> FullscreenBuffer => fullscreenBuffer;

    public abstract bool IsFullscreen { get; }

    public bool IsInitialized { get; protected set; }

    public bool IsDisposed { get; private set; }

    /// <summary>It begins to listen when it is opened, unless it does so already.</summary>
    protected virtual bool WillBeInitializedByRegistry => true;

    /// <summary>It begins to listen when it is first enabled, also where it merely stands in a scene.</summary>
    protected virtual bool WillBeInitializedByEnable => true;

    /// <summary>It is about to go, while the rest of the screen stays.</summary>
    public event Action? Closing;

    /// <summary>Gone at the end of the frame.</summary>
    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        if (IsDisposed)
        {
            Log.Warning($"Window Object Already Disposed. Something duplicated... => {Name}[{gameObject.InstanceID}]");
            return;
        }
        IsDisposed = true; // first: whoever hears of it may want to close it as well
        Closing.RunEach();
        gameObject.Destroy();
    }

    protected override void OnCreate()
    {
        if (IsFullscreen)
        {
            for (int i = fullscreenBuffer.Count - 1; i >= 0; i--) fullscreenBuffer[i].Dispose();
            fullscreenBuffer.Add(this);
        }
        BroadcastGameEvent(new AnyCanvasInitialize(this));
    }

    protected override void OnEnable()
    {
        if (IsInitialized || !WillBeInitializedByEnable) return;
        IsInitialized = true;
        base.OnEnable();
    }

    protected override void OnDestroy()
    {
        fullscreenBuffer.Remove(this);
        BroadcastGameEvent(new AnyCanvasDeinitialize(this));
    }
}

/// <summary>Opened from its record: <c>UIShopWindow.Open(new(from, template))</c></summary>
public abstract class AbstractUICanvas<TCanvas, TCanvasRegistry> : AbstractUICanvas
    where TCanvas : AbstractUICanvas<TCanvas, TCanvasRegistry>
    where TCanvasRegistry : struct, IUICanvasRegistry
{
    /// <summary>There from the start; empty for a window that stands in a scene.</summary>
    public TCanvasRegistry Registry { get; private set; }

    /// <summary>Lets go of the window that it was opened from, which would not let go of the one before that.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        Registry = default;
    }

    public static TCanvas Open(TCanvasRegistry registry)
    {
        GameObject window = registry.Prefab.Instantiate(it =>
        {
            it.Name = typeof(TCanvas).Name;
            it.Need<TCanvas>().Registry = registry;
        });
        TCanvas canvas = window.Need<TCanvas>();
        if (canvas.IsInitialized || !canvas.WillBeInitializedByRegistry) return canvas;

        canvas.IsInitialized = true;
        canvas.SubscribeGameEvents();
        canvas.ForceRefresh();
        return canvas;
    }
}
