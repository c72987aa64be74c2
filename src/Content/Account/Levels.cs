namespace Skirmora.Content;

/// <summary>How far everything goes up, and what each step takes.</summary>
public static class Levels
{
    public static readonly AccountPromotionTable Account = Define<AccountPromotionTable>(it => it.Database =
    [
        50, 150, 300, 550, 900, 1400, 2000, 2800, 3700, 4800, 6000, 7400, 9000, 10800, 12800, 15000, 17500, 20200, 23200, 26500,
        30000, 34000, 38500, 43500, 49000, 55000, 61500, 68500, 76000, 84000, 93000, 105000, 120000, 140000, 165000, 195000, 230000,
        270000, 315000, 365000, 425000, 500000, 590000, 700000, 820000, 950000, 1100000, 1270000, 1460000, 1660000, 1870000, 2100000, 0,
    ]);

    /// <summary>A character at the highest level has a third more of everything, but moves like all others of its kind.</summary>
    public static readonly CharacterOutgamePromotionTable BetweenMatches =
        Define<CharacterOutgamePromotionTable>(it =>
        {
            it.levelingFactors = new() { POWFactor = .015f, HPFactor = .015f, RGNFactor = .015f };
            it.promotionCurrency = Money.Coins;
            it.Database =
            [
                new(5, 50), new(8, 100), new(10, 180), new(11, 280), new(12, 400),
                new(14, 540), new(16, 700), new(18, 880), new(20, 1080), new(22, 1300),
                new(25, 1550), new(28, 1800), new(31, 2100), new(34, 2400), new(37, 2750),
                new(40, 3100), new(44, 3500), new(48, 4000), new(52, 4500), new(55, 5000), new(0, 0),
            ];
            it.dexTiers = [Band("Clumsy", 0, 84), Band("Steady", 85, 104), Band("Deft", 105, 114), Band("Lightning", 115, 0)];
            it.spdTiers = [Band("Plodding", 0, 91), Band("Brisk", 92, 104), Band("Fast", 105, 114), Band("Gone", 115, 0)];
        });

    /// <summary>Who leads is stronger, but never so strong that two others can't bring it down.</summary>
    public static readonly CharacterIngamePromotionTable InMatch =
        Define<CharacterIngamePromotionTable>(it =>
        {
            it.levelingFactors = new() { POWFactor = .05f, HPFactor = .05f, RGNFactor = .1f };
            it.levelingBoostFactor = 1.15f;
            it.Database = [100, 150, 200, 250, 300, 400, 500, 600, 800, 0];
        });

    /// <summary>Beginners hardly lose anything. Higher up, a life costs as much as a kill earns.</summary>
    public static readonly CharacterRankTable Ranks = Define<CharacterRankTable>(it =>
    {
        (it.killingScoreMin, it.dyingScoreMin) = (4, 1);
        it.Database =
        [
            new(50, 12, 2), new(120, 12, 3), new(220, 12, 4), new(360, 12, 5), new(560, 12, 6), new(800, 12, 7),
            new(1100, 12, 8), new(1500, 12, 9), new(2000, 12, 10), new(2600, 12, 11), new(3300, 12, 12),
            new(4100, 12, 12), new(5000, 12, 12), new(0, 12, 12),
        ];
    });

    private static CharacterSpeedTierData Band(string name, int from, int to) => Define<CharacterSpeedTierData>(name, it =>
    {
        (it.rangeMin, it.rangeMax) = (from, to);
        (it.nameKey, it.tooltipKey) = ($"Band.{name}", $"Band.{name}.Tooltip");
    });
}
