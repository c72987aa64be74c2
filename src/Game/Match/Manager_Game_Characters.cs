namespace Skirmora.Game.Match;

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

    public CharacterControl? MyCharacter => all.Find(it => it.Property.Identity.IsMyPlayer);

    internal bool Add(CharacterControl it)
    {
        all.Add(it);
        return true;
    }

    internal bool Remove(CharacterControl it) => all.Remove(it);
}
