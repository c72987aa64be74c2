namespace Skirmora.Game;

public sealed class PassiveDashAttackSkillData : SkillPassiveData<SkillPassive_DashAttack>
{
    public bool isWarp;
    public float distance, speed;
}

/// <summary>Whoever attacks is already there: the character closes up to its target as the blow begins.</summary>
public sealed class SkillPassive_DashAttack : SkillPassive<SkillActive_AttackMelee>
{
    /// <summary>From the victim's middle.</summary>
    private const float Gap = 1;

    /// <summary>Metres that a leap is ahead of whoever runs, or he would be out of reach by the time of the blow.</summary>
    private const float Lead = 0.4f;

    private CharacterControl? target;
    private Vector3 velocity;
    private float timeLeft;

    /// <summary>It is there at once, in place of gliding, and only turns with its target.</summary>
    public bool IsWarp { get; set; }

    /// <summary>How far it gets.</summary>
    public float Distance { get; set; }

    /// <summary>The higher, the longer it glides. Who gets far, or strikes fast, is fast.</summary>
    public float Speed { get; set; }

    protected override void Attach(SkillActive_AttackMelee host)
    {
        var data = (PassiveDashAttackSkillData)Data;
        (IsWarp, Distance, Speed) = (data.isWarp, data.distance, data.speed);
        Owner.Components.Scope.Radius = Distance;
        Join(host.OnEnterAction, () =>
        {
            // Whoever aims may mean somebody whom he only hears.
            target = !host.IsAimed ? Owner.Local.Target : CharacterScope.FindHeardTarget(
                Owner, Owner.data.targetingRange, host.Hit_First.angle, Owner.TargetingData.avoidLayers);
            if (Owner.IsMine && target.Exists() && !target.Components.Renderer.IsHidden) // a leap would betray him
                Approach(target, host.MinRange);
        });
    }

    protected override void OnUpdate()
    {
        if (!Owner.Components.Animator.IsInState("Attack")) timeLeft = 0; // whoever breaks it off goes where he wants
        if (timeLeft <= 0) return;
        if (target.Exists()) Owner.transform.LookAt(target.transform.Position);
        Owner.Components.Animator.Walk(velocity * MathF.Min(Time.Delta, timeLeft));
        timeLeft -= Time.Delta;
    }

    private void Approach(CharacterControl victim, float nearEnough)
    {
        Vector3 start = Owner.transform.Position, way = victim.transform.Position - start;
        float distance = way.Length();
        if (distance < nearEnough) return;

        way *= MathF.Min(distance - Gap, Distance) / distance;
        Owner.transform.LookAt(victim.transform.Position);
        timeLeft = Speed / (Distance * Owner.Components.Animator.AttackSpeed);
        Vector3 lead = victim.transform.Forward * (victim.Components.Animator.Speed * Lead);
        if (IsWarp)
        {
            GameEvent.Broadcast(new IngameCharacterTeleport(Owner, start + way));
            Owner.Components.Animator.Walk(lead);
        }
        else velocity = (way + lead) / timeLeft;
    }
}

public sealed class DashAttackGetHealTalent()
    : TalentObject<SkillPassive_DashAttack>(it => it.HealOnHit(it.Skill.ActiveSkill?.Hit_Third.type));
public sealed class DashAttackGetHealTalentData : TalentData<DashAttackGetHealTalent>;

public sealed class DashAttackIncreaseDistanceTalent()
    : TalentObject<SkillPassive_DashAttack>(it => it.Skill.Distance *= 1 + it.Value);
public sealed class DashAttackIncreaseDistanceTalentData : TalentData<DashAttackIncreaseDistanceTalent>;

public sealed class DashAttackKillGetHealTalent()
    : TalentObject<SkillPassive_DashAttack>(it => it.HealOnKill(it.Skill.ActiveSkill));
public sealed class DashAttackKillGetHealTalentData : TalentData<DashAttackKillGetHealTalent>;
