namespace Skirmora.Game;

/// <summary>A rank ends at a score. A kill earns its killer some, and a death costs its victim some.</summary>
public sealed record RankData(int scoreMax, int killingScore, int dyingScore);

public sealed class CharacterRankTable : AbstractReadOnlyListAutoSingletonAsset<CharacterRankTable, RankData>
{
    /// <summary>For each level between the two.</summary>
    private const int ScorePerLevel = 3;

    private int[]? expTable;

    public int killingScoreMin = 100, dyingScoreMin = 10;

    public int[] GetExpTable() => expTable ??= [.. Database.Select(row => row.scoreMax)];

    public int GetRank(int score) => ExpTableUtility.GetLevel(GetExpTable(), score);

    /// <summary>What the killer earns. Its own client writes into the log how that came about.</summary>
    public int GetKillingScore(CharacterControl killer, CharacterControl victim) =>
        GetKillingScore(killer.Level, GetRank(killer.Score), victim.Level, victimRank: 0, killer.IsMine);

    /// <summary>What the victim loses.</summary>
    public int GetDyingScore(CharacterControl killer, CharacterControl victim) =>
        GetDyingScore(killer.Level, killerRank: 0, victim.Level, GetRank(victim.Score), victim.IsMine);

    public int GetKillingScore(int killerLevel, int killerRank, int victimLevel, int victimRank, bool verbose) =>
        Sum("Killing", Database[killerRank].killingScore, +1, ScorePerLevel * (victimLevel - killerLevel), killingScoreMin, verbose);

    public int GetDyingScore(int killerLevel, int killerRank, int victimLevel, int victimRank, bool verbose) =>
        Sum("Dying", Database[victimRank].dyingScore, -1, ScorePerLevel * (killerLevel - victimLevel), dyingScoreMin, verbose);

    private static int Sum(string what, int score, int sign, int adjust, int min, bool verbose)
    {
        int final = Math.Max(score + sign * adjust, min);
        if (verbose) Debug.LogFormat("{0} Score => Base:{1}, Adjust:{2}, Min:{3} => Final:{4}", what, score, adjust, min, final);
        return final;
    }
}
