using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>A chest holds its breath, and then shows one thing after the other.</summary>
public static class ChestWindow
{
    private const float Medal = 150, Closed = .27f, Open = .42f, ShakeFrom = .08f, Thump = .62f, Flash = .35f;
    private const int Shakes = 6;

    private static readonly Color light = Color.Hex("FFC864");
    private static readonly Gradient
        gold = new(Color.Hex("FFF0B0"), Color.Hex("FF9F2A")), acid = new(Color.Hex("EFFFC2"), Color.Hex("A6E32E"));

    /// <summary>Out of the chest; the next thing is on its way when this one leaves.</summary>
    private static readonly Passage
        rising = new(new(.3f, Ease.Back, new(0, 90), FadeTime: .1f), new(.1f, Ease.In)),
        leaping = new(new(.3f, Ease.Back, new(0, 40), .8f, FadeTime: .08f), new(.1f, Ease.In)),
        giving = new(new(.1f, Ease.In), new(.1f, Ease.In, Scale: .9f)),
        leaving = new(new(.2f, Ease.Out), new(.2f, Ease.In));

    private static readonly AnimatedValue<Backdrop, float> street = new(static (it, value) => it.Color = Color.White * value);
    private static readonly AnimatedValue<ChestLid, float> opening = new(static (it, value) => it.Opening = value);
    private static readonly AnimatedValue<Area, Vector2> place = new(static (it, value) => it.Shift = value, "Chest");
    private static readonly AnimatedValue<Area, float> tilt = new(static (it, value) => it.Angle = value, "Chest");
    private static readonly AnimatedValue<CanvasGroup, float> seen = new(static (it, value) => it.Alpha = value, "Chest");
    private static readonly AnimatedValue<CanvasGroup, float> crack = new(static (it, value) => it.Alpha = value, "Crack");
    private static readonly AnimatedValue<CanvasGroup, float> gleam = new(static (it, value) => it.Alpha = value, "Gleam");
    private static readonly AnimatedValue<CanvasGroup, float> sun = new(static (it, value) => it.Alpha = value, "Sun");
    private static readonly AnimatedValue<CanvasGroup, float> flash = new(static (it, value) => it.Alpha = value, "Flash");
    private static readonly AnimatedValue<Rings, float> rings = new(static (it, value) => it.Radius = value, "Rings");
    private static readonly AnimatedValue<Area, Vector2> waveSize = new(static (it, value) => it.Scale = value, "Wave");
    private static readonly AnimatedValue<CanvasGroup, float> wave = new(static (it, value) => it.Alpha = value, "Wave");

    private static readonly AnimatorController moves = Define<AnimatorController>("ChestMoves", it =>
    {
        it.State("Closed", new AnimatorClip(1)
            .Animate(street, Ease.Out, (0, 0), (.24f, Closed))
            .Animate(seen, (0, 0), (.1f, 1)).Animate(place, Ease.Back, (0, new(0, -40)), (.22f, default))
            .Animate(opening, (0, 0), (ShakeFrom, 0), (Thump, 1)).Animate(crack, (0, 0), (ShakeFrom, 0), (Thump - .04f, .55f), (Thump, 1))
            .Animate(gleam, (0, 0), (ShakeFrom, 0), (Thump - .04f, .55f), (Thump, 1))
            .Animate(tilt, [(0, 0), .. Enumerable.Range(0, Shakes).Select(i => (ShakeAt(i + .5f), i % 2 == 0 ? 2.5f : -2.5f)), (Thump, 0)])
            .Animate(waveSize, EachShake(new Vector2(.5f), new Vector2(1.35f)))
            .Animate(wave, EachShake(.5f, 0f))
            .Animate(sun, (0, 0)).Animate(flash, (0, 0)).Animate(rings, (0, 430)));
        it.State("Play", new AnimatorClip(.8f)
            .Animate(street, Ease.Out, (0, Closed), (.25f, Open))
            .Animate(seen, (0, 1)).Animate(place, Ease.Out, (0, default)).Animate(tilt, (0, 0))
            .Animate(opening, Ease.Back, (0, 1), (.25f, 2)).Animate(crack, (0, 1), (.12f, 0)).Animate(gleam, (0, 1), (.25f, .7f))
            .Animate(sun, Ease.Out, (0, 0), (.3f, 1)).Animate(rings, Ease.Out, (0, 430), (.4f, 560))
            .Animate(flash, (0, Flash), (.12f, 0))
            .Animate(waveSize, Ease.Out, (0, new(.4f)), (.6f, new(2.2f))).Animate(wave, (0, .8f), (.6f, 0)));
    });

