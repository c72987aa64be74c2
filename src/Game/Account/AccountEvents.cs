namespace Skirmora.Game;

public readonly record struct RequestAccountNicknameUpdate(AccountInstance account, string nickname);
public readonly record struct ConfirmAccountNicknameUpdate(AccountInstance account, string fromNickname, string toNickname);

/// <summary>Experience for the account; the amount may be negative.</summary>
public readonly record struct RequestAccountPointAdd(AccountInstance account, int amount);
public readonly record struct AccountPointChanged(AccountInstance account, int fromPoint, int toPoint);
public readonly record struct AccountLevelChanged(AccountInstance account, int fromLevel, int toLevel);

/// <summary>The account's score is the sum of its characters' scores.</summary>
public readonly record struct AccountScoreChanged(AccountInstance account, int fromScore, int toScore);
public readonly record struct AccountScoreIncreased(AccountInstance account, int fromScore, int toScore);
public readonly record struct AccountScoreDecreased(AccountInstance account, int fromScore, int toScore);
public readonly record struct AccountScoreMaxChanged(AccountInstance account, int fromScoreMax, int toScoreMax);

/// <summary>The player looks at all characters, or at one, and so has seen what is new there.</summary>
public readonly record struct RosterWindowOpened;
public readonly record struct CharacterWindowOpened(CharacterInstance instance);
