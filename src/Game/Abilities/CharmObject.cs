namespace Skirmora.Game.Abilities;

/// <summary>A status effect on one character.</summary>
public abstract class CharmObject
{
    public CharmData Data { get; init; } = null!;

    public CharacterControl Owner { get; private set; } = null!;

    public string CasterViewID { get; private set; } = "";

    public virtual void Initialize(CharacterControl owner, string casterViewID, CharmInfo info)
    {
        (Owner, CasterViewID) = (owner, casterViewID);
        owner.Charms.Add(this);
    }

    public virtual void Refresh(CharmInfo info) { }

    public virtual void Deinitialize() => Owner.Charms.Remove(this);
}
