namespace Skirmora.Game;

/// <summary>The charms on a character, in the order in which they began. Every client keeps its own.</summary>
public sealed class CharacterCharms(CharacterControl owner) : CharacterPart(owner)
{
    private readonly List<CharmObject> all = [];

    public IReadOnlyList<CharmObject> All => all;

    /// <summary>Charms come and go by themselves, when they are initialized and deinitialized.</summary>
    public void Add(CharmObject charm) => all.Add(charm);

    public void Remove(CharmObject charm) => all.Remove(charm);

    /// <summary>The same charm by the same caster is refreshed; another caster's is another one.</summary>
    public void CharmInitialize(string casterViewID, CharmInfo info)
    {
        if (Owner.Property.State.IsImmune && info.Data.IsNegative) return;
        if (Find(info.Data.ID, casterViewID) is { } known) known.Refresh(info);
        else info.Data.ToScript().Initialize(Owner, casterViewID, info);
    }

    public void CharmDeinitialize(string identity, string casterViewID) => Find(identity, casterViewID)?.Deinitialize();

    /// <summary>Takes away whatever is bad, on this client.</summary>
    public void Cleanse()
    {
        foreach (CharmObject charm in all.FindAll(it => it.Data.IsCurable)) charm.Deinitialize();
    }

    /// <summary>Takes charms away on all clients, on the character's own wish.</summary>
    public void RequestCleanse(Predicate<CharmData> isMeant)
    {
        if (!Owner.IsMine) return;
        foreach (CharmObject it in all.FindAll(it => isMeant(it.Data)))
            GameEvent.Broadcast(new IngameCharmDeinitializationRequest(it.CasterViewID, Owner.ViewID, it.Data.ID));
    }

    internal override void Update()
    {
        // One that ends takes itself off the list, and one that kills takes all of them.
        for (int i = all.Count - 1; i >= 0; i = Math.Min(i, all.Count) - 1) all[i].UpdateState();
    }

    internal override void Deinitialize()
    {
        foreach (CharmObject it in all.ToArray()) it.Deinitialize();
    }

    internal override void Disable() => Deinitialize();

    private CharmObject? Find(string identity, string casterViewID) =>
        all.Find(it => it.Data.ID == identity && it.CasterViewID == casterViewID);
}
