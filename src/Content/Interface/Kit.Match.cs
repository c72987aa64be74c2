using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

/// <summary>What lies over the arena. Every text here has a dark rim.</summary>
public static partial class Kit
{
    /// <summary>Name, level and health. Let it hover over somebody's head.</summary>
    /// <param name="healthNumber">0 shows none.</param>
    public static GameObject Overhead(
        GameObject name, Binding<string?> level, Binding<float> health, Binding<int> healthNumber,
        UICharacterHudHealthBarSettings bar, UICharacterHudLevelCounterSettings counter, bool isHuman, GameObject headdress) => Layers(
            HealthBar(health, bar, parts: 4).Fill(), HealthNumber(healthNumber, bar),
            LevelBadge(level, 20, counter, isHuman).At(Anchors.Left, 7).Pivoted(1, .5f),
            name.In(Theme.Bold(14).Outlined).At(Anchors.Top, -8, -20),
            headdress.At(Anchors.Top, -8, -19).Pivoted(.5f, 1)).Sized(60, 11).Pivoted(.37f, 2);

    /// <summary>The player's own: larger, with the health as a number and the rounds that are loaded.</summary>
    public static GameObject OwnOverhead(
        GameObject name, Binding<string?> level, Binding<float> health, Binding<int> healthNumber,
        UICharacterHudHealthBarSettings bar, UICharacterHudLevelCounterSettings counter, bool isHuman, GameObject magazine,
        GameObject headdress) => Layers(
            Face(bar.frameColor, radius: 4), HealthBar(health, bar with { frameColor = bar.backgroundColor }).Fill(1),
            HealthNumber(healthNumber, bar), LevelBadge(level, 24, counter, isHuman).At(Anchors.Left, 8).Pivoted(1, .5f),
            name.In(Theme.Bold(16, Theme.Gold).Outlined).At(Anchors.Top, -8, -23),
            headdress.At(Anchors.Top, -8, -24).Pivoted(.5f, 1),
            magazine.At(Anchors.BottomLeft, 9, -9)).Sized(78, 15).Pivoted(.4f, 1.7f);

    /// <summary>Small blocks that empty from the right.</summary>
    public static GameObject Magazine(Binding<float> loaded, int size)
    {
        Area[] rounds = [.. Enumerable.Range(0, size).Select(_ => new Area { Anchors = Anchors.FillLeft })];
        return Row([
            .. rounds.Select(it => Layers(
                Face(Theme.Ink.WithAlpha(.85f), radius: 2), new GameObject(it, Face(Theme.Gold, radius: 2))).Sized(15, 5)),
            new Follower<float>(loaded, now =>
            {
                for (int i = 0; i < size; i++) rounds[i].Anchors = new(default, new(Math.Clamp(now - i, 0, 1), 1));
            }),
        ]).Spaced(2);
    }

    /// <summary>
    /// Something that somebody is under the influence of; the ring is the time left, and tells good from bad. Hidden until there is.
    /// </summary>
    public static UICharacterHudCharm StatusEffect(float size = 24)
    {
        GameObject icon = Icon("", MathF.Round(size * .6f)).At(Anchors.Middle), stack = Tagged("").In(Theme.Bold(11).Outlined).At(Anchors.BottomRight, -2, -2);
        var it = new UICharacterHudCharm
        {
            icon = icon.Need<Image>(), frame = new(), ground = new() { Inset = size / 12 }, ring = new() { Ring = size / 10 },
            stackLabel = stack.Need<Label>(),
        };
        Layers(it, new Disc { Color = Theme.Ink }, it.ground, Layers(it.frame).Fill(), it.ring, icon, stack).Sized(size, size).SetActive(false);
        return it;
    }

    /// <summary>What a blow took or a medicine gave.</summary>
    public static GameObject Number(string text, Gradient color, float size = 24, float tilt = 0)
    {
        GameObject number = Plain(text).In(Theme.Heavy(size, color) with { Spacing = -.5f, Outline = size * .1f });
        number.Need<Label>().OutlineColor = Theme.Ink;
        number.Need<Area>().Angle = tilt;
        return number;
    }

    /// <summary>A plate for the time that is left.</summary>
    public static GameObject Clock(params ReadOnlySpan<EngineObject> parts) => new([
        new Area { Size = new(148, 50) }, new HudCover(), new Row { Align = new(.5f) },
        Face(new(Hex("202834F2"), Theme.Ink.WithAlpha(.95f)), cut: 12, border: Theme.Edge, shadow: Depth(.45f, 12)),
        Icon("stopwatch", 24).In(Theme.Amber), .. parts]);

    /// <summary>The frame around a map. Its straight inner edge keeps walls out of the cut corners.</summary>
    public static GameObject Map(GameObject picture) => new(
        new Area(), new HudCover(), new Row { Padding = 7 },
        Face(Theme.Panel, cut: 14, border: Theme.Edge, shadow: Depth(.45f, 14)), picture);

    /// <summary>What there is to do in a match, as wide as the map.</summary>
    public static GameObject Goal(params ReadOnlySpan<EngineObject> parts) => new([
        new Area { Size = new(224, 0) }, new HudCover(), Face(Theme.Panel, cut: 10, border: Theme.Edge, shadow: Depth(.45f, 12)),
        new Column { Padding = new(9, 6, 9, 8), Spacing = 5 }, .. parts]);

