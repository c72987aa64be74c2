using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;
using static Skirmora.Content.TalentWidgets;

namespace Skirmora.Content;

/// <summary>One talent: what it does now, what the next step brings, and what that costs.</summary>
public static class TalentWindow
{
    private const string Unlocked = "Unlocked", Raised = "Raised";
    private const float Margin = 44;

    private static readonly AnimatedValue<Area, Vector2> nodeSize = new(static (it, value) => it.Scale = value, "Node");
    private static readonly AnimatedValue<Area, Vector2> ringSize = new(static (it, value) => it.Scale = value, "Ring");
    private static readonly AnimatedValue<CanvasGroup, float> ring = new(static (it, value) => it.Alpha = value, "Ring");

    private static readonly AnimatorController moves = Define<AnimatorController>("TalentMoves", it =>
    {
        AnimatorState rest = it.State("Idle", new AnimatorClip(0).Animate(ring, (0, 0)));
        AnimatorClip joy = new AnimatorClip(.5f)
            .Animate(nodeSize, Ease.Back, (0, new(1.25f)), (.3f, Vector2.One))
            .Animate(ringSize, Ease.Out, (0, new(.5f)), (.5f, new(1.5f))).Animate(ring, (0, 1), (.5f, 0));
        foreach ((string name, SoundManner sound) in ((string, SoundManner)[])[(Unlocked, Sounds.Unlock), (Raised, Sounds.LevelUp)])
            it.State(name, joy).Runs(() => new PlaySoundOnState { playSoundOnStateEnter = true, soundOnStateEnter = sound }).Then(rest);
    });

    public static readonly Template Window = new("Talent", () =>
    {
        var it = new Bound<TalentInstance>();
        var celebration = new Animator { Controller = moves, IsUnscaled = true };
        GameObject page = Row(
            Layers(
                celebration, new Plate { Color = new(Color.Hex("3E321F"), Color.Hex("1B1A1C")), Cut = 10, IsPointerTarget = false },
                When(TalentTree.StageOf(it), stage => SoundRings(.5f, .5f, 150, ColorOf(stage).WithAlpha(.3f)).Sized(212, 290)),
                Layers(new CanvasGroup { Alpha = 0 }, new Disc { Color = Theme.Amber, IsLight = true, Ring = 4 })
                    .Named("Ring").At(Anchors.Middle).Sized(150, 150),
                When(it.To(talent => talent.Data), _ => it.Record is { } talent ? Node(it, talent) : Layers())
                    .Named("Node").At(Anchors.Middle)).Sized(212, 290),
            When(it.To(talent => talent.Data), _ => it.Record is { } talent ? Words(it, talent) : Layers())).Spaced(24);
        GameObject window = Kit.Window(new UITalentWindow
        {
            talent = it, sequenceOnUnlock = [new(0, Unlocked, celebration)], sequenceOnLevelUp = [new(0, Raised, celebration)],
        }, it, page);
        page.Parent!.Add(new BesideNode { talent = it });
        return window;
    });

    private static GameObject Node(Bound<TalentInstance> it, TalentInstance talent) => Talent(
        talent.Data.decoration.buttonIconSprite!, TalentTree.StageOf(it),
        it.To(now => now.LevelPlusOne), talent.LevelLimitPlusOne, price: "", size: 128);

    private static GameObject Words(Bound<TalentInstance> it, TalentInstance talent) => Column(
        TalentNameLabel(it).In(Theme.Name),
        talent.SkillRequirement is { } skill
            ? Row(
                Icon(skill.Data.decoration.buttonIconSprite!, 18).In(Theme.Muted),
                SkillNameLabel(new(skill)).In(Theme.Regular(14, Theme.Muted))).Spaced(6)
            : Layers(),
        TalentTooltipLabel(it).In(Theme.Running).Sized(400, 0),
        Steps(it, talent),
        Row(
            Button(ButtonStyle.Secondary, Actions.Close, Text("Window.Close").In(Theme.Bold(17)), Key(MenuActions.Back))
                .OnBack(Actions.Close).Sized(140, 54),
            When(it.To(now => (now.IsUnlocked, now.IsMaximumLevel)), _ => NextStep(it)).Grow()).Spaced(12)).Spaced(12).Sized(414, 0);

    private static Color ColorOf(TalentStage stage) => stage switch
    {
        TalentStage.Locked => Theme.Muted,
        TalentStage.Open => Theme.Cyan,
        _ => Theme.Amber,
    };

