namespace Skirmora.Game;

/// <summary>What a character's stats are multiplied by.</summary>
public sealed class Data_Factors
{
    /// <summary>The tier's, for the computer's characters. All of them share it, so nobody writes into it.</summary>
    public IReadOnlyDictionary<StatType, float> balanceFactorDictionary { get; set; } = Ones();

    /// <summary>The level in this match.</summary>
    public Dictionary<StatType, float> levelFactorDictionary { get; } = Ones();

    /// <summary>What was bought. The local player's next life goes on with it.</summary>
    public Dictionary<StatType, float> constantFactorDictionary { get; set; } = Ones();

    /// <summary>What charms do for a while.</summary>
    public Dictionary<StatType, float> instantFactorDictionary { get; } = Ones();

    public float POW => Factor(StatType.POW);
    public float DEX => Factor(StatType.DEX);
    public float SPD => Factor(StatType.SPD);
    public float HP => Factor(StatType.HP);
    public float RGN => Factor(StatType.RGN);

    public float Factor(StatType stat) => MathF.Max(
        balanceFactorDictionary[stat] * levelFactorDictionary[stat] * constantFactorDictionary[stat] * instantFactorDictionary[stat],
        0);

    public static Dictionary<StatType, float> Ones() => new()
    {
        [StatType.POW] = 1, [StatType.DEX] = 1, [StatType.SPD] = 1, [StatType.HP] = 1, [StatType.RGN] = 1,
    };
}
