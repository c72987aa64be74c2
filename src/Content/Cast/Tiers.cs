namespace Skirmora.Content;

/// <summary>Whom a player meets, by the rank of the character. The computer's players grow with it.</summary>
public static class Tiers
{
    private static readonly CharacterTierData[] all =
    [
        Tier(1, rankMax: 2, power: .7f, health: .8f, hesitation: .8f),
        Tier(2, rankMax: 4, power: .8f, health: .9f, hesitation: .65f),
        Tier(3, rankMax: 6, power: .9f, health: 1, hesitation: .5f),
        Tier(4, rankMax: 9, power: 1, health: 1.1f, hesitation: .35f),
        Tier(5, rankMax: 13, power: 1.1f, health: 1.2f, hesitation: .25f),
    ];

    public static readonly CharacterTierSettings All = Define<CharacterTierSettings>(it => it.Database = [.. all]);

    public static readonly CharacterTierTable ByRank = Define<CharacterTierTable>(it => it.Database = [.. all]);

    private static CharacterTierData Tier(int number, int rankMax, float power, float health, float hesitation) =>
        Define<CharacterTierData>($"Tier.{number}", it =>
        {
            (it.rankMax, it.allowance, it.iconSprite, it.hesitation) = (rankMax, 2, $"rank-{number}", hesitation);
            (it.pseudoPlayerFactor[StatType.POW], it.pseudoPlayerFactor[StatType.HP]) = (power, health);
            (it.creepFactor[StatType.POW], it.creepFactor[StatType.HP]) = (power, health);
            it.creepFactor[StatType.SPD] = Math.Min(health, 1); // beginners don't know yet how to cut off somebody's way
        });
}
