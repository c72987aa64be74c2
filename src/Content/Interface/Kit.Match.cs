using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

/// <summary>What lies over the arena. Every text here has a dark rim.</summary>
public static partial class Kit
{
    /// <summary>Name, level and health. Let it hover over somebody's head.</summary>
    public static GameObject Overhead(Binding<string?> name, Binding<string?> level, Binding<float> health, bool isHuman)
    {
        Color race = isHuman ? Theme.Human : Theme.Zombie;
        GameObject bar = HealthBar(health, isHuman ? Theme.HumanBar : Theme.ZombieBar, parts: 4);
        return Layers(
            bar.Fill(), LevelDisc(level, 20, race).At(Anchors.Left, -13),
            Text(name).In(new TextStyle(Theme.Bold, 14).Outlined).At(Anchors.Top, -8, -20)).Sized(60, 11).Pivoted(.37f, 2);
    }

    /// <summary>The player's own: larger, in gold, with the health as a number and the rounds that are loaded.</summary>
    public static GameObject OwnOverhead(
        Binding<string?> name, Binding<string?> level, Binding<float> health, Binding<string?> healthNumber, Binding<float> loaded)
    {
        return Layers(
            new Plate { Color = Theme.Text, Radius = 4, IsPointerTarget = false, },
            HealthBar(health, Theme.OwnBar).Fill(1),
            Text(healthNumber).In(new TextStyle(Theme.Bold, 11).Outlined).At(Anchors.Middle),
            LevelDisc(level, 24, Theme.Gold).At(Anchors.Left, -16),
            Text(name).In(new TextStyle(Theme.Bold, 16) { Color = Theme.Gold }.Outlined).At(Anchors.Top, -8, -23),
            Magazine(loaded, 4).At(Anchors.BottomLeft, 9, -9)).Sized(78, 15).Pivoted(.4f, 1.7f);
    }

    /// <summary>Small blocks that empty from the right.</summary>
    public static GameObject Magazine(Binding<float> loaded, int size)
    {
        GameObject row = Row().Spaced(2);
        var rounds = new Area[size];
        for (int i = 0; i < size; i++)
        {
            rounds[i] = new() { Anchors = Anchors.FillLeft };
            new GameObject(
                new Area { Size = new(15, 5) }, new Plate { Color = Theme.Ink.WithAlpha(.85f), Radius = 2, IsPointerTarget = false },
                new GameObject(rounds[i], new Plate { Color = Theme.Gold, Radius = 2, IsPointerTarget = false }))
                .SetParent(row, keepPlace: false);
        }
        row.Add(new Follower<float>(loaded, now =>
        {
            for (int i = 0; i < size; i++) rounds[i].Anchors = new(default, new(Math.Clamp(now - i, 0, 1), 1));
        }));
        return row;
    }

    /// <summary>Something that somebody is under the influence of; the ring is the time left.</summary>
    public static GameObject StatusEffect(string icon, Color tint, Binding<float> left)
    {
        var ring = new Disc { Color = tint, Ring = 2.5f };
        return new(
            new Area { Size = new(24, 24) }, new Disc { Color = Theme.Ink }, new Disc { Color = Theme.Dark(tint, .6f), Inset = 2 }, ring,
            new Follower<float>(left, now => ring.To = now), Icon(icon, 14));
    }

    /// <summary>What a blow took or a medicine gave. With a <see cref="Interface.FlyingNumber"/> it rises and is gone.</summary>
    public static GameObject Number(string text, Gradient color, float size = 24, float tilt = 0)
    {
        GameObject number = Text((Binding<string?>)text).In(new TextStyle(Theme.Black, size) { Color = color, Spacing = -.5f, Outline = size * .1f });
        number.Need<Label>().OutlineColor = Theme.Ink;
        number.Need<Area>().Angle = tilt;
        return number;
    }

    /// <summary>The time that is left. The last ten seconds beat.</summary>
    public static GameObject Clock(Binding<int> seconds)
    {
        GameObject digits = new GameObject(new Area(), new Label { HasTags = false }, new Countdown(seconds)).In(new TextStyle(Theme.Bold, 28));
        return new(
            new Area { Size = new(148, 50) }, new Row { Align = new(.5f), Spacing = 8 },
            new Plate
            {
                Color = new(Hex("202834F2"), Theme.Ink.WithAlpha(.95f)), Cut = 12, Border = Theme.Edge, IsPointerTarget = false,
                Shadow = new(Black.WithAlpha(.45f), 12, 5),
            },
            Icon("stopwatch", 24).In(Theme.Amber), digits);
    }

    /// <summary>The frame around a map, or around what a camera sees of it.</summary>
    public static GameObject Map(params ReadOnlySpan<EngineObject> parts) => new(
        new Area { Size = new(168, 168) },
        new Plate
        {
            Color = new(Hex("1C2A33F0"), Hex("131C23F0")), Cut = 14, Border = Theme.Edge, IsPointerTarget = false,
            Shadow = new(Black.WithAlpha(.45f), 14, 6),
        },
        new GameObject([new Area(), new Mask(), .. parts]).Fill(2));

    /// <summary>Somebody on the map.</summary>
    public static GameObject MapDot(Color race) =>
        new(new Area { Size = new(7.5f, 7.5f) }, new Disc { Color = Theme.Ink, Inset = -1.25f }, new Disc { Color = race });

