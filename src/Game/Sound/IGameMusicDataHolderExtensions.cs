namespace Skirmora.Game;

/// <summary>Finds the music of a moment: the holder's own, or else that of the next one it knows.</summary>
public static class IGameMusicDataHolderExtensions
{
    public static void PlayGameMusic(this IGameMusicDataHolder client, GameMusicContext context)
    {
        SOUND.I.Asked = new(client, context);
        switch (context)
        {
            case GameMusicContext.IngamePhaseNormal: client.PlayIngameBackgroundMusic(isSpurtPhase: false); break;
            case GameMusicContext.IngamePhaseSpurt: client.PlayIngameBackgroundMusic(isSpurtPhase: true); break;
            case GameMusicContext.IngameVictory: client.PlayIngameVictoryMusic(); break;
            case GameMusicContext.IngameDefeat: client.PlayIngameDefeatMusic(); break;
            default: client.PlayOutgameMusic(context); break;
        }
    }

    /// <summary>Asks for the music of a match's phase, while there is a match.</summary>
    public static void PlaySelectiveIngameBackgroundMusic(this IGameMusicDataHolder client, bool isSpurtPhase)
    {
        if (!GameSession.IsInitialized) return;
        GameEvent.Broadcast(new PlayGameMusic(
            client, isSpurtPhase ? GameMusicContext.IngamePhaseSpurt : GameMusicContext.IngamePhaseNormal));
    }

    /// <summary>The music of the player's own race: two players in one match may hear different pieces.</summary>
    public static void PlayIngameBackgroundMusic(this IGameMusicDataHolder client, bool isSpurtPhase)
    {
        IGameMusicDataHolder? next = client.GameMusicFallback;
        if (client.IngameMusic is { } music)
        {
            if (FindPhase(music, isSpurtPhase, out string failure) is { } manner)
            {
                Play(manner);
                return;
            }
            if (next is null) SoundSettings.I.LogWarning(failure);
        }
        next?.PlayIngameBackgroundMusic(isSpurtPhase);
    }

    public static void PlayIngameVictoryMusic(this IGameMusicDataHolder client) =>
        Play(client.Find(it => it.IngameMusic?.victory));

    public static void PlayIngameDefeatMusic(this IGameMusicDataHolder client) =>
        Play(client.Find(it => it.IngameMusic?.defeat));

    /// <summary>Always at full volume.</summary>
    public static void PlayOutgameMusic(this IGameMusicDataHolder client, GameMusicContext context)
    {
        OutgameMusicData? music = client.OutgameMusic;
        if (music?.contexts.GetValueOrDefault(context) is { } manner)
        {
            SoundSettings.I.Log($"Playing {context} => {manner.Name}/{manner.audioClipName}");
            SOUND.I.PlayBGM(manner, 1);
        }
        else if (client.GameMusicFallback is { } next) next.PlayOutgameMusic(context);
        else SoundSettings.I.LogWarning(music is null ? "Music Not Found." : "Context-Matching Music Not Found.");
    }

    public static void StopGameMusic(this IGameMusicDataHolder client) => SOUND.I.StopBgm();

    private static SoundManner? FindPhase(IngameMusicData music, bool isSpurtPhase, out string failure)
    {
        CharacterRaceData? race = DataHub.Account.ActiveCharacter.Data.profile.race;
        IngameMusicData.ContextData? phases = race is null ? null : music.midgameContexts?.GetValueOrDefault(race);
        failure = race is null ? "Race Not Found."
            : music.midgameContexts is null ? "Ingame Music Not Found."
            : phases is null ? "Race-Matching Music Not Found."
            : "Phase-Matching Music Not Found.";
        return isSpurtPhase ? phases?.spurtPhase : phases?.defaultPhase;
    }

    private static T? Find<T>(this IGameMusicDataHolder client, Func<IGameMusicDataHolder, T?> pick) where T : class
    {
        for (IGameMusicDataHolder? it = client; it is not null; it = it.GameMusicFallback)
            if (pick(it) is { } found) return found;
        return null;
    }

    private static void Play(SoundManner? manner)
    {
        if (manner is not null) SOUND.I.PlayBGM(manner, manner.volume);
    }
}
