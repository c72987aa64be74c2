namespace Skirmora.Game;

/// <summary>Asks for the music of a moment; the client's own, if it has any.</summary>
public readonly record struct PlayGameMusic(IGameMusicDataHolder? client, GameMusicContext context);
public readonly record struct StopGameMusic;
