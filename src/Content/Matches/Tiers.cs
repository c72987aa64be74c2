namespace Skirmora.Content;

/// <summary>Whom a player meets, by the rank of the character. The computer's players grow with it.</summary>
public static class Tiers
{
    private static readonly CharacterTierData[] all =
    [
        Tier(1, rankMax: 2, power: .7f, health: .8f),
        Tier(2, rankMax: 4, power: .8f, health: .9f),
        Tier(3, rankMax: 6, power: .9f, health: 1),
        Tier(4, rankMax: 9, power: 1, health: 1.1f),
        Tier(5, rankMax: 13, power: 1.1f, health: 1.2f),
    ];

    public static readonly CharacterTierSettings All = Define<CharacterTierSettings>(it => it.Database = [.. all]);

    public static readonly CharacterTierTable ByRank = Define<CharacterTierTable>(it => it.Database = [.. all]);

    private static CharacterTierData Tier(int number, int rankMax, float power, float health) =>
        Define<CharacterTierData>($"Tier.{number}", it =>
        {
            (it.rankMax, it.allowance, it.iconSprite) = (rankMax, 2, "rank-3");
            (it.pseudoPlayerFactor[StatType.POW], it.pseudoPlayerFactor[StatType.HP]) = (power, health);
            (it.creepFactor[StatType.POW], it.creepFactor[StatType.HP]) = (power, health);
        });
}
