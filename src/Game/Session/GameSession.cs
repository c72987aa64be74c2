namespace Skirmora.Game.Session;

/// <summary>The match that is being played, from the lobby into the room and back.</summary>
public sealed class GameSession : Component
{
    public static GameSession? Instance { get; private set; }
    public static bool IsInitialized => Instance is not null;

    /// <summary>What is played after this match, in place of the lobby.</summary>
    public static GameModeInstance? NextGameMode { get; set; }

    public GameModeInstance GameMode { get; internal set; } = null!;

    /// <summary>How strong the computer's characters are.</summary>
    public CharacterTierData? ActiveTier { get; internal set; }
}
