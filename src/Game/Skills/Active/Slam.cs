namespace Skirmora.Game;

public sealed class ActiveSlamSkillData : SkillActiveData<SkillActive_Slam>
{
    public Damage type;
    public float factor, range;
    public CharmData? charm;
}

/// <summary>Strikes everybody around.</summary>
public sealed class SkillActive_Slam : SkillActive<ActiveSlamSkillData>
{
    public CharmInfo? CharmInfo { get; set; }

    public float Factor { get; set; }

    protected override int? Clip => 1;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (CharmInfo, Factor) = (Data.charm?.ToInfo(), Data.factor);
        Owner.Components.Scope.Radius = Range = Data.range;
    }

    protected override void OnActivateOverride(CharacterControl? target)
    {
        if (IsInReach(target)) Activate();
    }

    protected override void Hit(int index)
    {
        Owner.ShowEffect(Data.rendering.startParticle, isLocal: true);
        Owner.ShowEffect(Data.rendering.middleParticle, isLocal: true, Range);
        Owner.PlaySound(Data.sound.middleSoundManner);
        Strike(new(Data.type, Factor, Range, 360), CharmInfo);
    }
}

public sealed class SlamGiveWeakCharmTalent()
    : TalentObject<SkillActive_Slam>(it => it.GiveOnHit(it.Skill.Data.type, it.LastingCharm));
public sealed class SlamGiveWeakCharmTalentData : CharmTalentData<SlamGiveWeakCharmTalent>;

public sealed class SlamIncreaseDamageTalent()
    : TalentObject<SkillActive_Slam>(it => it.Skill.Factor += it.Value);
public sealed class SlamIncreaseDamageTalentData : TalentData<SlamIncreaseDamageTalent>;

public sealed class SlamIncreaseSlowEffectTalent()
    : TalentObject<SkillActive_Slam>(it => it.Skill.CharmInfo!.Factor += it.Value);
public sealed class SlamIncreaseSlowEffectTalentData : TalentData<SlamIncreaseSlowEffectTalent>;

public sealed class SlamIncreaseStunDurationTalent()
    : TalentObject<SkillActive_Slam>(it => it.Skill.CharmInfo!.Duration += it.Value);
public sealed class SlamIncreaseStunDurationTalentData : TalentData<SlamIncreaseStunDurationTalent>;
