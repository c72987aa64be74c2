namespace Skirmora.Game;

/// <summary>What a player's talent changes about a skill. It does so once, when the skill has just been made.</summary>
public abstract class TalentObject : Ability
{
    public TalentData Data { get; init; } = null!;

    public SkillObject Skill { get; private set; } = null!;

    /// <summary>Below 0 the player doesn't have it.</summary>
    public int Level { get; private set; }

    /// <summary>How much it changes, at this level.</summary>
    public float Value => Data.GetValue(Level);

    public void Initialize(CharacterControl owner, SkillObject skill)
    {
        if (IsActive) return;
        Begin(owner);
        (Skill, Level) = (skill, owner.Behaviours.GetBehaviourLevel(Data.ID));
        if (Level >= 0) OnInitialize();
        owner.Behaviours.Add(this);
    }

    public void Deinitialize()
    {
        if (!IsActive) return;
        End();
        Owner.Behaviours.Remove(this);
        (Level, Owner, Skill) = (0, null!, null!);
    }

    protected abstract void OnInitialize();
}

/// <summary>A talent is one sentence about its skill. These are the words for it.</summary>
public abstract class TalentObject<TSkill>(Action<TalentObject<TSkill>> begin) : TalentObject where TSkill : SkillObject
{
    public new TSkill Skill => (TSkill)base.Skill;

    /// <summary>Its own charm, which lasts for the value.</summary>
    public CharmInfo LastingCharm => Charm(static (it, value) => it.Duration = value);

    /// <summary>Its own charm, with the value for its factor.</summary>
    public CharmInfo StrongCharm => Charm(static (it, value) => it.Factor = value);

    /// <summary>For whom the owner hits with this kind of damage. Null is none.</summary>
    public void GiveOnHit(Damage? type, CharmInfo charm) => GiveOnHit(it => it == type, charm);

    public void GiveOnHit(Predicate<Damage> isMeant, CharmInfo charm) =>
        WithHit(isMeant, it => Give(it.targetViewID, charm));

    /// <summary>The same, but it is there before the damage.</summary>
    public void GiveBeforeHit(Damage? type, CharmInfo charm) =>
        BeforeHit(it => it == type, it => Give(it.targetViewID, charm));

    public void TakeBeforeHit(Damage? type, CharmInfo charm) => BeforeHit(it => it == type, _ => Take(charm));

    public void Give(string targetViewID, CharmInfo charm) =>
        CharacterInteract.InitializeCharm(Owner, targetViewID, charm);

    public void Take(CharmInfo charm) => Give(Owner.ViewID, charm);

    /// <summary>At the moment in which the skill's clip strikes, whether it strikes anybody or not.</summary>
    public void TakeOnStrike(CharmInfo charm) => TakeOnStrike(Skill, charm);

    public void TakeOnStrike(SkillObject? skill, CharmInfo charm)
    {
        if (skill is not null) Join(skill.OnHitAction, _ => Take(charm));
    }

    /// <summary>By the value's part of the damage that goes out.</summary>
    public void HealOnHit(Damage? type) => WithHit(it => it == type, it => Heal(it.amount));

    public void HealOnKill(SkillObject? skill) => Hear<IngameCharacterKillReceiveComplete>(
        it => Owner.Is(it.caster) && it.skillID == skill?.Data.ID, _ => Heal(Owner.Stats.POW));

    protected sealed override void OnInitialize() => begin(this);

    private void Heal(int of) =>
        CharacterInteract.SendHeal(Owner, Owner.ViewID, Skirmora.Game.Heal.Skill, (int)MathF.Round(Value * of));

    private CharmInfo Charm(Action<CharmInfo, float> set)
    {
        CharmInfo charm = ((CharmTalentData)Data).charm.ToInfo();
        set(charm, Value);
        return charm;
    }
}
