using Skirmora.Content.Interface;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Content;

/// <summary>What developers and testers see more than players. It speaks English only.</summary>
public static class Testers
{
    /// <summary>In a match: who fights, how much money lies about, and for how long.</summary>
    public static readonly Template Counts = new("Counts", () => new(
        new Canvas { Order = -5 }, new GUI_Manager(),
        new ArenaView { buttonName = Controls.ForTesters(Control.F8), echo = Echoes.HumanSlam },
        Line(label => new GUI_SessionTimer { label = label, rule = Rules.Round }, Letters(10), isBold: true).At(Anchors.Top, 0, 64),
        Column(
            Line(label => new UIIngameCharacterCount { counter = label, race = Race.Human }),
            Line(label => new UIIngameCharacterCount { counter = label, race = Race.Zombie }),
            Line(label => new UIIngameItemBundleCount { counter = label, item = Items.Change })).Spaced(0).At(Anchors.BottomLeft, 8, 4)));

    /// <summary>F1 to F7, beside the <see cref="Hotkeys"/>.</summary>
    public static UIGamePadTestInput Wonders() => new()
    {
        availableModes = [BuildMode.Internal, BuildMode.Alpha],
        warpSomewhereButtonName = Controls.ForTesters(Control.F1),
        killPseudoButtonName = Controls.ForTesters(Control.F2),
        killCreepButtonName = Controls.ForTesters(Control.F3),
        getPennyButtonName = Controls.ForTesters(Control.F4),
        getDimeButtonName = Controls.ForTesters(Control.F5),
        selfHealButtonName = Controls.ForTesters(Control.F6),
        selfDamageButtonName = Controls.ForTesters(Control.F7),
    };

    /// <summary>In every scene: the log behind a button, and how fast everything is.</summary>
    public static readonly Template Overlays = new("Overlays", () =>
    {
        float small = Letters(50);
        return new(
            new Canvas { Order = 1000 }, new GUI_Manager(),
            Column(
                Line(label => new GUI_Fps { label = label }, small).Aligned(1),
                Line(label => new GUI_Photon { label = label }, small).Aligned(1),
                // Beside the wallets.
                Line(label => new GUI_Room { label = label }, small).Aligned(1)).Spaced(-small).Aligned(1, 0).At(Anchors.TopRight, 355, 4),
            Console(small));
    });

    /// <summary>So many lines fill the screen.</summary>
    private static float Letters(int lines) => MathF.Floor(Engine.Screen.Canvas.Y / lines);

    private static GameObject Console(float small)
    {
        DebugSettings look = DebugSettings.I;
        Button open = new(), area = new(), save = new();
        Label openLabel = new(), log = new() { HasTags = false, Align = new(.5f, 0), Fit = TextFit.Wrap };
        return Layers(
            new GUI_Debug { openButton = open, consoleArea = area, saveButton = save, openLabel = openLabel, consoleLabel = log },
            Part(area, look.debugBackground, log, Letters(75), new(new(0, 0), new(1, .925f)), new(10, 10, 10, 20)),
            Part(save, look.debugSaveButtonBackground, new() { Text = "SAVE", Align = new(.5f) }, small, new(new(0, .925f), new(1, 1)),
                new(10, -10, 10, 10)),
            // A match has its clock in the middle, so the word stands at the left end.
            Part(open, look.debugOpenButtonBackground, openLabel, small, new(new(.4f, 0), new(.6f, .075f)), new(0, 10, 0, -10))).Fill();
    }

    private static GameObject Part(Button button, Gradient face, Label label, float size, Anchors anchors, Margin margin)
    {
        GameObject it = new GameObject(
            new Area(), new Plate { Color = face, Radius = 0 }, button, new Mask(),
            new GameObject(new Area(), label).In(Theme.Regular(size, Color.White) with { Fit = label.Fit }).Fill()).Fill(margin);
        it.Need<Area>().Anchors = anchors;
        return it;
    }

    private static GameObject Line(Func<Label, Component> writer, float size = 12, bool isBold = false)
    {
        var label = new Label { HasTags = false };
        return new GameObject(new Area(), label, writer(label)).In((isBold ? Theme.Bold(size) : Theme.Regular(size)).Outlined);
    }
}
