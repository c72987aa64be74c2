/*
 * Checks at which goal the milestone window starts to scroll. The two templates build a bare
 * window and cell in code, and the test puts them in place of the real prefabs before it asks
 * Account to open the window.
 */
namespace Skirmora.Tests.Game;

public sealed class MilestoneWindowTests : RecordTest
{
    private static readonly Template cell = new("Goal", () =>
    {
        // The cell and its context holder share this one binding, so the goal filled in by the
        // scroller can be read from the cell's object.
        var goal = new Bound<MilestoneItemInstance>();
        return new(new Area { Size = new(1000, 80) }, goal, new EnhancedScrollerContextHolder { contextHolder = goal });
    });

    private static readonly Template window = new("Goals", () =>
    {
        // A cell is 1000 wide and the view 900, so the goal scrolled to fills the view.
        var content = new Area { Size = new(0, 80) };
        var view = new ScrollList { Content = content };
        var cells = new CellList
        {
            View = view, IsHorizontal = true, TemplateOf = UIMilestoneWindow.TemplateOf, Fill = UIMilestoneWindow.Fill,
        };
        return new(
            new Canvas(), new UIMilestoneWindow { scroller = cells },
            new GameObject(new Area { Size = new(900, 80) }, view, new GameObject(content, cells)));
    });

    /// <summary>
    /// -1 stands for no goal at all, which must start at the first one.
    /// </summary>
    [TestCase(-1, 0)]
    [TestCase(1, 1)]
    public void The_road_begins_at_the_goal_that_was_asked_for(int asked, int first)
    {
        foreach (MilestoneItemInstance it in DataHub.Milestones) it.Data.listItemPrefab = cell;
        MilestoneSettings.I.milestoneWindowPrefab = window;

        Account.OpenMilestoneWindow(asked < 0 ? null : DataHub.Milestones[asked]);
        Loop.Step(.1f);

        GameObject seen = Scenes.Find<EnhancedScrollerContextHolder>()!.gameObject;
        Assert.That((seen.Name, seen.Record<MilestoneItemInstance>()), Is.EqualTo(($"Cell {first}", DataHub.Milestones[first])));
    }
}
