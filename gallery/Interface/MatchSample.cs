/*
 * Freezes one moment of a match: figures in mid-move with plates over their heads, and the overlay
 * of map, goal, ranking and controls on top. Template joins the scenery, a camera, Fight and
 * Overlay; Overlay can also be used alone. Nothing here plays a match, so the parts agree because
 * their numbers do: names, places and scores are repeated in players, Streets and Fight and have
 * to be changed together.
 */
using Skirmora.Content;
using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Gallery;

/// <summary>Everything that lies over a match in full swing.</summary>
public static class MatchSample
{
    /// <summary>
    /// Must be sorted by score, highest first, because Overlay takes the rank from the position and
    /// sorts nothing. "nightowl" at index 1 becomes rank 2, gets the arrow meant for index 1, and
    /// is marked as the player's own row by name.
    /// </summary>
    private static readonly (string name, string figure, bool isHuman, int score)[] players =
    [
        ("Gravel", "Brute", false, 910), ("nightowl", "Pip", true, 740), ("Sirene", "Wailer", false, 655),
        ("Mistral", "Ranger", true, 520), ("toothy_77", "Biter", false, 410), ("Dr Hum", "Medic", true, 380),
    ];

    public static readonly Template Template = new("ui-match-hud", () => new(
        Plaza.Scenery(), Plaza.Greenery(), Cameras.Above(new(.15f, 0, -.15f)), Fight(), Overlay()));

    /// <summary>Without the arena.</summary>
    public static GameObject Overlay() => new(
        new Canvas { Order = -20 }, Hud.Shade(),
        Number("128", new(Color.Hex("FFF0B0"), Color.Hex("FF9F2A")), 40, -6).At(Anchors.TopLeft, 788, 270),
        Number("46", Color.White).At(Anchors.TopLeft, 808, 325),
        Number("73", Color.White, 26).At(Anchors.TopLeft, 382, 462),
        Number("+60", new(Color.Hex("D5F7B8"), Theme.Gain)).At(Anchors.TopLeft, 332, 270),
        Number("-32", new(Color.Hex("FFB0A0"), Theme.Danger), 26).At(Anchors.TopLeft, 468, 328),
        Announcement(
            Portrait("Pip.Face", Theme.Human, 26), Plain("nightowl").In(Theme.Bold(18, Theme.Human)),
            Text("Match.KnockedOut").In(Theme.Regular(16)),
            Plain("Kettle").In(Theme.Bold(18, Theme.Zombie)), Portrait("Spitter.Face", Theme.Zombie, 26))
            .At(Anchors.Top, 0, 79),
        Clock(Plain("02:41").In(Theme.Bold(28))).At(Anchors.Top, 0, 16),
        Streets().At(Anchors.TopLeft, 24, 16), Goal().At(Anchors.TopLeft, 24, 156),
        Column([.. players.Select((it, i) => RankRow(
            Plain($"{i + 1}"), Portrait($"{it.figure}.Face", Theme.Race(it.isHuman)), Plain(it.name),
            Plain(i == 1 ? "▲1" : "").In(Theme.Bold(12, Theme.Gain).Outlined), Plain($"{it.score}"),
            it.name == "nightowl", i == 0))]).Spaced(3).At(Anchors.TopRight, 24, 16),
        Hud.Progress("7", .62f, "310 / 500", Wallet("change", Theme.Gold, 145, 38)).At(Anchors.Bottom, 0, 26),
        Pads.Around(
            Pads.MoveStick(new()), Pads.AttackStick(new(), "monkey-wrench"),
            SkillButton(new(), Theme.Amber, new("sprint", 0, "", "", true), Controls.Skill),
            SkillButton(new(), Theme.Amber, new("flash-grenade", .38f, "4", "", true), Controls.RaceSkill),
            SkillButton(new(), Theme.Gain, new("medicines", 0, "", "2", true), Controls.BoughtSkill)));

    /// <summary>
    /// Builds a small map of the same moment as Fight. The marks repeat the places of the figures
    /// there: the first zombie at (1.5, .1) is Gravel, who stands at (1.5, .12). Move a figure and
    /// its mark has to follow.
    /// </summary>
    private static GameObject Streets()
    {
        (float x, float z, Template mark)[] others =
        [
            (1.5f, .1f, MapMarks.OfZombie), (-4.75f, -.55f, MapMarks.OfHuman), (-2.3f, 2.6f, MapMarks.OfZombie),
            (3.4f, 2.7f, MapMarks.OfHuman),
            (4.4f, -1.7f, MapMarks.OfZombie), (.9f, 3.6f, MapMarks.OfHuman),
        ];
        GameObject rig = StreetMap.Rig.Instantiate(), self = MapMarks.OfSelf().Enter();
        // The rig and the player's own mark share one point, which is where Fight puts Pip; the 78
        // degrees below are his yaw as well.
        rig.transform.Position = self.transform.Position = new(-.95f, 0, .05f);
        self.transform.LocalRotation = Transform.Turned(78);
        new GameObject(new StreetPlan { size = new(32, 22) }).Enter();
        // Set before the marks of the others are instantiated, so that they start out visible; the
        // kiosk's state likewise comes before its mark.
        foreach (MinimapBeaconCategory it in (MinimapBeaconCategory[])[MapMarks.Human, MapMarks.Zombie])
            it.initialState = MinimapBeaconState.Visible;
        MapMarks.Kiosk.initialState = MinimapBeaconState.Ping;
        foreach ((float x, float z, Template mark) in others) mark.Instantiate(new(x, 0, z), Quaternion.Identity);
        MapMarks.OfKiosk().Enter().transform.Position = new(-9, 0, -.5f);
        // The texture is 420 × 236, twice the 210 × 118 of the area it fills, so the map has two
        // pixels for each unit.
        var picture = new RawImage { Texture = new(420, 236) };
        // Hands over the very texture that the RawImage shows, so what is drawn into it appears on
        // the map. The picture therefore has to exist before this message.
        GameEvent.Broadcast(new RequestMinimapInitialization(picture.Texture));
        return Map(new GameObject(new Area { Size = new(210, 118) }, picture));
    }

