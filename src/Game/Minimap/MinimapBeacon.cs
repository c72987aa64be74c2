namespace Skirmora.Game;

/// <summary>Marks its object on the map. How the mark looks is said for all of its kind at once.</summary>
public sealed class MinimapBeacon : Component
{
    public required MinimapBeaconCategory category;

    /// <summary>The mark itself; the first child if nobody says otherwise.</summary>
    public GameObject? transformPivot;

    /// <summary>Has a trigger for each state; the beacon's own if nobody says otherwise.</summary>
    public Animator? animator;

    private Vector3 initialLocalPosition, initialLocalScale;
    private bool isInitialized;
    private MinimapBeaconState? shown;

    public Animator Animator => animator ??= gameObject.Need<Animator>();

    public string ID => category.Name;

    private Transform Pivot => (transformPivot ??= gameObject.Children[0]).transform;

    private Action? OnUpdate => category.updateWorldRotation ? UpdateWorldRotation : null;

    public void InitializeStateAndPosition()
    {
        Remember();
        Pivot.LocalPosition = initialLocalPosition;
        Pivot.Position += category.sortDirection * category.sortOrder;
        Pivot.LocalScale = initialLocalScale * category.scaleFactor;
        UpdateState();
    }

    /// <summary>Whatever others of its kind do, a mark that stays as it is doesn't begin anew.</summary>
    public void UpdateState()
    {
        MinimapBeaconState state = GameSessionBeaconMonitor.GetState(category);
        if (state == shown) return;
        if (shown is { } before) Animator.ResetTrigger($"{before}"); // of two changes in one frame, the last one counts
        shown = state;
        Animator.SetTrigger($"{state}");
    }

    public void UpdateWorldRotation()
    {
        Remember();
        transform.Rotation = category.worldRotation;
    }

    protected override void OnCreate() => GameSessionBeaconMonitor.RegisterInstance(InitializeStateAndPosition, UpdateState, OnUpdate);

    /// <summary>An animator that was switched off has forgotten.</summary>
    protected override void OnEnable()
    {
        shown = null;
        UpdateState();
    }

    protected override void OnDestroy() => GameSessionBeaconMonitor.UnregisterInstance(UpdateState, OnUpdate);

    /// <summary>Everything is counted from where the template has put the mark.</summary>
    private void Remember()
    {
        if (isInitialized) return;
        isInitialized = true;
        (initialLocalPosition, initialLocalScale) = (Pivot.LocalPosition, Pivot.LocalScale);
    }
}
