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
    public static GameObject Level(Binding<string?> number, Binding<float> progress, float size = 42)
    {
        var ring = new Disc { Color = Theme.Amber, Ring = size * .1f };
        return new(
            new Area { Size = new(size, size) }, new Disc { Color = Theme.Ink }, new Disc { Color = Theme.Line, Ring = ring.Ring }, ring,
            new Follower<float>(progress, now => ring.To = Math.Clamp(now, 0, 1)),
            Text(number).In(Theme.Label with { Size = size * .4f }).At(Anchors.Middle));
    }

    /// <summary>A small red word or number. Without a text it is gone.</summary>
    public static GameObject Badge(Binding<string?> text) => Badge(text, Theme.Danger, Theme.Text);

    public static GameObject Badge(Binding<string?> text, Gradient face, Color ink)
    {
        GameObject word = Text(text).In(new TextStyle(Theme.Bold, 12) { Color = ink });
        var group = new CanvasGroup();
        return new(
            new Area { Size = new(0, 24) }, group, new Row { Align = new(.5f), Padding = new(8.5f, 0, 8.5f, 0) },
            new Plate { Color = face, Radius = 11, Border = Theme.Ink, BorderWidth = 2, IsPointerTarget = false },
            new Follower<string?>(text, now => group.Alpha = string.IsNullOrEmpty(now) ? 0 : 1), word);
    }

    /// <summary>Half outside of the upper right corner, as badges stand.</summary>
    public static GameObject OnCorner(this GameObject it)
    {
        it.Need<Area>().Pivot = new(.5f);
        return it.At(Anchors.TopRight, 4, 4);
    }

    /// <summary>Some currency: its icon on a dark disc, and how much of it there is.</summary>
    public static GameObject Wallet(string icon, Color tint, Binding<int> amount, float height = 36) => new(
        new Area { Size = new(0, height) },
        new Plate
        {
            Color = new(Palette.Panel.WithAlpha(.9f), Theme.Ink.WithAlpha(.9f)), Cut = 8, Radius = 4, Border = Theme.Edge,
            BorderWidth = 1.25f, IsPointerTarget = false,
        },
        new Row { Padding = new(7, 0, 14, 0), Spacing = 7 },
        IconDisc(icon, height - 11, tint, Theme.Dark(tint, .72f)),
        Amount(amount).In(Theme.Label with { Size = 17 }));

    /// <summary>A number that counts up or down to its value.</summary>
    public static GameObject Amount(Binding<int> value) =>
        new GameObject(new Area(), new Label { HasTags = false }, new Counter(value)).In(Theme.Label);

    public static GameObject IconDisc(string icon, float size, Color tint, Gradient face) => new(
        new Area { Size = new(size, size) }, new Disc { Color = face }, Icon(icon, size * .8f).In(tint));

    private static Bar NewBar(Gradient color, int parts) => new()
    {
        Color = color, Parts = parts, Track = Theme.Ink.WithAlpha(.85f), Border = Theme.BrightLine.WithAlpha(.55f),
        GhostColor = Theme.Text.WithAlpha(.75f),
    };
}
