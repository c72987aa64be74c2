namespace Skirmora.Game;

/// <summary>
/// A status effect on one character. Every client runs a copy and counts its time down for itself. Only the copy on the
/// caster's client hurts.
/// </summary>
public abstract class CharmObject : Ability
{
    private readonly Dictionary<StatType, float> changes = [];
    private EffectPlay[] effects = [];
    private SoundPlay sound;

    public CharmData Data { get; init; } = null!;

    public CharmProperty Property => field ??= new(this);

    public string CasterViewID => Property.CasterViewID;

    protected CharmProperty.CharmLifetime Lifetime => Property.Lifetime;

    protected CharmProperty.CharmStack Stack => Property.Stack;

    public void Initialize(CharacterControl owner, string casterViewID, CharmInfo info)
    {
        if (IsActive || !Takes(owner, info)) return;
        Begin(owner);
        Property.CasterViewID = casterViewID;
        GameEvent.Broadcast(new IngameCharmInitializationBegin(Data.ID, CasterViewID, Owner.ViewID));
        Lifetime.Start(info.Duration);
        effects = CreateParticleAgents();
        sound = Owner.PlaySound(Data.rendering.soundManner);
        Owner.Charms.Add(this);
        GameEvent.Broadcast(new IngameCharmInitializationComplete(Data.ID, CasterViewID, Owner.ViewID));
        OnInitialize(info);
        UpdateState();
    }

    /// <summary>The same charm from the same caster has come again.</summary>
    public void Refresh(CharmInfo info)
    {
        if (!IsActive || !Takes(Owner, info)) return;
        GameEvent.Broadcast(new IngameCharmRefreshBegin(Data.ID, CasterViewID, Owner.ViewID));
        if (info.Duration > 0) Lifetime.Start(info.Duration);
        GameEvent.Broadcast(new IngameCharmRefreshComplete(Data.ID, CasterViewID, Owner.ViewID));
        OnRefresh(info);
    }

    public void Deinitialize()
    {
        if (!IsActive) return;
        End();
        OnDeinitialize();
        RestoreStats();
        GameEvent.Broadcast(new IngameCharmDeinitializationBegin(Data.ID, CasterViewID, Owner.ViewID));
        foreach (EffectPlay it in effects) it.Stop();
        sound.Stop();
        Owner.Charms.Remove(this);
        GameEvent.Broadcast(new IngameCharmDeinitializationComplete(Data.ID, CasterViewID, Owner.ViewID));
        Property.CasterViewID = "";
    }

    public void UpdateState()
    {
        if (!IsActive) return;
        if (Lifetime.Current == 0)
        {
            Deinitialize();
            return;
        }
        OnUpdate();
        Lifetime.Update();
    }

    /// <summary>Some charms need the right company.</summary>
    protected virtual bool Takes(CharacterControl owner, CharmInfo info) => true;

    protected virtual void OnInitialize(CharmInfo info) { }
    protected virtual void OnRefresh(CharmInfo info) { }
    protected virtual void OnUpdate() { }
    protected virtual void OnDeinitialize() { }

    /// <summary>What is seen of it for as long as it lasts.</summary>
    protected virtual EffectPlay[] CreateParticleAgents() =>
        [Manager_Game.I.Pool.PlayPooledParticle(Data.rendering.particle, Owner.gameObject)];

    /// <summary>Until the charm ends.</summary>
    protected void ChangeStat(StatType stat, float delta)
    {
        changes[stat] = changes.GetValueOrDefault(stat) + delta;
        Owner.Stats.InstantAdjustment(stat, delta);
    }

    protected void RestoreStats()
    {
        foreach ((StatType stat, float delta) in changes) Owner.Stats.InstantAdjustment(stat, -delta);
        changes.Clear();
    }
}
