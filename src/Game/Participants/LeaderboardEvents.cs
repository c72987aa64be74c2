namespace Skirmora.Game;

public readonly record struct IngamePilotLeaderboardScoreChanged(Pilot pilot, int fromScore, int toScore);

/// <summary>Asked before a kill or a death changes a score. All answers are added to the planned change.</summary>
public readonly record struct LeaderboardKillingScoreFilter(int scoreCurrent, int scoreAdd, IngameCharacterKillReceiveComplete data);
public readonly record struct LeaderboardDyingScoreFilter(int scoreCurrent, int scoreAdd, IngameCharacterDieReceiveComplete data);
