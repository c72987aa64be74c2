namespace Skirmora.Game;

/// <summary>A skill that changes what other skills do.</summary>
public abstract class SkillPassiveData<TScript> : SkillData<TScript> where TScript : SkillObject, new();

/// <summary>One that puts a charm on somebody.</summary>
public abstract class CharmPassiveSkillData : SkillData
{
    public CharmData charm = null!;
}

public abstract class CharmPassiveSkillData<TScript> : CharmPassiveSkillData where TScript : SkillObject, new()
{
    public sealed override SkillObject ToScript() => Script<TScript>();
}

public sealed class PassiveAnesthesiaSkillData : CharmPassiveSkillData<SkillPassive_Anesthesia>;
public sealed class PassiveComboSkillData : CharmPassiveSkillData<SkillPassive_Combo>;
public sealed class PassiveLoneWolfSkillData : CharmPassiveSkillData<SkillPassive_LoneWolf>;
public sealed class PassiveStickyCleaverSkillData : CharmPassiveSkillData<SkillPassive_StickyCleaver>;
public sealed class PassiveStunComboSkillData : CharmPassiveSkillData<SkillPassive_StunCombo>;
public sealed class PassiveVileFingerSkillData : CharmPassiveSkillData<SkillPassive_VileFinger>;

public sealed class PassiveEnduranceSkillData : CharmPassiveSkillData<SkillPassive_Endurance>
{
    /// <summary>The part of its health below which the character hardens.</summary>
    public float condition;
}

public sealed class PassiveSilenceRoarSkillData : CharmPassiveSkillData<SkillPassive_SilenceRoar>
{
    public float distance;
}

public sealed class PassiveChargeHitSkillData : SkillPassiveData<SkillPassive_ChargeHit>
{
    /// <summary>The longest charge in seconds, and what it adds to the damage.</summary>
    public float time, factor;
}

public sealed class PassiveDashAttackSkillData : SkillPassiveData<SkillPassive_DashAttack>
{
    public bool isWarp;
    public float distance, speed;
}

public sealed class PassiveDirtyPouchSkillData : SkillPassiveData<SkillPassive_DirtyPouch>;
