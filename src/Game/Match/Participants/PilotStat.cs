namespace Skirmora.Game.Match;

/// <summary>What a participant has achieved. Its character's owner counts, and everybody else follows.</summary>
public sealed class PilotStat(Pilot pilot)
{
    private int leaderboardScore;

    public int Score { get; set; }

    public int LeaderboardScore
    {
        get => leaderboardScore;
        set
        {
            int from = leaderboardScore;
            if (pilot.Character is null || value == from) return;
            leaderboardScore = Math.Max(value, 0);
            GameEvent.Broadcast(new IngamePilotLeaderboardScoreChanged(pilot, from, leaderboardScore));
        }
    }

    /// <summary>The place on the leaderboard, which writes it; -1 before it has.</summary>
    public int LeaderboardIndex { get; set; } = -1;

    /// <summary>The place in the segment before.</summary>
    public int LastLeaderboardIndex { get; private set; } = -1;

    internal void Initialize() => leaderboardScore = 0;

    internal void Reset()
    {
        Initialize();
        LastLeaderboardIndex = LeaderboardIndex;
    }
}
