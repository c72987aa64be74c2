namespace Skirmora.Game;

/// <summary>
/// The computer's characters, as the arena wants them: players who fill the free places, and pedestrians. The master
/// brings them in, one after the other and never two at once.
/// </summary>
internal sealed class Crowd(Manager_Game game)
{
    private float playerPause, creepPause;

    public void Update(SceneBalanceData balance)
    {
        int places = GameSession.Instance!.GameMode.Data.slot.MaxPlayerCount;
        if (IsMissing(Math.Min(balance.pseudoPlayerCount, places), isCreep: false, out float humans)
            && IsDue(ref playerPause, 3, 5))
            Create(PickPlayer(balance.GetCharacterRatioFactorTable(humans < balance.keyPilotRaceRatio ? Race.Human : Race.Zombie)));

        if (IsMissing(balance.creepCount, isCreep: true, out humans) && IsDue(ref creepPause, 1, 3))
            Create(humans < balance.creepRaceRatio ? Character.hPedestrian
                : RandomUtility.Value < balance.creepTypeRatio ? Character.zPedestrian00
                : Character.zPedestrian01);
    }

    /// <param name="humans">Their part of those who are there. Nobody counts as humans enough.</param>
    private bool IsMissing(int wanted, bool isCreep, out float humans)
    {
        int count = game.Characters.Count(Race.Human, isCreep), all = count + game.Characters.Count(Race.Zombie, isCreep);
        humans = all > 0 ? (float)count / all : 1;
        return all < wanted;
    }

    private static bool IsDue(ref float pause, float min, float max)
    {
        pause -= Time.Delta;
        if (pause > 0) return false;
        pause = RandomUtility.Range(min, max);
        return true;
    }

    private static Character PickPlayer(List<CharacterRatioFactor> chances)
    {
        float lot = RandomUtility.Value;
        foreach (CharacterRatioFactor it in chances)
            if ((lot -= it.ratio) < 0) return it.character;
        return Character.none;
    }

    private void Create(Character kind)
    {
        if (game.IsActive && CharacterSettings.I.Database.Find(it => it.enumFlag == kind) is { } data)
            ProjectUtilities.SceneObject.InstantiateCharacter(data, ProjectUtilities.Game.RandomPosition(), Quaternion.Identity);
    }
}
