namespace Skirmora.Content;

/// <summary>One after the other, for the best score of all characters together.</summary>
public static class Milestones
{
    private static readonly MilestoneItemData[] goals =
    [
        Goal("StillHere", 20, Chests.LunchBox),
        Goal("LampsKnowYou", 60, Chests.LunchBox),
        Goal("Regular", 150, Chests.Coffin),
        Goal("LandlordWaves", 350, Chests.Suitcase),
        Goal("PigeonsFearYou", 700, Chests.Coffin),
        Goal("NoMoreRent", 1200, Chests.Suitcase),
        Goal("StreetIsYours", 2000, Chests.Coffin),
        Goal("LegendsDontSleep", 3200, Chests.Suitcase),
        Goal("TheNightAsks", 5000, Chests.Coffin),
    ];

    public static readonly MilestoneSettings All = Define<MilestoneSettings>(it =>
    {
        it.milestoneWindowPrefab = MilestoneWindow.Window;
        it.Database = [.. goals];
    });

    private static MilestoneItemData Goal(string name, int score, ChestData reward) =>
        Define<MilestoneItemData>(name, it => (it.conditionValue, it.reward, it.listItemPrefab) = (score, reward, MilestoneWindow.Cell));
}
