/*
 * Builds the lobby from fixed values, so that its layout can be looked at without a running game.
 * Template holds the outline and anchors the parts, which the methods below assemble from the
 * building blocks of Kit. Text receives keys and the values to go with them, Plain the finished
 * words. Nothing is computed from a common player, so values that belong together stand in several
 * places and must be changed together.
 */
using Skirmora.Content.Interface;
using Skirmora.Content.Models;
using static Skirmora.Content.Interface.Kit;

namespace Skirmora.Tests.Gallery.Interface;

/// <summary>The lobby with a made-up player.</summary>
public static class LobbySample
{
    /// <summary>
    /// The middle group shares the centre -20. The figure is 452 wide, so its edges lie 226 to
    /// either side, at -246 and 206, just where the back and next buttons stand. Whoever moves or
    /// widens it must move them too.
    /// </summary>
    public static readonly Template Template = new("ui-lobby", () => new(
        new Canvas { IsWindow = true },
        Backdrop(Backdrops.Street),
        Account().At(Anchors.TopLeft, 24, 16),
        Purses().At(Anchors.TopRight, 24, 22),
        Column(
            Way("hooded-figure", "Lobby.Characters", Text("Lobby.Characters.Note", 9, 11), null, "1"),
            Way("family-tree", "Lobby.Talents", Text("Lobby.Talents.Note", 3), null, "3"))
            .Spaced(12).At(Anchors.TopLeft, 24, 104),
        Stage(205).At(Anchors.Middle, -20, 196),
        Figure(Figures.Pip, isHuman: true, yaw: 17, height: 1.78f, Studio.ShowingTools)
            .At(Anchors.Middle, -20, -9).Sized(452, 490),
        IconButton("back", null).Sized(44, 52).At(Anchors.Middle, -246, -12),
        IconButton("next", null).Sized(44, 52).At(Anchors.Middle, 206, -12),
        Character().At(Anchors.TopRight, 24, 96),
        GameMode().At(Anchors.BottomRight, 24, 152),
        Play().At(Anchors.BottomRight, 24, 24),
        Milestones().Along(Anchors.FillBottom, 24, 360, 24, 100),
        Toast("locked-chest", Theme.Gold, Text("Lobby.MilestoneReached", 1000)).At(Anchors.Top, -20, 84)));

    /// <summary>
    /// The .78 is 2,340 / 3,000 and stands twice, in the level and in the bar. The padding of 64
    /// leaves room for the level, which is anchored at the left.
    /// </summary>
    private static GameObject Account() => Card(
        Level("12", .78f, 42).At(Anchors.Left, 10),
        Row(Plain("nightowl").In(Theme.Bold(17)).Grow(), Plain("2,340 / 3,000").In(Theme.Regular(12, Theme.Muted))),
        Bar(.78f, Theme.HumanBar).Sized(0, 9)).Padded(new(64, 8, 14, 8)).Spaced(1).Sized(284, 56);

    private static GameObject Purses() => Row(
        Wallet("two-coins", Theme.Gold, 12480, 40), Wallet("brain", Theme.Brain, 86, 40),
        Wallet("cut-diamond", Theme.Cyan, 340, 40), IconButton("gears", null, 26)).Spaced(12);

    /// <summary>
    /// The rank column is anchored in the corner and so lies beside the rows. The with expression
    /// copies the common style, so the colour changes for this line only.
    /// </summary>
    private static GameObject Character() => Panel(
        Text("Race.Human").In(Theme.Capitals with { Color = Theme.Human }),
        Plain("Pip").In(Theme.Name),
        Row(Text("Lobby.Score", 1284).In(Theme.Note)),
        Bar(.64f, Theme.OwnBar),
        Row(
            Text("Lobby.Level", 14).In(Theme.Bold(22)).Grow(),
            Button(ButtonStyle.Secondary, null,
                Icon("upgrade", 22).In(Theme.Gain), Text("Lobby.LevelUp").Grow(),
                Icon("two-coins", 18).In(Theme.Gold), Plain("900").In(Theme.Gold)).Sized(194, 46)),
        Column(Icon("rank-3", 54).In(Theme.Gold), Badge("Rank 7", Theme.Gold, Theme.Ink)).At(Anchors.TopRight, 20, 20))
        .Sized(312, 186).Spaced(4);

    /// <summary>
    /// Stands above Play, which begins 24 from the bottom and is 112 high; with a gap of 16 that
    /// makes the 152 in Template. Character, GameMode and Play are all 312 wide, so they form one
    /// column.
    /// </summary>
    private static GameObject GameMode() => Button(
        ButtonStyle.Secondary with { Cut = 12 }, null,
        IconPlate("street-light", 66, 44).Sized(92, 66),
        Column(
            Text("Lobby.GameMode").In(Theme.Capitals with { Size = 11 }), Text("GameMode.NightMarket.Name").In(Theme.CardTitle),
            Text("GameMode.NightMarket.Subtitle", 8).In(Theme.Note)).Spaced(-3).Grow(),
        Icon("next", 18).In(Theme.Muted)).Sized(312, 84);

    private static GameObject Play() => Button(
        ButtonStyle.Primary with { Cut = 18 }, null,
        SoundRings(.185f, .5f, 190, Color.White.WithAlpha(.3f)),
        Layers(Icon("play", 46)).Sized(86, 0), Text("Lobby.Play").In(Theme.Call).In(Theme.Ink).Grow(),
        DarkKey(MenuActions.Confirm, 22).At(Anchors.BottomRight, 14, 9)).Sized(312, 112);

    private static GameObject Milestones()
    {
        (int goal, MilestoneItemState state)[] goals =
        [
            (100, MilestoneItemState.Consumed), (250, MilestoneItemState.Consumed), (500, MilestoneItemState.Consumed),
            (1000, MilestoneItemState.Achieved), (1500, MilestoneItemState.Active), (2200, default), (3000, default),
        ];
        // N0 groups digits by the current culture, so 1000 reads 1,000 in English. The .56 of the
        // road is written by hand and does not follow when the goals change.
        return Card(
            Text("Lobby.Milestones").In(Theme.Bold(18)),
            Text("Lobby.NextChest").In(Theme.Regular(14, Theme.Muted)),
            Text("Lobby.BestScore", 1500).In(Theme.Bold(14)),
            Road(.56f, [.. goals.Select(it => Milestone(it.state, it.goal.ToString("N0"), .55f))])
                .Fill(new(186, 0, 44, 16))).Padded(20).Spaced(0);
    }
}
