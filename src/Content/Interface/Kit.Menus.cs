using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

public enum MilestoneState { Later, Next, Ready, Done }

/// <summary>What menus are about: characters, talents, rewards.</summary>
public static partial class Kit
{
    /// <summary>Rings that run out of a point of what they lie in, cut off at its edges.</summary>
    public static GameObject SoundRings(float x, float y, float radius, Color color) =>
        new GameObject(new Area(), new Rings { Color = color, IsLight = true, Centre = new(x, y), Radius = radius }).Fill(2);

    /// <summary>The rings on the floor under a character.</summary>
    public static GameObject Stage(float radius)
    {
        GameObject it = new(
            new Area { Size = new(2 * radius, 2 * radius), Scale = new(1, .24f) },
            new Disc { Color = Black.WithAlpha(.5f), Inset = radius * .25f, Blur = 24 },
            new Rings { Color = Theme.Amber.WithAlpha(.9f), IsLight = true, Radius = radius },
            new Disc { Color = Theme.Amber.WithAlpha(.09f), IsLight = true, Inset = radius * .47f, Blur = 14 });
        return it;
    }

    /// <summary>A place to go to: a picture, its name, and what is new there.</summary>
    public static GameObject Way(string icon, string key, GameObject note, AbstractGameObjectInvokerAsset? action, Binding<string?> news)
    {
        GameObject it = Button(
            ButtonStyle.Secondary with { Cut = 12 }, action,
            IconPlate(icon, 44, 30), Column(Text(key).In(Theme.CardTitle with { Size = 18 }), note.In(Theme.Note)).Spaced(-4).Aligned(0).Grow()).Sized(232, 68);
        Badge(news).OnCorner().SetParent(it, keepPlace: false);
        return it;
    }

    /// <summary>An icon on a sunken plate.</summary>
    public static GameObject IconPlate(string icon, float size, float iconSize) => new(
        new Area { Size = new(size, size) }, new Plate { Color = Theme.Ink.WithAlpha(.45f), Cut = 8, Radius = 4, IsPointerTarget = false },
        Icon(icon, iconSize));

    /// <summary>A reward on the way: open, ready to be opened, next, or still far.</summary>
    public static GameObject Milestone(MilestoneState state, Binding<string?> label, float progress = 0)
    {
        (float size, Gradient face, string icon, Color ink) = state switch
        {
            MilestoneState.Done => (34f, new Gradient(Hex("3F5B39"), Hex("2C4029")), "check", Hex("B9E3A0")),
            MilestoneState.Ready => (50f, new Gradient(Hex("FFE08A"), Hex("F2A922")), "locked-chest", Theme.Ink),
            MilestoneState.Next => (38f, (Gradient)Hex("3A4658"), "locked-chest", Theme.Text),
            _ => (38f, (Gradient)Theme.Line, "locked-chest", Theme.Muted),
        };
        bool isReady = state == MilestoneState.Ready;
        GameObject node = new(
            new Area { Size = new(size, size) }, new Disc { Color = Theme.Ink, Inset = -3, Halo = new(Theme.Gold.WithAlpha(isReady ? .32f : 0), 12) },
            new Disc { Color = face }, new Disc { Color = Theme.Amber, Ring = 3, Inset = -2, To = state == MilestoneState.Next ? progress : 0 },
            Icon(icon, size * .66f).In(ink));
        TextStyle style = isReady ? new(Theme.Bold, 12) { Color = Theme.Gold } : Theme.Note with { Size = 12 };
        return Layers(node, Text(label).In(style).At(Anchors.Middle, 0, 42)).Sized(50, 50);
    }
}
