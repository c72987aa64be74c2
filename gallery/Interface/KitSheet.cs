/*
 * Draws one sheet of interface parts with fixed sample values, so that they can be compared side
 * by side. Template places the groups by hand, and the private methods each build the content of
 * one group. Button states are a special case: Show adds a HeldState, which sets the look of the
 * button once it starts, without any pointer or key.
 */
using Skirmora.Content;
using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Gallery;

/// <summary>Every part of windows, in all its states.</summary>
public static class KitSheet
{
    /// <summary>
    /// Places are fixed offsets from the top left corner, and nothing moves when a neighbour grows.
    /// The right column, for example, starts at 1000; Type ends at 24 + 344 = 368 and Colours
    /// begins at 392, which leaves 24 between them.
    /// </summary>
    public static readonly Template Template = new("ui-kit", () => new(
        new Canvas(),
        Fill(new Gradient(Color.Hex("10151C"), Color.Hex("0B0E13"))).Fill(),
        SoundRings(1, 0, 520, Theme.Amber.WithAlpha(.16f)),
        Title("Kit").At(Anchors.TopLeft, 24, 18),
        Buttons().At(Anchors.TopLeft, 32, 74),
        Group("Tabs",
            Tabs(new("All", Layers()), new("Humans", Layers()), new("Zombies", Layers(), "1")).Sized(328, 42))
            .At(Anchors.TopLeft, 32, 396),
        Group("Badges and keys", BadgesAndKeys()).At(Anchors.TopLeft, 400, 396),
        Group("Wallets",
            Row(Wallet("two-coins", Theme.Gold, 12480), Wallet("brain", Palette.Brain, 86)).Spaced(30))
            .At(Anchors.TopLeft, 740, 396),
        Group("Bars", Bars()).At(Anchors.TopLeft, 32, 492),
        Group("Toasts", Toasts()).At(Anchors.TopLeft, 400, 492),
        Group("Tooltip", Dexterity()).At(Anchors.TopLeft, 740, 492),
        Type().At(Anchors.TopLeft, 1000, 24).Sized(256, 344),
        Colours().At(Anchors.TopLeft, 1000, 392).Sized(256, 296)));

    /// <summary>
    /// The caption is a child of the same column as its content, so a single At moves both.
    /// </summary>
    private static GameObject Group(string name, GameObject content) => Column(Plain(name).In(Theme.Note), content).Spaced(8);

    /// <summary>
    /// Builds a table with a row for each kind and a column for each state, 3 × 4 = 12 buttons. A
    /// new entry in either array adds a row or a column by itself, but the places in Template have
    /// to make room for it.
    /// </summary>
    private static GameObject Buttons()
    {
        (string name, string label, string icon, ButtonStyle style)[] kinds =
        [
            ("Primary", "Play", "play", ButtonStyle.Primary),
            ("Secondary", "Talents", "family-tree", ButtonStyle.Secondary),
            ("Pay", "1,200", "two-coins", ButtonStyle.Pay),
        ];
        SelectableState[] states =
            [SelectableState.Normal, SelectableState.Highlighted, SelectableState.Pressed, SelectableState.Disabled];
        // The header starts with an empty text as wide as the names below, 114, and uses the same
        // 180 and 24 as the rows; otherwise the state names would not stand over their buttons. A
        // row takes 114 + 4 × (24 + 180) = 930, so from 32 it ends at 962, short of the right
        // column at 1000.
        return Column(
        [
            Row([
                Plain("").Sized(114, 0),
                .. states.Select(it => Plain(it.ToString()).In(Theme.Note).Aligned(.5f).Sized(180, 0)),
            ]).Spaced(24),
            .. kinds.Select(kind => Row(
            [
                Plain(kind.name).In(Theme.Bold(15)).Sized(114, 0),
                .. states.Select(state => Show(Button(kind.label, null, kind.style, kind.icon).Sized(180, 48), state)),
            ]).Spaced(24)),
        ]).Spaced(20);
    }

    private static GameObject BadgesAndKeys() => Row(
        Badge("3"), Badge("!"), Badge("Rank 7", Theme.Gold, Theme.Ink), Key(MenuActions.NextTab), Key(MenuActions.Confirm),
        Level("12", .78f, 46)).Spaced(16);

