namespace Quillmark.UISystem;

/// <summary>Whether the interface reacts to anything at all.</summary>
public readonly record struct SetCanvasRootInteractableRequest(bool flag);
public readonly record struct SetCanvasRootInteractableResult(bool flag);

/// <summary>Whether the player's devices reach the interface.</summary>
public readonly record struct SetCanvasRootControllableRequest(bool flag);
public readonly record struct SetCanvasRootControllableResult(bool flag);

/// <summary>Sits beside the event system and its input module, and switches them for whoever asks.</summary>
public sealed class UICanvasRoot : AbstractSingleInstance<UICanvasRoot>
{
    public bool Interactable
    {
        get => gameObject.Need<EventSystem>().Enabled;
        set
        {
            gameObject.Need<EventSystem>().Enabled = value;
            BroadcastGameEvent(new SetCanvasRootInteractableResult(value));
        }
    }

    public bool Controllable
    {
        get => gameObject.Need<InputModule>().Enabled;
        set
        {
            gameObject.Need<InputModule>().Enabled = value;
            BroadcastGameEvent(new SetCanvasRootControllableResult(value));
        }
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<SetCanvasRootInteractableRequest>(it => { Interactable = it.flag; return true; });
        SubscribeGameEvent<SetCanvasRootControllableRequest>(it => { Controllable = it.flag; return true; });
    }
}