    /// <summary>A column for each step: what is reached, what comes next, and what is still to come.</summary>
    private static GameObject Steps(Bound<TalentInstance> it, TalentInstance talent) => Column(
        new Plate { Color = Theme.Inset, Cut = 8, Border = Theme.Line, IsPointerTarget = false },
        Row(
            Text(talent.Data.LocalizationKey_StatName).In(Theme.Regular(14, Theme.Muted)),
            While(it.To(now => now.IsUnlocked && !now.IsMaximumLevel),
                Text(talent.Data.LocalizationKey_StatValueDiffFormat, it.To(now => now.StatValueDiff)).In(Theme.Bold(14, Theme.Gain))).Grow(),
            Text("Talents.Level", it.To(now => now.IsUnlocked ? now.LevelPlusOne : 0), talent.LevelLimitPlusOne)
                .In(Theme.Bold(14, Theme.Amber))),
        Row([.. Enumerable.Range(0, talent.LevelLimitPlusOne).Select(level => Step(it, talent, level).Grow())]).Spaced(5))
        .Padded(13).Spaced(5);

    private static GameObject Step(Bound<TalentInstance> it, TalentInstance talent, int level)
    {
        GameObject value = Text(talent.Data.LocalizationKey_StatValueFormat, (Binding<float>)talent.Data.GetStatValue(level))
            .In(Theme.Bold(15)).Aligned(.5f);
        GameObject reachedBar = Fill(Theme.AmberFace);
        Label words = value.Need<Label>();
        Area bar = reachedBar.Need<Area>();
        Plate next = new() { Radius = 2, IsPointerTarget = false };
        return Column(value, Layers(next, reachedBar).Sized(0, 10), new StepBar(it.To(now => now.IsUnlocked ? now.Level : -1), level)
        {
            fill = part =>
            {
                bar.Anchors = new(default, new(part, 1));
                reachedBar.SetActive(part > 0);
            },
            show = reached =>
            {
                words.Color = level <= reached ? Theme.Text : level == reached + 1 ? Theme.Gain : Theme.Disabled;
                next.Color = level == reached + 1 ? Theme.Amber.WithAlpha(.4f) : Theme.Ink;
            },
        }).Spaced(4);
    }

    /// <summary>The price is that of the step, in the currency that pays it. At the highest level there is none.</summary>
    private static GameObject NextStep(Bound<TalentInstance> it)
    {
        if (it.Record is not { IsMaximumLevel: false } talent)
            return Row(Icon("check", 20).In(Theme.Gold), Text("Talents.Highest").In(Theme.Bold(17, Theme.Gold)))
                .Aligned(.5f).Grow().Sized(0, 54);
        return talent.IsUnlocked
            ? Pay(it, Actions.LevelUpTalent, Text("Talents.Raise", it.To(now => now.LevelNextPlusOne)),
                it.To(now => now.IsLevelUpPurchasable))
            : Pay(it, Actions.UnlockTalent, Text("Talents.Unlock"), it.To(now => now.IsUnlockPurchasable));
    }

    private static GameObject Pay(Bound<TalentInstance> it, MenuAction action, GameObject what, Binding<bool> canPay) => Button(
        ButtonStyle.Primary, action, what.In(Theme.Bold(17)).Grow(), TalentPromotionPriceCounter(it, Theme.Ink))
        .OnlyIf(canPay).First().Grow().Sized(0, 54);

    /// <summary>Fills when its step is reached before the player's eyes.</summary>
    private sealed class StepBar(Binding<int> reached, int level) : Setter<int>(reached)
    {
        private const float FillTime = .25f;

        public required Action<float> fill;
        public required Action<int> show;

        private int? before;

        protected override void Apply(int now)
        {
            show(now);
            if (before < level && level <= now) StartRoutine(Tween.Over(FillTime, Ease.Out, fill));
            else fill(level <= now ? 1 : 0);
            before = now;
        }
    }

    /// <summary>Leaves the node in sight whose talent it is about.</summary>
    private sealed class BesideNode : Component
    {
        public required Bound<TalentInstance> talent;

        protected override void OnEnable()
        {
            if (Scenes.Find<UICharacterTechtreeBox>() is not { } tree) return;
            Bound<TalentInstance>? found = tree.gameObject.AllBelow<Bound<TalentInstance>>().Find(it => it.Record == talent.Record);
            if (found?.gameObject.Get<Area>() is not { } node) return;

            bool isOnTheLeft = Vector2.Transform(node.Rect.Middle, node.Matrix).X < Engine.Screen.Canvas.X / 2;
            gameObject.At(isOnTheLeft ? Anchors.Right : Anchors.Left, Margin);
        }
    }
}
