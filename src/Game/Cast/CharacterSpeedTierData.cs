namespace Skirmora.Game;

/// <summary>A name for how nimble or fast a character is, such as "sluggish".</summary>
public sealed class CharacterSpeedTierData : Asset, IGuidIdentity
{
    public Guid ID { get; set; } = Guid.NewGuid();

    /// <summary>0 means no bound.</summary>
    public int rangeMin, rangeMax;
    public string nameKey = "", tooltipKey = "";

    public bool Contains(int value) => (rangeMin <= 0 || rangeMin <= value) && (rangeMax <= 0 || value <= rangeMax);
}

public static class CharacterSpeedTierDataExtensions
{
    /// <summary>The first that fits, or else the first one. A character's own names replace the common ones altogether.</summary>
    public static CharacterSpeedTierData? GetSpeedTierData(
        this List<CharacterSpeedTierData> table, int value, List<CharacterSpeedTierData>? overrides = null)
    {
        List<CharacterSpeedTierData> tiers = overrides is { Count: > 0 } ? overrides : table;
        return tiers.Find(tier => tier.Contains(value)) ?? tiers.FirstOrDefault();
    }
}
