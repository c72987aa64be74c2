namespace Skirmora.Content;

/// <summary>One after the other, for the best score of all characters together.</summary>
public static class Milestones
{
    public static readonly MilestoneSettings All = Define<MilestoneSettings>("MilestoneSettings", it => it.Database =
    [
        StillHere, LampsKnowYou, Regular, LandlordWaves, PigeonsFearYou, NoMoreRent, StreetIsYours, LegendsDontSleep, TheNightAsks,
    ]);

    private static readonly MilestoneItemData
        StillHere = Goal("StillHere", 100, Chests.LunchBox),
        LampsKnowYou = Goal("LampsKnowYou", 250, Chests.LunchBox),
        Regular = Goal("Regular", 500, Chests.Coffin),
        LandlordWaves = Goal("LandlordWaves", 1000, Chests.Suitcase),
        PigeonsFearYou = Goal("PigeonsFearYou", 1500, Chests.Coffin),
        NoMoreRent = Goal("NoMoreRent", 2200, Chests.Suitcase),
        StreetIsYours = Goal("StreetIsYours", 3000, Chests.Coffin),
        LegendsDontSleep = Goal("LegendsDontSleep", 4500, Chests.Suitcase),
        TheNightAsks = Goal("TheNightAsks", 6500, Chests.Coffin);

    private static MilestoneItemData Goal(string name, int score, ChestData reward) =>
        Define<MilestoneItemData>(name, it => (it.conditionValue, it.reward) = (score, reward));
}
