namespace Skirmora.Game;

public sealed class PassiveChargeHitSkillData : SkillPassiveData<SkillPassive_ChargeHit>
{
    /// <summary>The longest charge in seconds, and what it adds to the damage.</summary>
    public float time, factor;
}

/// <summary>The longer its character aims, the harder the shot.</summary>
public sealed class SkillPassive_ChargeHit : SkillPassive<SkillActive_AttackRangeExplosive>
{
    private float charge;
    private bool isCharging;
    private EffectPlay effect;
    private SoundPlay sound;

    /// <summary>A fully charged shot strikes the one with this id.</summary>
    public ActionChain<Action<string>> MaxChargeHitAction { get; } = new();

    /// <summary>Seconds until it is fully charged.</summary>
    public float MaxTime { get; set; }

    /// <summary>What a full charge multiplies the damage by.</summary>
    public float Factor { get; set; }

    protected override void Attach(SkillActive_AttackRangeExplosive host)
    {
        var data = (PassiveChargeHitSkillData)Data;
        (MaxTime, Factor) = (data.time, data.factor);
        BeforeHit(type => type == host.Data.type, it =>
        {
            Owner.requestedDamageAmount = (int)MathF.Round((1 + (Factor - 1) * charge) * Owner.requestedDamageAmount);
            if (charge == 1) MaxChargeHitAction.Actions.RunEach(it.targetViewID);
        });
    }

    /// <summary>The shot takes the charge along, so it stays until the weapon is raised again.</summary>
    protected override void OnUpdate()
    {
        bool isAiming = ActiveSkill is { IsAiming: true };
        if (isAiming != isCharging) Switch(isAiming);
        if (!isAiming) return;
        if (charge < 1 && (charge += Time.Delta / MaxTime) >= 1)
        {
            charge = 1;
            TalentSettings.I.LogFormat("{0} - IsMaxCharged: Time({1}sec)", Data.Name, MaxTime);
        }
        effect.MoveTo(Owner.Components.Renderer.WeaponTip, Owner);
    }

    protected override void OnDeinitialize() => Switch(false);

    private void Switch(bool isOn)
    {
        isCharging = isOn;
        if (isOn)
        {
            charge = 0;
            effect = Manager_Game.I.Pool.PlayPooledParticle(
                Data.rendering.startParticle, Owner.Components.Renderer.WeaponTip, Quaternion.Identity, Vector3.One);
            sound = Owner.PlaySound(Data.sound.startSoundManner);
        }
        else
        {
            effect.Stop();
            sound.Stop();
        }
    }
}

public sealed class ChargeHitDecreaseTimeTalent()
    : TalentObject<SkillPassive_ChargeHit>(it => it.Skill.MaxTime += it.Value);
public sealed class ChargeHitDecreaseTimeTalentData : ReductionTalentData<ChargeHitDecreaseTimeTalent>;

public sealed class ChargeHitGiveStunCharmTalent()
    : TalentObject<SkillPassive_ChargeHit>(it =>
{
    CharmInfo charm = it.LastingCharm;
    it.Join(it.Skill.MaxChargeHitAction, target => it.Give(target, charm));
});
public sealed class ChargeHitGiveStunCharmTalentData : CharmTalentData<ChargeHitGiveStunCharmTalent>;

public sealed class ChargeHitIncreaseDamageTalent()
    : TalentObject<SkillPassive_ChargeHit>(it => it.Skill.Factor += it.Value);
public sealed class ChargeHitIncreaseDamageTalentData : TalentData<ChargeHitIncreaseDamageTalent>;
