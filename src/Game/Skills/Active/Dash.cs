namespace Skirmora.Game;

public sealed class ActiveDashSkillData : SkillActiveData<SkillActive_Dash>
{
    public Damage type;
    public float factor, speed;
}

/// <summary>Rushes ahead and strikes everybody on the way.</summary>
public sealed class SkillActive_Dash : SkillActive_Rush<ActiveDashSkillData>
{
    /// <summary>Seconds for which it strikes, however short its clip.</summary>
    private const float ShortestStrike = 0.25f;

    private ProjectileControl? rush;
    private float time;

    public float Factor { get; set; }

    /// <summary>Metres per second.</summary>
    public float Speed { get; set; }

    protected override int? Clip => 1;

    protected override Vector3 Source => Owner.transform.Position + Owner.transform.Forward / 2;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (Factor, Speed, Range) = (Data.factor, Data.speed, 2);
    }

    protected override void OnDeinitialize()
    {
        base.OnDeinitialize();
        EndStrike();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (rush is null) return;
        time += Time.Delta;
        if (time >= ShortestStrike && !IsPlaying("Skill_Activate")) EndStrike();
    }

    protected override void Enter()
    {
        base.Enter();
        EndStrike();
        time = 0;
        rush = new() { skill = this, type = Data.type, damage = DamageOf(Factor) };
        rush.Carry(new CapsuleCollider { center = new(0, 1, 0), radius = 0.75f, height = 2 });
        Move(() => Owner.transform.Forward * (Speed * Time.Delta));
    }

    private void EndStrike()
    {
        rush?.Deinitialize();
        rush = null;
    }
}

public sealed class DashGetAttackBonusTalent()
    : TalentObject<SkillActive_Dash>(it => it.TakeOnStrike(it.StrongCharm));
public sealed class DashGetAttackBonusTalentData : CharmTalentData<DashGetAttackBonusTalent>;

public sealed class DashGetHealTalent()
    : TalentObject<SkillActive_Dash>(it => it.HealOnHit(it.Skill.Data.type));
public sealed class DashGetHealTalentData : TalentData<DashGetHealTalent>;

public sealed class DashIncreaseDamageTalent()
    : TalentObject<SkillActive_Dash>(it => it.Skill.Factor += it.Value);
public sealed class DashIncreaseDamageTalentData : TalentData<DashIncreaseDamageTalent>;

public sealed class DashIncreaseDistanceTalent()
    : TalentObject<SkillActive_Dash>(it => it.Skill.Speed *= 1 + it.Value);
public sealed class DashIncreaseDistanceTalentData : TalentData<DashIncreaseDistanceTalent>;