    private static readonly MenuAction next = new(from => from.Root.Need<UIChestUnpackWindow>().SkipButtonClicked());

    /// <summary>A coin, a heart, a vial: whatever has an icon comes as a medal.</summary>
    public static readonly Template Money = new("ChestMoney", () =>
        Content(gold, (it, _) => Coin(it, 98, Color.Hex("FFE9B8"), Theme.Gold)));

    /// <summary>Points for somebody have his face.</summary>
    public static readonly Template Points = new("ChestPoints", () => Content(gold, (it, _) => Coin(it, 122, Color.White, Theme.Amber)));

    /// <summary>Somebody new leaps out, half a metre before the box.</summary>
    public static readonly Template Newcomer = new("ChestNewcomer", () => Content(null, (_, who) => When(who, it => it is null ? Layers()
        : Parts.Figure(it.Data, new(600, 540), 540 / LiveChest.UnitsPerMetre, yaw: 6, greeting: Moods.Cheering()))
            .At(Anchors.Middle, 0, -20).Passes(leaping, delay: .08f)));

    public static readonly Template Window = new("ChestWindow", () =>
    {
        var chest = new Bound<ChestContext>();
        var lid = new ChestLid();
        GameObject things = Layers().Fill();
        var animator = new Animator { Controller = moves, IsUnscaled = true };
        Binding<bool> isOpen = Binding.Watch(() => animator.GetState().Name == "Play"), isClosed = Binding.Watch(() => !isOpen.Value);
        GameObject button = Button(ButtonStyle.Primary with { KeepsColors = true }, null,
            While(isClosed, Text("Chest.Open").In(Theme.Bold(19))), While(isOpen, Text("Chest.GoOn").In(Theme.Bold(19))),
            ConfirmKey().At(Anchors.Right, 14)).First();
        Button press = button.Need<Button>();
        var paleness = new CanvasGroup();
        var window = new UIChestUnpackWindow { chest = chest, button = press, grid = things, animator = animator };
        var it = new GameObject(
            new Canvas { Order = 40, IsWindow = true }, chest, window, animator, lid,
            Backdrop(Backdrops.Street, 0),
            Fill(new(Theme.Ink, Theme.Ink.WithAlpha(0))).At(Anchors.FillTop).Sized(0, 240),
            Fill(new(Theme.Ink.WithAlpha(0), Theme.Ink)).At(Anchors.FillBottom).Sized(0, 260),
            Layers(new Rings { Color = Theme.Amber.WithAlpha(.36f), IsLight = true, Centre = new(.5f, .52f) }).Fill().Named("Rings"),
            Layers(
                new CanvasGroup(), Beams(22, 0, 1, 700, light.WithAlpha(.26f)).At(Anchors.Middle, 0, 40), Sparks(44, 120, 440, Theme.Gold),
                Shine(680, light.WithAlpha(.75f)).At(Anchors.Middle, 0, 60)).Named("Sun"),
            Layers(new CanvasGroup(), AtCrack(chest, towards => Layers(
                Beams(16, towards - .22f, towards + .22f, 620, light.WithAlpha(.2f)), Sparks(26, 90, 400, Theme.Gold),
                Shine(560, light.WithAlpha(.5f))))).Named("Crack").At(Anchors.Middle, 0, 24),
            Stage(240).At(Anchors.Middle, 0, 212),
            Layers(new CanvasGroup(), new Disc { Color = Theme.Amber, IsLight = true, Ring = 3 })
                .Named("Wave").At(Anchors.Middle, 0, 10).Sized(520, 520),
            Layers(new CanvasGroup(), When(chest.To(of => of.Data), data =>
                data is null ? Layers() : LiveChest.Show(ChestModels.Of(data), lid)))
                .Named("Chest").At(Anchors.Middle, 0, 24).Pivoted(.5f, .88f),
            Layers(new CanvasGroup(), AtCrack(chest, _ => Layers(Shine(300, light.WithAlpha(.3f)), Shine(120, light.WithAlpha(.3f)))))
                .Named("Gleam").At(Anchors.Middle, 0, 24),
            While(isClosed, Headline(Localized(chest.To(of => of.NameKey)), Localized(chest.To(of => of.TooltipKey)), gold))
                .At(Anchors.Top, 0, 20),
            Layers(new Follower<bool>(isOpen, things.SetActive), things).Fill(),
            Layers(new CanvasGroup(), Fill(Theme.Text).Fill()).Named("Flash").Fill(),
            Layers(paleness, new Follower<bool>(Binding.Watch(() => press.Interactable), isOn => paleness.Alpha = isOn ? 1 : .55f),
                button.Fill()).At(Anchors.Bottom, 0, 28).Sized(300, 52)).OnBack(next);
        window.Closing += () => it.LeavePicture(leaving);
        return it;
    });

