namespace Skirmora.Game;

/// <summary>The wallets pay on the confirmations.</summary>
public readonly record struct RequestTalentUnlock(TalentInstance talent);
public readonly record struct ConfirmTalentUnlock(TalentInstance talent);
public readonly record struct RequestTalentLevelUp(TalentInstance talent);
public readonly record struct ConfirmTalentLevelUp(TalentInstance talent, int fromLevel, int toLevel);

/// <summary>Testers give a talent any level, for free.</summary>
public readonly record struct TalentLevelInjectionData(TalentInstance talent, int level);
