using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

public static partial class Kit
{
    private static readonly Color silhouette = Hex("29303D");

    /// <summary>Somebody to choose. The portrait fades into the name, and below it stands what else there is to say.</summary>
    public static GameObject PortraitCard(
        Binding<string?> bust, Binding<string?> name, bool isHuman, Binding<bool> isLocked, Binding<bool> isChosen,
        AbstractGameObjectInvokerAsset? action, params ReadOnlySpan<EngineObject> foot)
    {
        Gradient face = isHuman ? new(Hex("4E3A22"), Hex("1D1A1B")) : new(Hex("34452A"), Hex("171F19"));
        Gradient dark = new(Hex("1C222B"), Hex("12161C"));
        Color race = isHuman ? Theme.Human : Theme.Zombie;
        var plate = new Plate { Cut = 12, Shadow = new(Black.WithAlpha(.45f), 12, 5) };
        GameObject rings = SoundRings(.5f, .37f, 96, race.WithAlpha(.32f)), lockIcon = Icon("lock", 40).At(Anchors.Top, 0, 60);
        GameObject portrait = Image(bust).At(Anchors.Top, 0, 6).Sized(136, 150), title = Text(name).In(Theme.CardTitle).Aligned(.5f);
        GameObject fade = Fill(default).At(Anchors.FillTop, 0, 112).Sized(-4, 44);
        GameObject words = new GameObject(
            new Area(), new Plate { Cut = 10, Radius = 3, IsPointerTarget = false }, new Column { Padding = new(12, 2, 12, 8), Spacing = 4 },
            title, new GameObject([new Area { Grow = 1 }, new Row(), .. foot])).At(Anchors.FillBottom, 0, 2).Sized(-4, 68);
        return new(
            new Area { Size = new(140, 226) }, plate, new Button(), new SelectableBehaviour(new() { onClickInvoker = action }),
            rings, portrait, fade, words, lockIcon,
            new GameObject(new Area(), new Plate { Color = Clear, Cut = 12, IsPointerTarget = false }, new CardFrame(isChosen) { card = plate, highlight = race }).Fill(),
            new Follower<bool>(isLocked, now =>
            {
                plate.Color = now ? dark : face;
                Color foot = Color.Lerp(plate.Color.Top, plate.Color.Bottom, .6f);
                fade.In(new Gradient(foot.WithAlpha(0), foot));
                words.In(new Gradient(foot, plate.Color.Bottom));
                portrait.In(now ? silhouette : White);
                title.In(now ? Theme.Muted : Theme.Text);
                rings.SetActive(!now);
                lockIcon.SetActive(now);
            }));
    }
}

/// <summary>White around what is chosen, in the colour of its race around what the player points at.</summary>
public sealed class CardFrame(Binding<bool> isChosen) : Setter<bool>(isChosen)
{
    public required Plate card;
    public required Color highlight;

    private bool isOn;

    protected override void OnCreate() => gameObject.GetAbove<Selectable>()!.StateChanged += (_, _) => Paint();

    protected override void Apply(bool value)
    {
        isOn = value;
        Paint();
    }

    private void Paint()
    {
        Plate frame = gameObject.Need<Plate>();
        bool isHighlighted = gameObject.GetAbove<Selectable>()!.State is SelectableState.Highlighted or SelectableState.Selected;
        frame.Border = isOn ? Theme.Text : isHighlighted ? highlight : Theme.Edge;
        frame.BorderWidth = isOn ? 3 : 1.5f;
        card.Halo = new(Theme.Text.WithAlpha(isOn ? .22f : 0), 14);
    }
}
