using Quillmark.GameEventSystem;

namespace Quillmark.UISystem;

/// <summary>Whether the interface reacts to anything at all.</summary>
public readonly record struct SetCanvasRootInteractableRequest(bool flag);
public readonly record struct SetCanvasRootInteractableResult(bool flag);

/// <summary>Whether the player's devices reach the interface.</summary>
public readonly record struct SetCanvasRootControllableRequest(bool flag);
public readonly record struct SetCanvasRootControllableResult(bool flag);

/// <summary>
/// Sits beside the event system and its input module, and switches them for whoever asks: on the bus from its start until
/// it is first disabled, and through its properties.
/// </summary>
public abstract class AbstractUICanvasRoot<TCanvas> : Component, IGameEventSubscriber, IGameEventBroadcaster
    where TCanvas : AbstractUICanvasRoot<TCanvas>
{
    private readonly GameEventSubscriptions events;

    protected AbstractUICanvasRoot() => events = new(this);

    /// <summary>The first one of its class, as long as it lives.</summary>
    public static TCanvas? Instance { get => field.Exists() ? field : null; private set; }

    public bool Interactable
    {
        get => EventSystem.Enabled;
        set => SetInteractable(new(value));
    }

    public bool Controllable
    {
        get => InputModule.Enabled;
        set => SetControllable(new(value));
    }

    protected EventSystem EventSystem => gameObject.Need<EventSystem>();

    protected InputModule InputModule => gameObject.Need<InputModule>();

    protected override void OnCreate()
    {
        if (Instance is null)
        {
            Instance = (TCanvas)this;
            return;
        }
        gameObject.SetActive(false); // its event system must not take over first
        gameObject.Destroy();
    }

    protected override void OnStart()
    {
        events.Add<SetCanvasRootInteractableRequest>(SetInteractable);
        events.Add<SetCanvasRootControllableRequest>(SetControllable);
    }

    protected override void OnDisable() => events.Drop();

    /// <summary>Refused while its object is switched off.</summary>
    private bool SetInteractable(SetCanvasRootInteractableRequest request)
    {
        if (!gameObject.ActiveSelf) return false;
        EventSystem.Enabled = request.flag;
        GameEvent.Broadcast(this, new SetCanvasRootInteractableResult(request.flag));
        return true;
    }

    private bool SetControllable(SetCanvasRootControllableRequest request)
    {
        if (!gameObject.ActiveSelf) return false;
        InputModule.Enabled = request.flag;
        GameEvent.Broadcast(this, new SetCanvasRootControllableResult(request.flag));
        return true;
    }
}
