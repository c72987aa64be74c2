namespace Skirmora.Game;

/// <summary>A goal, with a chest for reaching it.</summary>
public sealed class MilestoneItemData : AbstractDataHubAsset
{
    /// <summary>Under which the hint about a chest that waits is kept.</summary>
    public const string OneshotScopeName = "Milestone";

    public enum ConditionType { AccountScoreMax }

    public ConditionType conditionType;
    public int conditionValue;
    public ChestData reward = null!;

    /// <summary>Without icons of its own it shows the chest's.</summary>
    public string? listItemIconSprite, previewItemIconSprite;

    /// <summary>Its cell in the list of goals, with an <see cref="EnhancedScrollerContextHolder"/>.</summary>
    public Template listItemPrefab = null!;

    public string NameKey => $"Milestone.{Name}.Name";
    public string DescriptionKey => $"Milestone.{Name}.Description";

    /// <summary>Shown once, when the goal is reached. Not every milestone has one.</summary>
    public string OneshotTooltipKey => $"Milestone.{Name}.OneshotTooltip";

    public string? ListItemIconSprite => listItemIconSprite ?? reward.iconSprite;
    public string? PreviewItemIconSprite => previewItemIconSprite ?? reward.previewSprite ?? reward.iconSprite;
    public string? Preview => ListItemIconSprite ?? PreviewItemIconSprite;
}

/// <summary>The chain of goals. One is worked on at a time.</summary>
public sealed class MilestoneSettings : AbstractDataHubAssetSettings<MilestoneSettings, MilestoneItemData>
{
    public Template milestoneWindowPrefab = null!;
    public string messageKey_AlreadyConsumed = "Milestone.Message.AlreadyConsumed";
    public string messageKey_NotAchieved = "Milestone.Message.NotAchieved";

    /// <summary>For whoever has just come that far. The description of a goal is a task.</summary>
    public string messageKey_Achieved = "Milestone.Message.Achieved";
}
