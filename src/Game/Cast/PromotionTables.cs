namespace Skirmora.Game;

/// <summary>What each level adds, as a part of the level before.</summary>
public sealed class LevelingFactors
{
    public float POWFactor, HPFactor, RGNFactor, DEXFactor, SPDFactor;
}

/// <summary>The experience at which each level of the account ends. A 0 closes the table.</summary>
public sealed class AccountPromotionTable : AbstractReadOnlyListAutoSingletonAsset<AccountPromotionTable, int>
{
    private int[]? expTable;

    public int[] GetExpTable() => expTable ??= [.. Database];
}

/// <summary>The price of one level: points that only this character has, and money.</summary>
public sealed record CharacterOutgamePromotionData(int PointAmount, int CurrencyAmount);

/// <summary>Levels that are bought between matches. Row 0 leads to level 1; the last row is never paid.</summary>
public sealed class CharacterOutgamePromotionTable
    : AbstractReadOnlyListAutoSingletonAsset<CharacterOutgamePromotionTable, CharacterOutgamePromotionData>
{
    private int[]? expTable;

    public LevelingFactors levelingFactors = new();
    public CurrencyData promotionCurrency = null!;

    /// <summary>What the menus call a nimble or a fast character.</summary>
    public List<CharacterSpeedTierData> dexTiers = [], spdTiers = [];

    public int[] GetExpTable() => expTable ??= [.. Database.Select(row => row.PointAmount)];
}

/// <summary>The experience that each level takes in a match, from level 1 on. A 0 ends it.</summary>
public sealed class CharacterIngamePromotionTable : AbstractReadOnlyListAutoSingletonAsset<CharacterIngamePromotionTable, int>
{
    public LevelingFactors levelingFactors = new();

    /// <summary>A victim is worth this many times more with each of its levels.</summary>
    public float levelingBoostFactor = 1;
}
