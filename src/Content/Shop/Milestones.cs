namespace Skirmora.Content;

/// <summary>One after the other, for the best score of all characters together.</summary>
public static class Milestones
{
    private static readonly MilestoneItemData[] goals =
    [
        Goal("StillHere", 100, Chests.LunchBox),
        Goal("LampsKnowYou", 250, Chests.LunchBox),
        Goal("Regular", 500, Chests.Coffin),
        Goal("LandlordWaves", 1000, Chests.Suitcase),
        Goal("PigeonsFearYou", 1500, Chests.Coffin),
        Goal("NoMoreRent", 2200, Chests.Suitcase),
        Goal("StreetIsYours", 3000, Chests.Coffin),
        Goal("LegendsDontSleep", 4500, Chests.Suitcase),
        Goal("TheNightAsks", 6500, Chests.Coffin),
    ];

    public static readonly MilestoneSettings All = Define<MilestoneSettings>(it =>
    {
        it.milestoneWindowPrefab = MilestoneWindow.Window;
        it.Database = [.. goals];
    });

    private static MilestoneItemData Goal(string name, int score, ChestData reward) =>
        Define<MilestoneItemData>(name, it => (it.conditionValue, it.reward) = (score, reward));
}
