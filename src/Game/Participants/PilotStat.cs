namespace Skirmora.Game;

/// <summary>What a participant has achieved. Its character's owner counts, and everybody else follows.</summary>
public sealed class PilotStat(Pilot pilot) : Observable
{
    /// <summary>Of a player in the room. Whoever comes late finds nothing else of somebody who is out.</summary>
    public const string ScoreProperty = "LeaderboardScore";

    private int leaderboardScore;

    public int KillCount { get; set; }
    public int DeathCount { get; set; }
    public int Score { get; set; }

    public int LeaderboardScore
    {
        get => leaderboardScore;
        set
        {
            // Who is out can still score: the last change comes along with the news of its end.
            int from = leaderboardScore;
            if (pilot.UUID == "" || value == from) return;
            SetLeaderboardScore(Math.Max(value, 0));
            GameEvent.Broadcast(new IngamePilotLeaderboardScoreChanged(pilot, from, leaderboardScore));
        }
    }

    /// <summary>The place on the leaderboard, which writes it; -1 before it has.</summary>
    public int LeaderboardIndex { get; set => Set(ref field, value); } = -1;

    /// <summary>The place in the segment before.</summary>
    public int LastLeaderboardIndex { get; private set; } = -1;

    internal void Initialize(Player? player = null) =>
        leaderboardScore = player?.Properties.GetValueOrDefault(ScoreProperty) is int score ? score : 0;

    internal void Reset()
    {
        LastLeaderboardIndex = LeaderboardIndex;
        SetLeaderboardScore(0);
    }

    private void SetLeaderboardScore(int value)
    {
        Set(ref leaderboardScore, value, nameof(LeaderboardScore));
        if (pilot.Player is { IsLocal: true } && OnlineService.Realtime.IsInRoom) PhotonPlayerUtility.SetProperty(ScoreProperty, value);
    }
}
