using Skirmora.Content.Interface;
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
        new Canvas(),
        Fill(new Gradient(Theme.Ink.WithAlpha(.45f), Theme.Ink.WithAlpha(0))).At(Anchors.FillTop).Sized(0, 150),
        Fill(new Gradient(Theme.Ink.WithAlpha(0), Theme.Ink.WithAlpha(.55f))).At(Anchors.FillBottom).Sized(0, 200),
        Fighters().Fill(),
        Clock(161).At(Anchors.Top, 0, 16),
        Announcement(
            Face("Pip.Face", Theme.Human, 26), Name("nightowl", Theme.Human), Text("Match.KnockedOut").In(Theme.Running with { Size = 16 }),
            Name("Kettle", Theme.Zombie), Face("Spitter.Face", Theme.Zombie, 26)).At(Anchors.Top, 0, 79),
        Column([.. players.Select((it, i) => RankRow(
            $"{i + 1}", $"{it.figure}.Face", it.isHuman ? Theme.Human : Theme.Zombie, it.name, $"{it.score}", it.name == "nightowl"))])
            .Spaced(3).At(Anchors.TopRight, 24, 16),
        Experience("7", .62f, "310 / 500").At(Anchors.Bottom, 0, 34),
        Wallet("two-coins", Theme.Gold, 145, 38).At(Anchors.Bottom, 232, 25),
        Stick(new TouchStick(), 156, new(Color.Hex("E9E4D6"), Color.Hex("B9B4A6"))).At(Anchors.BottomLeft, 50, 62),
        Stick(new TouchStick(), 136, new(Theme.Amber, Theme.Dark(Theme.Amber, .25f)), "monkey-wrench").At(Anchors.BottomRight, 72, 68),
        Use("sprint", Theme.Amber, new(0, "", "", true)).At(Anchors.BottomRight, 237, 47),
        Use("flashlight", Theme.Amber, new(.38f, "4", "", true)).At(Anchors.BottomRight, 247, 141),
        Use("medicines", Theme.Gain, new(0, "", "2", true)).At(Anchors.BottomRight, 189, 221),
        Use("radar-sweep", Theme.Amber, new(0, "", "", false), 58).At(Anchors.BottomRight, 93, 243)));

    private sealed record State(float Cooldown, string Seconds, string Charges, bool IsUsable);

    private static GameObject Use(string icon, Color tint, State it, float size = 66) =>
        SkillButton(new TouchButton(), tint, new(icon, it.Cooldown, it.Seconds, it.Charges, it.IsUsable), MenuActions.Confirm, size);

    private static GameObject Name(string name, Color race) => Text((Binding<string?>)name).In(new TextStyle(Theme.Bold, 18) { Color = race });

    private static GameObject Fighters() => Layers(
        OwnOverhead("nightowl", "7", .72f, "964", 2.5f).At(Anchors.TopLeft, 529, 269),
        Row(
            StatusEffect("run", Theme.Gain, .7f), StatusEffect("shield", Theme.Cyan, .35f), StatusEffect("pill", Theme.Danger, .5f))
            .Spaced(4).At(Anchors.TopLeft, 521, 219),
        Overhead("Mistral", "6", .88f, true).At(Anchors.TopLeft, 268, 233),
        Overhead("Gravel", "9", .46f, false).At(Anchors.TopLeft, 717, 251),
        Overhead("Sirene", "7", .6f, false).At(Anchors.TopLeft, 914, 166),
        Overhead("toothy_77", "5", .18f, false).At(Anchors.TopLeft, 429, 421),
        Overhead("Dr Hum", "6", .95f, true).At(Anchors.TopLeft, 870, 428),
        Overhead("Bo", "4", .8f, true).At(Anchors.TopLeft, 678, 488));
}
