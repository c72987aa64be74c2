using Skirmora.Content.Interface;
using Skirmora.Content.Models;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Tests.Gallery.Interface;

/// <summary>All playable characters, and what settings are made of.</summary>
public static class RosterSample
{
    private static readonly (string name, int level, int rank, float progress)[] cast =
    [
        ("Pip", 14, 7, .64f), ("Medic", 9, 5, .76f), ("Slugger", 11, 6, .55f), ("Ranger", 6, 3, .30f),
        ("Chief", 8, 4, .47f), ("Cook", 0, 0, 0), ("Brute", 12, 6, .82f), ("Wailer", 3, 2, .22f),
        ("Biter", 7, 4, .36f), ("Stalker", 5, 2, .71f), ("Spitter", 0, 0, 0),
    ];

    public static readonly Template Template = new("ui-roster", () => new(
        new Canvas { IsWindow = true },
        Backdrop(Backdrops.Street, .3f),
        Scroll(Grid(140, 226, [.. cast.Select(Card)]).Spaced(10).Padded(new(0, 16, 0, 16)))
            .At(Anchors.TopLeft, 24, 125).Sized(600, 595),
        TopBar("Lobby.Characters", null,
            Wallet("two-coins", Theme.Gold, 12480), Wallet("brain", Theme.Brain, 86),
            Wallet("cut-diamond", Theme.Cyan, 340)),
        Panel(
            Title("Settings"),
            Row(Plain("Sound").Grow(), Slider(.6f, _ => { })),
            Row(Plain("Shadows").Grow(), Switch(true, _ => { })),
            Row(Plain("Vibration").Grow(), Switch(false, _ => { })),
            Row(Plain("Name").Grow(), TextField("nightowl", _ => { }, "Your name", 12)),
            Talents()).Spaced(16).At(Anchors.TopRight, 24, 84).Sized(624, 612)));

    private static GameObject Talents() => Row(
        Talent("fist", TalentStage.Highest, 5, 5, ""), Talent("cracked-shield", TalentStage.Owned, 2, 5, ""),
        Talent("earth-crack", TalentStage.Open, 0, 5, "1"), Talent("feather", TalentStage.Locked, 0, 5, "")).Spaced(24);

    private static GameObject Card((string name, int level, int rank, float progress) it)
    {
        bool isHuman = Figures.Humans.Any(figure => figure.Name == it.name);
        GameObject foot = it.level == 0
            ? Row(Icon("two-coins", 20).In(Theme.Gold), Plain("4,000").In(Theme.Gold)).Aligned(.5f).Grow()
            : Column(
                Row(Text("Lobby.Level", it.level).In(Theme.Bold(14)).Grow(),
                    Plain($"Rank {it.rank}").In(Theme.Bold(14, Theme.Gold))),
                Bar(it.progress, isHuman ? Theme.HumanBar : Theme.ZombieBar).Sized(0, 8)).Spaced(3).Grow();
        return PortraitCard($"{it.name}.Bust", it.name, isHuman, it.level == 0, it.name == "Medic", null, foot);
    }
}
