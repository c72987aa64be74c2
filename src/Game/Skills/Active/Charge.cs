namespace Skirmora.Game;

public sealed class ActiveChargeSkillData : SkillActiveData<SkillActive_Charge>
{
    public Damage type;
    public float factor, duration;
    public CharmData? charm;
}

/// <summary>Runs until it meets something or is out of breath.</summary>
public sealed class SkillActive_Charge : SkillActive_Rush<ActiveChargeSkillData>
{
    private ProjectileControl? horns;

    public CharmInfo? CharmInfo { get; set; }

    public float Factor { get; set; }

    /// <summary>Seconds that are left of the run.</summary>
    public float Duration { get; set; }

    public bool IsActivated => Duration > 0;

    protected override int? Clip => 2;

    /// <summary>
    /// At a kiosk, or in a corner, between two walls that each lead along. Everybody needs a moment to get going, also when it hitches.
    /// </summary>
    private bool IsStuck => Duration < Data.duration - .15f && Owner.Components.NavMesh.Velocity.Length() < .5f;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        (CharmInfo, Factor, Range) = (Data.charm?.ToInfo(), Data.factor, 5);
    }

    protected override void Enter()
    {
        base.Enter();
        Stop();
        Duration = Data.duration;
        horns = new()
        {
            // All whom it meets at once feel it; the next frame ends the run.
            skill = this, type = Data.type, damage = DamageOf(Factor), charm = CharmInfo, isSilent = true,
            touched = it => { if (it.GetCharacter() is { } body && IsInTheWay(body)) Duration = 0; },
        };
        horns.Carry(new SphereCollider { center = new(0, 1, 0), radius = 1 });
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (horns is null) return;
        if (IsActivated) Duration = IsStuck || IsWallNear(Owner.transform.Forward) ? 0 : Duration - Time.Delta;
        else Exit();
    }

    protected override void Step(Foot foot)
    {
        Owner.PlaySound(Data.sound.middleSoundManner);
        LeaveFootprint(foot);
    }

    protected override void Stop()
    {
        horns?.Deinitialize();
        horns = null;
        Duration = 0;
    }

    /// <summary>A friend holds it up only from ahead, as a wall does.</summary>
    private bool IsInTheWay(CharacterControl it) =>
        Owner.CanTarget(it) || Owner.transform.RelevantForwardAngle(it.transform.Position) < 45;
}

public sealed class ChargeGiveSilenceCharmTalent()
    : TalentObject<SkillActive_Charge>(it => it.GiveBeforeHit(it.Skill.Data.type, it.LastingCharm));
public sealed class ChargeGiveSilenceCharmTalentData : CharmTalentData<ChargeGiveSilenceCharmTalent>;

public sealed class ChargeIncreaseDamageTalent()
    : TalentObject<SkillActive_Charge>(it => it.Skill.Factor += it.Value);
public sealed class ChargeIncreaseDamageTalentData : TalentData<ChargeIncreaseDamageTalent>;

public sealed class ChargeIncreaseSlowEffectTalent()
    : TalentObject<SkillActive_Charge>(it => it.Skill.CharmInfo!.Factor += it.Value);
public sealed class ChargeIncreaseSlowEffectTalentData : TalentData<ChargeIncreaseSlowEffectTalent>;

public sealed class ChargeIncreaseStunDurationTalent()
    : TalentObject<SkillActive_Charge>(it => it.Skill.CharmInfo!.Duration += it.Value);
public sealed class ChargeIncreaseStunDurationTalentData : TalentData<ChargeIncreaseStunDurationTalent>;
