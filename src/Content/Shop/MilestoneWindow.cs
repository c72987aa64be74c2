using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.GestureExtensions;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>The road of goals, with a chest at each.</summary>
public static class MilestoneWindow
{
    private const float Step = 240, Width = 224, Height = 436, RoadY = 34, Lift = 8, Entrance = .24f;

    public static readonly Template Window = new("Milestones", () =>
    {
        GameObject road = Layers().At(Anchors.TopLeft).Sized(0, 540);
        var view = new ScrollList { Content = road.Need<Area>() };
        CellList cells = road.Add(new CellList
        {
            View = view, IsHorizontal = true, Spacing = Step - Width, Reach = Step,
            TemplateOf = UIMilestoneWindow.TemplateOf, Fill = UIMilestoneWindow.Fill,
        });
        return Screen(
            new UIMilestoneWindow { scroller = cells }, new GoalRoad(),
            new OneshotMessageDisposer { scopeName = MilestoneItemData.OneshotScopeName },
            Backdrop(Backdrops.Street, .42f),
            Parts.Bar("Lobby.Milestones", Actions.OpenLobby),
            Layers(new Mask(), new GameObject(new Area(), new Plate { Color = Color.Clear }, view, road).Fill(new(24, 0, 24, 0)))
                .Fill(new(0, 86, 0, 60)),
            Row(OpenHint(), KeyHint(MenuActions.Back, "Window.Back"))
                .Spaced(18).At(Anchors.BottomRight, 24, 24));
    });

    public static readonly Template Cell = new("MilestoneCell", () =>
    {
        var it = new Bound<MilestoneItemInstance>();
        GameObject cell = Layers(
            it, new EnhancedScrollerContextHolder { contextHolder = it },
            Road(it.To(now => Passed(now))).At(Anchors.Top, 0, RoadY - 3).Sized(Step, 6),
            When(it.To(now => (goal: now, now.State)), now => now.goal is null ? Layers() : Node(it, now.goal, now.State))
                .At(Anchors.Top, 0, RoadY - 25),
            When(it.To(now => (goal: now, now.State)), now => now.goal is null ? Layers() : Card(it, now.goal, now.State))
                .At(Anchors.Top, 0, 94))
            .Passes(Passage.Window, stagger: .03f).Sized(Width, 540);
        cell.Add(new Arrival());
        return cell;
    });

    private static GameObject OpenHint()
    {
        GameObject hint = KeyHint(MenuActions.Confirm, "Lobby.Milestones.Open");
        return While(Binding.Watch(() => hint.GetAbove<Canvas>()?.Focus is { } now
            && now.gameObject.Record<MilestoneItemInstance>()?.State is MilestoneItemState.Achieved), hint);
    }

    private static GameObject Node(Bound<MilestoneItemInstance> it, MilestoneItemInstance goal, MilestoneItemState state)
    {
        TextStyle style = state switch
        {
            MilestoneItemState.Achieved => Theme.Bold(17, Theme.Gold),
            MilestoneItemState.Active => Theme.Bold(14),
            _ => Theme.Bold(14, Theme.Muted),
        };
        GameObject node = MilestoneNode(state, it.To(now => now.ConditionPercent));
        if (IsJustOpened(goal)) node.Pops(from: .5f);
        return Layers(node, Plain($"{goal.ConditionValue:N0}").In(style.Outlined).At(Anchors.Middle, 0, 36)).Sized(50, 50);
    }

    /// <summary>Whoever comes back from the chest sees how its card changes.</summary>
    private static bool IsJustOpened(MilestoneItemInstance goal) =>
        DateTimeUtility.Ticks - goal.ConsumeDateTimeTick < TimeSpan.TicksPerSecond;

    private static GameObject Road(Binding<float> passed)
    {
        GameObject behind = Fill(Theme.Amber).Fill();
        Area area = behind.Need<Area>();
        return Layers(
            Fill(Theme.Line).Fill(), behind, new Follower<float>(passed, now =>
            {
                behind.SetActive(now > 0);
                area.Anchors = Anchors.Fill with { Max = new(now, 1) };
            }));
    }

    /// <summary>How much of a cell's piece of the road lies behind the player. Its own goal stands in the middle.</summary>
    private static float Passed(MilestoneItemInstance goal) =>
        !goal.IsAchieved ? Math.Max(0, goal.ConditionNormal - .5f)
        : DataHub.Milestones.ElementAtOrDefault(goal.Index + 1) is not { IsAchieved: false } next ? 1
        : .5f + Math.Min(.5f, next.ConditionNormal);

