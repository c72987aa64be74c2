namespace Skirmora.Content.Interface;

public static partial class Kit
{
    /// <summary>A value from 0 to 1. The ghost behind it shows what could be won.</summary>
    public static GameObject Bar(Binding<float> value, Gradient color, int parts = 1, Binding<float>? ghost = null)
    {
        Bar bar = NewBar(color, parts);
        var it = new GameObject(new Area { Size = new(0, 10) }, bar, new Follower<float>(value, now => bar.Value = now));
        if (ghost is not null) it.Add(new Follower<float>(ghost, now => bar.Ghost = now));
        return it;
    }

    /// <summary>A bar whose losses stay visible for a moment.</summary>
    public static GameObject HealthBar(Binding<float> value, Gradient color, int parts = 1) =>
        new(new Area { Size = new(0, 11) }, NewBar(color, parts), new FallingBar(value));

    /// <summary>A number in a ring that shows the way to the next one.</summary>
    public static GameObject Level(Binding<string?> number, Binding<float> progress, float size = 42) => new(
        new Area { Size = new(size, size) }, new Disc { Color = Theme.Ink }, new Disc { Color = Theme.Line, Ring = size * .1f },
        Arc(progress, Theme.Amber, size * .1f).Fill(), Text(number).In(Theme.Bold(size * .4f)));

    /// <summary>A small red word or number. Without a text it is gone.</summary>
    public static GameObject Badge(Binding<string?> text) => Badge(text, Theme.RedFace, Theme.Text);

    public static GameObject Badge(Binding<string?> text, Gradient face, Color ink)
    {
        Plate plate = Face(face, radius: 11, border: Theme.Ink);
        plate.BorderWidth = 2;
        var group = new CanvasGroup();
        return new(
            new Area { Size = new(0, 24) }, group, plate, new Row { Padding = new(8.5f, 0, 8.5f, 0) },
            new Follower<string?>(text, now => group.Alpha = string.IsNullOrEmpty(now) ? 0 : 1),
            Text(text).In(Theme.Bold(12, ink)));
    }

    /// <summary>Half outside of the upper right corner, as badges stand.</summary>
    public static GameObject OnCorner(this GameObject it) => it.At(Anchors.TopRight, 4, 4).Pivoted(.5f, .5f);

    /// <summary>Some currency: its icon on a dark disc, and how much of it there is.</summary>
    public static GameObject Wallet(string icon, Color tint, Binding<int> amount, float height = 36) =>
        Wallet(icon, tint, Amount(amount), height);

    public static GameObject Wallet(string icon, Color tint, GameObject amount, float height = 36) => new(
        new Area { Size = new(0, height) },
        Face(new(Palette.Panel.WithAlpha(.9f), Theme.Ink.WithAlpha(.9f)), cut: 8, radius: 4, Theme.Edge),
        new Row { Padding = new(7, 0, 14, 0), Spacing = 7 },
        IconDisc(icon, height - 11, tint, Theme.Dark(tint, .72f)), amount.In(Theme.Bold(17)));

    /// <summary>A number that counts up or down to its value.</summary>
    public static GameObject Amount(Binding<int> value) =>
        new GameObject(new Area(), new Label { HasTags = false }, new Counter(value)).In(Theme.Label);

    public static GameObject IconDisc(string icon, float size, Color tint, Gradient face) =>
        new(new Area { Size = new(size, size) }, new Disc { Color = face }, Icon(icon, size * .8f).In(tint));

    /// <summary>A part of a ring, clockwise from the top.</summary>
    private static GameObject Arc(Binding<float> part, Color color, float width)
    {
        var arc = new Disc { Color = color, Ring = width };
        return new(new Area(), arc, new Follower<float>(part, now => arc.To = Math.Clamp(now, 0, 1)));
    }

    private static Bar NewBar(Gradient color, int parts) => new()
    {
        Color = color, Parts = parts, Track = Theme.Ink.WithAlpha(.85f), Border = Theme.BrightLine.WithAlpha(.55f),
        GhostColor = Theme.Text.WithAlpha(.75f),
    };
}
