namespace Skirmora.Game;

/// <summary>A match is played in segments. The reset clears what the last one left behind.</summary>
public readonly record struct IngameSegmentReset;
public readonly record struct IngameSegmentStart;

/// <param name="isForMeAlone">The local player has won, and the others play on.</param>
public readonly record struct IngameSegmentFinish(bool isForMeAlone);

/// <param name="isSpurt">The last stretch has begun.</param>
public readonly record struct IngameGameSegmentChangePhase(bool isSpurt);

/// <summary>An item or a kill gives seconds to the countdown, or takes some.</summary>
public readonly record struct IngameQuestChangeDuration(CharacterControl control, float value);
public readonly record struct IngameTimeBonus(CharacterControl? control, float amount);

/// <summary>The local player wants to come back.</summary>
public readonly record struct SegmentHandler_CharacterCreateRequest;

/// <summary>He waits for the next segment, which is free.</summary>
public readonly record struct SegmentHandler_NextSegmentRequest;

/// <summary>It has begun, and he is coming.</summary>
public readonly record struct SegmentHandler_NextSegmentConfirm;
