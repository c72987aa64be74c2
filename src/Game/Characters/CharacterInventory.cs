namespace Skirmora.Game;

/// <summary>What a character has picked up and bought. Only its owner's client knows.</summary>
public sealed class CharacterInventory(CharacterControl owner) : CharacterPart(owner)
{
    private readonly Dictionary<string, int> amounts = [];
    private readonly HashSet<string> applied = [];

    public int GetItemAmount(string itemID) => amounts.GetValueOrDefault(itemID);

    /// <summary>Adds to the amount, or takes from it.</summary>
    /// <returns>False when there isn't so much, and nothing has changed.</returns>
    public bool SetItemAmount(string itemID, int change)
    {
        int from = GetItemAmount(itemID), to = from + change;
        if (to < 0) return false;

        amounts[itemID] = to;
        GameEvent.Broadcast(new IngameCharacterCurrencyChange(Owner, from, to));
        return true;
    }

    /// <summary>Something that can be bought as often as one likes always counts as applied.</summary>
    public bool IsKioskItemApplied(KioskItemData item) => !item.isConsumeExclusive || applied.Contains(item.ID);

    public void ApplyKioskItem(KioskItemData item)
    {
        item.Apply(Owner, Owner.transform.Position);
        if (item.isConsumeExclusive) applied.Add(item.ID);
    }
}
