using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>An offer in a colour of its own: what it is, a note about it, and the button to take it.</summary>
    public static GameObject TintedCard(Color tint, string icon, GameObject title, GameObject note, GameObject button) => new(
        new Area(),
        Face(new(Theme.Dark(tint, .72f), Theme.Dark(tint, .86f)), cut: 12, border: new(tint.WithAlpha(.8f), tint.WithAlpha(.25f))),
        SoundRings(.13f, .31f, 120, tint.WithAlpha(.3f)), new Column { Padding = 14, Spacing = 8 },
        Row(Icon(icon, 52).In(tint), Column(title, note.In(Theme.Note with { Fit = TextFit.Wrap })).Spaced(2).Grow()).Spaced(14).Grow(),
        button);

    /// <summary>
    /// Somebody to choose. The portrait fades into the name, and below that stands what else there is to say.
    /// </summary>
    public static GameObject PortraitCard(
        Binding<string?> bust, Binding<string?> name, bool isHuman, Binding<bool> isLocked, Binding<bool> isChosen,
        AbstractGameObjectInvokerAsset? action, params ReadOnlySpan<EngineObject> foot)
    {
        var look = new CardLook(isLocked)
        {
            isHuman = isHuman, isChosen = isChosen, card = new() { Cut = 12, Shadow = Depth(.45f, 12) },
            frame = Face(default, cut: 12), ground = Face(default, cut: 10, radius: 3),
            rings = SoundRings(.5f, .37f, 96, Theme.Race(isHuman).WithAlpha(.32f)),
            portrait = Image(bust).At(Anchors.Top, 0, 6).Sized(136, 150), name = Text(name).In(Theme.CardTitle).Aligned(.5f),
            fade = Fill(default).At(Anchors.FillTop, 0, 112).Sized(-4, 44), padlock = Icon("lock", 40).At(Anchors.Top, 0, 60),
        };
        GameObject rest = new([new Area { Grow = 1 }, new Row(), .. foot]);
        GameObject words = new GameObject(
            new Area(), look.ground, new Column { Padding = new(12, 2, 12, 8), Spacing = 4 }, look.name, rest);
        return new(
            new Area { Size = new(140, 226) }, look.card, Does(action), look,
            look.rings, look.portrait, look.fade, words.At(Anchors.FillBottom, 0, 2).Sized(-4, 68), look.padlock,
            Layers(look.frame).Fill());
    }
}

/// <summary>
/// Locked ones are dark silhouettes. White stands around the chosen one, the colour of its race around the one that the
/// player points at.
/// </summary>
public sealed class CardLook(Binding<bool> isLocked) : Setter<bool>(isLocked)
{
    private static readonly Gradient forHumans = new(Hex("4E3A22"), Hex("1D1A1B"));
    private static readonly Gradient forZombies = new(Hex("34452A"), Hex("171F19"));
    private static readonly Gradient forNobody = new(Hex("1C222B"), Hex("12161C"));
    private static readonly Color silhouette = Hex("29303D");

    public required bool isHuman;
    public required Binding<bool> isChosen;
    public required Plate card, frame, ground;
    public required GameObject rings, portrait, fade, name, padlock;

    protected override void OnCreate()
    {
        gameObject.Need<Selectable>().StateChanged += (_, _) => PaintFrame();
        gameObject.Add(new Follower<bool>(isChosen, _ => PaintFrame()));
    }

    protected override void Apply(bool isLocked)
    {
        card.Color = isLocked ? forNobody : isHuman ? forHumans : forZombies;
        Color middle = card.Color.At(.6f);
        fade.In(new Gradient(middle.WithAlpha(0), middle));
        ground.Color = new(middle, card.Color.Bottom);
        portrait.In(isLocked ? silhouette : White);
        name.In(isLocked ? Theme.Muted : Theme.Text);
        rings.SetActive(!isLocked);
        padlock.SetActive(isLocked);
    }

    private void PaintFrame()
    {
        bool isOn = isChosen.Value;
        bool isPointedAt = gameObject.Need<Selectable>().State is SelectableState.Highlighted or SelectableState.Selected;
        frame.Border = isOn ? Theme.Text : isPointedAt ? Theme.Race(isHuman) : Theme.Edge;
        frame.BorderWidth = isOn ? 3 : 1.5f;
        card.Halo = new(Theme.Text.WithAlpha(isOn ? .22f : 0), 14);
    }
}
