namespace Skirmora.Game;

/// <summary>A rank ends at a score. A kill earns its killer some, and a death costs its victim some.</summary>
public sealed record RankData(int scoreMax, int killingScore, int dyingScore);

public sealed class CharacterRankTable : AbstractReadOnlyListAutoSingletonAsset<CharacterRankTable, RankData>
{
    /// <summary>For each level that the victim is above its killer.</summary>
    private const int ScorePerLevel = 3;

    public int killingScoreMin = 100, dyingScoreMin = 10;

    public int[] GetExpTable() => [.. Database.Select(row => row.scoreMax)];

    public int GetRank(int score) => ExpTableUtility.GetLevel(GetExpTable(), score);

    public int GetKillingScore(int killerLevel, int killerRank, int victimLevel) =>
        Math.Max(Database[killerRank].killingScore + ScorePerLevel * (victimLevel - killerLevel), killingScoreMin);

    public int GetDyingScore(int killerLevel, int victimLevel, int victimRank) =>
        Math.Max(Database[victimRank].dyingScore + ScorePerLevel * (victimLevel - killerLevel), dyingScoreMin);
}
