namespace Skirmora.Content;

/// <summary>
/// All scenes, in the order of the build: the first is where the program begins. Whoever builds one gives its function here.
/// </summary>
public static class Places
{
    public static readonly SceneReferenceRegistry
        Boot = Place("Boot", Content.Boot.Build), Title = Place("Title", BeforeMatches(Content.Title.Build)),
        Lobby = Place("Lobby", BeforeMatches(Content.Lobby.Build)),
        NextMatch = Place("NextMatch", BeforeMatches(static () => [new("Next Match", new NextGameModeLoader())]));

    private static readonly SceneBalanceData crowded = new()
    {
        pseudoPlayerCount = 8, keyPilotRaceRatio = .5f,
        humanCharacterRatioFactorTable = Evenly(Races.Human),
        zombieCharacterRatioFactorTable = Evenly(Races.Zombie),
        creepCount = 8, creepRaceRatio = .5f, creepTypeRatio = .7f,
    };

    public static readonly SceneReferenceRegistry
        NightMarket = Arena("NightMarket", Content.NightMarket.Build, crowded),
        LastStop = Arena("LastStop", Content.LastStop.Build, crowded);

    /// <summary>Small, and nobody in it who knows how to fight.</summary>
    public static readonly SceneReferenceRegistry BackYard = Arena("BackYard", Content.BackYard.Build,
        new() { creepCount = 6, creepRaceRatio = .5f, creepTypeRatio = 1 });

    /// <summary>The same place, where nobody comes before he is asked to.</summary>
    public static readonly SceneReferenceRegistry School = Arena("School", Content.BackYard.Build, new());

    /// <summary>Before the title, when somebody is here for the first time.</summary>
    public static readonly SceneReferenceRegistry Opening = Place("Opening", Content.Opening.Build);

    public static readonly SceneSettings All = Define<SceneSettings>(it => it.Database = [NightMarket, LastStop, BackYard, School]);

    /// <summary>Whoever is there may want an arena next, so all of them are built meanwhile.</summary>
    private static Func<IEnumerable<GameObject>> BeforeMatches(Func<IEnumerable<GameObject>> build) => () =>
    {
        foreach (SceneReferenceRegistry arena in All) arena.reference.Prepare();
        return build();
    };

    /// <param name="build">All that stands there. Those who run the match come on top.</param>
    private static SceneReferenceRegistry Arena(string name, Func<GameObject[]> build, SceneBalanceData balance) => Place(name, () =>
    [
        .. build(),
        new("Manager Game", new Manager_Game()),
        new("Manager Game Photon", new Manager_GamePhoton(), new MatchCalls()),
    ], balance);

    private static SceneReferenceRegistry Place(
        string name, Func<IEnumerable<GameObject>> build, SceneBalanceData? balance = null)
    {
        Scene scene = Scenes.Define(name, build);
        return Define<SceneReferenceRegistry>(name, it =>
        {
            it.reference = scene;
            if (balance is not null) it.balance = balance;
        });
    }

    private static List<CharacterRatioFactor> Evenly(CharacterRaceData race)
    {
        CharacterData[] side = [.. Cast.Playable.Where(it => it.profile.race == race)];
        return [.. side.Select(it => new CharacterRatioFactor(it.enumFlag, 1f / side.Length))];
    }
}
