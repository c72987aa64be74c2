namespace Skirmora.Game.Session;

/// <summary>What decides a match, what rules it, what it pays, and what keys it knows.</summary>
public sealed class GameModeMainQuestData : Asset;
public sealed class GameModeRuleData : Asset;
public sealed class GameModeRewardData : Asset;
public sealed class GameModeHotkeyData : Asset;
