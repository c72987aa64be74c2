namespace Skirmora.Game;

/// <summary>The mind of the computer's characters. It rests while somebody else decides.</summary>
public sealed class CharacterNodeCanvasHelper : CharacterComponentAgent
{
    private Variable<float> targetSearchInterval = null!, skillActivateInterval = null!;
    private Variable<float> skillActivateProbability = null!, healthMinimumLine = null!;
    private Variable<ItemBundleControl> healthItem = null!;

    /// <summary>Seconds between two looks around.</summary>
    public float TargetSearchInterval { get => targetSearchInterval.Value; set => targetSearchInterval.Value = value; }

    /// <summary>Seconds between two thoughts of its skill, and how likely it then uses it.</summary>
    public float SkillActivateInterval { get => skillActivateInterval.Value; set => skillActivateInterval.Value = value; }
    public float SkillActivateProbability
    {
        get => skillActivateProbability.Value;
        set => skillActivateProbability.Value = value;
    }

    /// <summary>The part of its health below which it looks for help.</summary>
    public float HealthMinimumLine { get => healthMinimumLine.Value; set => healthMinimumLine.Value = value; }

    /// <summary>What it is after.</summary>
    public ItemBundleControl? HealthItem { get => healthItem.Value; set => healthItem.Value = value; }

    public bool IsValid =>
        Tree.IsActiveAndEnabled && Control is { IsMine: true, IsAlive: true } && !Property.State.IsCinematic;

    public T? GetBlackboardValue<T>(string name) => Tree.Blackboard.Get<T>(name);

    public void SetBlackboardValue<T>(string name, T value) => Tree.Blackboard.Set(name, value);

    private BehaviourTree Tree => field ??= gameObject.Need<BehaviourTree>();

    protected override void OnCreate()
    {
        Tree.isTickedByHand = true;
        Blackboard blackboard = Tree.Blackboard;
        blackboard.Set("Control", Control);
        targetSearchInterval = blackboard.Variable("TargetSearchInterval", Control.data.searchInterval);
        skillActivateInterval = blackboard.Variable<float>("SkillActivateInterval");
        skillActivateProbability = blackboard.Variable<float>("SkillActivateProbability");
        healthMinimumLine = blackboard.Variable<float>("HealthMinimumLine");
        healthItem = blackboard.Variable<ItemBundleControl>("HealthItem");
    }

    protected override void OnStart() => Components.Scope.Radius = Control.data.aggressiveRange;

    protected override void OnFrame()
    {
        if (IsValid) Tree.Tick();
        else Tree.Pause();
    }

    protected override void OnEnable() => Tree.Enabled = true;

    protected override void OnDisable() => Tree.Enabled = false;
}
