namespace Skirmora.Game;

/// <summary>
/// Knows how every kind of mark looks on this client's map. What it knows ends with its match, even if the next one has begun;
/// the marks themselves come and go with their objects.
/// </summary>
public sealed class GameSessionBeaconMonitor : AbstractGameSessionChildComponent
{
    private static readonly List<Action> onOverrideMinimapBeaconState = [], onUpdateMinimapBeaconTransform = [];
    private static GameSessionBeaconMonitor? current;

    private readonly Dictionary<MinimapBeaconCategory, MinimapBeaconState> categoryStateBackup = [], categoryStateBuffer = [];

    public static MinimapBeaconState GetState(MinimapBeaconCategory category) =>
        current is not null
        && (current.categoryStateBuffer.TryGetValue(category, out MinimapBeaconState state)
            || current.categoryStateBackup.TryGetValue(category, out state))
            ? state
            : category.initialState;

    /// <param name="onSetupMinimapBeaconState">Called at once.</param>
    /// <param name="onOverrideMinimapBeaconState">Called whenever states may have changed.</param>
    /// <param name="onUpdateMinimapBeaconTransform">Called late in every frame.</param>
    public static void RegisterInstance(
        Action onSetupMinimapBeaconState, Action onOverrideMinimapBeaconState, Action? onUpdateMinimapBeaconTransform = null)
    {
        GameSessionBeaconMonitor.onOverrideMinimapBeaconState.Add(onOverrideMinimapBeaconState);
        if (onUpdateMinimapBeaconTransform is not null)
            GameSessionBeaconMonitor.onUpdateMinimapBeaconTransform.Add(onUpdateMinimapBeaconTransform);
        onSetupMinimapBeaconState();
    }

    public static void UnregisterInstance(Action onOverrideMinimapBeaconState, Action? onUpdateMinimapBeaconTransform = null)
    {
        GameSessionBeaconMonitor.onOverrideMinimapBeaconState.Remove(onOverrideMinimapBeaconState);
        if (onUpdateMinimapBeaconTransform is not null)
            GameSessionBeaconMonitor.onUpdateMinimapBeaconTransform.Remove(onUpdateMinimapBeaconTransform);
    }

    protected override void OnCreate()
    {
        current = this;
        base.OnCreate();
    }

    protected override void SubscribeGameEvents()
    {
        SubscribeGameEvent<GenericMinimapBeaconSetup>(it => SetCategoryState(categoryStateBackup, it.state, it.targetCategories));
        SubscribeGameEvent<GenericMinimapBeaconOverride>(it =>
        {
            SetCategoryState(categoryStateBuffer, it.state, it.targetCategories);
            foreach (Action refresh in onOverrideMinimapBeaconState.ToArray()) refresh();
        });
    }

    protected override void OnLateFrame()
    {
        for (int i = 0; i < onUpdateMinimapBeaconTransform.Count; i++) onUpdateMinimapBeaconTransform[i]();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (current == this) current = null;
    }

    private static void SetCategoryState(
        Dictionary<MinimapBeaconCategory, MinimapBeaconState> states, MinimapBeaconState state,
        IReadOnlyList<MinimapBeaconCategory> categories)
    {
        foreach (MinimapBeaconCategory it in categories)
            if (state == MinimapBeaconState.Default) states.Remove(it);
            else states[it] = state;
    }
}
