namespace Skirmora.Game;

/// <summary>The player wants to play this character from now on.</summary>
public readonly record struct RequestCharacterSelect(CharacterInstance character, bool returnToLobby);
public readonly record struct ConfirmCharacterSelect(CharacterInstance character);
public readonly record struct CharacterSelected(string characterID);

/// <summary>The same choice as a backend would keep it. Ours doesn't.</summary>
public record struct CharacterSelectRequest(string characterID) : IPlayFabRequestWrapper
{
    public object? CustomData { get; set; }
    public Dictionary<string, string>? ExtraHeaders { get; set; }
}
public readonly record struct CharacterSelectResult(string characterID);
public readonly record struct CharacterSelectError : IPlayFabErrorWrapper
{
    public void Import(BackendError error) { }
}

/// <param name="verbose">Tell the player about it.</param>
public readonly record struct RequestCharacterUnlock(CharacterInstance instance, bool verbose);
public readonly record struct ConfirmCharacterUnlock(CharacterInstance instance);

/// <summary>One level for points and money. The wallet pays on the confirmation.</summary>
public readonly record struct RequestCharacterLevelUp(CharacterInstance character);
public readonly record struct ConfirmCharacterLevelUp(CharacterInstance character, int fromLevel, int toLevel);

/// <summary>The next level has just become affordable.</summary>
public readonly record struct CharacterLevelPurchasabled(CharacterInstance instance);

/// <summary>Testers give a character any level, for free.</summary>
public readonly record struct CharacterLevelInjectionData(CharacterInstance character, int level);
public readonly record struct CharacterOutGameLevelChanged(CharacterInstance character, int fromLevel, int toLevel);
public readonly record struct CharacterPointChanged(CharacterInstance character, int fromPoint, int toPoint);

/// <summary>A kill earns score and a death costs some, so the amount may be negative.</summary>
public readonly record struct RequestCharacterScoreUpdate(CharacterInstance instance, int amount);
public readonly record struct CharacterScoreChanged(CharacterInstance instance, int fromScore, int toScore);
public readonly record struct CharacterScoreIncreased(CharacterInstance control, int fromScore, int toScore);
public readonly record struct CharacterScoreDecreased(CharacterInstance instance, int fromScore, int toScore);

/// <summary>The rank follows the score.</summary>
public readonly record struct CharacterRankChanged(CharacterInstance character, int fromRank, int toRank);
public readonly record struct CharacterRankIncreased(CharacterInstance character, int fromRank, int toRank);
public readonly record struct CharacterRankDecreased(CharacterInstance character, int fromRank, int toRank);
public readonly record struct CharacterRankMaxChanged(CharacterInstance instance, int fromRankMax, int toRankMax);