    /// <summary>The way to the next level of this match.</summary>
    public static GameObject Experience(Binding<string?> level, Binding<float> progress, Binding<string?> numbers)
    {
        GameObject disc = Layers(
            new Disc { Color = Theme.Ink, Inset = -3 }, new Disc { Color = Theme.ExperienceBar },
            Text(level).In(Theme.Heavy(22, Theme.Ink))).Sized(40, 40);
        return Layers(
            Bar(progress, Theme.ExperienceBar, parts: 5).Fill(), Text(numbers).In(Theme.Bold(13).Outlined).At(Anchors.Middle, 8),
            disc.At(Anchors.Left, -30)).Sized(360, 20);
    }

    /// <summary>A place on the board. Whoever leads has a crown, and the player's own is amber.</summary>
    public static GameObject RankRow(
        GameObject place, GameObject face, GameObject name, GameObject change, GameObject points, Binding<bool> isSelf, Binding<bool> leads)
    {
        Plate plate = Face(default, cut: 7, radius: 3);
        GameObject crown = Icon("queen-crown", 18).In(Theme.Gold).At(Anchors.Top, 0, -9); // takes no room from the name
        crown.SetParent(face, keepPlace: false);
        name.In(Theme.Bold(14) with { Fit = TextFit.Cut });
        foreach (GameObject it in (ReadOnlySpan<GameObject>)[place, points]) it.In(Theme.Bold(15));
        return new(
            new Area { Size = new(200, 29) }, plate, new Row { Padding = new(8, 0, 10, 0), Spacing = 6 },
            new Follower<bool>(isSelf, now =>
            {
                plate.Color = now
                    ? new(Theme.Amber.WithAlpha(.95f), Hex("F09A24F2"))
                    : new Gradient(Theme.Ink.WithAlpha(.66f), Theme.Ink.WithAlpha(.5f));
                foreach (GameObject it in (ReadOnlySpan<GameObject>)[place, name, points]) it.In(now ? Theme.Ink : Theme.Text);
            }),
            new Follower<bool>(leads, crown.SetActive),
            place.Aligned(.5f).Sized(18, 0), face, name.Grow(), points,
            Layers(change.At(Anchors.Right)).At(Anchors.Left, -6)); // outside, where it takes no room from the name
    }

    /// <summary>A face in a ring in the colour of its race.</summary>
    public static GameObject Portrait(Binding<string?> sprite, Color race, float size = 24) => Layers(
        new Disc { Color = Theme.Ink, Inset = -2 }, new Disc { Color = race, Inset = -1 },
        Image(sprite, size).In(White)).Sized(size, size);

    /// <summary>The same for whoever is being spoken of, and his name.</summary>
    public static (PilotIcon icon, GameObject face, GameObject name) Whoever(float size)
    {
        GameObject name = Tagged("").In(Theme.Bold(18));
        name.Need<Label>().HasTags = false;
        var icon = new PilotIcon
        {
            frame = new Disc { Inset = -1 }, background = new Disc { Inset = 1, Alpha = .4f },
            portrait = new(), nickname = name.Need<Label>(),
        };
        GameObject face = Layers(
            icon, new Disc { Color = Theme.Ink, Inset = -2 }, icon.frame, new Disc { Color = Theme.Ink, Inset = 1 }, icon.background,
            icon.portrait).Sized(size, size);
        return (icon, face, name);
    }

    private static GameObject HealthNumber(Binding<int> health, UICharacterHudHealthBarSettings look)
    {
        GameObject number = Tagged("").In(Theme.Bold(11, look.textColor).Outlined);
        Label label = number.Need<Label>();
        label.OutlineColor = look.outlineColor;
        number.Add(new Follower<int>(health, now => label.Write("{0:#}", now)));
        return number;
    }

    private static GameObject HealthBar(Binding<float> health, UICharacterHudHealthBarSettings look, int parts = 1)
    {
        GameObject it = HealthBar(health, look.fillColor, parts);
        (it.Need<Bar>().Track, it.Need<Bar>().Border) = (look.backgroundColor, look.frameColor);
        return it;
    }

    /// <summary>Round for a human and pointed for a zombie: not everybody can tell their colours apart.</summary>
    private static GameObject LevelBadge(Binding<string?> level, float size, UICharacterHudLevelCounterSettings look, bool isHuman)
    {
        GameObject number = Text(level).In(Theme.Bold(size * .6f, look.textColor));
        if (isHuman)
            return Layers(
                new Disc { Color = Theme.Ink, Inset = -1.5f }, new Disc { Color = look.frameColor },
                new Disc { Color = Palette.Panel, Inset = 2 }, number).Sized(size, size);

        Plate face = Face(Palette.Panel, radius: 2, border: look.frameColor);
        face.BorderWidth = 2;
        var tilted = new GameObject(new Area { Angle = 45 }, Face(Theme.Ink, radius: 3), new GameObject(new Area(), face).Fill(1.5f));
        return Layers(tilted.At(Anchors.Middle).Sized(size, size), number).Sized(size * 1.2f, size);
    }
}
