namespace Skirmora.Content;

/// <summary>What plays when. A mode may have music of its own.</summary>
public static class Music
{
    private static readonly OutgameMusicData betweenMatches = Define<OutgameMusicData>(it => it.contexts = new()
    {
        [GameMusicContext.Opening] = Sounds.TitleMusic,
        [GameMusicContext.Title] = Sounds.TitleMusic,
        [GameMusicContext.Lobby] = Sounds.LobbyMusic,
    });

    private static readonly IngameMusicData inMatch = Define<IngameMusicData>(it =>
    {
        it.midgameContexts = new()
        {
            [Races.Human] = new(Sounds.HumanMusic, Sounds.HumanSpurtMusic),
            [Races.Zombie] = new(Sounds.ZombieMusic, Sounds.ZombieSpurtMusic),
        };
        (it.victory, it.defeat) = (Sounds.VictoryMusic, Sounds.DefeatMusic);
    });

    public static readonly SoundSettings Settings =
        Define<SoundSettings>(it => (it.OutgameMusic, it.IngameMusic) = (betweenMatches, inMatch));
}