    /// <summary>Light where this chest opens first. A standing one lets it out to its right, the others upwards.</summary>
    private static GameObject AtCrack(Bound<ChestContext> chest, Func<float, GameObject> shine) =>
        When(chest.To(of => of.Data), data => data is null ? Layers() : Layers(ChestModels.Of(data).Crack is { X: > 0 } side
            ? shine(.25f).At(Anchors.Middle, side.X, side.Y) : shine(0).At(Anchors.Middle, 0, ChestModels.Of(data).Crack.Y))
            .Sized(LiveChest.Size.X, LiveChest.Size.Y));

    private static float ShakeAt(float shake) => float.Lerp(ShakeFrom, Thump, shake / Shakes);

    /// <summary>From one value to the other with each shake, and at once back.</summary>
    private static (float, T)[] EachShake<T>(T from, T to) =>
        [.. Enumerable.Range(0, Shakes).SelectMany(i => new[] { (ShakeAt(i), from), (ShakeAt(i + .98f), to) }), (1, to)];

    private static GameObject Coin(Bound<ChestUnpackContentContext> it, float iconSize, Color ink, Color color) => Layers(
        new Disc { Color = Theme.Ink, Halo = new(light.WithAlpha(.35f), 26) }, new Disc { Color = color, Inset = 6, Ring = 8 },
        new Disc { Color = Theme.Dark(color, .62f), Inset = 14 },
        Image(it.To(thing => thing.Icon), iconSize).In(ink).At(Anchors.Middle))
        .Sized(Medal, Medal).At(Anchors.Middle, 0, -120).Passes(rising);

    /// <param name="words">The colour of the headline; without one it is that of somebody's race.</param>
    private static GameObject Content(
        Gradient? words, Func<Bound<ChestUnpackContentContext>, Binding<CharacterInstance?>, GameObject> picture)
    {
        var it = new Bound<ChestUnpackContentContext>();
        Binding<CharacterInstance?> who = it.To(thing => thing.LocalSample as CharacterInstance);
        var preview = new UIChestUnpackPreview { content = it };
        GameObject title = Text(new SpokenBinding(it.To(thing => $"{thing.SubtitleText} {thing.TitleText}".Trim())));
        GameObject number = Text("").In(Theme.Heavy(64, gold).Outlined);
        GameObject content = Layers(
            it, preview, picture(it, who),
            Headline(title, Text(new SpokenBinding(it.To(thing => thing.Tooltip))), words ?? gold)
                .At(Anchors.Top, 0, 20).Passes(Passage.Headline),
            Layers(new CountUp { content = it, label = number.Need<Label>() }, number).At(Anchors.Middle, 0, -14).Passes(rising)).Fill();
        if (words is null)
            content.Add(new Follower<CharacterInstance?>(who, now => title.In(now?.Data.profile.race.IsHumanRace is false ? acid : gold)));
        preview.Leaving += () => content.LeavePicture(giving);
        return content;
    }

    private static GameObject Headline(GameObject title, GameObject note, Gradient color) => Column(
        title.In(Theme.Headline with { IsUpperCase = true }).In(color).Aligned(.5f),
        note.In(Theme.Bold(18).Outlined).Aligned(.5f)).Aligned(.5f, 0).Spaced(2);

    /// <summary>Nobody believes a number that is just there.</summary>
    private sealed class CountUp : Component
    {
        private const float Length = .6f;

        public required Bound<ChestUnpackContentContext> content;
        public required Label label;

        protected override void OnEnable()
        {
            if (content.Record is not { Data.PreviewValueFormat: { Length: > 0 } format } thing) return;
            StartRoutine(Tween.Over(Length, Ease.Out, t =>
                label.Text = Localization.Get(format, (int)MathF.Round(thing.ContentValue * t))));
        }
    }
}
