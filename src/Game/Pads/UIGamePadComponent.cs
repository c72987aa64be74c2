namespace Skirmora.Game;

/// <summary>
/// A control of the <see cref="UIGamePadWindow"/>. Others find all live ones by their names, to switch, hide or ping them. Its
/// animator may have the switches "IsInteractable" and "IsVisible", and a trigger for each ping.
/// </summary>
public abstract class UIGamePadComponent : Component
{
    private static readonly List<UIGamePadComponent> all = [];

    /// <summary>Shown in its place while it is away.</summary>
    public GameObject? placeHolder;

    public abstract string RewiredActionID { get; }

    /// <summary>What the finger touches; some have nothing of the kind.</summary>
    public virtual TouchControl? InputComponent => null;

    public UIGamePadWindow? Parent => field ??= gameObject.GetAbove<UIGamePadWindow>();

    public Animator? Mecanim => field ??= gameObject.Get<Animator>();

    public virtual bool IsActive => IsInitialized;

    /// <summary>The player has somebody to control.</summary>
    public bool IsInitialized => Parent is { HasControl: true };

    public bool IsInteractable
    {
        get => InputComponent is { IsInteractable: true };
        set { if (InputComponent is { } control && control.Interactable != value) control.Interactable = value; }
    }

    public bool IsVisible
    {
        get => InputComponent is { Visible: true };
        set { if (InputComponent is { } control) control.Visible = value; }
    }

    /// <summary>Does something with all of the name; an empty one means every single one.</summary>
    public static void ForEach(string actionID, Action<UIGamePadComponent> act)
    {
        foreach (UIGamePadComponent it in all.ToArray())
            if (actionID == "" || it.RewiredActionID == actionID) act(it);
    }

    public static void SetInteractableByActionID(string actionID, bool value) => ForEach(actionID, it => it.IsInteractable = value);

    public static void SetVisibilityByActionID(string actionID, bool value) => ForEach(actionID, it => it.IsVisible = value);

    public static void PingByActionID(string actionID, string trigger) => ForEach(actionID, it => it.Ping(trigger));

    public void Ping(string trigger)
    {
        if (Mecanim?.HasParameter(trigger) == true) Mecanim.SetTrigger(trigger);
    }

    protected override void OnCreate()
    {
        if (InputComponent is not { } control) return;
        SelectableState lastState = control.State;
        control.StateChanged += (state, _) =>
        {
            if (state == lastState) return;
            lastState = state;
            Mecanim?.SetBool("IsInteractable", state != SelectableState.Disabled);
        };
        control.VisibilityChanged += isVisible =>
        {
            Mecanim?.SetBool("IsVisible", isVisible);
            placeHolder?.SetActive(!isVisible);
        };
    }

    protected override void OnEnable()
    {
        all.Add(this);
        placeHolder?.SetActive(false);
    }

    protected override void OnDisable()
    {
        all.Remove(this);
        placeHolder?.SetActive(true);
    }
}

/// <summary>Leaves the match with a key of its own.</summary>
public sealed class UIGamePadSystemInput : UIGamePadComponent
{
    public required string sessionExitButtonName;

    public override string RewiredActionID => "";

    protected override void OnFrame()
    {
        if (!IsActive || !RewiredInputController.Player.GetButtonUp(sessionExitButtonName)) return;
        Enabled = false; // leaving takes a moment, and once is enough
        if (GameSession.Instance is { } session) GameEvent.Broadcast(new RequestActiveGameSessionExit(session));
    }
}