    /// <summary>
    /// The number in each caption repeats the height given to Sized, and has to be changed with it.
    /// The ghost of the second bar lies at .74 behind a fill of .6, so a strip of .14 shows.
    /// </summary>
    private static GameObject Bars() => Column(
        Row(Bar(.64f, Theme.HumanBar).Sized(200, 10), Plain("progress 10").In(Theme.Note)),
        Row(Bar(.6f, Theme.OwnBar, ghost: .74f).Sized(200, 13), Plain("own health 13").In(Theme.Note)),
        Row(Bar(.4f, Theme.ZombieBar, parts: 4).Sized(200, 11), Plain("other health 11").In(Theme.Note)),
        Row(Bar(.62f, Theme.ExperienceBar, parts: 5).Sized(200, 20), Plain("experience 20").In(Theme.Note))).Spaced(4);

    private static GameObject Toasts() => Column(
        Toast("locked-chest", Theme.Gold, Plain("Milestone reached: 10 wins")),
        Toast("cut-diamond", Theme.Danger, Plain("Not enough diamonds")),
        Toast("check", Theme.Gain, Plain("Medic is now your character")));

    private static GameObject Dexterity() => Tooltip(
        Plain("Dexterity").In(Theme.Bold(17)),
        Plain("How fast you strike and reload.").In(Theme.Regular(14, Theme.Muted)),
        Row(Plain("7.4"), Icon("next", 16).In(Theme.Muted), Plain("7.5").In(Theme.Gain))).Sized(236, 0);

    /// <summary>
    /// The sizes in the captions are typed, not read from the styles, so a change in Theme has to
    /// be repeated here. Call is copied with its slant set to 0 to stand straight among the others;
    /// the style in Theme keeps its own.
    /// </summary>
    private static GameObject Type() => Panel([
        Plain("Type").In(Theme.Bold(13, Theme.Muted)),
        .. new (string, TextStyle)[]
        {
            ("46 Call", Theme.Call with { Slant = 0 }), ("34 Name", Theme.Name), ("26 Window", Theme.Title),
            ("20 Card title", Theme.CardTitle), ("16 Label", Theme.Label), ("15 Running text", Theme.Running),
            ("13 Note", Theme.Note), ("한국어 日本語 15", Theme.Running),
        }.Select(it => Plain(it.Item1).In(it.Item2))]).Spaced(0);

    /// <summary>
    /// Captions are short names of their own and do not always match the palette: "red" is
    /// Vermilion, "cyan" is EchoOfZombie. A cell is 54 high; the plate takes 36 and the gap 2,
    /// which leaves 16 for the caption.
    /// </summary>
    private static GameObject Colours() => Panel(
        Plain("Colours").In(Theme.Bold(13, Theme.Muted)),
        Grid(46, 54, [.. new (string, Color)[]
        {
            ("ink", Palette.Ink), ("panel", Palette.Panel), ("line", Palette.Line), ("muted", Palette.Muted),
            ("text", Palette.Text), ("amber", Palette.Amber), ("red", Palette.Vermilion), ("blue", Palette.Blue),
            ("green", Palette.Green), ("acid", Palette.Acid), ("violet", Palette.Violet), ("danger", Palette.Danger),
            ("gold", Palette.Gold), ("cyan", Palette.EchoOfZombie), ("echo", Palette.EchoOfHuman), ("flesh", Palette.Flesh),
        }.Select(it => Column(
            Layers(new Plate { Color = it.Item2, Cut = 8, Radius = 4, Border = Theme.BrightLine }).Sized(46, 36),
            Plain(it.Item1).In(Theme.Regular(12, Theme.Muted)).Aligned(.5f)).Spaced(2))]));

    /// <summary>
    /// Returns the button it was given, so that the call can stand inside the list of a row.
    /// </summary>
    private static GameObject Show(GameObject button, SelectableState state)
    {
        button.Add(new HeldState { state = state });
        return button;
    }

    /// <summary>Shows a button as if somebody was using it.</summary>
    private sealed class HeldState : Component
    {
        public required SelectableState state;

        /// <summary>
        /// Needs a ButtonLook on the same object, so HeldState belongs on buttons alone. The change
        /// is instant, so a picture taken early does not catch a half-faded state.
        /// </summary>
        protected override void OnStart() => gameObject.Need<ButtonLook>().Show(state, instant: true);
    }
}
