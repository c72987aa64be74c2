using Skirmora.Content;
using Skirmora.Content.Arenas;
using Skirmora.Content.Interface;
using Skirmora.Content.Models;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Tests.Gallery.Interface;

/// <summary>Everything that lies over a match in full swing.</summary>
public static class MatchSample
{
    private static readonly (string name, string figure, bool isHuman, int score)[] players =
    [
        ("Gravel", "Brute", false, 910), ("nightowl", "Pip", true, 740), ("Sirene", "Wailer", false, 655),
        ("Mistral", "Ranger", true, 520), ("toothy_77", "Biter", false, 410), ("Dr Hum", "Medic", true, 380),
    ];

    public static readonly Template Template = new("ui-match-hud", () => new(
        Plaza.Scenery(), Plaza.Greenery(), Cameras.Above(new(.15f, 0, -.15f)), Fight(), Hud()));

    /// <summary>Without the arena.</summary>
    public static GameObject Hud() => new(
        new Canvas(),
        Fill(new Gradient(Theme.Ink.WithAlpha(.45f), Theme.Ink.WithAlpha(0))).At(Anchors.FillTop).Sized(0, 150),
        Fill(new Gradient(Theme.Ink.WithAlpha(0), Theme.Ink.WithAlpha(.55f))).At(Anchors.FillBottom).Sized(0, 200),
        Streets().At(Anchors.TopLeft, 24, 16),
        Objective().At(Anchors.TopLeft, 24, 194),
        Number("128", new(Color.Hex("FFF0B0"), Color.Hex("FF9F2A")), 40, -6).At(Anchors.TopLeft, 788, 270),
        Number("46", Color.White).At(Anchors.TopLeft, 808, 325),
        Number("73", Color.White, 26).At(Anchors.TopLeft, 382, 462),
        Number("+60", new(Color.Hex("D5F7B8"), Theme.Gain)).At(Anchors.TopLeft, 332, 270),
        Number("-32", new(Color.Hex("FFB0A0"), Theme.Danger), 26).At(Anchors.TopLeft, 468, 328),
        Clock(161).At(Anchors.Top, 0, 16),
        Announcement(
            Portrait("Pip.Face", Theme.Human, 26), Plain("nightowl").In(Theme.Bold(18, Theme.Human)),
            Text("Match.KnockedOut").In(Theme.Regular(16)),
            Plain("Kettle").In(Theme.Bold(18, Theme.Zombie)), Portrait("Spitter.Face", Theme.Zombie, 26))
            .At(Anchors.Top, 0, 79),
        Column([.. players.Select((it, i) => RankRow(
            $"{i + 1}", $"{it.figure}.Face", Theme.Race(it.isHuman), it.name, it.score, it.name == "nightowl"))])
            .Spaced(3).At(Anchors.TopRight, 24, 16),
        Experience("7", .62f, "310 / 500").At(Anchors.Bottom, 0, 34),
        Wallet("two-coins", Theme.Gold, 145, 38).At(Anchors.Bottom, 232, 25),
        Stick(new TouchStick(), 156, new(Color.Hex("E9E4D6"), Color.Hex("B9B4A6"))).At(Anchors.BottomLeft, 50, 62),
        Stick(new TouchStick(), 136, new(Theme.Amber, Theme.Dark(Theme.Amber, .25f)), "monkey-wrench")
            .At(Anchors.BottomRight, 72, 68),
        Use(Controls.Skill, "sprint", Theme.Amber, new(0, "", "", true)).At(Anchors.BottomRight, 237, 47),
        Use(Controls.RaceSkill, "flashlight", Theme.Amber, new(.38f, "4", "", true)).At(Anchors.BottomRight, 247, 141),
        Use(Controls.BoughtSkill, "medicines", Theme.Gain, new(0, "", "2", true)).At(Anchors.BottomRight, 189, 221),
        Use(Controls.Attack, "radar-sweep", Theme.Amber, new(0, "", "", false), 58).At(Anchors.BottomRight, 93, 243));

