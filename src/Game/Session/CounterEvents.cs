namespace Skirmora.Game;

/// <summary>What the local player has done in this session.</summary>
public readonly record struct GameSessionKillCountUpdate(int fromCount, int toCount);
public readonly record struct GameSessionDeathCountUpdate(int fromCount, int toCount);

/// <summary>What the local player has gained in this segment.</summary>
public readonly record struct GameSessionAccountPointBufferUpdate(int fromPoint, int toPoint);
public readonly record struct GameSessionAccountLevelBufferUpdate(int fromLevel, int toLevel);
public readonly record struct GameSessionCharacterScoreBufferUpdate(int fromScore, int toScore);
public readonly record struct GameSessionCharacterRankBufferUpdate(int fromRank, int toRank);
public readonly record struct GameSessionCharacterRankMaxBufferUpdate(int fromRankMax, int toRankMax);

/// <summary>Rewards gather in a buffer, which is emptied before a segment and paid out after it.</summary>
public readonly record struct BeforeResetRewardBuffer;
public readonly record struct AfterResetRewardBuffer;
public readonly record struct BeforeFlushRewardBuffer;
public readonly record struct AfterFlushRewardBuffer;
