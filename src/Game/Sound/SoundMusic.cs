namespace Skirmora.Game;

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
    public Dictionary<CharacterRaceData, ContextData>? midgameContexts;
    public SoundManner? victory, defeat;

    public sealed record ContextData(SoundManner? defaultPhase, SoundManner? spurtPhase);
}

/// <summary>Has music of its own, or knows who else may.</summary>
public interface IGameMusicDataHolder
{
    OutgameMusicData? OutgameMusic { get; }
    IngameMusicData? IngameMusic { get; }
    IGameMusicDataHolder? GameMusicFallback { get; }
}

/// <summary>How loud effects are, and the music where nobody has any of their own.</summary>
public sealed class SoundSettings : AbstractDataAutoSingletonAsset<SoundSettings>, IGameMusicDataHolder
{
    public float bgmVolume = 1, sfxVolume = 1, uiVolume = 1;
    public SoundClip? lobbyBGM;

    public OutgameMusicData? OutgameMusic { get; set; }
    public IngameMusicData? IngameMusic { get; set; }
    public IGameMusicDataHolder? GameMusicFallback => null;
}