    private static GameObject Streets()
    {
        const float PerMetre = 8;
        List<GameObject> marks = [];
        foreach (BoxCollider it in Plaza.Scenery().AllBelow<BoxCollider>())
        {
            if (it.size.X > 20) continue;
            Vector2 size = Vector2.Max(new(2.5f), new Vector2(it.size.X, it.size.Z) * PerMetre);
            GameObject wall = Fill(Color.Hex("5B7686")).Sized(size.X, size.Y);
            wall.Need<Area>().Angle = -it.transform.Yaw;
            marks.Add(On(wall, it.transform.Position));
        }
        foreach ((float x, float z, bool isHuman) in ((float, float, bool)[])
            [
                (1.5f, .1f, false), (-4.75f, -.55f, true), (-2.3f, 2.6f, false), (3.4f, 2.7f, true), (4.4f, -1.7f, false),
                (.9f, 3.6f, true),
            ])
            marks.Add(On(MapDot(Theme.Race(isHuman)), new(x, 0, z)));
        GameObject self = Icon("pointer", 13);
        self.Need<Area>().Angle = 102;
        marks.Add(On(self, new(-.95f, 0, .05f)));
        return Map([.. marks]);

        static GameObject On(GameObject mark, Vector3 place) => mark.At(Anchors.Middle, place.X * PerMetre, place.Z * PerMetre);
    }

    private static GameObject Objective() => Inset(
        Icon("death-skull", 24),
        Column(
            Row(Text("Match.KnockOuts").In(Theme.Regular(12, Theme.Text)).Grow(), Plain("6/10").In(Theme.Bold(14))),
            Bar(.6f, Theme.HumanBar).Sized(0, 8)).Spaced(2).Grow()).Sized(168, 46);

    private sealed record State(float Cooldown, string Seconds, string Charges, bool IsUsable);

    private static GameObject Use(string action, string icon, Color tint, State it, float size = 66) =>
        SkillButton(new TouchButton(), tint, new(icon, it.Cooldown, it.Seconds, it.Charges, it.IsUsable), action, size);


    /// <summary>A moment of a fight, each figure with its plate over its head.</summary>
    private static GameObject Fight()
    {
        var plates = new GameObject(new Canvas { Order = -1 });
        GameObject own = OwnOverhead("nightowl", "7", .72f, "964", Magazine(2.5f, 4), Row(
            StatusEffect("run", Theme.Gain, .7f), StatusEffect("shield", Theme.Cyan, .35f),
            StatusEffect("pill", Theme.Danger, .5f)).Spaced(4));
        return new(
            plates,
            Enter(Figures.Pip, own, -.95f, .05f, 78, "Attack_Activate", .235f),
            Enter(Figures.Brute, Overhead("Gravel", "9", .46f, Races.Zombie), 1.5f, .12f, -72, "Attack_Activate", .045f),
            Enter(Figures.Ranger, Overhead("Mistral", "6", .88f, Races.Human), -4.75f, -.55f, 62, "Attack_Activate", .02f),
            Enter(Figures.Biter, Overhead("toothy_77", "5", .18f, Races.Zombie), -2.3f, 2.6f, 150, "Run", .02f),
            Enter(Figures.Medic, Overhead("Dr Hum", "6", .95f, Races.Human), 3.4f, 2.7f, -70, "Run", .28f),
            Enter(Figures.Wailer, Overhead("Sirene", "7", .6f, Races.Zombie), 4.4f, -1.7f, -62, "Walk", .1f),
            Enter(Figures.Cook, Overhead("Bo", "4", .8f, Races.Human), .9f, 3.6f, 20, "Walk", .3f));

        GameObject Enter(Figure figure, GameObject plate, float x, float z, float yaw, string state, float seconds)
        {
            var model = new FigureRenderer { figure = figure };
            model.Strike(Assets.Load<AnimatorController>(figure.Name)!.Layers[0].States
                .First(it => it.Name == state).Clip.Motion!.At(seconds));
            GameObject it = new GameObject(model).At(x, z, yaw);
            plate.At(Anchors.TopLeft);
            plate.Add(new Hover { point = new(x, 1.95f * figure.Scale, z) });
            plate.SetParent(plates, keepPlace: false);
            return it;
        }
    }

    private sealed class Hover : Component
    {
        public required Vector3 point;

        protected override void OnLateFrame() => gameObject.Need<Area>().HoverOver(point);
    }
}
