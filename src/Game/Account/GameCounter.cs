namespace Skirmora.Game;

/// <summary>How often something happened, and to which race.</summary>
public sealed class RaceCounter(AbstractDataHubAsset data, string name) : AbstractDataHubContext
{
    public int Human { get; private set => SetUserData(ref field, HumanKey, value); }
    public int Zombie { get; private set => SetUserData(ref field, ZombieKey, value); }
    public int Total { get; private set => SetUserData(ref field, TotalKey, value); }

    private string HumanKey => data.UserDataKey($"{name}Human");
    private string ZombieKey => data.UserDataKey($"{name}Zombie");
    private string TotalKey => data.UserDataKey($"{name}Total");

    public void Load() =>
        (Human, Zombie, Total) = (GetUserData(HumanKey, 0), GetUserData(ZombieKey, 0), GetUserData(TotalKey, 0));

    public void Add(CharacterRaceData race)
    {
        Total++;
        if (race.IsHumanRace) Human++;
        if (race.IsZombieRace) Zombie++;
    }
}

/// <summary>The deeds of an account, of a character, of a race, or in a mode.</summary>
public sealed class GameCounter(AbstractDataHubAsset data)
{
    public RaceCounter PlayCount { get; } = new(data, "PlayCount");
    public RaceCounter ClearCount { get; } = new(data, "ClearCount");

    /// <summary>By the race of the victim.</summary>
    public RaceCounter KillCount { get; } = new(data, "KillCount");

    /// <summary>By the race of the killer.</summary>
    public RaceCounter DeathCount { get; } = new(data, "DeathCount");
    public RaceCounter KioskUsageCount { get; } = new(data, "KioskUsageCount");

    public void Load()
    {
        foreach (RaceCounter it in new[] { PlayCount, ClearCount, KillCount, DeathCount, KioskUsageCount }) it.Load();
    }

    /// <summary>Counts once wherever it belongs: the account, its character, that one's race, and the mode.</summary>
    public static void Add(Func<GameCounter, RaceCounter> counter, CharacterRaceData race)
    {
        AccountInstance account = DataHub.Account;
        CharacterInstance character = account.ActiveCharacter;
        GameCounter[] all = [account.Counter, character.Counter, character.Race.Counter, account.ActiveGameMode.Counter];
        foreach (GameCounter it in all) counter(it).Add(race);
    }
}
