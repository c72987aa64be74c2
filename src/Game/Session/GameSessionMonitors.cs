namespace Skirmora.Game;

/// <summary>The player's present match, for views on the session's own object.</summary>
public sealed class GameSessionCharacterMonitor : AbstractGameSessionChildComponent
{
    public int KillCount => Match.KillCount;
    public int DeathCount => Match.DeathCount;
    public int AccountLevelBuffer => Match.AccountLevelBuffer;
    public int AccountPointBuffer => Match.AccountExpBuffer;
    public int CharacterRankBuffer => Match.CharacterRankBuffer;
    public int CharacterRankMaxBuffer => Match.CharacterRankMaxBuffer;
    public int CharacterScoreBuffer => Match.CharacterScoreBuffer;

    private static GameSessionContext Match => GameSession.Context;
}

/// <summary>What the player is being told.</summary>
public sealed class GameSessionAnnouncementContext : Observable
{
    /// <summary>Ready to read.</summary>
    public string? Message { get; set => Set(ref field, value); }
}
