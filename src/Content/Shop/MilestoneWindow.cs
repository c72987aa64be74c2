using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The road of goals, with a chest at each.</summary>
public static class MilestoneWindow
{
    private const float Step = 240, Width = 224, Height = 436, RoadY = 34;

    public static readonly Template Window = new("Milestones", () =>
    {
        GameObject road = Row([.. DataHub.Milestones.Select(Cell)]).Spaced(Step - Width).Padded(new(24, 0, 24, 0)).At(Anchors.Left).Sized(0, 540);
        var list = new ScrollList { Content = road.Need<Area>() };
        return Screen(
            new UIMilestoneWindow(), new OneshotMessageDisposer { scopeName = Notifications.MilestoneScope },
            Backdrop(Backdrops.Street, .42f),
            Parts.Bar("Lobby.Milestones", Actions.OpenLobby),
            new GameObject(new Area(), new Plate { Color = Color.Clear }, new Mask(), list, new Beginning { list = list }, road).Fill(new(0, 86, 0, 60)),
            Row(KeyHint(MenuActions.Confirm, "Lobby.Milestones.Open"), KeyHint(MenuActions.Back, "Window.Back")).Spaced(18).At(Anchors.BottomRight, 24, 24));
    });

    private static GameObject Cell(MilestoneItemInstance goal)
    {
        var it = new Bound<MilestoneItemInstance>(goal);
        return Layers(
            it,
            Bar(it.To(now => now.State is MilestoneItemState.Achieved or MilestoneItemState.Consumed ? 1 : now.ConditionNormal), Theme.HumanBar)
                .At(Anchors.TopLeft, (Width - Step) / 2 - Step / 2, RoadY - 3).Sized(Step, 6),
            Milestone(it.To(now => now.State), $"{goal.ConditionValue:N0}", it.To(now => now.ConditionNormal)).At(Anchors.Top, 0, RoadY - 25),
            When(it.To(now => now.State), state => Card(it, goal, state)).At(Anchors.Top, 0, 94)).Sized(Width, 540);
    }

    private static GameObject Card(Bound<MilestoneItemInstance> it, MilestoneItemInstance goal, MilestoneItemState state)
    {
        bool isReady = state == MilestoneItemState.Achieved, isFar = state == MilestoneItemState.Inactive, isDone = state == MilestoneItemState.Consumed;
        Gradient face = isReady ? new(Color.Hex("4A3818"), Theme.Ink) : isDone ? new(Color.Hex("1E2A22"), Color.Hex("141C18")) : Theme.Panel;
        GameObject picture = Icon(goal.Reward.PreviewSprite!, 204).In(Color.White * (isFar ? .35f : isDone ? .45f : 1));
        GameObject card = Column(
            new Plate { Color = face, Cut = 14, Border = isReady ? Theme.Gold : Theme.Edge, BorderWidth = isReady ? 2 : 1.5f },
            picture.Sized(204, 214),
            Localized(goal.Data.NameKey).In(Theme.CardTitle with { Color = isFar ? Theme.Muted : Theme.Text }).Aligned(.5f),
            Localized(goal.Data.DescriptionKey, goal.ConditionValue).In(Theme.Regular(14, isFar ? Theme.Disabled : Theme.Muted) with { Fit = TextFit.Wrap }).Aligned(.5f, 0).Sized(196, 66),
            Foot(it, goal, state).Grow()).Padded(new(10, 10, 10, 12)).Spaced(6).Sized(Width, Height);
        return isReady ? card : card.Does(Actions.ConsumeMilestone); // one that can't be opened says why
    }

    private static GameObject Foot(Bound<MilestoneItemInstance> it, MilestoneItemInstance goal, MilestoneItemState state) => state switch
    {
        MilestoneItemState.Consumed => Row(Icon("check", 18).In(Theme.Gain), Text("Milestones.Opened").In(Theme.Bold(15, Theme.Gain))).Aligned(.5f).Spaced(6),
        MilestoneItemState.Achieved => Button("Lobby.Milestones.Open", Actions.ConsumeMilestone, ButtonStyle.Primary).First().Sized(0, 52),
        MilestoneItemState.Active => Column(
            Row(Text("Milestones.Best").In(Theme.Note).Grow(), Text("Number.OfRequired", it.To(now => now.ConditionCurrent), goal.ConditionValue).In(Theme.Bold(14))),
            Bar(it.To(now => now.ConditionNormal), Theme.HumanBar).Sized(0, 9)).Spaced(6),
        _ => Row(Icon("lock", 16).In(Theme.Disabled), Text("Milestones.Points", goal.ConditionValue).In(Theme.Bold(14, Theme.Disabled))).Aligned(.5f).Spaced(6),
    };

    /// <summary>The list begins at the goal that somebody asked for.</summary>
    private sealed class Beginning : Component
    {
        public required ScrollList list;

        protected override void OnStart()
        {
            if (DataHub.Account.FocusingMilestoneItem is { Index: > 0 and var index }) list.Offset = new(index * Step, 0);
        }
    }
}