    private static GameObject Goal()
    {
        if (!DataHub.IsInitialized) DataHub.Initialize(); // the goal looks as the player's race sees it
        var goal = new ObjectiveCounterContext(new SessionClear_CharacterKill { requiredKillCount = 10 }) { CountCurrent = 6 };
        // The progress is held twice, as CountCurrent and as slots that are done. Both say 6 of
        // the 10 knock-outs required.
        foreach (ObjectiveCounterSlotContext it in goal.Slots.Take(6)) it.IsDone = true;
        return Goals.KnockOutPlate(goal);
    }

    /// <summary>A moment of a fight, each figure with its plate over its head.</summary>
    private static GameObject Fight()
    {
        // One canvas holds the plates of all figures, at -21 and so one below the overlay's -20.
        // It has to exist before the first Enter, which hangs its plate there.
        var plates = new GameObject(new Canvas { Order = -21 });
        // The player's own plate is the long form, with a magazine and a row of effects; the
        // others get the short one from Plate.
        GameObject own = OwnOverhead(Plain("nightowl"), "7", .72f, 964,
            new(Theme.OwnBar, Theme.Ink.WithAlpha(.85f), Theme.Text, Theme.Text, Theme.Ink),
            new(Theme.Text, Theme.Gold), isHuman: true, Magazine(2.5f, 4),
            Row(Status("run", Theme.Gain, .7f), Status("shield", Theme.Cyan, .35f), Status("pill", Theme.Danger, .5f)).Spaced(4));
        return new(
            plates,
            Enter(Figures.Pip, own, -.95f, .05f, 78, "Attack_Activate", .235f),
            Enter(Figures.Brute, Plate(Plain("Gravel"), "10", .46f, Races.Zombie), 1.5f, .12f, -72, "Attack_Activate", .045f),
            Enter(Figures.Ranger, Plate(Plain("Mistral"), "6", .88f, Races.Human), -4.75f, -.55f, 62, "Attack_Activate", .02f),
            Enter(Figures.Biter, Plate(Plain("toothy_77"), "5", .18f, Races.Zombie), -2.3f, 2.6f, 150, "Run", .02f),
            Enter(Figures.Medic, Plate(Plain("Dr Hum"), "6", .95f, Races.Human), 3.4f, 2.7f, -70, "Run", .28f),
            Enter(Figures.Wailer, Plate(Plain("Sirene"), "7", .6f, Races.Zombie), 4.4f, -1.7f, -62, "Walk", .1f),
            Enter(Figures.Cook, Plate(Plain("Bo"), "4", .8f, Races.Human), .9f, 3.6f, 20, "Walk", .3f));

        // Colours and the human flag come from the race, so passing the wrong race changes the
        // whole look of the plate.
        static GameObject Plate(GameObject name, string level, float health, CharacterRaceData race) =>
            Overhead(name, level, health, 0, race.hudHealthBar, race.hudLevelCounter, race.IsHumanRace, Layers());

        // Gives back the game object rather than the component, because Row takes objects. The
        // last number becomes Normal, .7 for "run".
        static GameObject Status(string icon, Color color, float left)
        {
            UICharacterHudCharm it = StatusEffect();
            it.Show(icon, color, null, color);
            it.Normal = left;
            return it.gameObject;
        }

        // Places a figure, poses it and ties its plate to it. The pose is a single sample of an
        // animation, taken at the given second, so each figure stands still at a chosen point of
        // its move.
        GameObject Enter(Figure figure, GameObject plate, float x, float z, float yaw, string state, float seconds)
        {
            var model = new FigureRenderer { figure = figure };
            // The controller is found by the figure's name, and the state by its name in the first
            // layer. First throws when there is no such state, so a misspelt name is noticed at
            // once.
            model.Strike(Assets.Load<AnimatorController>(figure.Name)!.Layers[0].States
                .First(it => it.Name == state).Clip.Motion!.At(seconds));
            GameObject it = new GameObject(model).At(x, z, yaw);
            plate.At(Anchors.TopLeft);
            // The plate follows a point in the world at 1.95 times the figure's scale: a figure of
            // scale 1 has it at 1.95, one of 1.2 at 2.34.
            plate.Add(new Hover { point = new(x, 1.95f * figure.Scale, z) });
            plate.SetParent(plates, keepPlace: false);
            return it;
        }
    }
}
