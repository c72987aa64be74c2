namespace Skirmora.Game.Match;

public enum GameMusicContext
{
    Opening = 0,
    Title = 1,
    Lobby = 2,
    IngamePhaseNormal = 1000,
    IngamePhaseSpurt = 1001,
    IngameVictory = 9000,
    IngameDefeat = 9001,
}

/// <summary>The music between matches.</summary>
public sealed class OutgameMusicData : Asset
{
    public Dictionary<GameMusicContext, SoundManner> contexts = [];
}

/// <summary>The music of a match. Each race hears its own.</summary>
public sealed class IngameMusicData : Asset
{
    public Dictionary<CharacterRaceData, ContextData> midgameContexts = [];
    public SoundManner? victory, defeat;

    public readonly record struct ContextData(SoundManner defaultPhase, SoundManner spurtPhase);
}
