using static Skirmora.Engine.Color;

namespace Skirmora.Content.Interface;

public enum TalentStage { Locked, Open, Owned, Highest }

/// <summary>What menus are about: characters, talents, rewards.</summary>
public static partial class Kit
{
    /// <summary>Rings that run out of a point of what they lie in, cut off at its edges.</summary>
    public static GameObject SoundRings(float x, float y, float radius, Color color) =>
        Layers(new Rings { Color = color, IsLight = true, Centre = new(x, y), Radius = radius }).Fill(2);

    /// <summary>The rings on the floor under a character.</summary>
    public static GameObject Stage(float radius) => new(
        new Area { Size = new(2 * radius, 2 * radius), Scale = new(1, .24f) },
        new Disc { Color = Black.WithAlpha(.5f), Inset = radius * .25f, Blur = 24 },
        new Rings { Color = Theme.Amber.WithAlpha(.9f), IsLight = true, Radius = radius },
        new Disc { Color = Theme.Amber.WithAlpha(.09f), IsLight = true, Inset = radius * .47f, Blur = 14 });

    /// <summary>A place to go to: a picture, its name, and how much is new there.</summary>
    public static GameObject Way(
        string icon, string key, GameObject note, AbstractGameObjectInvokerAsset? action, Binding<string?> news)
    {
        GameObject words = Column(Text(key).In(Theme.Bold(18)), note.In(Theme.Note)).Spaced(0).Sized(154, 0);
        GameObject it = Button(
            ButtonStyle.Secondary with { Cut = 12 }, action, IconPlate(icon, 44, 30), WhenWide(1150, words)).Sized(0, 68);
        Badge(news).OnCorner().SetParent(it, keepPlace: false);
        return it;
    }

    /// <summary>An icon on a sunken plate.</summary>
    public static GameObject IconPlate(Binding<string?> icon, float size, float iconSize, Color? ink = null) =>
        Layers(Face(Theme.Ink.WithAlpha(.45f), cut: 8, radius: 4), Image(icon, iconSize).In(ink ?? Theme.Text)).Sized(size, size);

    /// <summary>Goals on a line that fills up.</summary>
    public static GameObject Road(Binding<float> progress, params ReadOnlySpan<GameObject> goals)
    {
        GameObject road = Layers(Bar(progress, Theme.HumanBar).At(new(new(0, .5f), new(1, .5f))));
        for (int i = 0; i < goals.Length; i++)
            goals[i].At(Anchors.At(i / (goals.Length - 1f), .5f)).Pivoted(.5f, .5f).SetParent(road, keepPlace: false);
        return road;
    }

    /// <summary>A reward on the way: opened, ready to be opened, next, or still far.</summary>
    public static GameObject Milestone(
        Binding<MilestoneItemState> state, Binding<string?> goal, Binding<float> progress) => When(state, now =>
    {
        TextStyle style = now == MilestoneItemState.Achieved ? Theme.Bold(12, Theme.Gold) : Theme.Regular(12, Theme.Muted);
        GameObject chest = MilestoneNode(now, progress);
        if (now == MilestoneItemState.Achieved)
            Badge(new LocalizedBinding("Lobby.Milestones.Open")!).OnCorner().SetParent(chest, keepPlace: false);
        return Layers(chest, Text(goal).In(style).At(Anchors.Middle, 0, 42)).Sized(50, 50);
    });

    public static GameObject MilestoneNode(MilestoneItemState state, Binding<float> progress) => state switch
    {
        MilestoneItemState.Consumed => Node(34, new(Hex("3F5B39"), Hex("2C4029")), "check", Hex("B9E3A0")),
        MilestoneItemState.Achieved => Node(
            50, new(Hex("FFE08A"), Hex("F2A922")), "locked-chest", Theme.Ink, new(Theme.Gold.WithAlpha(.32f), 12)),
        MilestoneItemState.Active => Node(
            38, Hex("3A4658"), "locked-chest", Theme.Text, default, Arc(progress, Theme.Amber, 3).Fill(-2)),
        _ => Node(38, Theme.Line, "locked-chest", Theme.Muted),
    };

    /// <summary>Something to reach in a talent tree. An open one shows its price, in red while the player can't pay it.</summary>
    public static GameObject Talent(
        string icon, Binding<TalentStage> stage, Binding<int> level, int levelLimit, Binding<string?> price, float size = 62,
        Binding<bool>? canPay = null) =>
        When(stage, now => now switch
        {
            TalentStage.Locked => Node(
                size, new(Hex("232B36"), Hex("1A2028")), icon, Theme.Disabled, default,
                Node(size * .3f, Theme.Ink, "lock", Theme.Muted).At(Anchors.BottomRight)),
            TalentStage.Open => Node(
                size, new(Hex("24414B"), Hex("1A2A33")), icon, Theme.Text, new(Theme.Cyan.WithAlpha(.3f), 9),
                Arc(1, Theme.Cyan, size * .05f).Fill(),
                When(canPay ?? true, can => can ? Badge(price, Theme.Cyan, Theme.Ink) : Badge(price, Theme.Ink, Theme.Danger))
                    .At(Anchors.Bottom, 0, -13)),
            TalentStage.Highest => Node(
                size, new(Hex("FFE08A"), Hex("E8A51E")), icon, Theme.Ink, default,
                Segments(level, levelLimit, Theme.Gold, size * .07f),
                Node(size * .32f, Theme.Gold, "check", Theme.Ink).At(Anchors.BottomRight)),
            _ => Node(
                size, new(Hex("4A3A22"), Hex("2B2418")), icon, Hex("FFDFA8"), default,
                Segments(level, levelLimit, Theme.Amber, size * .07f)),
        });

    /// <summary>An icon on a disc with a dark rim.</summary>
    private static GameObject Node(
        float size, Gradient face, string icon, Color ink, Shadow halo = default, params ReadOnlySpan<EngineObject> parts) =>
        Layers([
            new Disc { Color = Theme.Ink, Inset = -3, Halo = halo }, new Disc { Color = face },
            Icon(icon, MathF.Round(size * .62f)).In(ink), .. parts]).Sized(size, size);

    /// <summary>One piece of a ring for each level, in colour for those that are reached.</summary>
    private static GameObject Segments(Binding<int> level, int levelLimit, Color color, float width)
    {
        const float Gap = .07f;
        var pieces = new Disc[levelLimit];
        for (int i = 0; i < levelLimit; i++)
            pieces[i] = new() { Ring = width, From = (i + Gap) / levelLimit, To = (i + 1 - Gap) / levelLimit };
        return Layers([.. pieces, new Follower<int>(level, now =>
        {
            for (int i = 0; i < levelLimit; i++) pieces[i].Color = i < now ? color : Theme.Line;
        })]).Fill(-2);
    }
}