    /// <summary>The way to the next level of this match.</summary>
    public static GameObject Experience(Binding<string?> level, Binding<float> progress, Binding<string?> numbers) => Layers(
        Bar(progress, Theme.ExperienceBar, parts: 5).Fill(), Text(numbers).In(new TextStyle(Theme.Bold, 13).Outlined).At(Anchors.Middle, 8),
        new GameObject(
            new Area { Size = new(40, 40) }, new Disc { Color = Theme.Ink, Inset = -3 }, new Disc { Color = Theme.ExperienceBar },
            Text(level).In(new TextStyle(Theme.Black, 22) { Color = Theme.Ink })).At(Anchors.Left, -30)).Sized(360, 20);

    /// <summary>A stick for a finger or the mouse. An arc on its rim shows where it points.</summary>
    public static GameObject Stick(TouchStick stick, float size, Gradient knobColor, string? icon = null)
    {
        float knobSize = size * .44f;
        var knob = new Area { Size = new(knobSize, knobSize) };
        var arc = new Disc { Color = Theme.Amber, Ring = 4 };
        var handle = new GameObject(
            knob, new Disc { Color = knobColor, Shadow = new(Black.WithAlpha(.4f), 5, 3) },
            new Disc { Color = White.WithAlpha(.5f), Ring = 1.5f });
        if (icon is not null) Icon(icon, knobSize * .62f).In(Theme.Ink).SetParent(handle, keepPlace: false);
        stick.Knob = knob;
        return new(
            new Area { Size = new(size, size) }, new Disc { Color = Theme.Ink.WithAlpha(.42f), IsPointerTarget = true },
            new Disc { Color = Theme.Text.WithAlpha(.3f), Ring = 2 }, new Disc { Color = Theme.Text.WithAlpha(.1f), Ring = 1.5f, Inset = size * .19f },
            arc, stick, new StickArc { arc = arc, knob = knob }, handle);
    }

    /// <summary>A skill as a button for a finger or the mouse, with its key on the lower edge.</summary>
    public static GameObject SkillButton(TouchButton button, Color tint, Skill skill, string? action = null, float size = 66)
    {
        var look = new SkillLook
        {
            skill = skill, tint = tint, face = new() { IsPointerTarget = true, Shadow = new(Black.WithAlpha(.45f), 5, 3) },
            wipe = new(), ring = new(), echo = new() { Ring = 2 }, icon = new() { Color = Theme.Text },
        };
        GameObject it = new(
            new Area { Size = new(size, size) }, new Disc { Color = Theme.Ink.WithAlpha(.8f), Inset = -2 }, look.face, button,
            new GameObject(new Area { Size = new(size * .56f, size * .56f) }, look.icon, new Follower<string?>(skill.Icon, now => look.icon.Sprite = now)),
            new GameObject(new Area { Size = new(size, size) }, look.wipe, look.ring),
            new GameObject(new Area { Size = new(size, size) }, look.echo), look,
            Text(skill.Seconds).In(new TextStyle(Theme.Bold, size * .36f) { Outline = 2.5f }),
            Badge(skill.Charges, Theme.Gold, Theme.Ink).At(Anchors.TopRight, -4, -2));
        if (action is not null) Key(action).At(Anchors.Bottom, 0, -13).SetParent(it, keepPlace: false);
        return it;
    }

    /// <summary>A place on the board. The first has a crown, and the player's own is amber.</summary>
    public static GameObject RankRow(
        Binding<string?> rank, Binding<string?> face, Color race, Binding<string?> name, Binding<string?> score,
        Binding<bool> isSelf)
    {
        var plate = new Plate { Cut = 7, Radius = 3, IsPointerTarget = false };
        GameObject place = Text(rank).In(new TextStyle(Theme.Bold, 15)).Aligned(.5f).Sized(18, 0);
        GameObject who = Text(name).In(new TextStyle(Theme.Bold, 14) { Fit = TextFit.Cut }).Grow();
        GameObject points = Text(score).In(new TextStyle(Theme.Bold, 15)), crown = Icon("queen-crown", 17).In(Theme.Gold);
        return new(
            new Area { Size = new(200, 29) }, plate, new Row { Padding = new(8, 0, 12, 0), Spacing = 7 },
            new Follower<bool>(isSelf, now =>
            {
                plate.Color = now
                    ? new(Theme.Amber.WithAlpha(.95f), Hex("F09A24F2"))
                    : new Gradient(Theme.Ink.WithAlpha(.66f), Theme.Ink.WithAlpha(.5f));
                foreach (GameObject text in (ReadOnlySpan<GameObject>)[place, who, points]) text.In(now ? Theme.Ink : Theme.Text);
            }),
            new Follower<string?>(rank, now => crown.SetActive(now == "1")),
            place, Face(face, race, 24), who, crown, points);
    }

    /// <summary>A face in a ring in the colour of its race.</summary>
    public static GameObject Face(Binding<string?> sprite, Color race, float size = 24) => new(
        new Area { Size = new(size, size) }, new Disc { Color = Theme.Ink, Inset = -2 }, new Disc { Color = race, Inset = -1 },
        Image(sprite, size).In(White));

    private static GameObject LevelDisc(Binding<string?> level, float size, Color race) => new(
        new Area { Size = new(size, size) }, new Disc { Color = Theme.Ink, Inset = -1.5f }, new Disc { Color = race },
        new Disc { Color = Palette.Panel, Inset = 2 }, Text(level).In(new TextStyle(Theme.Bold, size * .6f)));
}
