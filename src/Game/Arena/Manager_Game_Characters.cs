namespace Skirmora.Game;

/// <summary>All characters in the scene, in the order in which they came.</summary>
public sealed class Manager_Game_Characters
{
    private readonly List<CharacterControl> all = [];

    public IReadOnlyList<CharacterControl> All => all;

    public CharacterControl? this[string viewID]
    {
        get
        {
            foreach (CharacterControl it in all)
                if (it.Is(viewID)) return it;
            return null;
        }
    }

    /// <summary>The latest one: the one before may still be falling.</summary>
    public CharacterControl? MyCharacter => all.FindLast(static it => it.IsMyPlayer);

    /// <summary>How many there are of a race, the pedestrians or everybody else.</summary>
    public int Count(Race race, bool isCreep)
    {
        int count = 0;
        foreach (CharacterControl it in all)
            if (it.data.profile.race.enumFlag == race && it.Property.Identity.IsCreep == isCreep) count++;
        return count;
    }

    internal void Add(CharacterControl it) => all.Add(it);

    internal void Remove(CharacterControl it) => all.Remove(it);
}
