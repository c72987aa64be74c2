using System.Globalization;

namespace Skirmora.Game;

/// <summary>Whom a player meets. The rank of the character decides; the name ends in the tier's number, as "Tier.3".</summary>
public sealed class CharacterTierData : Asset, IStringIdentity
{
    /// <summary>The highest rank that still belongs here.</summary>
    public int rankMax;
    public bool isTrainingTier;

    /// <summary>What the stats of computer-driven characters are multiplied by.</summary>
    public Dictionary<StatType, float> pseudoPlayerFactor = Data_Factors.Ones(), creepFactor = Data_Factors.Ones();

    /// <summary>Seconds that the slowest of them hesitates at most.</summary>
    public float hesitation = 0.5f;

    /// <summary>How many tiers up and down a player may be matched.</summary>
    public int allowance;
    public string? iconSprite;

    public string ID => Name;
    public string? Preview => iconSprite;
    public int Index => int.Parse(Name.Split('.')[1], CultureInfo.InvariantCulture);
    public string NameKey => $"Enum.{Name}.Name";
    public string TooltipKey => $"Enum.{Name}.Tooltip";

    /// <summary>Where to look for a room: here first, then one above, one below, two above, and so on.</summary>
    public List<int> AllowanceTierIndexes
    {
        get
        {
            List<int> indexes = [Index];
            for (int step = 1; step <= allowance; step++)
                foreach (int index in (ReadOnlySpan<int>)[Index + step, Index - step])
                    if (index >= CharacterTierSettings.I.MinTier && index <= CharacterTierSettings.I.MaxTier) indexes.Add(index);
            return indexes;
        }
    }
}

/// <summary>All tiers that a match can have.</summary>
public sealed class CharacterTierSettings : AbstractDataHubAssetSettings<CharacterTierSettings, CharacterTierData>
{
    public int MinTier => Database.Select(tier => tier.Index).DefaultIfEmpty(int.MaxValue).Min();
    public int MaxTier => Database.Select(tier => tier.Index).DefaultIfEmpty(int.MinValue).Max();
}

/// <summary>The tiers that characters climb, from the lowest up.</summary>
public sealed class CharacterTierTable : AbstractDataHubAssetSettings<CharacterTierTable, CharacterTierData>
{
    public CharacterTierData? GetTier(int rank) => Database.Find(tier => tier.rankMax >= rank);
}
