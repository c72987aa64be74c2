namespace Skirmora.Engine;

/// <summary>
/// One behaviour of a scene object. Override the hooks you need; only those are called.
/// An error in a hook is logged with the object's name and goes no further.
/// </summary>
public abstract class Component : EngineObject
{
    private GameObject? owner;
    private bool enabled = true;

    internal Hooks Hooks { get; }
    internal RoutineList? Routines { get; private set; }

    /// <summary>The creation hook has run.</summary>
    internal bool IsCreated { get; set; }

    /// <summary>The enable hook has run, and no disable hook since.</summary>
    internal bool IsLive { get; set; }

    protected Component() => Hooks = HookTable.Of(GetType());

    public GameObject gameObject => owner ?? throw new InvalidOperationException($"{GetType().Name} is on no object yet.");

    public Transform transform => gameObject.transform;

    /// <summary>From the creation hook on, while switched on.</summary>
    internal bool CanRunRoutines => IsLive || enabled && IsCreated && !IsGone && gameObject is { IsAwake: true, IsActive: true };

    /// <summary>A component goes by the name of its object.</summary>
    public override string Name
    {
        get => owner?.Name ?? "";
        set => gameObject.Name = value;
    }

    /// <summary>The component's own switch. It is live when its object is active too.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (owner is { IsAwake: true, IsActive: true }) Life.Refresh(this);
        }
    }

    public bool IsActiveAndEnabled => IsLive;

    /// <summary>From the first-start hook on, also while switched off.</summary>
    public bool IsStarted { get; internal set; }

    public T? Get<T>() where T : class => gameObject.Get<T>();

    /// <summary>Runs the routine's first step at once, and the rest frame by frame until this component is disabled.</summary>
    public Routine StartRoutine(IEnumerator steps) => (Routines ??= new RoutineList(this)).Start(steps);

    public void StopRoutine(Routine? routine) => routine?.Stop();

    public void StopAllRoutines() => Routines?.StopAll();

    internal void Attach(GameObject to) =>
        owner = owner is null ? to : throw new InvalidOperationException($"{this} already has an object.");

    /// <summary>Once, inside the call that brings the object into the scene; authored fields are set.</summary>
    protected internal virtual void OnCreate() { }

    protected internal virtual void OnEnable() { }

    /// <summary>Once, before the first frame; what the creator set right after the call is in place.</summary>
    protected internal virtual void OnStart() { }

    protected internal virtual void OnPhysicsStep() { }

    protected internal virtual void OnFrame() { }

    /// <summary>After all frame hooks, animators and agents.</summary>
    protected internal virtual void OnLateFrame() { }

    protected internal virtual void OnDisable() { }

    /// <summary>Only for components whose creation hook has run.</summary>
    protected internal virtual void OnDestroy() { }

    protected internal virtual void OnTriggerEnter(Collider other) { }

    /// <summary>On every physics step while the other collider is inside.</summary>
    protected internal virtual void OnTriggerStay(Collider other) { }

    /// <summary>Also when the other collider was switched off or destroyed.</summary>
    protected internal virtual void OnTriggerExit(Collider other) { }

    /// <summary>Objects right below this one came, went or traded places; for layout.</summary>
    internal virtual void OnChildrenChanged() { }

    /// <summary>The window gained or lost the player's attention.</summary>
    protected internal virtual void OnFocus(bool hasFocus) { }

    /// <summary>The system has suspended the program, or wakes it.</summary>
    protected internal virtual void OnPause(bool isPaused) { }

    protected internal virtual void OnQuit() { }
}
