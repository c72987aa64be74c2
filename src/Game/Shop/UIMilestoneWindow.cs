namespace Skirmora.Game;

/// <summary>The road of goals, from its start or from the one that somebody asked for.</summary>
public sealed class UIMilestoneWindow : AbstractUICanvas<UIMilestoneWindow, OpenMilestoneWindow>
{
    /// <summary>Has a cell for each goal, made by <see cref="TemplateOf"/> and filled by <see cref="Fill"/>.</summary>
    public required CellList scroller;

    public override bool IsFullscreen => true;

    public static Template TemplateOf(int index) => DataHub.Milestones[index].ListItemPrefab;

    public static void Fill(GameObject cell, int index)
    {
        cell.Name = $"Cell {index}";
        cell.Need<EnhancedScrollerContextHolder>().Initialize(DataHub.Milestones[index]);
    }

    public override void ForceRefresh()
    {
        scroller.Reload(DataHub.Milestones.Count);
        if (DataHub.Account.FocusingMilestoneItem is { } goal) scroller.JumpTo(goal.Index);
    }
}

/// <summary>A cell that shows one goal now and another one later.</summary>
public sealed class EnhancedScrollerContextHolder : Component
{
    public required Bound<MilestoneItemInstance> contextHolder;

    public void Initialize(MilestoneItemInstance context) => contextHolder.Record = context;
}
