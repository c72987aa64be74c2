/*
 * Lays out one panel with a slider, switches, a text field, talents in four stages and milestones
 * in four states. The callbacks are empty, so using a control has no effect outside the control.
 */
using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Gallery;

/// <summary>What players set, type and work towards.</summary>
public static class ControlSheet
{
    /// <summary>
    /// Talents are written out by hand because their points go with the stage: 5 of 5 for Highest,
    /// 2 of 5 for Owned, 0 of 5 for the others. Milestones differ in state alone; default is the
    /// enum's zero value.
    /// </summary>
    public static readonly Template Template = new("ui-controls", () => new(
        new Canvas { IsWindow = true },
        Backdrop(Backdrops.Street, .3f),
        Panel(
            Title("Controls"),
            Row(Plain("Slider").Grow(), Slider(.6f, _ => { })).Sized(0, 44),
            Row(Plain("Switch").Grow(), Switch(true, _ => { }), Switch(false, _ => { })).Sized(0, 44),
            Row(Plain("Text field").Grow(), TextField("nightowl", _ => { }, "Your name", 12)),
            Divider(),
            Row(
                Talent("fist", TalentStage.Highest, 5, 5, ""), Talent("cracked-shield", TalentStage.Owned, 2, 5, ""),
                Talent("earth-crack", TalentStage.Open, 0, 5, "1"), Talent("feather", TalentStage.Locked, 0, 5, "")).Spaced(24),
            Divider(),
            Row([.. new[] { MilestoneItemState.Consumed, MilestoneItemState.Achieved, MilestoneItemState.Active, default }
                .Select(it => Milestone(it, "1,000", .55f))]).Spaced(40).Sized(0, 90)).Spaced(20).At(Anchors.Middle).Sized(560, 0)));
}