    private static GameObject Card(Bound<MilestoneItemInstance> it, MilestoneItemInstance goal, MilestoneItemState state)
    {
        bool isReady = state == MilestoneItemState.Achieved;
        (Gradient face, Color light, Color name, Color note, float rings) = state switch
        {
            MilestoneItemState.Consumed =>
                (new(Color.Hex("1E2A22"), Color.Hex("141C18")), Color.White * .38f, Theme.Muted, Theme.Disabled, 0),
            MilestoneItemState.Achieved => (new(Color.Hex("4A3818"), Theme.Ink), Color.White, Theme.Text, Theme.Text, .45f),
            MilestoneItemState.Active => (Theme.Panel, Color.White, Theme.Text, Theme.Muted, .16f),
            _ => (Theme.Panel, Color.Hex("4A5464"), Theme.Muted, Theme.Disabled, 0f),
        };
        GameObject card = Column(
            new Plate
            {
                Color = face, Cut = 14, Border = isReady ? Theme.Gold : Theme.Edge, BorderWidth = isReady ? 2 : 1.5f,
                Halo = isReady ? new(Theme.Gold.WithAlpha(.4f), 20) : default,
            },
            IsJustOpened(goal) ? LastGlow() : Layers().Fill(),
            SoundRings(.5f, .27f, 122, Theme.Amber.WithAlpha(rings)),
            Icon(goal.Reward.PreviewSprite!, 204).In(light).Sized(204, 214),
            Localized(goal.Data.NameKey).In(Theme.CardTitle with { Color = name }).Aligned(.5f),
            Localized(Words(goal, state), goal.ConditionValue)
                .In(Theme.Regular(14, note) with { Fit = TextFit.Wrap }).Aligned(.5f, 0).Sized(196, 66),
            Layers().Grow(), Foot(it, goal, state)).Padded(new(10, 10, 10, 12)).Spaced(6);
        if (!isReady) card.Does(Actions.ConsumeMilestone); // it says why it can't be opened
        card.Fill(isReady ? new(0, -Lift, 0, -Lift) : default);
        return isReady
            ? Layers(card.Pops(from: Height / (Height + 2 * Lift), .2f, Entrance),
                Ripple(Theme.Gold.WithAlpha(.5f), seconds: .5f, delay: Entrance)).Sized(Width, Height)
            : Layers(card).Sized(Width, Height);
    }

    /// <summary>Only what is still to be done reads like a task.</summary>
    private static string Words(MilestoneItemInstance goal, MilestoneItemState state) => state switch
    {
        MilestoneItemState.Consumed => "Milestones.Reached",
        MilestoneItemState.Achieved => MilestoneSettings.I.messageKey_Achieved,
        _ => goal.Data.DescriptionKey,
    };

    /// <summary>Gold that fades, where there was a chest a moment ago.</summary>
    private static GameObject LastGlow()
    {
        var gold = new Plate { Color = Theme.Gold.WithAlpha(.4f), Cut = 14, Border = Theme.Gold, BorderWidth = 2, IsPointerTarget = false };
        return new GameObject(new Area(), gold).Fill().Plays(.4f, Ease.Out, t => gold.Alpha = 1 - t);
    }

    private static GameObject Foot(Bound<MilestoneItemInstance> it, MilestoneItemInstance goal, MilestoneItemState state) => state switch
    {
        MilestoneItemState.Consumed => Row(Icon("check", 18).In(Theme.Gain), Text("Milestones.Opened").In(Theme.Bold(15, Theme.Gain)))
            .Aligned(.5f).Spaced(6).Sized(0, 48),
        MilestoneItemState.Achieved => Button("Lobby.Milestones.Open", Actions.ConsumeMilestone, ButtonStyle.Primary).Sized(0, 52),
        MilestoneItemState.Active => Column(
            Row(Text("Milestones.Best").In(Theme.Note).Grow(),
                Text("Number.OfRequired", it.To(now => now.ConditionCurrent), goal.ConditionValue).In(Theme.Bold(14))),
            Bar(it.To(now => now.ConditionPercent), Theme.HumanBar).Sized(0, 9)).Spaced(6).Sized(0, 48),
        _ => Row(Icon("lock", 16).In(Theme.Disabled), Text("Milestones.Points", goal.ConditionValue).In(Theme.Bold(14, Theme.Disabled)))
            .Aligned(.5f).Spaced(6).Sized(0, 48),
    };

    /// <summary>Keeps the focus on a goal, also when its card becomes another one. After a chest it goes to the next.</summary>
    private sealed class GoalRoad : Component
    {
        private const float EntranceOfAll = .5f;

        private MilestoneItemInstance? goal;
        private float age;

        /// <summary>The cells are still coming in.</summary>
        public bool IsNew => age < EntranceOfAll;

        protected override void OnLateFrame()
        {
            age += Time.UnscaledDelta;
            var window = gameObject.Need<Canvas>();
            if (window.Focus is { } now)
            {
                goal = now.gameObject.Record<MilestoneItemInstance>() ?? goal;
                return;
            }
            AccountInstance me = DataHub.Account;
            if (goal is not null && IsJustOpened(goal) && NextReady(goal) is { } next)
            {
                goal = next;
                gameObject.Need<UIMilestoneWindow>().scroller.Show(goal.Index);
            }
            goal ??= me.FocusingMilestoneItem ?? me.AvailableMilestoneItem ?? me.ActiveMilestoneItem;
            List<Button> cards = gameObject.AllBelow<Button>().FindAll(it => it.gameObject.Record<MilestoneItemInstance>() is not null);
            window.Focus = cards.Find(it => it.gameObject.Record<MilestoneItemInstance>() == goal) ?? cards.FirstOrDefault();
        }

        /// <summary>On the way ahead, or else one that was passed by.</summary>
        private static MilestoneItemInstance? NextReady(MilestoneItemInstance opened) =>
            DataHub.Milestones.Skip(opened.Index).FirstOrDefault(it => it.State == MilestoneItemState.Achieved)
            ?? DataHub.Account.AvailableMilestoneItem;
    }

    /// <summary>A cell that comes into view by scrolling is just there.</summary>
    private sealed class Arrival : Component
    {
        protected override void OnEnable()
        {
            if (!gameObject.Root.Need<GoalRoad>().IsNew) gameObject.Need<Passing>().Arrive();
        }
    }
}
