namespace Skirmora.Game;

/// <summary>
/// All characters in the scene, in the order in which they came. The master fills the arena up to what it wants: players for the
/// free places, and pedestrians, one after the other and never two at once.
/// </summary>
public sealed class Manager_Game_Characters(Manager_Game game)
{
    private readonly List<CharacterControl> all = [];
    private float aiTimer, pedestrianTimer;

    public IReadOnlyList<CharacterControl> All => all;

    public int Count => all.Count;
    public int HumanPlayerCount => CountOf(Race.Human, isCreep: false);
    public int ZombiePlayerCount => CountOf(Race.Zombie, isCreep: false);
    public int HumanPedestrianCount => CountOf(Race.Human, isCreep: true);
    public int ZombiePedestrianCount => CountOf(Race.Zombie, isCreep: true);
    public int PlayerCount => HumanPlayerCount + ZombiePlayerCount;
    public int PedestrianCount => HumanPedestrianCount + ZombiePedestrianCount;

    /// <summary>The latest one: the one before may still be falling.</summary>
    public CharacterControl? MyCharacter => all.FindLast(static it => it.Property.Identity.IsMyPlayer);

    public CharacterControl this[int index] => all[index];

    /// <summary>Going through them leaves no garbage, unlike going through <see cref="All"/>.</summary>
    public List<CharacterControl>.Enumerator GetEnumerator() => all.GetEnumerator();

    public CharacterControl? this[string viewID]
    {
        get
        {
            foreach (CharacterControl it in all)
                if (it.Is(viewID)) return it;
            return null;
        }
    }

    public CharacterControl? Find(Predicate<CharacterControl> match) => all.Find(match);

    public List<CharacterControl> FindAll(Predicate<CharacterControl> match) => all.FindAll(match);

    public bool Exists(Predicate<CharacterControl> match) => all.Exists(match);

    public bool Contains(CharacterControl it) => all.Contains(it);

    public void Add(CharacterControl it) => all.Add(it);

    public void Remove(CharacterControl it) => all.Remove(it);

    /// <summary>The local player's character, as the mode wants it, while his match is open.</summary>
    /// <param name="position">Anywhere, when missing.</param>
    public CharacterControl? Instantiate(Vector3? position = null, Quaternion? rotation = null)
    {
        if (!game.IsMyMatchOpen) return null;
        CharacterControl? me = ProjectUtilities.LocalObject.InstantiateCharacter(
            DataHub.Account.ActiveCharacter.Data, position ?? ProjectUtilities.Game.RandomPosition(), rotation ?? Quaternion.Identity);
        GameModeData mode = DataHub.Account.ActiveGameMode.Data;
        if (me is not null) (me.PropertyOverride, me.StatOverride) = (mode.propertyOverride, mode.statOverride);
        return me;
    }

    /// <summary>One of the computer's, while a segment is being played. Only the master can.</summary>
    /// <inheritdoc cref="Instantiate"/>
    public CharacterControl? InstantiateSceneObject(Character kind, Vector3? position = null, Quaternion? rotation = null) =>
        game.IsActive && CharacterSettings.I.Find(it => it.enumFlag == kind) is { } data
            ? ProjectUtilities.SceneObject.InstantiateCharacter(
                data, position ?? ProjectUtilities.Game.RandomPosition(), rotation ?? Quaternion.Identity)
            : null;

    internal void Update()
    {
        if (GameSession.Instance is not { ActiveScene.balance: { } balance } session) return;
        if (session.FindEmptyBotSlot() is not null) // one place is kept for the player, also while he is out
            AiPlayerControl(balance, session.GameMode.Data.slot.MaxPlayerCount);
        PedestrianControl(balance);
    }

    private void AiPlayerControl(SceneBalanceData balance, int places)
    {
        if (PlayerCount >= Math.Min(balance.pseudoPlayerCount, places) || !IsDue(ref aiTimer, 3, 5)) return;
        Race race = IsBelow(balance.keyPilotRaceRatio, HumanPlayerCount, PlayerCount) ? Race.Human : Race.Zombie;
        float lot = RandomUtility.Value;
        foreach (CharacterRatioFactor it in balance.GetCharacterRatioFactorTable(race))
            if ((lot -= it.ratio) < 0)
            {
                InstantiateSceneObject(it.character);
                return;
            }
    }

    private void PedestrianControl(SceneBalanceData balance)
    {
        if (PedestrianCount >= balance.creepCount || !IsDue(ref pedestrianTimer, 1, 3)) return;
        InstantiateSceneObject(
            IsBelow(balance.creepRaceRatio, HumanPedestrianCount, PedestrianCount) ? Character.hPedestrian
            : RandomUtility.Value < balance.creepTypeRatio ? Character.zPedestrian00
            : Character.zPedestrian01);
    }

    /// <summary>There are too few humans. Nobody at all counts as enough.</summary>
    private static bool IsBelow(float ratio, int humans, int all) => all > 0 && (float)humans / all < ratio;

    /// <summary>Rests while nobody is missing.</summary>
    private static bool IsDue(ref float timer, float min, float max)
    {
        timer -= Time.Delta;
        if (timer > 0) return false;
        timer = RandomUtility.Range(min, max);
        return true;
    }

    private int CountOf(Race race, bool isCreep)
    {
        int count = 0;
        foreach (CharacterControl it in all)
            if (it.data.profile.race.enumFlag == race && it.Property.Identity.IsCreep == isCreep) count++;
        return count;
    }
}
